/*
 * Draws a frame around what the cutscene camera shows at its two extreme aspect ratios. After each
 * update the frame reads the camera configuration, works out the smallest camera size and the
 * narrowest ratio, and resizes and moves its own object to match. Without a configuration it stays
 * as it was.
 */
#include "game/ui/ROOT_FixedSizeCanvas.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraConfig.h"
#include "game/platform/ROOT_CameraManager.h"

namespace Root {

DESCRIBE(AspectCommonFrame) {
    FIELDS(Height, Width);
    CALLS(ToggleDisplay);
}
DESCRIBE(ROOT_FixedSizeCanvas) {
    FIELDS(minSceneFrame, aspectCommonFrame);
}

void AspectCommonFrame::ToggleDisplay() {
    object->SetActive(!object->IsActiveSelf());
}

void AspectCommonFrame::DrawFrame() {
    ROOT_CameraManager& cameras = *Managers::CameraManager();
    ROOT_CameraConfig* const config = cameras.CameraConfig();
    if (!config) return;
    CalculateSize(*config);
    // The camera size is half a height, hence the doubling: size 5 at scale 1 gives 10 units, and
    // a ratio of 1.5 at that height a width of 15.
    Height = minimumSize * cameras.SceneScale * 2;
    Width = minimumAspectHeight * minimumAspect;
    // The object's own scale multiplies the size again, so it is divided out first.
    object->transform.SetSize(Vector2{Width, Height} / object->transform.WorldScale());
    object->transform.SetWorldPosition(cameras.ScenePosition + shift);
}

/// The narrowest shape holds from then on; the size of the view, for this configuration.
void AspectCommonFrame::CalculateSize(ROOT_CameraConfig& config) {
    if (lastCameraConfig != &config) minimumSize = none;
    lastCameraConfig = config;
    Border(config.maxCutsceneAspect);
    shift.y = config.maxCutsceneAspect.cameraPosition.y;
    Border(config.minCutsceneAspect);
}

void AspectCommonFrame::Border(const AspectRatioSettings& settings) {
    minimumSize = std::min(minimumSize, settings.cameraSize);
    // On a tie the ratio tried first keeps its height and sideways shift.
    if (settings.Value() >= minimumAspect) return;
    minimumAspect = settings.Value();
    minimumAspectHeight = settings.cameraSize * Managers::CameraManager()->SceneScale * 2;
    shift.x = settings.cameraPosition.x;
}

}  // namespace Root
