#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Something in a scene that does its work when somebody uses it: a station, the start of a minigame.
class ROOT_InteractableObject : public Component {
    DESCRIBED(ROOT_InteractableObject, Component)
public:
    using Action = std::function<void()>;

    /// The source is who uses it.
    virtual void OnActionStart(Object& source, Action onSuccess, Action onFailure) = 0;
    virtual void OnActionEnd(Object& source) = 0;
    virtual bool SuccessAvailable() const { return true; }
};

}  // namespace Root
