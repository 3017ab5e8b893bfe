#pragma once

#include "game/Forward.h"

namespace engine {
class Button;
}

namespace RPG {

/// Stands beside the developers' panel where players have a bag. Before the panel gives things away, it marks those
/// that the character can't use.
class RPG_CommonDebugPanelModifier : public Component {
    DESCRIBED(RPG_CommonDebugPanelModifier, Component)
public:
    Ref<engine::Button> debugPlayButton;
    Ref<engine::Button> toggleAddResourcePanelButton;
    Ref<Object> changeResourcesDebugPopup;

    void Started() override;
    void ToggleResources() const;
};

}  // namespace RPG
