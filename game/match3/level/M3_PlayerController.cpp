#include "game/match3/level/M3_PlayerController.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/level/M3_GameplayCore.h"
#include "game/match3/level/M3_Managers.h"
#include "game/platform/ROOT_InputData.h"

namespace Match3 {

DESCRIBE(M3_PlayerController) {}

void M3_PlayerController::InterpretInputInternal(Root::ROOT_InputData& input) {
    if (!M3_Managers::GameplayCore()->IsRunning) return;
    // A piece that is held when the board closes has to be let go all the same.
    if (IsInputBlocked() && cursorDown && input.ActionButtonEventType == Root::ActionButtonEventType::ButtonUp) {
        M3_Managers::PieceMovementManager()->OnPiecePointerUp();
        ClearInternal();
    }
    BoardPlayerController::InterpretInputInternal(input);
}

bool M3_PlayerController::IsInputBlocked() const {
    const M3_GameplayCore& core = *M3_Managers::GameplayCore();
    return core.BlockPlayerGameplayInput() && !core.IsPaused();
}

}  // namespace Match3
