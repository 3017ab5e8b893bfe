/*
 * Keeps the view's list of selectable objects in step with the board and gives each active player
 * a piece to stand on. The set of reachable pieces is worked out afresh from the hint state
 * whenever it is needed, then written to the view, and selections are made from it. A change of
 * layout also moves the board's borders and shows the objectives again. Selections can be saved by
 * player index and restored later, as long as the view still has them.
 */
#include "game/match3/presentation/M3_IngameMenu.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/MechanicsConnector.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_GameplayCore.h"
#include "game/match3/level/M3_HintManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_ObjectivesManager.h"
#include "game/match3/pieces/Piece.h"
#include "game/mechanics/BoardBordersController.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/platform/ROOT_PlayerUIController.h"
#include "game/ui/InputView.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

using Root::Managers;
using Root::SelectableObject;

DESCRIBE(M3_IngameMenu) {}

/// What was selected may be gone.
void M3_IngameMenu::Started() {
    BaseIngameMenu::Started();
    M3_Managers::EventManager()->BoardFinishedMoving.Connect(this, [this] { SetSelectableGroupOnGameplayStart(); });
}

void M3_IngameMenu::Enabled() {
    BaseIngameMenu::Enabled();
    // Selections saved before the menu was enabled again must not be restored afterwards.
    lastSelectableObjectsByPlayerId.clear();
}

// The two layouts

void M3_IngameMenu::ShowHudVerticalLeft() {
    BaseIngameMenu::ShowHudVerticalLeft();
    OnLayoutChosen(Mechanics::BoardType::VERTICAL);
}

void M3_IngameMenu::ShowHudHorizontalBottom() {
    BaseIngameMenu::ShowHudHorizontalBottom();
    OnLayoutChosen(Mechanics::BoardType::HORIZONTAL);
}

/// Also in the middle of a level, when the window has got another shape.
void M3_IngameMenu::OnLayoutChosen(Mechanics::BoardType board) const {
    M3_Managers::BoardManager()->boardBordersController->SetCurrentBoard(board);
    M3_Managers::ObjectivesManager()->ShowOnHUD();
}

// The board for keys and gamepads

namespace {

Root::InputView* View() {
    const Ref<Root::ROOT_InputManager> input = Managers::InputManager();
    return input ? input->CurrentView() : nullptr;
}

Piece* PieceOf(const SelectableObject* selectable) {
    return selectable ? selectable->object->Get<Piece>() : nullptr;
}

// An empty list of moves counts as no restriction, so that players can still reach the other
// pieces. Selection mode lifts the restriction too, since a target may be a piece without a move.
bool AreOnlyMovesOffered() {
    return M3_Managers::HintManager()->HintsEnabled() && !M3_Managers::BoardManager()->PotentialMoves().empty() &&
           !M3_Managers::GameplayCore()->InSelectionMode;
}

/// What a player can reach on the board, in the board's order.
std::vector<SelectableObject*> BoardObjects() {
    std::vector<SelectableObject*> objects;
    const auto add = [&objects](const Ref<Piece>& piece) {
        // Empty entries and pieces without a selectable are left out, so the result holds no null.
        // The search for the nearest piece relies on that.
        auto* const selectable = piece ? piece->object->Get<SelectableObject>() : nullptr;
        if (selectable) objects.push_back(selectable);
    };
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    if (AreOnlyMovesOffered())
        std::ranges::for_each(board.PotentialMoves(), add);
    else
        board.Pieces().ForEach(add);
    return objects;
}

template <class Visit>
void ForEachActivePlayer(const Visit& visit) {
    // The position in this list serves as the player id, so inactive players are skipped without
    // renumbering the others.
    const auto& players = Managers::InputManager()->CurrentPlayerControllers();
    for (std::size_t i = 0; i < players.size(); ++i)
        if (players[i]->IsActive()) visit(static_cast<int>(i));
}

}  // namespace

void M3_IngameMenu::RemoveBoardObjectsFromView() {
    if (!View() || !Root::MechanicsConnector::IsMechanicConnected()) return;
    View()->RefreshView();
    // Taken into a variable before the loop, because the loop removes slots from the view it was
    // read from.
    const Root::InputView::Selectables present = View()->SelectableObjects();
    // Selectables that aren't pieces, such as buttons, keep their slots.
    for (const Ref<SelectableObject>& one : present)
        if (PieceOf(one)) View()->RemoveSlotFromView(*one);
}

