/*
 * Gives each awake animator its turn and drops those with nothing left to do; ones added meanwhile
 * wait for the next round, and clearing isListed marks the dropped as unlisted.
 */
#include "engine/motion/Animators.h"

namespace engine {

void Animators::Motion() {
    const std::size_t count = awake.size();
    for (std::size_t i = 0; i < count; ++i) {
        Animator* const animator = awake[i];
        if (!animator) continue;
        animator->isAwake = false;  // something may wake it while it has its turn
        if (animator->IsActive() && animator->Advance()) animator->isAwake = true;
    }
    std::erase_if(awake, [](Animator* animator) {
        if (animator && !animator->isAwake) animator->isListed = false;
        return !animator || !animator->isAwake;
    });
}

}  // namespace engine
