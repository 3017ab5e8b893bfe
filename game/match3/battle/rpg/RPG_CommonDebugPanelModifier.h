#pragma once

#include "game/Forward.h"

namespace engine {
class Button;
}

namespace RPG {

/// Beside the developers' panel, in a game where players have a bag: things that its resources popup gives are
/// marked first, as those that are won.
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
