#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The dim under the popups goes at once when the last one closes. This sheet in a popup then takes the dim's place
/// and fades with the popup, so that the light comes back softly.
class PopupDusk : public Component {
    DESCRIBED(PopupDusk, Component)
public:
    void Update() override;
};

}  // namespace Root
