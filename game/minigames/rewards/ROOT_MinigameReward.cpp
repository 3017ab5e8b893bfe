/*
 * Basic reward that pays at most once for each time it is marked: Init clears the flag,
 * MarkStarsReached sets it, and TryToGain uses it up by calling Gain.
 */
#include "game/minigames/rewards/ROOT_MinigameReward.h"

#include <utility>

#include "engine/data/Describe.h"
#include "game/minigames/ROOT_Minigame.h"

namespace Root {

DESCRIBE(ROOT_MinigameReward) {
    FIELDS(canBeGained);
}

void ROOT_MinigameReward::Init(ROOT_Minigame& newMinigame) {
    minigame = newMinigame;
    canBeGained = false;
}

void ROOT_MinigameReward::MarkStarsReached(unsigned) {
    canBeGained = true;
}

bool ROOT_MinigameReward::TryToPrepareStar(std::size_t, const ROOT_MinigamePopup&, engine::Image*&,
                                           Animator*& animator) const {
    // The image is left as the caller passed it.
    animator = nullptr;
    return false;
}

void ROOT_MinigameReward::TryToGain() {
    // Cleared before Gain runs, so a repeated call pays nothing.
    if (std::exchange(canBeGained, false)) Gain();
}

}  // namespace Root
