/*
 * Turns a player's input into actions on the match-3 board and keeps the chosen piece in step with
 * it. Each input passes a few gates, then goes to the base controller, and what changed in the
 * held node and in the selection is read off afterwards and raised as events. A direction pressed
 * on the chosen piece becomes a swap with its neighbour. The swap gives up the selection, and a
 * coroutine restores it at the target cell once the board rests. The movement manager holds the
 * chosen piece for all of these steps.
 */
#include "game/match3/level/M3_PlayerController.h"

#include <utility>

#include "engine/data/Describe.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/ui/M3_IngameMenu.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

using Root::ActionButtonEventType;
using Root::ActionButtonType;
using Root::Managers;
using Root::SelectableObject;

DESCRIBE(M3_PlayerController) {}

void M3_PlayerController::InterpretInputInternal(Root::ROOT_InputData& input) {
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    const ActionButtonEventType event = input.ActionButtonEventType;
    // A piece that is held when the board closes has to be let go all the same.
    if (event == ActionButtonEventType::ButtonUp && cursorDown &&
        M3_Managers::GameplayCore()->BlockPlayerGameplayInput())
        ClearInternal();
    // Comes after the release above, so a held piece is let go even when the level has stopped or
    // is ending.
    if (!M3_Managers::GameplayCore()->IsRunning || M3_Managers::LevelFinishManager()->IsGameEndInProgress()) return;

    M3_EventManager& events = *M3_Managers::EventManager();
    // Listeners hear of buttons during a pause too, because IsInputBlocked() doesn't count a pause
    // as blocked.
    if (event != ActionButtonEventType::None && !IsInputBlocked()) events.ActionButtonEvent.Raise(event);
    const bool isPress = event == ActionButtonEventType::ButtonDown && input.ButtonType != ActionButtonType::None;
    if (isPress) movements.ForceResetSelectedPiece();  // keys take the board over from the pointer
    // Has to be read before the base class handles the input, which may move the selection.
    const SelectableObject* const before = Managers::InputManager()->SelectedBy(input.InputPlayer);
    // Until the pieces of a swap lie, there is none to select, and a press would lead to the buttons beside them.
    const bool isEarly = !before && movements.IsBoardMoving && !input.Escape;
    // Escape passes even while the board moves. Otherwise the base handling is skipped, but the
    // input is saved as the previous one.
    if (isEarly && (isPress || input.AxisDirection != Root::AxisDirection::None)) return input.SavePrevInput();
    // A release shows as a node that was there before the base call and is gone after it. If
    // ClearInternal() already ran above, this is false and no NodePieceSelected follows.
    const bool hadNode = clickableNode;
    BoardPlayerController::InterpretInputInternal(input);

    movements.IsFollowingEnabled = faceButtonDown == ActionButtonType::None;
    const bool wasLetGo = hadNode && !clickableNode;
    // A lesson that has begun meanwhile keeps the piece from hearing of it.
    if (wasLetGo) movements.ForceResetSelectedPiece();
    if (event == ActionButtonEventType::ButtonUp && wasLetGo) events.NodePieceSelected.Raise();
    const SelectableObject* const after = Managers::InputManager()->SelectedBy(input.InputPlayer);
    // A first selection or a lost one raises nothing: there must be one before and another after,
    // and the new one must be a piece.
    if (before && after && after != before && after->object->Get<Piece>()) events.FrameMovedOnBoard.Raise();
}

void M3_PlayerController::ClearInternal() {
    BoardPlayerController::ClearInternal();
    clickableNode = nullptr;
    // Clearing may also happen when there is no movement manager, so it is tested here.
    if (const Ref<M3_PieceMovementManager> movements = M3_Managers::PieceMovementManager())
        movements->ForceResetSelectedPiece();
}

bool M3_PlayerController::IsInputBlocked() const {
    const M3_GameplayCore& core = *M3_Managers::GameplayCore();
    return core.BlockPlayerGameplayInput() && !core.IsPaused();
}

// Swaps by direction

bool M3_PlayerController::TryCustomHandleDirection(Root::ROOT_PlayerUIController& player,
                                                   Root::ROOT_InputData& input) {
    // False leaves the direction to the caller, true means that it is used up. It is used up only
    // if the chosen piece is also what this player has selected.
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    const Piece* const piece = movements.CurrentSelectedPiece();
    SelectableObject* const selected = piece ? piece->object->Get<SelectableObject>() : nullptr;
    if (!selected || selected != player.CurSelectedObject) return false;
    if (input.AxisDirection == input.PreviousDirection) return true;  // once for each press

    // Just the pieces are offered as targets, so that a direction can't lead to a button beside
    // the board.
    std::vector<SelectableObject*> others;
    M3_Managers::BoardManager()->Pieces().ForEach([&](const Ref<Piece>& other) {
        auto* const one = other ? other->object->Get<SelectableObject>() : nullptr;
        if (one) others.push_back(one);
    });
    const SelectableObject* const next = player.FindClosestElementInDirection(input.AxisVector, others);
    if (!next) return false;
    const Cell target = next->object->Get<Piece>()->Index();
    // The closest piece may lie beyond a gap, and a swap may be refused. Both still count as
    // handled, so the selection stays on the chosen piece.
    if (!M3_PieceMovementManager::ArePiecesNeighbors(piece->Index(), target) ||
        !movements.TryToSwapPieces(piece->Index(), target))
        return true;
    // The chosen piece is handed over before the lines below drop it. The coroutine needs it to
    // tell whether it stayed at the target.
    Root::FUNCTIONS::StartCoroutine(OnFlipEnd(movements.CurrentSelectedPiece(), target));
    Managers::InputManager()->DeselectSelectedObjects();
    movements.DeselectClickSelectedPiece();
    movements.ResetFollowingMousePiece();
    return true;
}

// Both parameters are taken by value, since the coroutine goes on after its caller has returned.
Routine M3_PlayerController::OnFlipEnd(Ref<Piece> swapped, Cell place) {
    co_await Until([] { return !M3_Managers::PieceMovementManager()->IsBoardMoving; });
    M3_IngameMenu* const menu = M3_IngameMenu::Now();
    const M3_Node* const node = M3_Managers::BoardManager()->NodeAt(place);
    Piece* piece = nullptr;
    // Anything may have changed during the wait, so menu, node and piece are looked up only now.
    // If one is missing or input is off, nothing gets selected.
    if (!M3_Managers::GameplayCore()->InputEnabled() || !menu || !node || !node->TryGetPiece(piece)) co_return;
    menu->ResetBoardSelectableGroup();
    Managers::InputManager()->SetSelectableObject(piece->object->Get<SelectableObject>());
    // After a match or a swap that was taken back, another piece may lie here. It gets the
    // selection but isn't chosen for a swap.
    if (piece == swapped) M3_Managers::PieceMovementManager()->SelectPieceToSwap(*piece);
}

}  // namespace Match3
