#pragma once

#include "game/ui/level/ROOT_Objective.h"

namespace Match3 {

class M3_EventManager;

/// A goal of a match-3 level. Some win the level together, some lose it alone, and others only give points.
class M3_Objective : public Root::ROOT_Objective {
    DESCRIBED(M3_Objective, Root::ROOT_Objective)
public:
    bool isWinCondition = false;
    bool isLoseCondition = false;

    /// For the crown: the level is neither won nor lost by it. What is hidden in the summary is none, like the
    /// moves of a duel.
    bool IsSideGoal() const { return !isWinCondition && !isLoseCondition && !hideOnObjectivesSummary; }
    void Init() override;
    /// Takes one back; what is decided stays so.
    void SubtractScore();
    /// Why the level was lost, when this goal lost it.
    virtual std::string FailPopupTextLangKey() const { return {}; }

protected:
    /// None when the game is being left.
    static M3_EventManager* Events();
    /// One more, unless it is the other side's turn in a duel. What was gathered flies to the HUD.
    void ScoreInTurn(const Component* gathered = nullptr);
    static bool IsScoring();
};

}  // namespace Match3
