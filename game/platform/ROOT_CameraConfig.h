#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/IConfig.h"

namespace Root {

/// What the camera shows on a screen of this shape, and how the interface goes with it. Shapes between two of them
/// get something between.
struct AspectRatioSettings {
    RECORD(AspectRatioSettings)
    float aspectX = 16;
    float aspectY = 9;
    float cameraSize = 5.12F;  ///< from the middle up, in units
    Vector2 cameraPosition;
    Vector2 objectivesUIOffset{};
    Vector2 boosterUIOffset{};
    float minBonusLabelCanvasOffset = 0;
    float additionalHudWidth = 0;  ///< pixels

    float Value() const { return aspectX / aspectY; }
};

/// Frames each kind of screen for every shape of display. The one in the configuration's scene holds everywhere.
class ROOT_CameraConfig : public Component, public IConfig {
    DESCRIBED(ROOT_CameraConfig, Component)
public:
    using Settings = AspectRatioSettings;

    bool useUpperLimit = false;
    float upperLimit = 8.5F;                           ///< the view's top edge stays below
    bool UseShiftingHorizontallyCameraAndHUD = false;  ///< what a wide screen has more lies on the HUD's side
    Settings maxGameplayAspect{2960, 1440, 5.1F, {-0.77F, 0.41F}};
    std::vector<Settings> keyGameplayAspects{{16, 10.1F, 6.6F, {-0.78F, 1.75F}}, {16, 10.1F, 6.1F, {0, 0.19F}}};
    Settings minGameplayAspect{4, 3, 7.1F, {0, 0.5F}};
    // From these shapes on the HUD stands at the side, and is wider
    float hudOrientationBorderX = 16;
    float hudOrientationBorderY = 10.1F;
    float hudAdditionalWidthBorderX = 16.1F;
    float hudAdditionalWidthBorderY = 10;
    Settings maxCutsceneAspect{2960, 1440, 3.8F, {}};
    std::vector<Settings> keyCutsceneAspects{{16, 9, 4.608F, {}}, {16, 10, 4.71024F, {0, 0.6142F}}};
    Settings minCutsceneAspect{4, 3, 5.655F, {0, 1.559F}};
    Settings maxPreCutsceneAspect = maxCutsceneAspect;
    std::vector<Settings> keyPreCutsceneAspects = keyCutsceneAspects;
    Settings minPreCutsceneAspect = minCutsceneAspect;
    Settings maxMenuAspect{2960, 1440, 4.95F, {}};
    Settings minMenuAspect{5, 4, 7.68F, {0, 2.56F}};

    float HudOrientationBorderAspect() const { return hudOrientationBorderX / hudOrientationBorderY; }
    float HudAdditionalWidthBorderAspect() const { return hudAdditionalWidthBorderX / hudAdditionalWidthBorderY; }

    void Init() override;

protected:
    /// The widest first. Two of one shape keep their order: it decides the framing.
    void SortSettings();
};

/// Replaces some of the settings while its place is shown.
class ROOT_LocationCameraConfig : public ROOT_CameraConfig {
    DESCRIBED(ROOT_LocationCameraConfig, ROOT_CameraConfig)
public:
    bool overrideGlobalMenuAspect = false;
    bool overrideGlobalCutsceneAspect = false;
    bool overrideGlobalGameplayAspect = false;

    void Enabled() override { Init(); }
    void Init() override;
};

}  // namespace Root