void M3_IngameMenu::AddBoardObjectsToView() {
    if (!View()) return;
    for (SelectableObject* const one : BoardObjects())
        if (!View()->HasSelectableObject(*one)) View()->AddSlotToView(*one);
}

// The order matters: the old slots go first, so that pieces without a move don't linger when hints
// come on, and the new ones must be there before anybody is placed on one of them. Unlike the
// start of gameplay, this also goes through players who have a selection.
void M3_IngameMenu::ResetBoardSelectableGroup() {
    RemoveBoardObjectsFromView();
    AddBoardObjectsToView();
    M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    ForEachActivePlayer(&SelectFirstAvailableBoardNode);
}

void M3_IngameMenu::SetSelectableGroupOnGameplayStart() const {
    AddBoardObjectsToView();
    ForEachActivePlayer([](int player) {
        if (!Managers::InputManager()->SelectedBy(player)) SelectFirstAvailableBoardNode(player);
    });
}

/// Who stands on the board stays as near as the hints allow.
void M3_IngameMenu::SelectFirstAvailableBoardNode(int playerId) {
    Root::ROOT_InputManager& input = *Managers::InputManager();
    const Piece* const present = PieceOf(input.SelectedBy(playerId));
    const std::vector<SelectableObject*> reachable = BoardObjects();
    // With the whole board on offer the present piece will do. Under hints the search below has to
    // run, as that piece may have no move.
    if (present && !AreOnlyMovesOffered()) return;
    // The fallback for a player who isn't on the board, or for whom no near piece is found.
    SelectableObject* chosen = reachable.empty() ? nullptr : reachable.front();
    Cell nearest;
    // Looks outward from the cell of the present piece for a node whose piece is among the
    // reachable ones. A piece without a selectable yields null here and is never found in the
    // list.
    if (present && M3_Managers::BoardManager()->TryGetNearestNode(
                       present->Index(),
                       [&reachable](const M3_Node& node) {
                           Piece* piece = nullptr;
                           return node.TryGetPiece(piece) &&
                                  std::ranges::find(reachable, piece->object->Get<SelectableObject>()) !=
                                      reachable.end();
                       },
                       nearest)) {
        Piece* piece = nullptr;
        // The result needs no check, as the search accepted only nodes that hold a piece.
        M3_Managers::BoardManager()->NodeAt(nearest)->TryGetPiece(piece);
        chosen = piece->object->Get<SelectableObject>();
    }
    // When nothing is reachable, the selection stays as it was.
    if (chosen) input.SetSelectableObject(playerId, chosen);
}

// On a piece, the button only takes back a click selection. From anywhere else, or with nothing
// selected, it leads to the board.
void M3_IngameMenu::OnDownButtonDown(int playerId) {
    if (PieceOf(Managers::InputManager()->SelectedBy(playerId)))
        return M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    SelectFirstAvailableBoardNode(playerId);
}

// A pause

void M3_IngameMenu::SaveLastSelectableObjectForActivePlayers() {
    // Resizing keeps the entries that are there, so a player with nothing selected now keeps the
    // one from an earlier save.
    lastSelectableObjectsByPlayerId.resize(Managers::InputManager()->CurrentPlayerControllers().size());
    ForEachActivePlayer([this](int player) {
        if (SelectableObject* const selected = Managers::InputManager()->SelectedBy(player))
            lastSelectableObjectsByPlayerId[static_cast<std::size_t>(player)] = selected;
    });
}

void M3_IngameMenu::SelectLastSelectableObjectsForActivePlayers() const {
    Root::ROOT_InputManager& input = *Managers::InputManager();
    // Everybody is cleared first, so a player whose saved object can't be restored ends with no
    // selection.
    input.DeselectSelectedObjects();
    ForEachActivePlayer([&](int player) {
        const auto index = static_cast<std::size_t>(player);
        SelectableObject* const last =
            index < lastSelectableObjectsByPlayerId.size() ? lastSelectableObjectsByPlayerId[index].Get() : nullptr;
        if (last && View()->HasSelectableObject(*last)) input.SetSelectableObject(player, last);
    });
}

}  // namespace Match3
