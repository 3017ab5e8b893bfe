/*
 * Turns one press on the board into a chosen cell and hands it to whoever listens to OnSelected.
 * Init switches piece following off and the highlight on, InterpretInput then works on the
 * player's input, and Clear undoes both settings and raises Cleared. NodeMeantBy finds the cell,
 * from the pointer or from the selected object.
 */
#include "game/match3/ui/boosters/SelectNodeSubController.h"

#include "game/core/FUNCTIONS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_PlayerController.h"
#include "game/match3/pieces/Piece.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

using Root::ActionButtonEventType;
using Root::ActionButtonType;
using Root::Managers;

void SelectNodeSubController::Init() {
    M3_Managers::PieceMovementManager()->IsFollowingEnabled = false;
    M3_Managers::BoardManager()->HighlightPieces(true);
}

void SelectNodeSubController::Clear() {
    // Both managers are tested before use, so Cleared goes out even when one of them is null.
    if (const Ref<M3_PieceMovementManager> movements = M3_Managers::PieceMovementManager())
        movements->IsFollowingEnabled = true;
    if (const Ref<M3_BoardManager> board = M3_Managers::BoardManager()) board->HighlightPieces(false);
    Cleared.Raise();
}

void SelectNodeSubController::InterpretInput(Root::ROOT_InputData& input) {
    // Outside running gameplay, and while the game is ending, even Escape is ignored here.
    if (!M3_Managers::GameplayCore()->IsRunning || M3_Managers::LevelFinishManager()->IsGameEndInProgress()) return;
    if (input.Escape) {
        Root::Managers::Flow()->EscapeContent();
        return Detach();
    }
    // This goes out before any cell is looked for, so a listener such as FadingHint hears of the
    // press whether or not it hits something.
    if (input.ActionButtonEventType != ActionButtonEventType::None)
        M3_Managers::EventManager()->ActionButtonEvent.Raise(input.ActionButtonEventType);
    if (input.ActionButtonEventType == ActionButtonEventType::ButtonUp) {
        if (M3_Node* const node = NodeMeantBy(input)) {
            // Copied before the signal, so that nothing after OnSelected reads the node again,
            // whatever the listeners did to it.
            const Cell place = node->Index;
            OnSelected.Raise(node);
            M3_Managers::EventManager()->PlayerPerformedAction.Raise();
            if (input.ButtonType == ActionButtonType::None) return;
            // A frame would go with its piece, and come down with that as a new one.
            Managers::InputManager()->DeselectSelectedObjects();
            Root::FUNCTIONS::StartCoroutine(M3_PlayerController::OnFlipEnd(nullptr, place));
            return;
        }
    }
    // Only input that has chosen no cell gets this far, so one release is never both a choice here
    // and a press on a selectable object.
    Root::ROOT_PlayerUIController& player =
        *Managers::InputManager()->CurrentPlayerControllers().at(static_cast<std::size_t>(input.InputPlayer));
    player.HandlePointer(input);
    player.TryHandleCurrentSelectableObject(input);
    input.SavePrevInput();
}

M3_Node* SelectNodeSubController::NodeMeantBy(const Root::ROOT_InputData& input) {
    Object* thing = nullptr;
    if (input.ButtonType == ActionButtonType::None) {
        if (Root::ROOT_InputManager::IsObjectInputValid(Root::ROOT_InputManager::InputMode::Up))
            Root::ROOT_PlayerController::TryGetTargetGameObject(input.MousePosition, thing);
    } else if (const Root::SelectableObject* const selected =
                   Managers::InputManager()->SelectedBy(input.InputPlayer)) {
        thing = selected->object;
    }
    const Piece* const piece = thing ? thing->Get<Piece>() : nullptr;
    // A piece comes first and stands for the cell at its index. Without one the object itself may
    // be a node, and anything else gives null.
    return piece ? M3_Managers::BoardManager()->NodeAt(piece->Index()) : thing ? thing->Get<M3_Node>() : nullptr;
}

}  // namespace Match3
