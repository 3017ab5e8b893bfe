#include "game/platform/ROOT_ScenesManager.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_MainManager.h"
#include "game/data/LocationsSheet.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/MechanicConfigSpreadsheet.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"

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

bool ROOT_ScenesManager::IsSceneInLoadedList(const std::string& sceneName) const {
    return std::ranges::find(loadedScenes, sceneName) != loadedScenes.end();
}

engine::Routine ROOT_ScenesManager::LoadMainScene(bool withLoadingScreen) {
    const std::string name = "main";
    const bool isThere = IsSceneInLoadedList(name);
    co_await Managers::MainManager()->ClearBeforeLoad(!isThere);
    if (!isThere && withLoadingScreen)
        co_await LoadSceneWithLoadingScreen(name);
    else if (!isThere)
        co_await LoadSceneWithoutBar(name);
    Managers::EventManager()->OnContentLoaded("");
}

engine::SceneWork ROOT_ScenesManager::LoadTemporaryScene(const std::string& sceneName) {
    Managers::DebugManager()->Log("Loading Scene - " + sceneName);
    loadedScenes.push_back(sceneName);
    return Scenes::Load(sceneName);
}

engine::Routine ROOT_ScenesManager::LoadSceneWithoutBar(std::string sceneName) {
    co_await LoadTemporaryScene(sceneName);
}

engine::Routine ROOT_ScenesManager::LoadSceneWithLoadingScreen(std::string sceneName) {
    ROOT_LoadingMenu* found = nullptr;
    Managers::UIManager()->TryGetUIElement(found);
    const engine::Ref<ROOT_LoadingMenu> menu = found;
    if (menu) menu->ShowLoadingVisuals();
    const engine::SceneWork work = LoadTemporaryScene(sceneName);
    while (!work.IsDone()) {
        if (menu) menu->SetProgress(work.Progress());
        co_await engine::NextFrame();
    }
    if (!menu) co_return;
    menu->SetProgress(1);
    co_await engine::Until([menu] { return !menu || !menu->LoadingBarInProgress(); });
    if (menu) menu->HideLoadingVisuals();
    co_await engine::NextFrame();
}

engine::Routine ROOT_ScenesManager::UnloadSceneCoroutine(std::string sceneName) {
    if (!IsSceneInLoadedList(sceneName)) {
        Managers::DebugManager()->CodeWarning("Couldn't find scene - " + sceneName +
                                              " in loaded scenes! Skipping.");
        co_return;
    }
    std::erase(loadedScenes, sceneName);
    co_await Scenes::Unload(sceneName);
}

engine::Routine ROOT_ScenesManager::UnloadCurrentTemporaryScenesCoroutine() {
    std::vector<engine::SceneWork> works;
    while (!loadedScenes.empty()) {
        works.push_back(Scenes::Unload(loadedScenes.back()));
        loadedScenes.pop_back();
    }
    for (const engine::SceneWork& work : works) co_await work;
}

std::string ROOT_ScenesManager::GetSceneForContent(const std::string& contentId) const {
    const ROOT_MainConfig* const config = ROOT_MainManager::Config;
    const bool isCutscene = contentId == CONSTANTS::GAME_INTRO_NAME || contentId == CONSTANTS::GAME_OUTRO_NAME ||
                            contentId == CONSTANTS::GAME_CREDITS_NAME;
    if (isCutscene) return config ? config->cutscenesSceneName : "";

    const std::size_t end = contentId.find('_');
    const std::optional<std::int64_t> number =
        end == std::string::npos ? std::nullopt : engine::text::ToInteger(contentId.substr(0, end));
    if (!number || !std::in_range<int>(*number)) return "";
    const auto find = [id = static_cast<int>(*number)](const std::shared_ptr<LocationsSheet>& locations) {
        return locations ? locations->LocationIdToLocationName.Find(id) : nullptr;
    };
    const ROOT_MainManager* const manager = Managers::MainManager();
    const ROOT_MainSpreadSheet* const tables = manager ? manager->MainSpreadSheet() : nullptr;
    if (const std::string* const location = tables ? find(tables->locationsSheet) : nullptr) return *location;

    // A genre may have places of its own: the present one, or without one the first that knows the number.
    for (const MechanicsEnum mechanic : MechanicsConnector::AvailableMechanicsKeys()) {
        const auto* const model = MechanicsConnector::PeekMechanicsModel(mechanic);
        const bool isAsked =
            model && model->ConfigSpreadsheet &&
            (!MechanicsConnector::IsMechanicConnected() || MechanicsConnector::IsThisMechanicConnected(mechanic));
        if (const std::string* const location = isAsked ? find(model->ConfigSpreadsheet->locationsSheet) : nullptr)
            return *location;
    }
    return "";
}

bool ROOT_ScenesManager::TryGetCurrentLocationName(std::string& locationName) const {
    const ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    locationName = launcher ? GetSceneForContent(launcher->LevelID) : "";
    return !locationName.empty();
}

}  // namespace Root
