#pragma once

#include "game/Forward.h"
#include "game/flow/State.h"

namespace Root {

class ROOT_LevelLauncher;

/// One of the steps that a level goes through. Each finds out when it begins whether it has anything to do, and
/// else hands over to the next at once. One that fails gives the level up: the player is back on the map.
class LevelStep : public State {
    DESCRIBED(LevelStep, State)
public:
    Routine Init() final;

protected:
    virtual Routine Enter() = 0;
    static ROOT_LevelLauncher& Launcher();
};

}  // namespace Root
