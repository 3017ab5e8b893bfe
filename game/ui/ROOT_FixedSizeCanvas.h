#pragma once

#include <limits>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_CameraConfig;
struct AspectRatioSettings;

/// For who builds scenes: lies around what every shape of screen shows of them.
class AspectCommonFrame : public Component {
    DESCRIBED(AspectCommonFrame, Component)
public:
    // In units of the world
    float Height = 0;
    float Width = 0;

    void ToggleDisplay();
    void LateUpdate() override { DrawFrame(); }

private:
    static constexpr float none = std::numeric_limits<float>::max();

    void DrawFrame();
    void CalculateSize(ROOT_CameraConfig& config);
    void Border(const AspectRatioSettings& settings);

    Ref<ROOT_CameraConfig> lastCameraConfig;
    float minimumSize = none;  ///< of the camera, for this configuration
    float minimumAspect = none;
    float minimumAspectHeight = 0;
    Vector2 shift;
};

/// The sheet on which tools draw the borders of scenes.
class ROOT_FixedSizeCanvas : public Component {
    DESCRIBED(ROOT_FixedSizeCanvas, Component)
public:
    Ref<Object> minSceneFrame;
    Ref<Root::AspectCommonFrame> aspectCommonFrame;

    Object* MinSceneFrame() const { return minSceneFrame; }
    Root::AspectCommonFrame* AspectCommonFrame() const { return aspectCommonFrame; }
};

}  // namespace Root
