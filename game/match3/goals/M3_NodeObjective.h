/*
 * Base for goals that watch certain kinds of pieces, which it holds as configurations and hands to
 * subclasses as ids.
 */
#pragma once

#include <vector>

#include "game/match3/core/PieceTypeId.h"
#include "game/match3/goals/M3_Objective.h"

namespace Match3 {

class PieceConfig;

/// A goal about some kinds of pieces.
class M3_NodeObjective : public M3_Objective {
    DESCRIBED(M3_NodeObjective, M3_Objective)
public:
    std::vector<Ref<PieceConfig>> targetPieces;

    const std::vector<Ref<PieceConfig>>& TargetPieces() const { return targetPieces; }
    void Init() override;

protected:
    // Called at the end of Init, when the list is known not to be empty.
    virtual void SubscribeToEvents() = 0;
    bool IsTarget(const PieceTypeId& type) const;
    std::vector<PieceTypeId> TargetTypes() const;
};

}  // namespace Match3
