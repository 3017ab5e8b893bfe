#pragma once

#include "game/level/states/LevelStep.h"

namespace Root {

/// Finds out what a level begins with. What is to be left out then stands as if it had been played.
class LevelInitState : public LevelStep {
    DESCRIBED(LevelInitState, LevelStep)
protected:
    Routine Enter() override;
};

}  // namespace Root
