#pragma once

#include "game/core/Managers.h"
#include "game/tutorial/ROOT_Tutorial.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

/// Shows nothing: a step between others, for what its row asks for afterwards.
class TutorialDummy : public ROOT_Tutorial {
public:
    void Activate() override { FinishCurrentEvent(); }
};

/// Keeps the input blocked from one lesson of a chain to the next.
class TutorialButtonBlocker : public TutorialDummy {
public:
    void Activate() override {
        Managers::InputManager()->ShowInputBlocker();
        TutorialDummy::Activate();
    }
};

}  // namespace Root
