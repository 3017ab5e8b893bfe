/*
 * Switches its own object off on Clear, but only if a ROOT_CameraConfig sits on that same object.
 */
#include "game/meta/achievements/ROOT_StoryAchievementSceneController.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/platform/ROOT_CameraConfig.h"

namespace Root {

DESCRIBE(ROOT_StoryAchievementSceneController) {}

void ROOT_StoryAchievementSceneController::Clear() {
    if (object->Get<ROOT_CameraConfig>()) object->SetActive(false);
}

}  // namespace Root
