#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ConfigCondition;

/// Shows a button of a HUD only while a condition holds. It is asked whenever a HUD comes up.
class ROOT_HUDButtonActivator : public Component {
    DESCRIBED(ROOT_HUDButtonActivator, Component)
public:
    Ref<ConfigCondition> visibilityCondition;  ///< none: nothing changes

    void Created() override;

private:
    void Refresh();
};

}  // namespace Root
