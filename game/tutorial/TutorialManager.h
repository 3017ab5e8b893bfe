#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TutorialSystemPrototype {

/// Runs the tutorials that designers write as packages. There are none yet.
class TutorialManager : public Component {
    DESCRIBED(TutorialManager, Component)
public:
    bool TutorialActive = false;

    void ForceFinishCurrentTutorialPackage() {}
    void SkipAllTutorialPhases() {}
};

}  // namespace TutorialSystemPrototype
