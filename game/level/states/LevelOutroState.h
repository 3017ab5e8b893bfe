#pragma once

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// Plays the script that follows the level. Who has lost it doesn't see it.
class LevelOutroState : public State {
    DESCRIBED(LevelOutroState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnTransition() override;
    void OnQuit() override;
};

}  // namespace Root
