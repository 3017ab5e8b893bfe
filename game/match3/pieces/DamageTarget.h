#pragma once

#include <vector>

#include "game/match3/board/M3_Node.h"
#include "game/match3/pieces/DamageInstance.h"

namespace Match3 {

/// A cell that some goal wants hit.
struct DamageTarget {
    Ref<M3_Node> TargetNode;
    int Durability = 1;  ///< hits that it still needs
    Match3::DamageType DamageType = Match3::DamageType::Unfiltered;
    bool CanOnlyBeHitBySelectedDamageType = false;
};

/// A goal that knows which cells it wants hit. Power-ups and boosters aim by it.
class IBoardDamageTargetsSource {
public:
    virtual ~IBoardDamageTargetsSource() = default;
    /// Those that would take such a damage.
    virtual std::vector<DamageTarget> GetTargets(const DamageInstance& damageInstance, bool avoidPowerups) = 0;
    virtual bool IsValidTarget(const M3_Node& node) const = 0;
};

}  // namespace Match3
