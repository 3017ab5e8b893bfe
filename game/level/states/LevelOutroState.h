#pragma once

#include "game/level/states/LevelStep.h"

namespace Root {

/// Plays the script that follows the level. Who has lost it doesn't see it.
class LevelOutroState : public LevelStep {
    DESCRIBED(LevelOutroState, LevelStep)
public:
    void Clear() override;
    void OnTransition() override;

protected:
    Routine Enter() override;
};

}  // namespace Root
