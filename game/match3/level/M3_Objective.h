#pragma once

#include <vector>

#include "game/level/ROOT_Objective.h"
#include "game/match3/pieces/DamageInstance.h"

namespace Match3 {

class M3_Node;
class PieceConfig;

/// A goal of a match-3 level. Some win the level together, some lose it alone, and others only give points.
class M3_Objective : public Root::ROOT_Objective {
    DESCRIBED(M3_Objective, Root::ROOT_Objective)
public:
    bool isWinCondition = false;
    bool isLoseCondition = false;

    void Init() override;
    /// Takes one back; what is decided stays so.
    void SubtractScore();
    /// Why the level was lost, when this goal lost it.
    virtual std::string FailPopupTextLangKey() const { return {}; }

protected:
    /// While the duel's other side plays, nothing counts.
    static bool IsScoring();
};

/// A goal about some kinds of pieces.
class M3_NodeObjective : public M3_Objective {
    DESCRIBED(M3_NodeObjective, M3_Objective)
public:
    std::vector<Ref<PieceConfig>> targetPieces;

    void Init() override;
    bool IsTarget(const PieceTypeId& type) const;

protected:
    virtual void SubscribeToEvents() = 0;
    std::vector<PieceTypeId> TargetTypes() const;
};

}  // namespace Match3
