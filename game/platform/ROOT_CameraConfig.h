#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"

namespace Root {

/// What the camera shows on a screen of this shape. Shapes between two of them get something between.
struct AspectRatioSettings {
    RECORD(AspectRatioSettings)
    float aspectX = 16;
    float aspectY = 9;
    float cameraSize = 5.12F;  ///< from the middle up, in units
    engine::Vector2 cameraPosition;

    float Value() const { return aspectX / aspectY; }
};

/// Frames each kind of screen for every shape of display.
class ROOT_CameraConfig : public engine::Component {
    DESCRIBED(ROOT_CameraConfig, engine::Component)
public:
    using Settings = AspectRatioSettings;

    bool useUpperLimit = false;
    float upperLimit = 8.5F;  ///< the view's top edge stays below
    Settings maxGameplayAspect{2960, 1440, 5.1F, {-0.77F, 0.41F}};
    std::vector<Settings> keyGameplayAspects{{16, 10.1F, 6.6F, {-0.78F, 1.75F}}, {16, 10.1F, 6.1F, {0, 0.19F}}};
    Settings minGameplayAspect{4, 3, 7.1F, {0, 0.5F}};
    Settings maxCutsceneAspect{2960, 1440, 3.8F, {}};
    std::vector<Settings> keyCutsceneAspects{{16, 9, 4.608F, {}}, {16, 10, 4.71024F, {0, 0.6142F}}};
    Settings minCutsceneAspect{4, 3, 5.655F, {0, 1.559F}};
    Settings maxMenuAspect{2960, 1440, 4.95F, {}};
    Settings minMenuAspect{5, 4, 7.68F, {0, 2.56F}};

    void Init();
};

}  // namespace Root
