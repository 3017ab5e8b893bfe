#pragma once

#include <memory>

#include "game/match3/core/Cells.h"

namespace Match3 {

class M3_BoardManager;
class M3_Node;
class MatchedGroup;

/// Finds the groups of equal pieces that match. It only looks: what becomes of a group, BoardMatches decides, and
/// which moves would lead to one, MoveSearch finds out.
class GroupSearch {
public:
    explicit GroupSearch(const M3_BoardManager& board) : board(board) {}

    /// The group that the cell's piece would match in at this moment.
    bool TryGetMatchedGroup(const M3_Node& node, std::shared_ptr<MatchedGroup>& group) const;
    /// The cells of all groups on the board.
    Cells MatchGroupsOnBoard() const;

private:
    const M3_BoardManager& board;
};

}  // namespace Match3
