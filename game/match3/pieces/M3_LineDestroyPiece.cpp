/*
 * Damages the rows and columns through the piece and, if set, some beside them. Lines gives one
 * starting cell for each; GetPotentialDamagedNodes sends rays both ways from it, and PlayLightning
 * lays an effect over the same lines. DamageNodes plays the effects first and then works off the
 * blast in growing rings.
 */
#include "game/match3/pieces/M3_LineDestroyPiece.h"

#include <algorithm>
#include <cstdlib>

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Blast.h"

namespace Match3 {

DESCRIBE(M3_LineDestroyPiece) {
    FIELDS(destroyHorizontalLines, additionalHorizontalLinesToDestroy, horizontalLightningVFX, destroyVerticalLines,
           additionalVerticalLinesToDestroy, verticalLightningVFX, destructionLineLength);
}

std::vector<Cell> M3_LineDestroyPiece::Lines(bool horizontal) const {
    std::vector<Cell> lines;
    if (!(horizontal ? destroyHorizontalLines : destroyVerticalLines)) return lines;
    const int more = horizontal ? additionalHorizontalLinesToDestroy : additionalVerticalLinesToDestroy;
    // At (3, 4) with one more row to either side this gives (3, 3), (3, 4) and (3, 5); a cell off
    // the board is dropped.
    for (int side = -more; side <= more; ++side) {
        const Cell cell = index + (horizontal ? Cell{0, side} : Cell{side, 0});
        if (M3_Managers::BoardManager()->IsOnBoard(cell)) lines.push_back(cell);
    }
    return lines;
}

M3_PowerUpPiece::Nodes M3_LineDestroyPiece::GetPotentialDamagedNodes() {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    Nodes nodes;
    const auto add = [&nodes](M3_Node* node) {  // rows and columns cross
        if (node && std::ranges::find(nodes, node) == nodes.end()) nodes.push_back(node);
    };
    for (const bool horizontal : {true, false}) {
        const int whole = horizontal ? board.BoardWidth() : board.BoardHeight();
        // The full width or height is enough from wherever the cell lies, as the farthest cell is
        // at most one step less away.
        const int reach = destructionLineLength > 0 ? destructionLineLength : whole;
        const Cell step = horizontal ? Cell{1, 0} : Cell{0, 1};
        for (const Cell& cell : Lines(horizontal)) {
            // A line beside its own starts on a cell that has to be added separately; the piece's
            // own cell is left out.
            if (cell != index) add(board.NodeAt(cell));
            for (const Cell& direction : {step, Cell{} - step})
                std::ranges::for_each(Ray(cell, direction, reach), add);
        }
    }
    return nodes;
}

void M3_LineDestroyPiece::PlayLightning(const Template<Object>& effect, bool horizontal) const {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    for (const Cell& cell : Lines(horizontal)) {
        const Cell first = horizontal ? Cell{0, cell.y} : Cell{cell.x, 0};
        const Cell last = horizontal ? Cell{board.BoardWidth() - 1, cell.y} : Cell{cell.x, board.BoardHeight() - 1};
        // On a board 8 wide the ends are columns 0 and 7, so the effect is centred between columns
        // 3 and 4.
        const Vector2 middle = (board.GetPositionFromPoint(first) + board.GetPositionFromPoint(last)) / 2;
        Object* const played = PlayEffectAtPosition(effect, middle);
        if (!played) return;
        played->transform.SetSize({static_cast<float>(horizontal ? board.BoardWidth() : board.BoardHeight()), 1});
        // The length is set along x, so a column needs the turn.
        if (!horizontal) played->transform.SetRotation(90);
    }
}

Routine M3_LineDestroyPiece::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    constexpr float pauseBetweenRings = 0.05F;
    const Cell origin = Index();
    PlayLightning(horizontalLightningVFX, true);
    PlayLightning(verticalLightningVFX, false);
    OnDestructionStart();
    // Distance counts steps along both axes: a cell three to the side falls into ring 3, after
    // three pauses or 0.15 seconds, and so does one that is a row up and two across. The ring
    // grows until the blast is empty.
    for (int ring = 1; !toDestroy->IsEmpty(); ++ring) {
        co_await Seconds(pauseBetweenRings);
        toDestroy->Destroy([&](const M3_Node& node) {
            const Cell way = node.Index - origin;
            return std::abs(way.x) + std::abs(way.y) <= ring;
        });
    }
}

}  // namespace Match3
