#pragma once

#include <string_view>

#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace Root {

/// Lets buttons and animations set a trigger of the animator on the same object.
class AnimatorTriggerer : public engine::Component {
    DESCRIBED(AnimatorTriggerer, engine::Component)
public:
    engine::Ref<engine::Animator> animator;

    void Created() override;
    void SetTrigger(std::string_view trigger);
};

}  // namespace Root
