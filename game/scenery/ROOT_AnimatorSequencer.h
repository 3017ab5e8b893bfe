#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Sets animators going one after another.
class ROOT_AnimatorSequencer : public Component {
    DESCRIBED(ROOT_AnimatorSequencer, Component)
public:
    struct AnimatorTrigger {
        RECORD(AnimatorTrigger)
        Ref<Animator> animator;
        std::string trigger;
    };
    float delay = 0.25F;  ///< before each, the first one too
    std::vector<AnimatorTrigger> animatorTriggers;

    void Started() override { Start(Play()); }

private:
    Routine Play();
};

}  // namespace Root
