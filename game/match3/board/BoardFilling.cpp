/*
 * Puts pieces into empty cells, then exchanges some until nothing matches, and checks that a move
 * exists. At the start of a level the table's pieces go in first claim, with random ones from the
 * bag elsewhere; a board without a move is emptied and filled again. Refilling takes the same
 * path, but spares the pieces that were already there. The cells named by the table are held in
 * predeterminedBoardValues, which is filled only while the first board is made and read by
 * RemoveMatches.
 */
#include "game/match3/board/BoardFilling.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

using Root::BoardCONSTANTS;
using Root::Report;

namespace {

constexpr int attempts = 50;  ///< to find a board with a move

// Meaningful only once the cells are filled and the matches removed, so both callers ask last.
bool HasMove() {
    return !M3_Managers::GameplayCore()->PossibleMoves().empty();
}

}  // namespace

// The first pieces

bool BoardFilling::SpawnStartingPieces() {
    for (int i = 0; i < attempts; ++i) {
        // A failed attempt must not leave its cells behind, since each attempt collects them anew.
        predeterminedBoardValues.Clear();
        for (const Ref<M3_Node>& node : board.ValidNodes()) SpawnStartingPiece(*node);
        RemoveMatches();
        // RefillBoard goes through RemoveMatches as well, and cells left in here would be held
        // back from exchange there too.
        predeterminedBoardValues.Clear();
        if (HasMove()) return true;
        // Only pieces that can move go away. The others are still in their nodes at the next
        // attempt, and SpawnStartingPiece leaves them alone.
        EmptyBoard();
    }
    M3_BoardManager::ReportSheetError("No first board with a possible move could be found for this level");
    return false;
}

void BoardFilling::SpawnStartingPiece(M3_Node& node) {
    M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    const std::string name = M3_BoardManager::NameAt(BoardCONSTANTS::BOARD_TILES_LAYER, node.Index);
    Piece* present = nullptr;
    node.TryGetPiece(present);
    PieceTypeId type;
    if (!name.empty()) {
        if (!kinds.IsPieceSheetIdValid(name, type))
            return M3_BoardManager::ReportSheetError("Unknown piece type in sheets: " + name);
        // Marked even when a piece is already there, so that RemoveMatches would rather change
        // others.
        predeterminedBoardValues.Add(node.Index);
        if (present && present->TypeId != type)
            M3_BoardManager::ReportSheetError(
                engine::Format("Tried to spawn {0} in node {1}, but it's already occupied by piece {2}",
                               type.ToString(), node.object->Name(), present->TypeId.ToString()));
    }
    // Whatever is in the node stays, also when the table names another type; that has only been
    // reported.
    if (present) return;
    if (!type) type = board.Bag().GetRandomPieceTypeForPosition(node.Index);
    // The bag may have nothing for this place, and then the cell stays empty.
    if (!type) return;
    PieceConfig* config = nullptr;
    if (!kinds.TryGetPieceConfig(type, config))
        return Report::InspectorError("Was not able to get config data for PieceTypeId: {0}", type.ToString());
    // A piece that can't move, or is held by the foreground, could not drop, so it appears in its
    // cell at once.
    const bool dropsIn = config->IsMovable() && !node.ForegroundBlocksMovement();
    board.Spawning().SpawnNewPiece(type, node, node.Index, dropsIn ? DropInOffset(node.Index) : Vector2());
}

// Every piece waits a whole view's height up, and higher rows wait further up: with 8 rows, row 7
// adds no spacing and row 0 adds seven. The random parts keep the lines from looking ruled.
Vector2 BoardFilling::DropInOffset(const Cell& cell) const {
    const M3_MainConfig& config = *M3_MainConfig::Current();
    engine::Random& chance = board.Chance();
    const float aside = chance.Between(-config.randomHorizontalOffset, config.randomHorizontalOffset);
    const float higher = chance.Between(-config.randomVerticalOffset, config.randomVerticalOffset);
    const int rowsBelow = board.BoardHeight() - 1 - cell.y;
    return {aside, engine::Camera::ScreenView().Size().y +
                       static_cast<float>(config.spacingBetweenLinesOnStart * rowsBelow) + higher};
}

// New pieces for old ones

void BoardFilling::EmptyBoard() const {
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        Piece* piece = nullptr;
        if (node && node->TryGetPiece(piece) && piece->movement) piece->InstantRemoveOfPiece();
    }
}

