#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Fits the cameras to the screen and moves them. There is nothing to fit yet.
class ROOT_CameraManager : public engine::Component {
    DESCRIBED(ROOT_CameraManager, engine::Component)
public:
    void Init() {}
    /// The framing for menus.
    void InitMenuCalculation(bool instant) { (void)instant; }
};

}  // namespace Root
