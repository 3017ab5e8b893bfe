/*
 * Makes the hint manager and the level finish manager available through M3_Managers and describes
 * both for the engine's data.
 */
#include "engine/data/Describe.h"
#include "game/match3/level/M3_HintManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_Managers.h"

namespace Match3 {

M3_LOCATED_AS(HintManager, M3_HintManager)
M3_LOCATED_AS(LevelFinishManager, M3_LevelFinishManager)
DESCRIBE(M3_HintManager) {}
DESCRIBE(M3_LevelFinishManager) {
    FIELDS(endGameInProgress);
}

}  // namespace Match3
