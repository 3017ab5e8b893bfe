#pragma once

#include "game/match3/goals/M3_Objective.h"

namespace Match3 {

/// The moves that the player has. With the last one the level is lost, unless it is won by then or moves are added.
class M3_ObjectiveTurnLimit : public M3_Objective {
    DESCRIBED(M3_ObjectiveTurnLimit, M3_Objective)
public:
    void Init() override;
    /// The moves that are left.
    int Count() const override { return goal - count; }
    void Score() override;
    std::string FailPopupTextLangKey() const override;

protected:
    void UnsubscribeFromEvents() override;

private:
    void CheckStatus();
    void ChangeTurnLimit(int change);
    void OnBoardFinishedMoving();
};

}  // namespace Match3
