#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Where the player chooses volumes and hints. It is empty yet.
class ROOT_SettingsPopup : public engine::Component {
    DESCRIBED(ROOT_SettingsPopup, engine::Component)
public:
    void ConfirmChangeTutorialsToggle(bool on) { (void)on; }
};

}  // namespace Root
