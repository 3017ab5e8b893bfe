/*
 * Finds groups of equal pieces and rids a board of the matches it starts with. TryGetMatchedGroup
 * sorts out hopeless cells cheaply, collects the region around the others and lets the pieces
 * manager fit shapes to it. MatchGroupsOnBoard asks this for each cell, and RemoveMatches changes
 * one matched cell after another until no match is left or none can be changed.
 */
#include "game/match3/board/MatchingBoard.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"

namespace Match3 {

DESCRIBE(MatchingBoard) {}

namespace {

constexpr int smallestGroup = 3;

Cells Without(const Cells& cells, const Cells& left) {
    Cells rest;
    for (const Cell& cell : cells)
        if (!left.Contains(cell)) rest.Add(cell);
    return rest;
}

/// Collects what hangs together with a piece and is of its kind.
class Region {
public:
    // Keeps references, so type and positions must outlive it. positions also marks the cells
    // already visited and has to be empty at the start, or the first cell would be skipped.
    Region(const M3_Node& start, const PieceTypeId& type, Cells& positions)
        : type(type), positions(positions), queue{&start} {}

    /// False while an equal piece is still falling onto the region: it isn't complete yet.
    bool Collect() {
        // Visit lengthens the queue during the loop, which would invalidate iterators; an index
        // stays good.
        for (std::size_t next = 0; next < queue.size(); ++next) {
            const M3_Node& node = *queue[next];
            // A cell can be queued by several neighbours before its turn comes.
            if (positions.Contains(node.Index)) continue;
            M3_Node* beside = nullptr;
            if (node.TryGetTopNeighbour(beside) && !Visit(*beside, From::Below)) return false;
            // Only a look from below can return false, so the other three results need no check.
            if (node.TryGetLeftNeighbour(beside)) Visit(*beside, From::Aside);
            if (node.TryGetRightNeighbour(beside)) Visit(*beside, From::Aside);
            if (node.TryGetBottomNeighbour(beside)) Visit(*beside, From::Above);
            positions.Add(node.Index);
        }
        return true;
    }

private:
    enum class From { Below, Aside, Above };

    // True means that the search may go on, not that the cell belongs to the region; those that do
    // are queued.
    bool Visit(const M3_Node& node, From from) {
        Piece* piece = nullptr;
        if (!node.TryGetPiece(piece) || piece->TypeId != type || piece->IsStatic()) return true;
        if (positions.Contains(node.Index) || node.ForegroundBlocksMatching()) return true;
        const bool isMoving = piece->IsMoving();
        if (isMoving && from == From::Below) return false;
        // A moving piece joins only from the side, and only if it allows matching while it falls.
        // One below the region is passed over without holding up the match.
        const bool isNear = !isMoving || (from == From::Aside && piece->movement->CanBeMatchedWhileFalling());
        if (isNear && !piece->IsBeingDestroyed) queue.push_back(&node);
        return true;
    }

