#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// An object that scripts switch on and off by its name. It will be one of several kinds.
class SimpleTogglable : public Component {
    DESCRIBED(SimpleTogglable, Component)
public:
    bool initState = true;  ///< what a level begins with

    void Toggle(bool on);
    void Reset();
};

}  // namespace Root
