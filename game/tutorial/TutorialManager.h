#pragma once

#include "engine/scene/Component.h"

namespace TutorialSystemPrototype {

/// Runs the tutorials that designers write as packages. There are none yet.
class TutorialManager : public engine::Component {
    DESCRIBED(TutorialManager, engine::Component)
public:
    bool TutorialActive = false;

    void ForceFinishCurrentTutorialPackage() {}
    void SkipAllTutorialPhases() {}
};

}  // namespace TutorialSystemPrototype
