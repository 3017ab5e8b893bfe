#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Stands open as long as somebody is at its threshold, so that no script has to think of it. While a level is
/// played, its bell rings.
class Door : public Component {
    DESCRIBED(Door, Component)
public:
    Ref<Object> open;   ///< lies over the closed door
    Vector2 threshold;  ///< from the door's own place
    float reach = 0.9F;

    void Update() override;

private:
    bool IsSomebodyThere() const;

    bool isOpen = false;
};

}  // namespace Root
