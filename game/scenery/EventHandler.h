#pragma once

#include <string>

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A list of calls under one name, for clips and buttons that set off several things at once:
///
///     "EventHandler": { "_action": ["Lamp.SetGreyscaleEffect", "Bell.DoPulse"] }
///
/// With the name of a feature they wait for its flag to allow them.
class EventHandler : public Component {
    DESCRIBED(EventHandler, Component)
public:
    engine::Event<> _action;
    std::string uiElementName;

    void OnTriggerEvent();
};

}  // namespace Root
