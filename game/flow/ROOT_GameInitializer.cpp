/*
 * Makes the game's long-lived objects at the start and tells the others when they are there.
 * Started launches Begin, which names the log, loads the base configuration scene and copies the
 * prefabs listed there. LoadPrefabs switches the flags on group by group, and Managers answers
 * from them whether managers and screens exist. Update watches Begin and shows the broken-game
 * screen if it fails.
 */
#include "game/flow/ROOT_GameInitializer.h"

#include <ctime>

#include "engine/app/App.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/data/ROOT_BaseSceneConfig.h"
#include "game/platform/FullScreenChoice.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/ui/BrokenGame.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SplashScreenConfig.h"

namespace Root {

LOCATED_AS(GameInitializer, ROOT_GameInitializer)
DESCRIBE(ROOT_GameInitializer) {
    FIELDS(managersParent, ManagersPrefabsLoaded, DebugPrefabsLoaded, PopupsPrefabsLoaded, MenusPrefabsLoaded,
           PrefabsLoadingDone);
}

bool Managers::AreThere() {
    const ROOT_GameInitializer* const start = GameInitializer();
    // Before the initializer itself exists the answer is no as well, so this can be asked at any
    // moment of the start.
    return start && start->ManagersPrefabsLoaded;
}
bool Managers::AreScreensThere() {
    const ROOT_GameInitializer* const start = GameInitializer();
    return start && start->PrefabsLoadingDone;
}
Ref<Component> Managers::Host() {
    return GameInitializer();
}

void ROOT_GameInitializer::Started() {
    FullScreenChoice::Restore();
    beginning.Start(*this, Begin());
}

void ROOT_GameInitializer::Update() {
    if (!beginning.HasBroken()) return;
    // Stopped first, so that the message is shown once and not in each frame.
    beginning.Stop();
    BrokenGame::Show("its objects can't be made");
}

SplashScreenConfig* ROOT_GameInitializer::SplashScreenConfig() const {
    // Null until Begin has found the configuration, so callers have to reckon with that.
    return baseSceneConfig ? baseSceneConfig->splashScreenConfig.Get() : nullptr;
}

Routine ROOT_GameInitializer::Begin() {
    const std::time_t now = std::time(nullptr);
    char name[32] = "";
    std::tm fields{};
    // Two digits each for year, month, day, hour, minute and second make 12, and with ".csv" 16
    // characters, well within the 32. Names in this order sort by time.
    std::strftime(name, sizeof name, "%y%m%d%H%M%S.csv", localtime_r(&now, &fields));
    CONSTANTS::LOG_FILE_NAME = name;

    co_await ROOT_ScenesManager::LoadBaseConfigScene();
    baseSceneConfig = engine::Find<ROOT_BaseSceneConfig>();
    if (!baseSceneConfig) co_return BrokenGame::Show("BaseSceneConfig not found!");
    if (!baseSceneConfig->prefabsToLoad) co_return BrokenGame::Show("there are no prefabsToLoad");
    LoadPrefabs(*baseSceneConfig->prefabsToLoad);
    if (!Managers::MainManager() || !Managers::UIManager()) BrokenGame::Show("its managers are missing");
}

void ROOT_GameInitializer::LoadPrefabs(const ROOT_PrefabsToLoad& prefabsToLoad) {
    const ROOT_CanvasesReferences* const canvases = PersistentReferences::Canvases();
    for (const auto& group : prefabsToLoad.managersToLoad) LoadPrefabsCollection(managersParent, group);
    // The managers come first because the popups below are handed to the UI manager, which has to
    // exist by then.
    ManagersPrefabsLoaded = true;
    if (engine::App::Options().hasTools)
        LoadPrefabsCollection(
            canvases ? canvases->debugCanvas : nullptr,
            engine::Assets::Load<ROOT_PrefabsToLoadCollection>(prefabsToLoad.debugPrefabsToLoad).Get());
    // The flag goes on without the tools too, or whoever waits for it would wait for ever.
    DebugPrefabsLoaded = true;
    // Popups aren't copied here; the UI manager gets the list and the canvas they belong on.
    if (canvases && prefabsToLoad.popupsToLoad && Managers::UIManager())
        Managers::UIManager()->SetWaitingPopups({prefabsToLoad.popupsToLoad->popups, canvases->popupsCanvas});
    PopupsPrefabsLoaded = true;
    LoadPrefabsCollection(canvases ? canvases->mainCanvas : nullptr, prefabsToLoad.menusToLoad);
    MenusPrefabsLoaded = true;
    PrefabsLoadingDone = true;
}

void ROOT_GameInitializer::LoadPrefabsCollection(Object* parent, const ROOT_PrefabsToLoadCollection* collection) {
    // A group that isn't there is passed over.
    if (!collection) return;
    for (const auto& prefab : collection->prefabs) prefab.Copy(parent);
}

}  // namespace Root