    const PieceTypeId& type;
    Cells& positions;
    std::vector<const M3_Node*> queue;
};

/// How many of the four neighbours hold the same kind; the last of them is handed out.
int CountAlike(const M3_Node& node, const PieceTypeId& type, const M3_Node*& alike) {
    int count = 0;
    const auto look = [&](bool isThere, const M3_Node* beside) {
        Piece* piece = nullptr;
        if (!isThere || !beside->TryGetPiece(piece) || piece->TypeId != type) return;
        alike = beside;
        ++count;
    };
    M3_Node* beside = nullptr;
    look(node.TryGetTopNeighbour(beside), beside);
    look(node.TryGetBottomNeighbour(beside), beside);
    look(node.TryGetLeftNeighbour(beside), beside);
    look(node.TryGetRightNeighbour(beside), beside);
    return count;
}

/// Sorts out nearly all cells without collecting anything: the search for moves asks for hundreds.
bool MayBeInGroup(const M3_Node& node) {
    Piece* piece = nullptr;
    const M3_Node* alike = nullptr;
    if (!node.TryGetPiece(piece)) return false;
    const int count = CountAlike(node, piece->TypeId, alike);
    // In three connected cells, the middle one has two equal neighbours, and an end has one that
    // itself has two. This ignores movement and foreground, so true only means that collecting is
    // worthwhile.
    return count > 1 || (count == 1 && CountAlike(*alike, piece->TypeId, alike) > 1);
}

}  // namespace

bool MatchingBoard::TryGetPieceTypeGroupPositions(const M3_Node& node, Cells& positions) const {
    // After a false return positions may hold part of a region; after a true one it may be just
    // the single cell.
    positions.Clear();
    Piece* piece = nullptr;
    if (!node.TryGetPiece(piece) || node.ForegroundBlocksMatching() || piece->IsNotMatchable() ||
        piece->IsNotSwappable())
        return false;
    return Region(node, piece->TypeId, positions).Collect();
}

bool MatchingBoard::TryGetMatchedGroup(const M3_Node& node, std::shared_ptr<MatchedGroup>& group) const {
    group.reset();
    if (!MayBeInGroup(node)) return false;
    Cells positions;
    Piece* piece = nullptr;
    if (!TryGetPieceTypeGroupPositions(node, positions) || positions.Count() < smallestGroup ||
        !node.TryGetPiece(piece))
        return false;
    auto found = std::make_shared<MatchedGroup>(piece->TypeId, std::move(positions));
    // Fitting the shapes may change the positions, so they are counted again.
    if (!M3_Managers::PiecesManager()->TryMatchGroupShapes(*found) || found->PiecesCount() < smallestGroup)
        return false;
    found->FillPieces(*this);
    group = std::move(found);
    return true;
}

Cells MatchingBoard::MatchGroupsOnBoard() const {
    Cells matched;
    for (const Ref<M3_Node>& node : ValidNodes()) {
        std::shared_ptr<MatchedGroup> group;
        if (!node || matched.Contains(node->Index) || !TryGetMatchedGroup(*node, group)) continue;
        for (const Cell& cell : group->Positions()) matched.Add(cell);
    }
    return matched;
}

bool MatchingBoard::TryGetNewTypeId(const std::vector<PieceTypeId>& unavailable, PieceTypeId& type) {
    std::vector<PieceTypeId> candidates;
    for (const PieceTypeId& candidate : M3_Managers::PiecesManager()->UsedPiecesTypes())
        if (bag.Contains(candidate) && std::ranges::find(unavailable, candidate) == unavailable.end())
            candidates.push_back(candidate);
    // No candidate leaves an empty type.
    type = candidates.empty() ? PieceTypeId() : chance.Pick(candidates);
    return !candidates.empty();
}

void MatchingBoard::RemoveMatches(const Cells& exceptions) {
    for (;;) {
        const Cells matched = MatchGroupsOnBoard();
        if (matched.IsEmpty()) return;
        // Pieces that the level prescribes are spared as long as another matched cell can be
        // changed.
        Cells changeable = Without(matched, predeterminedBoardValues);
        if (changeable.IsEmpty()) {
            ReportSheetError(
                "Predetermined board pieces for Match3 level generate connections, that should not happen, please "
                "check board sheet for level");
            // Only prescribed cells still match, so from here on they all lose their protection.
            // The exceptions keep theirs.
            predeterminedBoardValues.Clear();
            changeable = matched;
        }
        // The board is searched afresh after each change, because one new piece can break up more
        // than one match.
        if (TryToRemoveOneMatch(Without(changeable, exceptions).Items())) continue;
        return Root::Report::Error(
            "Match3 board manager was not able to generate a board without existing connections");
    }
}

bool MatchingBoard::TryToRemoveOneMatch(std::vector<Cell> cells) {
    chance.Shuffle(cells);
    // Stops at the first cell that could be changed, and the shuffle keeps that from favouring one
    // corner.
    return std::ranges::any_of(cells, [this](const Cell& cell) { return TryToRemoveMatchAt(cell); });
}

bool MatchingBoard::TryToRemoveMatchAt(const Cell& cell) {
    std::vector<PieceTypeId> unavailable;
    for (const auto& [type, weight] : bag.Weights())
        if (!bag.IsAllowed(type, cell)) unavailable.push_back(type);

    const M3_Node& node = *NodeAt(cell);
    Piece* piece = nullptr;
    PieceTypeId type;
    // Each pass rules out the kind that stands there, so the loop ends at the latest when the
    // kinds run out. With A, B and C and an A in the cell, B is tried, then C if B still matches.
    // After a failure the cell may keep the last kind tried.
    while (node.TryGetPiece(piece)) {
        unavailable.push_back(piece->TypeId);
        std::shared_ptr<MatchedGroup> group;
        if (!TryGetNewTypeId(unavailable, type) || !TryToForceChangeValueAt(cell, type, piece)) return false;
        if (!TryGetMatchedGroup(node, group)) return true;
    }
    return false;
}

}  // namespace Match3
