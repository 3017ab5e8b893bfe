#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace Root {

/// Sets animators going one after another.
class ROOT_AnimatorSequencer : public engine::Component {
    DESCRIBED(ROOT_AnimatorSequencer, engine::Component)
public:
    struct AnimatorTrigger {
        RECORD(AnimatorTrigger)
        engine::Ref<engine::Animator> animator;
        std::string trigger;
    };
    float delay = 0.25F;  ///< before each, the first one too
    std::vector<AnimatorTrigger> animatorTriggers;

    void Started() override { Start(Play()); }

private:
    engine::Routine Play();
};

}  // namespace Root
