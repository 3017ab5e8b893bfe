/*
 * Keeps the wanted stage between 1 and defaultStartingStage: with 3 stages, 5 becomes 3 and 0
 * becomes 1.
 */
#include "game/match3/pieces/M3_StageBackgroundPiece.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_StageBackgroundPiece) {
    FIELDS(stageInitialized, stageReached, defaultStartingStage, stagePrefix);
}

std::int64_t M3_StageBackgroundPiece::Checked(std::int64_t wanted) const {
    // The inner max keeps the upper bound at 1 or more, as clamp needs bounds in order.
    return std::clamp<std::int64_t>(wanted, 1, std::max(defaultStartingStage, 1));
}

}  // namespace Match3
