#pragma once

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// The level is played, until its genre says that it is over.
class LevelGameplayState : public State {
    DESCRIBED(LevelGameplayState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnTransition() override;
    void OnQuit() override;

private:
    static void SetLevelTheme();
    static Routine GoToClearState(float delay);

    Running ending;
};

}  // namespace Root
