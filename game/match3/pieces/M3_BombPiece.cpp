#include "game/match3/pieces/M3_BombPiece.h"

#include <algorithm>
#include <cstdlib>

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/Blast.h"

namespace Match3 {

DESCRIBE(M3_BombPiece) {
    FIELDS(radiusToDestroy);
}
DESCRIBE(M3_BombRhombus) {}

bool M3_BombRhombus::IsInReach(const Cell& way) const {
    return std::abs(way.x) + std::abs(way.y) <= radiusToDestroy;
}

M3_PowerUpPiece::Nodes M3_BombPiece::GetPotentialDamagedNodes() {
    Nodes nodes;
    const int reach = radiusToDestroy;
    for (int y = -reach; y <= reach; ++y)
        for (int x = -reach; x <= reach; ++x)
            if (M3_Node* const node = M3_Managers::BoardManager()->NodeAt(Index() + Cell{x, y});
                node && IsInReach({x, y}))
                nodes.push_back(node);
    return nodes;
}

Routine M3_BombPiece::DamageNodes(std::shared_ptr<Blast> toDestroy) {
    constexpr float pauseBetweenRings = 0.2F;
    const Cell origin = Index();
    OnDestructionStart();
    for (int ring = 1; ring <= radiusToDestroy; ++ring) {
        co_await Seconds(pauseBetweenRings);
        toDestroy->Destroy([&](const M3_Node& node) {
            const Cell way = node.Index - origin;
            return std::max(std::abs(way.x), std::abs(way.y)) <= ring;
        });
    }
}

}  // namespace Match3
