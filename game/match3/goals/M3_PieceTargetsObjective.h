#pragma once

#include "game/match3/goals/M3_PieceEventObjective.h"
#include "game/match3/pieces/DamageTarget.h"

namespace Match3 {

/// A goal that wants pieces on the board hit, and shows power-ups where they are.
class M3_PieceTargetsObjective : public M3_PieceEventObjective, public IBoardDamageTargetsSource {
    DESCRIBED(M3_PieceTargetsObjective, M3_PieceEventObjective)
public:
    bool IsValidTarget(const M3_Node& node) const override;

protected:
    /// All that would take the damage, each of which needs so many hits beside those for what covers it.
    std::vector<DamageTarget> FindTargets(const DamageInstance& damage, int hits) const;
};

}  // namespace Match3
