#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ConfigCondition;

/// Shows a button of a HUD only while a condition holds. It is asked whenever a HUD comes up, and whenever the
/// button is switched on, as by its slide.
class ROOT_HUDButtonActivator : public Component {
    DESCRIBED(ROOT_HUDButtonActivator, Component)
public:
    Ref<ConfigCondition> visibilityCondition;  ///< none: nothing changes

    void Created() override;
    void Enabled() override { Refresh(); }

private:
    void Refresh();
};

}  // namespace Root
