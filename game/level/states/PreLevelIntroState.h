#pragma once

#include "game/level/states/LevelStep.h"

namespace Root {

/// The screen before the intro, on which the player may look around and choose upgrades. Its play button goes on.
class PreLevelIntroState : public LevelStep {
    DESCRIBED(PreLevelIntroState, LevelStep)
public:
    void Clear() override;

protected:
    Routine Enter() override;
};

}  // namespace Root
