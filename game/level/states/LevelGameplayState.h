#pragma once

#include "game/level/states/LevelStep.h"

namespace Root {

/// The level is played, until its genre says that it is over.
class LevelGameplayState : public LevelStep {
    DESCRIBED(LevelGameplayState, LevelStep)
public:
    void Clear() override;
    void OnTransition() override;

protected:
    Routine Enter() override;

private:
    static void SetLevelTheme();
    static Routine GoToClearState(float delay);
};

}  // namespace Root
