#pragma once

#include "game/tutorial/ROOT_Tutorial.h"

namespace Root {

/// Shows nothing: a step between others, for what its row asks for afterwards, or to go on with a chain.
class TutorialDummy : public ROOT_Tutorial {
public:
    void Activate() override { FinishCurrentEvent(); }
};

}  // namespace Root
