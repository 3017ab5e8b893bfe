#include "game/match3/level/M3_ConfigManager.h"

#include "engine/data/Describe.h"
#include "game/match3/level/M3_MainConfig.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

M3_LOCATED_AS(ConfigManager, M3_ConfigManager)

DESCRIBE(M3_ConfigManager) {}
DESCRIBE(M3_MainConfig) {
    FIELDS(borderLinePrefab, borderCornerPrefab, spacingBetweenLinesOnStart, randomHorizontalOffset,
           randomVerticalOffset, bounceBackPieceSpeed, bounceAmplitude, fallingPiecesSpeed,
           pauseBetweenBoardMovementIterations, maxBoardShufflesAllowed, piecesThatIgnoreReset, speedMod,
           pieceAcceleration, maxPieceSpeed, pieceSpeed, pieceSwapSpeed, boardPiecesConfig);
}

void M3_MainConfig::Created() {}

M3_MainConfig* M3_ConfigManager::MainConfig() const {
    if (!mainConfig) mainConfig = engine::Find<M3_MainConfig>();
    return mainConfig;
}

}  // namespace Match3
