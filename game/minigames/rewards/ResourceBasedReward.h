#pragma once

#include "game/Forward.h"
#include "game/minigames/rewards/ROOT_MinigameReward.h"

namespace Root {

/// Each star is worth so many points as the balance says for the kind of minigame.
class ResourceBasedReward : public ROOT_MinigameReward {
    DESCRIBED(ResourceBasedReward, ROOT_MinigameReward)
public:
    void Init(ROOT_Minigame& newMinigame) override;
    void MarkStarsReached(unsigned stars) override;
    unsigned Score() const override { return score; }

private:
    int _scorePerStar = 0;
    unsigned score = 0;
};

/// Points for the level.
class ROOT_CoinReward : public ResourceBasedReward {
    DESCRIBED(ROOT_CoinReward, ResourceBasedReward)
public:
    bool ToggleStars() const override { return true; }

protected:
    void Gain() override;
};

/// Diamonds, which a small popup celebrates.
class ROOT_PremiumCurrencyReward : public ResourceBasedReward {
    DESCRIBED(ROOT_PremiumCurrencyReward, ResourceBasedReward)
public:
    bool showRewardPopup = true;

    bool TryToPrepareStar(std::size_t index, const ROOT_MinigamePopup& popup, engine::Image*& image,
                          Animator*& animator) const override;
    bool ToggleSpecialCurrency() const override { return true; }

protected:
    void Gain() override;
};

/// Nothing but how the story goes on: no time runs.
class ROOT_StoryBasedReward : public ROOT_MinigameReward {
    DESCRIBED(ROOT_StoryBasedReward, ROOT_MinigameReward)
public:
    bool BasedOnTime() const override { return false; }
};

}  // namespace Root
