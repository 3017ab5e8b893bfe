/*
 * Offers the board's pieces to the screen for players without a pointer, and picks the piece they
 * stand on. Single pieces can be offered or withdrawn as they come and go, or the whole offer can
 * be made anew. Both ways follow the same hint state: while moves are shown, only pieces with a
 * move are offered, except when a target is being picked. Without a current screen the offers do
 * nothing.
 */
#include "game/match3/ui/BoardForKeys.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

using Root::Managers;
using Root::ROOT_IngameMenu;
using Root::SelectableObject;

namespace {

bool AreMovesShown() {
    const M3_HintManager* const hints = M3_Managers::HintManager();
    // With hints on but no potential move this is false, and the board is offered as a whole.
    return hints && hints->HintsEnabled() && !M3_Managers::BoardManager()->PotentialMoves().empty();
}

bool AreOnlyMovesOffered() {
    return AreMovesShown() && !M3_Managers::GameplayCore()->InSelectionMode;
}

/// A piece that comes while a target is picked is reached after that.
bool MayJoin(const Piece& piece) {
    if (!AreMovesShown()) return true;
    const auto& moves = M3_Managers::BoardManager()->PotentialMoves();
    // The projection compares the raw pointers behind the references, so it asks for this very
    // piece and not for an equal one.
    return AreOnlyMovesOffered() && std::ranges::find(moves, &piece, &Ref<Piece>::Get) != moves.end();
}

/// What a player can reach on the board, in the board's order.
std::vector<SelectableObject*> Reachable() {
    std::vector<SelectableObject*> objects;
    const auto add = [&objects](const Ref<Piece>& piece) {
        auto* const selectable = piece ? piece->object->Get<SelectableObject>() : nullptr;
        // No null gets into the list, which lets the search by node treat an empty node as not
        // reachable.
        if (selectable) objects.push_back(selectable);
    };
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    if (AreOnlyMovesOffered())
        std::ranges::for_each(board.PotentialMoves(), add);
    else
        board.Pieces().ForEach(add);
    return objects;
}

SelectableObject* PieceAt(const M3_Node& node) {
    Piece* piece = nullptr;
    return node.TryGetPiece(piece) ? piece->object->Get<SelectableObject>() : nullptr;
}

/// The reachable piece that is nearest to a cell.
SelectableObject* NearestTo(const Cell& cell) {
    const std::vector<SelectableObject*> reachable = Reachable();
    const auto isReachable = [&reachable](const M3_Node& node) {
        return std::ranges::find(reachable, PieceAt(node)) != reachable.end();
    };
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    Cell nearest;
    // Null when no reachable piece is found; the callers have to deal with that.
    return board.TryGetNearestNode(cell, isReachable, nearest) ? PieceAt(*board.NodeAt(nearest)) : nullptr;
}

}  // namespace

Piece* BoardForKeys::PieceOf(const SelectableObject* selectable) {
    return selectable ? selectable->object->Get<Piece>() : nullptr;
}

void BoardForKeys::Offer(const Piece& piece) {
    ROOT_IngameMenu* const screen = ROOT_IngameMenu::Now();
    auto* const selectable = piece.object->Get<SelectableObject>();
    if (screen && selectable && MayJoin(piece)) screen->Offer(*selectable);
}

void BoardForKeys::Withdraw(const Piece& piece) {
    ROOT_IngameMenu* const screen = ROOT_IngameMenu::Now();
    const auto* const selectable = piece.object->Get<SelectableObject>();
    if (screen && selectable) screen->RemoveSlotFromView(*selectable);
}

void BoardForKeys::OfferAll() {
    if (ROOT_IngameMenu* const screen = ROOT_IngameMenu::Now())
        for (SelectableObject* const one : Reachable()) screen->Offer(*one);
}

void BoardForKeys::OfferAnew() {
    ROOT_IngameMenu* const screen = ROOT_IngameMenu::Now();
    // Old slots are cleared only while the mechanic is connected, but the offer at the end is made
    // either way.
    if (screen && Root::MechanicsConnector::IsMechanicConnected()) {
        screen->RefreshView();
        // Held apart from the loop's work, since removing slots changes what the screen has.
        const Root::InputView::Selectables present = screen->SelectableObjects();
        for (const Ref<SelectableObject>& one : present)
            if (PieceOf(one)) screen->RemoveSlotFromView(*one);
    }
    OfferAll();
}

void BoardForKeys::SelectAny(int playerId) {
    Root::ROOT_InputManager& input = *Managers::InputManager();
    const Piece* const present = PieceOf(input.SelectedBy(playerId));
    // A selected piece whose object has been switched off doesn't count as a place to stay, even
    // when the whole board is on offer.
    if (present && present->object->IsActive() && !AreOnlyMovesOffered()) return;
    SelectableObject* chosen = present ? NearestTo(present->Index()) : nullptr;
    // The first reachable piece serves when the player wasn't on a piece or no near one was found.
    // With an empty list the selection stays unchanged.
    if (const auto reachable = Reachable(); !chosen && !reachable.empty()) chosen = reachable.front();
    if (chosen) input.SetSelectableObject(playerId, chosen);
}

void BoardForKeys::SelectCenter(int playerId) {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // Whole-number division: a board of 8 by 7 gives the cell 4, 3. If that cell has no reachable
    // piece, the nearest one is taken.
    SelectableObject* const center = NearestTo({board.BoardWidth() / 2, board.BoardHeight() / 2});
    // Reached when nothing on the board can be selected; the player then keeps the present
    // selection.
    if (!center) return Root::Report::CodeError("Was not able to find possible move on turn start");
    Managers::InputManager()->SetSelectableObject(playerId, center);
}

}  // namespace Match3
