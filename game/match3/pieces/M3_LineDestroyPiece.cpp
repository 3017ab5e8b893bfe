#include "game/match3/pieces/M3_LineDestroyPiece.h"

#include <algorithm>
#include <cstdlib>

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/Blast.h"

namespace Match3 {

DESCRIBE(M3_LineDestroyPiece) {
    FIELDS(destroyHorizontalLines, additionalHorizontalLinesToDestroy, destroyVerticalLines,
           additionalVerticalLinesToDestroy, destructionLineLength);
}

void M3_LineDestroyPiece::Gather(Nodes& nodes, const Cell& point, bool horizontal) const {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    const int whole = horizontal ? board.BoardWidth() : board.BoardHeight();
    const int reach = destructionLineLength > 0 ? destructionLineLength : whole;
    for (const int direction : {1, -1})
        for (int k = 1; k <= reach; ++k) {
            const Cell cell = point + (horizontal ? Cell{k * direction, 0} : Cell{0, k * direction});
            if (!AbyssCheck(cell)) break;
            if (M3_Node* const node = board.NodeAt(cell)) nodes.push_back(node);
        }
}

void M3_LineDestroyPiece::GatherLines(Nodes& nodes, bool horizontal, int additional) const {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    Gather(nodes, index, horizontal);
    for (int i = 1; i <= additional; ++i)
        for (const int side : {i, -i}) {
            const Cell point = index + (horizontal ? Cell{0, side} : Cell{side, 0});
            if (!board.IsOnBoard(point)) continue;
            if (M3_Node* const node = board.NodeAt(point)) nodes.push_back(node);
            Gather(nodes, point, horizontal);
        }
}

M3_PowerUpPiece::Nodes M3_LineDestroyPiece::GetPotentialDamagedNodes() {
    Nodes nodes;
    if (destroyHorizontalLines) GatherLines(nodes, true, additionalHorizontalLinesToDestroy);
    if (destroyVerticalLines) GatherLines(nodes, false, additionalVerticalLinesToDestroy);
    return nodes;
}

Routine M3_LineDestroyPiece::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    constexpr float pauseBetweenRings = 0.05F;
    const Cell origin = Index();
    OnDestructionStart();
    for (int ring = 1; !toDestroy->IsEmpty(); ++ring) {
        co_await Seconds(pauseBetweenRings);
        toDestroy->Destroy([&](const M3_Node& node) {
            const Cell way = node.Index - origin;
            return std::abs(way.x) + std::abs(way.y) <= ring;
        });
    }
}

}  // namespace Match3
