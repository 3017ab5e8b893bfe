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
    /// All of them, as after the start of a level.
    void Refresh() {}
    /// One is shown, or about to be.
    bool DuringTutorial() const { return false; }
};

}  // namespace Root
