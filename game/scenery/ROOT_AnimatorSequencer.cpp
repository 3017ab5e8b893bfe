/*
 * Walks a list of animators in order and sets one trigger on each, with the same pause before
 * every step.
 */
#include "game/scenery/ROOT_AnimatorSequencer.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"

namespace Root {

DESCRIBE(ROOT_AnimatorSequencer::AnimatorTrigger) {
    FIELDS(animator, trigger);
}
DESCRIBE(ROOT_AnimatorSequencer) {
    FIELDS(delay, animatorTriggers);
}

Routine ROOT_AnimatorSequencer::Play() {
    co_await Seconds(delay);
    for (std::size_t i = 0; i < animatorTriggers.size(); ++i) {
        const AnimatorTrigger& next = animatorTriggers[i];
        // An entry without an animator still takes its pause, so with the default delay the
        // entries fall at 0.25, 0.5 and 0.75 seconds either way.
        if (next.animator) next.animator->SetTrigger(next.trigger);
        co_await Seconds(delay);
    }
}

}  // namespace Root