// Without force there is one filling and no look for a move. With it, up to 50 further boards are
// tried, and the last one stays even if it has no move.
void BoardFilling::RefillBoard(bool force) {
    FillEmptyCells(force);
    for (int i = 0; force && i < attempts && !HasMove(); ++i) {
        EmptyBoard();
        FillEmptyCells(true);
    }
}

void BoardFilling::FillEmptyCells(bool force) {
    Cells kept;
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        if (!node) continue;
        const bool isHeld = node->ForegroundBlocksMovement();
        // Kept are cells that had a piece and, without force, empty ones that are held. The rest
        // get new pieces, and only those may be exchanged afterwards.
        if (!node->IsEmpty() || (isHeld && !force))
            kept.Add(node->Index);
        else if (const PieceTypeId type = TypeForRefill(*node))
            board.Spawning().SpawnNewPiece(type, *node, node->Index,
                                           isHeld ? Vector2() : DropInOffset(node->Index));
    }
    RemoveMatches(kept);
}

/// None for a cell that the level's table fills with what doesn't exist.
PieceTypeId BoardFilling::TypeForRefill(const M3_Node& node) const {
    const std::string name = M3_BoardManager::NameAt(BoardCONSTANTS::BOARD_TILES_LAYER, node.Index);
    M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    PieceTypeId type;
    PieceConfig* config = nullptr;
    if (!name.empty() && !kinds.IsPieceSheetIdValid(name, type)) {
        M3_BoardManager::ReportSheetError("Unknown piece type in sheets: " + name);
        return {};
    }
    // The table's type comes back only if the piece moves but can't be swapped. Other cells with a
    // valid name get a random type, so a refill doesn't repeat the first board.
    const bool staysOnBoard = kinds.TryGetPieceConfig(type, config) && config->notSwappable && config->IsMovable();
    return staysOnBoard ? type : board.Bag().GetRandomPieceTypeForPosition(node.Index);
}

// No matches

namespace {

Cells Without(const Cells& cells, const Cells& left) {
    Cells rest;
    for (const Cell& cell : cells)
        if (!left.Contains(cell)) rest.Add(cell);
    return rest;
}

}  // namespace

// Changes one cell per round and then looks at the whole board again, because one exchange can
// break up a group and make the list of matched cells outdated.
void BoardFilling::RemoveMatches(const Cells& exceptions) {
    for (;;) {
        const Cells matched = board.Groups().MatchGroupsOnBoard();
        if (matched.IsEmpty()) return;
        Cells changeable = Without(matched, predeterminedBoardValues);
        // The table's own pieces match each other. They lose their protection for the rest of this
        // run, as otherwise no cell could be changed.
        if (changeable.IsEmpty()) {
            M3_BoardManager::ReportSheetError(
                "Predetermined board pieces for Match3 level generate connections, that should not happen, please "
                "check board sheet for level");
            predeterminedBoardValues.Clear();
            changeable = matched;
        }
        // The exceptions hold even then: if all matched cells are among them, nothing is left to
        // try and the error follows.
        if (TryToRemoveOneMatch(Without(changeable, exceptions).Items())) continue;
        return Report::Error("Match3 board manager was not able to generate a board without existing connections");
    }
}

// Takes a copy because it shuffles. The random order spreads the exchanges over the group, and the
// first success ends the search.
bool BoardFilling::TryToRemoveOneMatch(std::vector<Cell> cells) const {
    board.Chance().Shuffle(cells);
    return std::ranges::any_of(cells, [this](const Cell& cell) { return TryToRemoveMatchAt(cell); });
}

// Puts one type after another into the cell until it belongs to no group. If the present type and
// a second one match but a third doesn't, tried ends with two entries and the answer is true. When
// the bag runs out it is false, and the last type put in remains.
bool BoardFilling::TryToRemoveMatchAt(const Cell& cell) const {
    const M3_Node& node = *board.NodeAt(cell);
    std::vector<PieceTypeId> tried;
    Piece* piece = nullptr;
    PieceTypeId type;
    // The piece is fetched anew each time, since the exchange may have put another one in the
    // node.
    while (node.TryGetPiece(piece)) {
        tried.push_back(piece->TypeId);
        std::shared_ptr<MatchedGroup> group;
        if (!board.Bag().TryGetNewTypeId(cell, tried, type) ||
            !board.Spawning().TryToForceChangeValueAt(cell, type, piece))
            return false;
        if (!board.Groups().TryGetMatchedGroup(node, group)) return true;
    }
    return false;
}

}  // namespace Match3
