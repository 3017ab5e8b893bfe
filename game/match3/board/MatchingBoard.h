#pragma once

#include <memory>
#include <vector>

#include "game/match3/board/SpawningBoard.h"

namespace Match3 {

class MatchedGroup;

/// The board as a place where pieces match: it finds the groups on it, and can exchange pieces until there are
/// none. MovingBoard goes on from here.
class MatchingBoard : public SpawningBoard {
    DESCRIBED(MatchingBoard, SpawningBoard)
public:
    /// All that hangs together with the cell's piece and is of its kind, whatever its shape.
    bool TryGetPieceTypeGroupPositions(const M3_Node& node, Cells& positions) const;
    /// The group that the cell's piece would match in at this moment.
    bool TryGetMatchedGroup(const M3_Node& node, std::shared_ptr<MatchedGroup>& group) const;
    Cells MatchGroupsOnBoard() const;
    /// A kind that may come at present, and is none of these.
    bool TryGetNewTypeId(const std::vector<PieceTypeId>& unavailable, PieceTypeId& type);
    /// Exchanges pieces until nothing matches any more. Those that the level's table names stay as long as it goes.
    void RemoveMatches(const Cells& exceptions = {});

protected:
    void VerifyBoard() override { RemoveMatches(); }

    Cells predeterminedBoardValues;  ///< whose first piece the table names

private:
    bool TryToRemoveOneMatch(std::vector<Cell> cells);
    bool TryToRemoveMatchAt(const Cell& cell);
};

}  // namespace Match3
