#include "game/platform/ROOT_CameraConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraManager.h"

namespace Root {

DESCRIBE(AspectRatioSettings) {
    FIELDS(aspectX, aspectY, cameraSize, cameraPosition);
}
DESCRIBE(ROOT_CameraConfig) {
    FIELDS(useUpperLimit, upperLimit, maxGameplayAspect, keyGameplayAspects, minGameplayAspect, maxCutsceneAspect,
           keyCutsceneAspects, minCutsceneAspect, maxMenuAspect, minMenuAspect);
}

void ROOT_CameraConfig::Init() {
    // Two of one shape keep their order: it decides the framing.
    for (auto* keys : {&keyGameplayAspects, &keyCutsceneAspects})
        std::ranges::stable_sort(*keys, std::greater(), &Settings::Value);
    if (ROOT_CameraManager* cameras = Managers::CameraManager()) cameras->GlobalCameraConfig = this;
}

}  // namespace Root
