/*
 * Shows and hides an animal, its hole and its collider together. Show decides whether it appears
 * and then either sets an animator trigger, leaving SetVisible to the animation's callbacks, or
 * calls SetVisible at once.
 */
#include "game/timemanagement/floor/things/Critter.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"

namespace TimeManagement {

DESCRIBE(Critter) {
    FIELDS(critter, hole, showHole);
    CALLS(OnShowAnimationStart, OnHideAnimationEnd);
}

void Critter::Init() {
    showBlocked = false;
    Show(false, false, false);
}

void Critter::Show(bool show, bool animate, bool instantShow) {
    // An instant show wins over both other conditions, so Show(false, false, true) makes it appear
    // even while showBlocked is set.
    const bool appears = instantShow || (show && !showBlocked);
    if (appears) TM_Managers::EventManager()->OnCritterShowed(this);
    auto* const animator = object->Get<Animator>();
    if (animate && animator)
        animator->SetTrigger(appears ? "critter_show_trigger" : "critter_hide_trigger");
    else
        SetVisible(appears);
}

void Critter::SetVisible(bool isVisible) {
    visible = isVisible;
    if (critter) critter->SetActive(isVisible);
    if (hole) hole->SetActive(isVisible && showHole);
    if (auto* const area = object->Get<engine::Collider>()) area->SetEnabled(isVisible);
}

}  // namespace TimeManagement
