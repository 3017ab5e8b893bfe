#pragma once

#include <optional>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Keeps its object where it is on the screen while the camera moves. In a level, and when the screen changes its
/// shape, it stays behind.
class ROOT_CameraFollower : public Component {
    DESCRIBED(ROOT_CameraFollower, Component)
public:
    void Started() override { LateUpdate(); }
    void LateUpdate() override;

private:
    std::optional<Vector2> _cameraPosition;
    float _previousAspect = 0;
};

}  // namespace Root
