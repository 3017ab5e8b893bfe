#include "game/match3/level/M3_LevelManager.h"

#include "engine/data/Describe.h"
#include "game/data/ROOT_LevelSettings.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/mechanics/BoardBordersController.h"

namespace Match3 {

M3_LOCATED_AS(LevelManager, M3_LevelManager)

DESCRIBE(M3_LevelManager) {}

void M3_LevelManager::PrepareGameplay() {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    M3_Managers::PieceMovementManager()->ForceStopPiecesMovement();
    board.ClearBoard();
    board.ClearFillingBackgroundSources();
    board.ToggleBoard(false);
    board.Init();
    PieceMovement::StaticInit(board.boardBordersController->CurrentBoardData());
    board.UpdateBoardSize(*boardLevelDataSheet->BoardLevelData);
    board.UpdatePiecesSpawnProbability(*boardLevelSettings);
    board.SetSpawnStartingPieces();
    board.InitBoard();
    M3_Managers::PiecesManager()->StartPoolCreation();
}

void M3_LevelManager::ClearAfterGameplay() {
    M3_Managers::PiecesManager()->ClearPool();
}

}  // namespace Match3
