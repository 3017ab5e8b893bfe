#pragma once

#include <string_view>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Lets buttons and animations set a trigger of the animator on the same object.
class AnimatorTriggerer : public Component {
    DESCRIBED(AnimatorTriggerer, Component)
public:
    Ref<Animator> animator;

    void Created() override;
    void SetTrigger(std::string_view trigger);
};

}  // namespace Root
