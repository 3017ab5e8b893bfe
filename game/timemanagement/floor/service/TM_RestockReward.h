#pragma once

#include "engine/draw/Sprite.h"
#include "game/minigames/rewards/ROOT_MinigameReward.h"

namespace TimeManagement {

/// What a minigame at a store brings: one good for each star that is left.
class TM_RestockReward : public Root::ROOT_MinigameReward {
    DESCRIBED(TM_RestockReward, Root::ROOT_MinigameReward)
public:
    // Seen in place of the stars
    Ref<Sprite> restockItemSprite;
    Ref<Sprite> restockItemBackground;
    Ref<Sprite> restockItemFrame;
    Ref<Animator> restockItemAnimator;

    int Stars() const { return stars; }

    void Init(Root::ROOT_Minigame& newMinigame) override;
    void MarkStarsReached(unsigned reached) override;
    bool TryToPrepareStar(std::size_t index, const Root::ROOT_MinigamePopup& popup, engine::Image*& image,
                          Animator*& animator) const override;
    void SetPopupSprites(Root::ROOT_MinigamePopup& popup) const override;

private:
    int stars = 0;
};

}  // namespace TimeManagement
