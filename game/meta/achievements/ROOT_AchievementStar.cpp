/*
 * Moves a star between its locked and unlocked looks through its animator. Unlock raises
 * IsAnimating, which the row waits on, and the end of the clip lowers it.
 */
#include "game/meta/achievements/ROOT_AchievementStar.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(ROOT_AchievementStar) {
    FIELDS(IsAnimating);
    CALLS(OnUnlockAnimationEnd);
}

void ROOT_AchievementStar::Created() {
    animator = object->Get<Animator>();
}

/// Hidden and shown again, its animator starts over.
void ROOT_AchievementStar::Lock() {
    IsAnimating = false;
    object->SetActive(false);
    object->SetActive(true);
}

void ROOT_AchievementStar::Unlock(bool instant) {
    // Without a running clip nothing would call the end, and IsAnimating would stay set.
    if (instant || !animator || !object->IsActive()) return OnUnlockAnimationEnd();
    IsAnimating = true;
    animator->SetTrigger("unlock");
}

void ROOT_AchievementStar::OnUnlockAnimationEnd() {
    if (animator) animator->SetTrigger("unlocked");
    IsAnimating = false;
}

}  // namespace Root
