#pragma once

#include "game/level/states/LevelStep.h"

namespace Root {

/// Plays the script that leads into the level.
class LevelIntroState : public LevelStep {
    DESCRIBED(LevelIntroState, LevelStep)
public:
    void Clear() override;
    void OnTransition() override;

protected:
    Routine Enter() override;
};

}  // namespace Root
