#pragma once

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// The screen before the intro, on which the player may look around and choose upgrades. Its play button goes on.
class PreLevelIntroState : public State {
    DESCRIBED(PreLevelIntroState, State)
public:
    Routine Init() override;
    void Clear() override;
};

}  // namespace Root
