/*
 * Finds matches by spreading out from one cell over neighbours of the same kind. A cheap count of
 * equal neighbours comes first, then Region gathers the connected cells, and the pieces manager
 * decides whether they make a shape that matches. A group is handed out when it still has three
 * pieces after that. The search over the whole board runs the search for one cell on those that no
 * earlier group has taken.
 */
#include "game/match3/board/GroupSearch.h"

#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

namespace {

constexpr int smallestGroup = 3;

/// Collects what hangs together with a piece and is of its kind.
class Region {
public:
    // The start cell goes straight into the queue and not through Visit, so
    // TryGetPieceTypeGroupPositions has to check its piece beforehand.
    Region(const M3_Node& start, const PieceTypeId& type, Cells& positions)
        : type(type), positions(positions), queue{&start} {}

    /// False while an equal piece is still falling onto the region: it isn't complete yet.
    bool Collect() {
        // Counts by index because Visit appends to the queue during the loop, which would
        // invalidate iterators.
        for (std::size_t next = 0; next < queue.size(); ++next) {
            const M3_Node& node = *queue[next];
            // A cell is marked when it is taken out, not when it is queued, so it can wait here
            // twice. In a block of 2 by 2 the corner opposite the start is queued by both cells
            // beside it.
            if (positions.Contains(node.Index)) continue;
            M3_Node* beside = nullptr;
            // Only this visit can fail, so the results of the other three are left aside.
            if (node.TryGetTopNeighbour(beside) && !Visit(*beside, From::Below)) return false;
            if (node.TryGetLeftNeighbour(beside)) Visit(*beside, From::Aside);
            if (node.TryGetRightNeighbour(beside)) Visit(*beside, From::Aside);
            if (node.TryGetBottomNeighbour(beside)) Visit(*beside, From::Above);
            positions.Add(node.Index);
        }
        return true;
    }

private:
    enum class From { Below, Aside, Above };

    // The direction is the one that the visit comes from: Below means that the visited cell lies
    // above. True says nothing about whether the cell was queued, only that the search may go on.
    bool Visit(const M3_Node& node, From from) {
        Piece* piece = nullptr;
        if (!node.TryGetPiece(piece) || piece->TypeId != type || piece->IsStatic()) return true;
        if (positions.Contains(node.Index) || node.ForegroundBlocksMatching()) return true;
        const bool isMoving = piece->IsMoving();
        if (isMoving && from == From::Below) return false;
        // A moving piece joins only from the side, and only if it can be matched while falling.
        // One that moves away underneath is left out without stopping the search.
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
    // With a single equal neighbour, that neighbour needs a second one besides this cell. At the
    // end of a row of three the counts are 1 and 2, which passes; in a lone pair they are 1 and 1,
    // which doesn't.
    return count > 1 || (count == 1 && CountAlike(*alike, piece->TypeId, alike) > 1);
}

/// All that hangs together with the cell's piece and is of its kind, whatever its shape.
bool TryGetPieceTypeGroupPositions(const M3_Node& node, Cells& positions) {
    Piece* piece = nullptr;
    if (!node.TryGetPiece(piece) || node.ForegroundBlocksMatching() || piece->IsNotMatchable() ||
        piece->IsNotSwappable())
        return false;
    return Region(node, piece->TypeId, positions).Collect();
}

}  // namespace

bool GroupSearch::TryGetMatchedGroup(const M3_Node& node, std::shared_ptr<MatchedGroup>& group) const {
    group.reset();
    if (!MayBeInGroup(node)) return false;
    Cells positions;
    Piece* piece = nullptr;
    // When the region is incomplete, the cells gathered so far are dropped with the local list.
    if (!TryGetPieceTypeGroupPositions(node, positions) || positions.Count() < smallestGroup ||
        !node.TryGetPiece(piece))
        return false;
    auto found = std::make_shared<MatchedGroup>(piece->TypeId, std::move(positions));
    // The size is asked again of the group itself, once the shapes have been tried on it.
    if (!M3_Managers::PiecesManager()->TryMatchGroupShapes(*found) || found->PiecesCount() < smallestGroup)
        return false;
    // The caller's pointer is set only after this, so it stays null whenever the result is false.
    found->FillPieces(board);
    group = std::move(found);
    return true;
}

Cells GroupSearch::MatchGroupsOnBoard() const {
    Cells matched;
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        std::shared_ptr<MatchedGroup> group;
        // Skipping matched cells saves finding a group again from each of its cells. A cell that
        // the group's shape left out is still tried by itself.
        if (!node || matched.Contains(node->Index) || !TryGetMatchedGroup(*node, group)) continue;
        for (const Cell& cell : group->Positions()) matched.Add(cell);
    }
    return matched;
}

}  // namespace Match3
