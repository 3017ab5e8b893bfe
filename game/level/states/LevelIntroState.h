#pragma once

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// Plays the script that leads into the level.
class LevelIntroState : public State {
    DESCRIBED(LevelIntroState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnTransition() override;
};

}  // namespace Root
