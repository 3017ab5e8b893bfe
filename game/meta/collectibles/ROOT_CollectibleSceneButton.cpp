/*
 * Opens a decorated scene from a button and keeps that button's badge up to date. Init checks the
 * scene name, connects the click and the events, and decides whether the button is visible. The
 * badge is worked out anew when the button is enabled, when a collectible is bought and when
 * diamonds are earned, by comparing the player's diamonds with the cheapest thing to be had. A
 * click leaves the scene's name for the next state to read and then loads that state.
 */
#include "game/meta/collectibles/ROOT_CollectibleSceneButton.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/CollectiblesScenesConfig.h"
#include "game/data/ROOT_FeaturesFlagsManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CollectiblesSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/meta/collectibles/CollectiblesState.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

// Gives null when the config, its scene list or the scene itself is missing, so callers have to
// test the result.
const CollectiblesScenesConfig::CollectiblesScene* SceneData(const std::string& name) {
    const ROOT_MainConfig* const config = tables::Config();
    return config && config->collectibleScenesConfig ? config->collectibleScenesConfig->TryGetSceneData(name)
                                                     : nullptr;
}

/// Since the player was there, levels may have opened more.
std::uint32_t CheapestByNow(const std::string& scene, const ROOT_CollectiblesSlotData& bought) {
    // The stored price is the starting point and can only go down: with 500 stored and a newly
    // opened row at 300 the result is 300. Without the table it stays at 500.
    std::uint32_t cheapest = bought.CheapestPrice;
    const ROOT_MainSpreadSheet* const main = tables::Main();
    if (!main || !main->collectiblesSheet) return cheapest;
    for (const auto& [id, thing] : main->collectiblesSheet->Rows) {
        // A row counts when it isn't owned yet and either hangs below nothing or hangs below
        // something already bought.
        const bool isNext = !bought.IsCollectiblePurchased(id) &&
                            (thing.unlockedBy.empty() || bought.IsCollectiblePurchased(thing.unlockedBy));
        const ROOT_LevelData* const level = Managers::PlayerProfile()->GetLevelData(thing.requiredLevel);
        // A level without data doesn't stand in the way; only one that is known and not completed
        // does.
        if (thing.sceneName == scene && isNext && (!level || level->completed))
            cheapest = std::min(cheapest, thing.price);
    }
    return cheapest;
}

}  // namespace

DESCRIBE(ROOT_CollectibleSceneButton) {
    FIELDS(collectibleSceneName);
}

void ROOT_CollectibleSceneButton::Init() {
    if (isInitialized) return;
    // Returns before the flag is set, so a later call checks again and reports again if the
    // problem remains.
    if (const std::string problem = Problem(); !problem.empty()) return Report::Error(problem);
    isInitialized = true;
    SetActionForButton();
    ROOT_EventManager& events = *Managers::EventManager();
    events.CollectiblePurchased.Connect(this,
                                        [this](const auto&, const auto&) { HandleCollectiblesNotification(); });
    events.ResourceEarned.Subscribe(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, this,
                                    &ROOT_CollectibleSceneButton::HandleCollectiblesNotification);
    // Visibility is settled here; Enabled refreshes only the badge.
    object->SetActive(CanBeShown());
    HandleCollectiblesNotification();
}

std::string ROOT_CollectibleSceneButton::Problem() const {
    const std::string& scene = collectibleSceneName;
    if (scene.empty()) return "Collectibles scene name in: " + object->Name() + " is empty!";
    // The checks run from the plainest to the most specific, and only the first problem found is
    // told.
    if (!ROOT_ScenesManager::DoesSceneExist(scene))
        return "Collectibles scene " + scene + " is not in build settings!";
    if (!SceneData(scene))
        return "Collectibles scene name : " + scene + " is not found in collectibles scenes config!";
    return "";
}

bool ROOT_CollectibleSceneButton::CanBeShown() const {
    const auto* const scene = SceneData(collectibleSceneName);
    // An empty level name keeps the button hidden, whereas a name for which the profile has no
    // level data lets it show, as the last line tells.
    if (!CONSTANTS::IF_ENABLE_COLLECTIBLES || !scene || scene->requiredLevelToShowButton.empty() ||
        !Managers::FlagsManager()->CheckConditions("collectibles"))
        return false;
    const ROOT_LevelData* const level = Managers::PlayerProfile()->GetLevelData(scene->requiredLevelToShowButton);
    return !level || level->completed;
}

void ROOT_CollectibleSceneButton::HandleCollectiblesNotification() {
    // Enabled can call this before Init has checked the name, so an empty one has to be caught
    // here as well.
    if (!CONSTANTS::IF_ENABLE_COLLECTIBLES || collectibleSceneName.empty()) return;
    ROOT_CollectiblesSlotData* data = nullptr;
    const bool wasThere = Managers::PlayerProfile()->TryGetCollectibleData(collectibleSceneName, data);
    const std::uint32_t diamonds =
        Managers::ResourcesManager()->GetResourceValueByName(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    // A scene without data in the profile always gets the badge. The order of the test matters, as
    // data may be read only after the lookup has succeeded. With 350 diamonds and a cheapest price
    // of 300 the badge is on, with 299 it is off.
    ROOT_NotificationHandler::HandleNotification(
        *object, object->GetBelow<ROOT_NotificationHandler>(engine::Seek::All),
        !wasThere || diamonds >= CheapestByNow(collectibleSceneName, *data));
}

// Virtual, so a derived button can put another action on the click; Init calls it once, after its
// checks have passed.
void ROOT_CollectibleSceneButton::SetActionForButton() {
    object->Need<engine::Button>().clicked.Connect(this, &ROOT_CollectibleSceneButton::LoadCollectibleScene);
}

void ROOT_CollectibleSceneButton::LoadCollectibleScene() {
    GameFlow& game = *Managers::Flow();
    Managers::InputManager()->StartTransition();
    // The name has to be left before the load is requested, so that the new state finds it.
    game.StateManager->TransitionInformation.AddSingleTimeReadStringInformation("collectiblesSceneToLaunch",
                                                                                collectibleSceneName);
    game.LoadAdditionalScene<CollectiblesState>({}, {}, game.IsDuring<CollectiblesState>());
}

}  // namespace Root
