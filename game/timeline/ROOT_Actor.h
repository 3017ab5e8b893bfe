#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A figure that the scripts of scenes move. It can't do anything yet.
class ROOT_Actor : public Component {
    DESCRIBED(ROOT_Actor, Component)
public:
    /// Once. Empty names start no animation.
    virtual void Init(const std::string& initialAnimation, const std::string& initialGeneric) {
        (void)initialAnimation, (void)initialGeneric;
    }
};

}  // namespace Root
