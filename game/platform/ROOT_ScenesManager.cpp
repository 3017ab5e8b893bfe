/*
 * Loads and unloads scenes in two ways. Scenes that stay go straight to the engine, while
 * temporary ones are also listed in loadedScenes, which the unloading of temporary scenes goes by.
 * A temporary load splits the names, opens the bundles, starts all scenes at once and then waits
 * for them, with or without a loading bar. Once scenes are loaded, MakeScenesTogglable can gather
 * each below one object; it remembers that of the main scene, which is switched on when the
 * preparation of gameplay starts.
 */
#include "game/platform/ROOT_ScenesManager.h"

#include <algorithm>
#include <ranges>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/platform/bundles/ROOT_AssetBundlesManager.h"
#include "game/scenery/togglables/SimpleTogglable.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

using engine::Scenes;

LOCATED_AS(ScenesManager, ROOT_ScenesManager)
DESCRIBE(ROOT_ScenesManager) {
    FIELDS(IsConfigSceneLoaded);
}

namespace {

// Line breaks and tabs count as blanks, so "A\nB" becomes "A B" and then the two names A and B.
ROOT_ScenesManager::SceneNames SplitAtBlanks(std::string names) {
    std::ranges::replace_if(
        names, [](char letter) { return letter == '\n' || letter == '\r' || letter == '\t'; }, ' ');
    const std::vector<std::string_view> pieces = engine::text::Split(names, ' ');
    // The pieces are views into the local string, so they are copied into strings of their own
    // before it goes.
    return {pieces.begin(), pieces.end()};
}

// The works run side by side already, so waiting for them in turn takes as long as the slowest.
// They are taken by value because the routine may outlive the caller's list.
Routine WaitForAll(ROOT_ScenesManager::SceneWorks works) {
    for (const engine::SceneWork& work : works) co_await work;
}

}  // namespace

void ROOT_ScenesManager::Started() {
    Start(ShowMainSceneInGameplay());
}

Routine ROOT_ScenesManager::ShowMainSceneInGameplay() {
    co_await Until([] { return Managers::EventManager(); });  // managers come one after the other
    // The object is looked up when the event comes, not now, so one that MakeScenesTogglable sets
    // later is found too.
    Managers::EventManager()->PrepareGameplayStarted.Connect(this, [this] {
        if (mainSceneTogglable) mainSceneTogglable->Toggle(true);
    });
}

// Scenes that stay

Routine ROOT_ScenesManager::LoadScene(std::string sceneName) {
    co_await Scenes::Load(sceneName);
}

Routine ROOT_ScenesManager::UnloadScene(std::string sceneName) {
    if (IsSceneLoaded(sceneName)) co_await Scenes::Unload(sceneName);
}

Routine ROOT_ScenesManager::LoadBaseConfigScene() {
    return LoadScene("Config/Base/config_base");
}

Routine ROOT_ScenesManager::LoadConfigScene() {
    co_await LoadScene(CONSTANTS::CONFIG_SCENE_NAME);
    // Goes by whether the scene can be found, not by the load having ended, so a load that brings
    // no scene leaves this false.
    IsConfigSceneLoaded = IsSceneLoaded(CONSTANTS::CONFIG_SCENE_NAME);
}

Routine ROOT_ScenesManager::LoadServicesScene() {
    return LoadScene("services");
}

Routine ROOT_ScenesManager::LoadSpawnedObjectsScene() {
    co_await LoadScene(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME);
    if (engine::Scene* scene = Scenes::Find(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME)) Scenes::SetActive(*scene);
}

Routine ROOT_ScenesManager::UnloadSpawnedObjectsScene() {
    if (!IsSceneLoaded(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME))
        Report::CodeWarning(std::string(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME) + " was not loaded!");
    co_await UnloadScene(CONSTANTS::SPAWNED_OBJECTS_SCENE_NAME);
}

// Temporary scenes

bool ROOT_ScenesManager::IsSceneInLoadedList(const std::string& sceneName) const {
    return std::ranges::find(loadedScenes, sceneName) != loadedScenes.end();
}

Routine ROOT_ScenesManager::LoadMainScene(bool withLoadingScreen) {
    const std::string name = CONSTANTS::MAIN_SCENE_NAME;
    // Asked once before the clearing, so that the clearing and the choice of a load go by the same
    // answer. If the scene is listed already, nothing is loaded, but the event at the end is still
    // sent.
    const bool isThere = IsSceneInLoadedList(name);
    co_await Managers::Flow()->ClearBeforeLoad(!isThere);
    if (!isThere && withLoadingScreen)
        co_await LoadSceneWithLoadingScreen(name);
    else if (!isThere)
        co_await LoadSceneWithoutBar(name);
    Managers::EventManager()->OnContentLoaded("");
}

Routine ROOT_ScenesManager::OpenBundles(SceneNames sceneNames) {
    ROOT_AssetBundlesManager* const manager = Managers::AssetBundlesManager();
    if (manager) co_await manager->GetBundleRequestForScenes(std::move(sceneNames), bundles);
    // A copy, because UnloadCurrentTemporaryScenesCoroutine may clear the member while this
    // routine is waiting, which would break a loop over it.
    const std::vector<engine::Bundle> opening = bundles;
    for (const engine::Bundle& bundle : opening) co_await bundle;
}

Routine ROOT_ScenesManager::LoadSceneWithoutBar(std::string sceneName) {
    const SceneNames names = SplitAtBlanks(std::move(sceneName));
    co_await OpenBundles(names);
    co_await WaitForAll(LoadTemporaryScenes(names));
}

