#pragma once

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// Finds out what a level begins with. What is to be left out then stands as if it had been played.
class LevelInitState : public State {
    DESCRIBED(LevelInitState, State)
public:
    Routine Init() override;
};

}  // namespace Root
