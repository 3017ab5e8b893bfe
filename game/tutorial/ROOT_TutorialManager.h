#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Runs the tutorials that tables describe. There are none yet.
class ROOT_TutorialManager : public Component {
    DESCRIBED(ROOT_TutorialManager, Component)
public:
    void Init() {}
    void ResetTutorials() {}
    void ForceFinishCurrentTutorial() {}
};

}  // namespace Root