Routine ROOT_ScenesManager::LoadSceneWithLoadingScreen(std::string sceneName) {
    ROOT_LoadingMenu* found = nullptr;
    Managers::UIManager()->TryGetUIElement(found);
    // The routine is suspended several times, and the menu may be gone afterwards. The reference
    // is therefore tested again after each wait, which a plain pointer would not allow.
    const Ref<ROOT_LoadingMenu> menu = found;
    if (menu) menu->ShowLoadingVisuals();
    const SceneNames names = SplitAtBlanks(std::move(sceneName));
    co_await OpenBundles(names);
    const SceneWorks works = LoadTemporaryScenes(names);
    // With no scenes at all this is true at once, so the division by the number of works below is
    // never reached with 0.
    while (!std::ranges::all_of(works, &engine::SceneWork::IsDone)) {
        float progress = 0;
        // The bar shows the mean of all scenes: with two of them at 0.5 and 1 it is 0.25 + 0.5 =
        // 0.75.
        for (const engine::SceneWork& work : works) progress += work.Progress() / static_cast<float>(works.size());
        if (menu) menu->SetProgress(progress);
        co_await NextFrame();
    }
    if (!menu) co_return;
    menu->SetProgress(1);
    // The works are done, but the bar may still be on its way to the end. A menu that disappears
    // meanwhile ends the wait too.
    co_await Until([menu] { return !menu || !menu->LoadingBarInProgress(); });
    if (menu) menu->HideLoadingVisuals();
    co_await NextFrame();
}

// A name is listed as soon as its load starts, so IsSceneInLoadedList is already true while the
// scene is still on its way. A name given twice is loaded and listed twice.
ROOT_ScenesManager::SceneWorks ROOT_ScenesManager::LoadTemporaryScenes(const SceneNames& sceneNames) {
    SceneWorks works;
    for (const std::string& name : sceneNames) {
        Report::Log("Loading Scene - " + name);
        works.push_back(Scenes::Load(name));
        Report::Log("Adding Scene to loaded scenes - " + name);
        loadedScenes.push_back(name);
    }
    return works;
}

engine::SceneWork ROOT_ScenesManager::UnloadTemporaryScene(const std::string& sceneName) {
    const SceneWorks works = UnloadTemporaryScenes({sceneName});
    // A scene that is not in the list gives an empty work.
    return works.empty() ? engine::SceneWork() : works.front();
}

ROOT_ScenesManager::SceneWorks ROOT_ScenesManager::UnloadTemporaryScenes(const SceneNames& sceneNames) {
    SceneWorks works;
    for (const std::string& name : sceneNames) {
        Report::Log("Trying to Unload scene - " + name);
        const auto loaded = std::ranges::find(loadedScenes, name);
        if (loaded == loadedScenes.end()) {
            Report::CodeWarning("Couldn't find scene - " + name + " in loaded scenes! Skipping.");
            continue;
        }
        Report::Log("Unloading scene - " + name);
        works.push_back(Scenes::Unload(name));
        Report::Log("Removing scene from loaded scenes - " + name);
        // Removes one entry only; if the name was listed twice, the other stays for a later call.
        loadedScenes.erase(loaded);
    }
    return works;
}

Routine ROOT_ScenesManager::UnloadSceneCoroutine(std::string sceneName) {
    co_await UnloadTemporaryScene(sceneName);
}

// Not a coroutine itself: the unloading starts and the list changes during this call, and the
// returned routine only waits for the end.
Routine ROOT_ScenesManager::UnloadScenesCoroutine(SceneNames sceneNames) {
    return WaitForAll(UnloadTemporaryScenes(sceneNames));
}

Routine ROOT_ScenesManager::UnloadCurrentTemporaryScenesCoroutine() {
    SceneWorks works;
    bundles.clear();
    // The list is emptied before the first unload, and the scenes go in the opposite order of
    // loading: A, B, C are unloaded as C, B, A. The unloading starts with the call here too, not
    // with the wait for its routine.
    for (const std::string& name : std::exchange(loadedScenes, {}) | std::views::reverse) {
        Report::Log("Trying to unload scene - " + name);
        Report::Log("Removing scene from loaded scenes - " + name);
        if (name.empty()) continue;
        Report::Log("Unloading Scene Async - " + name);
        works.push_back(Scenes::Unload(name));
    }
    return WaitForAll(std::move(works));
}

// What is played, and where

void ROOT_ScenesManager::MakeScenesTogglable(const std::string& mainScene, const SceneNames& sceneNames) {
    for (const std::string& name : sceneNames) {
        engine::Scene* const scene = Scenes::Find(name);
        if (!scene) continue;  // the log knows why
        // The roots are collected before the new object moves into the scene; otherwise it would
        // be among them and become its own parent.
        const std::vector<Object*> roots = scene->Roots();
        auto& togglable = Object::Create(name).Add<SimpleTogglable>();
        togglable.object->MoveTo(*scene);
        for (Object* root : roots) root->SetParent(togglable.object, engine::Keep::World);
        // Only the scene whose name equals mainScene starts switched on.
        togglable.initState = name == mainScene;
        if (togglable.initState) mainSceneTogglable = togglable;
    }
}

bool ROOT_ScenesManager::TryGetCurrentLocationName(std::string& locationName) const {
    // The result is overwritten in any case, so it is empty when this returns false.
    locationName = LevelIds::GetSceneForContent(PlayedContent::Now().LevelID);
    return !locationName.empty();
}

}  // namespace Root
