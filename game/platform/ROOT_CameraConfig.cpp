/*
 * Hands framings to the camera manager: the global config sorts its lists and registers itself,
 * and a location's config first borrows the gameplay, cutscene and menu settings it does not
 * override. These are copies taken in Init, so the global config has to be registered earlier, and
 * its later changes arrive with the location's next Init.
 */
#include "game/platform/ROOT_CameraConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraManager.h"

namespace Root {

DESCRIBE(AspectRatioSettings) {
    FIELDS(aspectX, aspectY, cameraSize, cameraPosition, objectivesUIOffset, boosterUIOffset,
           minBonusLabelCanvasOffset, additionalHudWidth);
}
DESCRIBE(ROOT_CameraConfig) {
    FIELDS(useUpperLimit, upperLimit, UseShiftingHorizontallyCameraAndHUD, maxGameplayAspect, keyGameplayAspects,
           minGameplayAspect, hudOrientationBorderX, hudOrientationBorderY, hudAdditionalWidthBorderX,
           hudAdditionalWidthBorderY, maxCutsceneAspect, keyCutsceneAspects, minCutsceneAspect,
           maxPreCutsceneAspect, keyPreCutsceneAspects, minPreCutsceneAspect, maxMenuAspect, minMenuAspect);
}
DESCRIBE(ROOT_LocationCameraConfig) {
    FIELDS(overrideGlobalMenuAspect, overrideGlobalCutsceneAspect, overrideGlobalGameplayAspect);
}

void ROOT_CameraConfig::Init() {
    SortSettings();
    if (ROOT_CameraManager* const cameras = Managers::CameraManager()) cameras->GlobalCameraConfig = this;
}

void ROOT_CameraConfig::SortSettings() {
    // Fit walks the lists from wide to narrow, and equal shapes must keep their order. With the
    // default gameplay keys, both 16:10.1, a 16:9 screen blends towards the first (size 6.6), but
    // a 3:2 screen starts from the second (6.1).
    for (auto* const keys : {&keyGameplayAspects, &keyCutsceneAspects})
        std::ranges::stable_sort(*keys, std::greater(), &Settings::Value);
}

void ROOT_LocationCameraConfig::Init() {
    ROOT_CameraManager* const cameras = Managers::CameraManager();
    // Without a global config the location keeps its own values.
    const ROOT_CameraConfig* const global = cameras ? cameras->GlobalCameraConfig.Get() : nullptr;
    if (global && !overrideGlobalGameplayAspect) {
        maxGameplayAspect = global->maxGameplayAspect;
        keyGameplayAspects = global->keyGameplayAspects;
        minGameplayAspect = global->minGameplayAspect;
    }
    if (global && !overrideGlobalCutsceneAspect) {
        maxCutsceneAspect = global->maxCutsceneAspect;
        keyCutsceneAspects = global->keyCutsceneAspects;
        minCutsceneAspect = global->minCutsceneAspect;
    }
    if (global && !overrideGlobalMenuAspect) {
        maxMenuAspect = global->maxMenuAspect;
        minMenuAspect = global->minMenuAspect;
    }
    SortSettings();
    if (cameras) cameras->AddLocationCameraConfig(*this);
}

}  // namespace Root
