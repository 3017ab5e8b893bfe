#pragma once

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A list of calls under one name, for clips and buttons that set off several things at once:
///
///     "EventHandler": { "_action": ["Lamp.SetGreyscaleEffect", "Bell.DoPulse"] }
class EventHandler : public Component {
    DESCRIBED(EventHandler, Component)
public:
    engine::Event<> _action;

    void OnTriggerEvent() { _action.Raise(); }
};

}  // namespace Root
