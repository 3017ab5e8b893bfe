#include "game/platform/ROOT_ScenesManager.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"

namespace Root {

using engine::Scenes;

LOCATED_AS(ScenesManager, ROOT_ScenesManager)
DESCRIBE(ROOT_ScenesManager) {
    FIELDS(IsConfigSceneLoaded);
}

engine::Routine ROOT_ScenesManager::LoadBaseConfigScene() {
    co_await Scenes::Load("Config/Base/config_base");
}

engine::Routine ROOT_ScenesManager::LoadConfigScene() {
    co_await Scenes::Load(CONSTANTS::CONFIG_SCENE_NAME);
    IsConfigSceneLoaded = true;
}

engine::Routine ROOT_ScenesManager::LoadSpawnedObjectsScene() {
    co_await Scenes::Load(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME);
    if (engine::Scene* scene = Scenes::Find(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME)) Scenes::SetActive(*scene);
}

engine::Routine ROOT_ScenesManager::UnloadSpawnedObjectsScene() {
    if (!Scenes::Find(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME)) {
        if (ROOT_DebugManager* log = Managers::DebugManager())
            log->CodeWarning(std::string(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME) + " was not loaded!");
        co_return;
    }
    co_await Scenes::Unload(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME);
}

engine::Routine ROOT_ScenesManager::UnloadCurrentTemporaryScenesCoroutine() {
    co_return;
}

bool ROOT_ScenesManager::TryGetCurrentLocationName(std::string& locationName) const {
    locationName.clear();  // no level can be played yet
    return false;
}

}  // namespace Root
