#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

class ROOT_Minigame;
class ROOT_MinigamePopup;

/// What a minigame can earn in the level around it. It says whether time takes stars, what these look like, and
/// what they are worth. The level pays once the run has ended, unless that was left.
class ROOT_MinigameReward : public Component {
    DESCRIBED(ROOT_MinigameReward, Component)
public:
    /// For a new run.
    virtual void Init(ROOT_Minigame& newMinigame);
    virtual void MarkStarsReached(unsigned stars);
    /// The picture and the animator that stand for a star; false when the popup's own do.
    virtual bool TryToPrepareStar(std::size_t index, const ROOT_MinigamePopup& popup, engine::Image*& image,
                                  Animator*& animator) const;
    virtual void SetPopupSprites(ROOT_MinigamePopup&) const {}
    virtual unsigned Score() const { return 0; }
    virtual bool ToggleStars() const { return false; }
    virtual bool ToggleSpecialCurrency() const { return false; }
    virtual bool BasedOnTime() const { return true; }

    /// Once for each run.
    void TryToGain();

protected:
    virtual void Gain() {}

    bool canBeGained = false;
    Ref<ROOT_Minigame> minigame;
};

}  // namespace Root
