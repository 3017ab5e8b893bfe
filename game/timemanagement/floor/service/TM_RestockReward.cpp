/*
 * Turns the result of a store's minigame into a star count, and puts pictures of the good where
 * the popup would show stars. Init clears the count for a new game, MarkStarsReached fills it, and
 * the two popup methods only swap sprites.
 */
#include "game/timemanagement/floor/service/TM_RestockReward.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"

namespace TimeManagement {

DESCRIBE(TM_RestockReward) {
    FIELDS(restockItemSprite, restockItemBackground, restockItemFrame, restockItemAnimator);
}

void TM_RestockReward::Init(Root::ROOT_Minigame& newMinigame) {
    ROOT_MinigameReward::Init(newMinigame);
    stars = 0;
}

void TM_RestockReward::MarkStarsReached(unsigned reached) {
    canBeGained = true;
    stars = static_cast<int>(reached);
}

bool TM_RestockReward::TryToPrepareStar(std::size_t, const Root::ROOT_MinigamePopup&, engine::Image*& image,
                                        Animator*& animator) const {
    const bool isThere = restockItemSprite && restockItemAnimator;
    animator = isThere ? restockItemAnimator.Get() : nullptr;
    // The image may be missing: the answer depends only on the sprite and the animator, which must
    // both be set.
    if (isThere && image) image->sprite = restockItemSprite;
    return isThere;
}

void TM_RestockReward::SetPopupSprites(Root::ROOT_MinigamePopup& popup) const {
    const auto show = [](const Ref<engine::Image>& picture, const Ref<Sprite>& sprite) {
        if (picture && sprite) picture->sprite = sprite;
    };
    // Without a minigame the loop ends at once; stars that the popup has no data for are skipped.
    for (std::size_t i = 0; minigame && i < minigame->StartingNoOfStars; ++i) {
        const Root::ROOT_MinigamePopup::StarData* star = nullptr;
        if (!popup.TryGetStarData(i, star)) continue;
        show(star->image, restockItemSprite);
        show(star->background, restockItemBackground);
        show(star->frame, restockItemFrame);
    }
}

}  // namespace TimeManagement
