/*
 * Picks the cells around a bomb and hits them in growing rings. The square is the common case: the
 * rhombus narrows it through IsInReach, while the orthogonal and diagonal bombs replace the choice
 * with rays. All share DamageNodes, which works on whatever cells the blast holds.
 */
#include "game/match3/pieces/M3_BombPiece.h"

#include <algorithm>
#include <cstdlib>

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Blast.h"

namespace Match3 {

DESCRIBE(M3_BombPiece) {
    FIELDS(radiusToDestroy, explosionVFX);
}
DESCRIBE(M3_BombRhombus) {}
DESCRIBE(M3_BombOrthogonalPiece) {}
DESCRIBE(M3_BombDiagonalPiece) {}

M3_PowerUpPiece::Nodes M3_BombPiece::GetPotentialDamagedNodes() {
    Nodes nodes;
    const int reach = radiusToDestroy;
    for (int y = -reach; y <= reach; ++y)
        for (int x = -reach; x <= reach; ++x) {
            M3_Node* const node = M3_Managers::BoardManager()->NodeAt(Index() + Cell{x, y});
            // A radius of 1 looks at nine cells, the bomb's own among them; that one drops out
            // only when gaps block.
            if (node && IsInReach({x, y}) && !(blockedByAbyss && IsBlockedByAbyss(node->Index)))
                nodes.push_back(node);
        }
    return nodes;
}

/// Whether a gap lies on the straight way to a cell. Rows and columns jump over gaps; its own cell is never hit.
bool M3_BombPiece::IsBlockedByAbyss(const Cell& target) const {
    Cell cell = Index();
    const Cell way = target - cell;
    const Cell step{way.x > 0 ? 1 : -1, way.y > 0 ? 1 : -1};
    const int columns = std::abs(way.x);
    const int rows = std::abs(way.y);
    // In a straight row 0 == 3 is false, so nothing blocks; for its own cell 0 == 0 is true.
    if (columns == 0 || rows == 0) return columns == rows;
    // Steps along the line by whole cells, and the sign of the balance tells which way to go. For
    // a target at {2, 1} it starts at 1 and goes to {1, 0}; then it is 0 and the step is diagonal,
    // to {2, 1}.
    for (int balance = columns - rows; cell != target;) {
        const int lean = balance;
        if (lean >= 0) cell.x += step.x;
        if (lean <= 0) cell.y += step.y;
        balance = lean > 0 ? lean - rows : lean < 0 ? lean + columns : columns - rows;
        if (!M3_Managers::BoardManager()->NodeAt(cell)) return true;
    }
    return false;
}

Routine M3_BombPiece::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    constexpr float pauseBetweenRings = 0.2F;
    const Cell origin = Index();
    OnDestructionStart();
    PlayEffectAtPosition(explosionVFX, M3_Managers::BoardManager()->GetPositionFromPoint(origin));
    for (int ring = 1; ring <= radiusToDestroy; ++ring) {
        co_await Seconds(pauseBetweenRings);
        toDestroy->Destroy([&](const M3_Node& node) {
            const Cell way = node.Index - origin;
            // The larger offset gives square rings, so {1, 1} falls in the first. With a radius of
            // 2 the hits come after 0.2 and 0.4 seconds.
            return std::max(std::abs(way.x), std::abs(way.y)) <= ring;
        });
    }
}

bool M3_BombRhombus::IsInReach(const Cell& way) const {
    // With a radius of 2, {1, 1} is in reach and {2, 1} is not.
    return std::abs(way.x) + std::abs(way.y) <= radiusToDestroy;
}

M3_PowerUpPiece::Nodes M3_BombOrthogonalPiece::GetPotentialDamagedNodes() {
    return Rays(M3_PieceMovementManager::OrthogonalDirections, radiusToDestroy);
}

M3_PowerUpPiece::Nodes M3_BombDiagonalPiece::GetPotentialDamagedNodes() {
    return Rays(M3_PieceMovementManager::DiagonalDirections, radiusToDestroy);
}

}  // namespace Match3
