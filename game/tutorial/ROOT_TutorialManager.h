#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Runs the tutorials that tables describe. There are none yet.
class ROOT_TutorialManager : public engine::Component {
    DESCRIBED(ROOT_TutorialManager, engine::Component)
public:
    void Init() {}
    void ResetTutorials() {}
    void ForceFinishCurrentTutorial() {}
};

}  // namespace Root
