#pragma once

#include "game/match3/goals/M3_NodeObjective.h"

namespace Match3 {

class MatchedGroup;

/// Groups of a certain size, made by the player's own swap.
class M3_ObjectiveMatchMoreThan3 : public M3_NodeObjective {
    DESCRIBED(M3_ObjectiveMatchMoreThan3, M3_NodeObjective)
public:
    int minGroupLengthToScore = 4;
    int maxGroupLengthToScore = 0;  ///< 0 for any

protected:
    void SubscribeToEvents() override;
    void UnsubscribeFromEvents() override;

private:
    void OnGroupScored(MatchedGroup* group);
};

}  // namespace Match3
