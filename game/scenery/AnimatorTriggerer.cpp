/*
 * Forwards trigger names to the animator found on the same object at creation; where there is
 * none, the call does nothing.
 */
#include "game/scenery/AnimatorTriggerer.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(AnimatorTriggerer) {
    CALLS(SetTrigger);
}

void AnimatorTriggerer::Created() {
    animator = object->Get<Animator>();
}

void AnimatorTriggerer::SetTrigger(std::string_view trigger) {
    if (animator) animator->SetTrigger(trigger);
}

}  // namespace Root
