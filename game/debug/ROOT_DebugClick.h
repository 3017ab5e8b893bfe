#pragma once

#include <string>

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Passes a click on with an argument: scenes bind a button to CallEvent, and say here what it does.
class ROOT_DebugClick : public Component {
    DESCRIBED(ROOT_DebugClick, Component)
public:
    enum class EventType { Basic = 0, String = 1, Int = 2 };

    EventType type = EventType::Basic;
    engine::Event<> basicEvent;
    engine::Event<std::string> stringEvent;
    std::string stringArgument;
    engine::Event<int> intEvent;
    int intArgument = 0;

    void CallEvent();
};

}  // namespace Root
