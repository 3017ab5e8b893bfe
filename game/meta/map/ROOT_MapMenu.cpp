/*
 * Drives the menu that lies over a map: it connects the buttons, decides which of them are seen,
 * sets their badges, names the episode and shows the resource counters. Started connects clicks
 * and events once, while Enable brings buttons, badges, episode and counters up to date each time
 * the menu opens. What it shows comes from the player profile, the configs and the map controller,
 * and is read anew instead of being kept here. The one thing the class stores itself is the set of
 * resources to show.
 */
#include "game/meta/map/ROOT_MapMenu.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/achievements/ROOT_AchievementsPopup.h"
#include "game/meta/collectibles/ROOT_CollectibleSceneButton.h"
#include "game/meta/journal/ROOT_StoryJournalPopup.h"
#include "game/meta/map/ROOT_HubMapController.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/map/ROOT_MapPage.h"
#include "game/meta/navbar/EpisodePopup.h"
#include "game/profile/ROOT_AchievementSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_MapMenu) {
    FIELDS(backButton, mainMenuButton, returnButton, achievementsButton, storyAchievementsButton,
           storyJournalButton, collectibleSceneButtons, episodeTitleText, episodeButton, chapterNotification,
           achievementsNotification, multiplayerAdds, plusMinusSwitchIcon, buttonsGroup, tutorialObjectsParent,
           additionalResourcesToShow);
}

// Turns the resource names set in the scene into ids and adds them to whatever the set already
// holds. A later SetResourcesToShow replaces the whole set, these included.
void ROOT_MapMenu::Created() {
    Menu::Created();
    for (const std::string& name : additionalResourcesToShow)
        resourcesToShow.Set(ROOT_ResourcesIds::ResourceNameToId(name));
}

void ROOT_MapMenu::Started() {
    // Lets a map leave out a button: an empty reference is skipped, so the actions below can count
    // on their own button having existed when it was connected.
    const auto connect = [this](const Ref<engine::Button>& button, auto action) {
        if (button) button->clicked.Connect(this, action);
    };
    connect(mainMenuButton, [this] { OnMainMenuButtonClick(); });
    connect(backButton, [] { Managers::Flow()->LoadMainMenu(); });
    connect(achievementsButton, [this] { ToggleAchievements(); });
    connect(storyJournalButton, [] { Managers::UIManager()->OpenPopup<ROOT_StoryJournalPopup>(); });
    connect(episodeButton, [] { Managers::UIManager()->OpenPopup<EpisodePopup>(); });
    connect(returnButton, [this] { OpenMapMenu(); });
    InitCollectibles();
    ROOT_EventManager& events = *Managers::EventManager();
    events.LanguageChanged.Connect(this, [this](auto, auto) { UpdateEpisodeLabels(); });
    // The players come back to the level that was tried last.
    events.LevelButtonClicked.Connect(this, [this](const std::string& level) {
        // The level may have no button registered on this map. Then the place remembered for
        // player 0 stays as it was.
        const ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(level);
        if (button) SaveLastSeenSelectableObject(0, button->object->Get<SelectableObject>());
    });
}

// Without collectible buttons no config is needed, so that case ends before the check and reports
// nothing. With buttons but no config, none of them is initialised.
void ROOT_MapMenu::InitCollectibles() {
    if (collectibleSceneButtons.empty()) return;
    if (const ROOT_MainConfig* const config = tables::Config(); !config || !config->collectibleScenesConfig)
        return Report::InspectorError(
            "There are collectible buttons added to the MapMenu, but there is no CollectiblesScenesConfig "
            "assigned. "
            "Set the config in the mainConfig.");
    for (const Ref<ROOT_CollectibleSceneButton>& button : collectibleSceneButtons) {
        if (!button) return;
        button->Init();
    }
}

void ROOT_MapMenu::Init() {
    Menu::Init();
    SetShown(plusMinusSwitchIcon, false);
    UpdateEpisodeLabels();
}

// The controller pointer serves as the answer: null means not yet. Init names the episode by the
// controller's current page, and without a controller it could only go by the player's current
// level.
bool ROOT_MapMenu::IsReadyToInit() const {
    return Managers::UIManager()->MapController();
}

// Visibility is settled before the base class enables the menu, and a briefing still open is
// closed first as well. Badges, episode and counters follow once the menu is enabled.
void ROOT_MapMenu::Enable() {
    ActivateObjects();
    SetShown(multiplayerAdds, false);
    if (ROOT_BriefingPopup* const briefing = engine::Find<ROOT_BriefingPopup>(); briefing && briefing->IsOpen)
        briefing->Close(true);
    Menu::Enable();
    HandleNotifications();
    // During a level the profile's current episode is left alone, so opening this menu then
    // doesn't move it to the episode of the current level.
    if (!PlayedContent::Now().IsDuringLevel()) RefreshCurrentEpisode();
    UpdateEpisodeLabels();
    ShowCounters();
}

// Whatever is on display is hidden first, so the counters start afresh. If some placement is still
// on the stack, the latest one wins; only with an empty stack does the map's own set appear.
// ResourcesToShow is virtual, so a derived menu can choose another set.
void ROOT_MapMenu::ShowCounters() const {
    ROOT_ResourcesCountersController* counters = nullptr;
    if (!Managers::UIManager()->TryGetResourcesCountersController(counters)) return;
    counters->Hide();
    if (counters->AnyPlacementInStack())
        counters->ShowResourcesInLatestPlacement();
    else
        counters->ShowResourcesInBase(ResourcesToShow());
}

void ROOT_MapMenu::Disable(const std::function<void()>& onFinish) {
    Menu::Disable(onFinish);
    ROOT_ResourcesCountersController* counters = nullptr;
    if (Managers::UIManager()->TryGetResourcesCountersController(counters)) counters->Hide();
}

// Achievements get a button only if the feature is on and the profile has at least one unlocked;
// with the feature off the profile isn't even asked. The way back to the hub is there only during
// a sub-map.
void ROOT_MapMenu::ActivateObjects() {
    const bool hasAchievements =
        CONSTANTS::IF_ENABLE_ACHIEVEMENTS && !Managers::PlayerProfile()->GetUnlockedAchievements(false).empty();
    SetShown(achievementsButton, hasAchievements);
    SetShown(storyJournalButton, true);
    for (const Ref<ROOT_CollectibleSceneButton>& button : collectibleSceneButtons)
        if (button) button->object->SetActive(button->CanBeShown());
    SetShown(returnButton, Managers::Flow()->IsDuringSubMap());
}

void ROOT_MapMenu::DisableAllButtons() {
    for (const Ref<ROOT_CollectibleSceneButton>& button : collectibleSceneButtons)
        if (button) button->object->SetActive(false);
}

// The bumpers come here with -1 and 1. A controller without pages inherits an empty TurnPages, so
// on such maps the bumpers do nothing.
void ROOT_MapMenu::TurnPages(int by) {
    if (ROOT_MapController* const map = Managers::UIManager()->MapController()) map->TurnPages(by);
}

// The ways out

void ROOT_MapMenu::OnMainMenuButtonClick() {
    Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>();
}

// One button both opens and closes the popup. Either way its badge is cleared, and it stays so
// until HandleNotifications next looks at the profile. The button is dereferenced unchecked
// because a click on it is what leads here.
void ROOT_MapMenu::ToggleAchievements() {
    ROOT_AchievementsPopup* popup = nullptr;
    if (Managers::UIManager()->TryGetUIElement(popup)) popup->IsOpen ? popup->Close() : popup->Open();
    ROOT_NotificationHandler::HandleNotification(*achievementsButton->object, achievementsNotification, false);
}

void ROOT_MapMenu::OpenMapMenu() {
    Managers::Flow()->Go(ReturnToHub());
}

// Static and run by the game flow, so it uses no member of the menu after the wait, when the map
// is loaded anew. Input stays in transition from before the screen closes until LoadMap has been
// called; every StartTransition here needs its StopTransition, and player 0 is activated last.
Routine ROOT_MapMenu::ReturnToHub() {
    Managers::InputManager()->StartTransition();
    ROOT_HubMapController::SetLastSubMap("");
    co_await ROOT_HubMapController::CloseInTheDark();
    Managers::Flow()->LoadMap();
    Managers::InputManager()->StopTransition();
    Managers::InputManager()->ActivatePlayer(0, false);
}

// What it tells

void ROOT_MapMenu::RefreshCurrentEpisode() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.SetCurrentEpisode(profile.GetEpisodeIdFromLevelName(profile.CurrentLevel()));
}

// The first level of the visible page stands for the whole page: with levels "a" and "b", the
// title is that of the episode of "a". Without a controller, a page or any levels on it, the
// player's current level decides. Runs again on a change of language, as the title is looked up by
// id.
void ROOT_MapMenu::UpdateEpisodeLabels() {
    if (!episodeTitleText) return;
    const ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const ROOT_MapController* const map = Managers::UIManager()->MapController();
    const MapPageData* const page = map ? map->GetCurrentMapPageData() : nullptr;
    const std::string& level = page && !page->Levels.empty() ? page->Levels.front() : profile.CurrentLevel();
    const std::string title = profile.GetEpisodeTitleId(profile.GetEpisodeIdFromLevelName(level));
    episodeTitleText->Set(Managers::LangManager()->Item(title));
}

void ROOT_MapMenu::HandleNotifications() {
    HandleAchievementNotification();
    HandleStoryAchievementNotification();
    for (const Ref<ROOT_CollectibleSceneButton>& button : collectibleSceneButtons)
        if (button) button->HandleCollectiblesNotification();
}

// The handler is called even when there is nothing new or no config, with false, so that a badge
// from before goes out.
void ROOT_MapMenu::HandleAchievementNotification() {
    const ROOT_AchievementsConfig* const config = Managers::ConfigManager()->AchievementsConfig;
    if (!achievementsButton || !CONSTANTS::IF_ENABLE_ACHIEVEMENTS) return;
    ROOT_NotificationHandler::HandleNotification(*achievementsButton->object, achievementsNotification,
                                                 config && AnyAchievementsIsNotWatched(config->Achievements));
}

// Works as for the other achievements, but from the story config, and with no separate badge
// object to hand over.
void ROOT_MapMenu::HandleStoryAchievementNotification() {
    const ROOT_AchievementsConfig* const config = Managers::ConfigManager()->StoryAchievementsConfig;
    if (!storyAchievementsButton || !CONSTANTS::IF_ENABLE_ACHIEVEMENTS) return;
    ROOT_NotificationHandler::HandleNotification(*storyAchievementsButton->object, nullptr,
                                                 config && AnyAchievementsIsNotWatched(config->Achievements));
}

// One achievement with a stage in the Unlocked status is enough. Empty references and achievements
// the profile has no data for count as nothing new, and so an empty list gives false.
bool ROOT_MapMenu::AnyAchievementsIsNotWatched(const std::vector<Ref<ROOT_Achievement>>& achievements) {
    return std::ranges::any_of(achievements, [](const Ref<ROOT_Achievement>& achievement) {
        ROOT_AchievementSlotData* data = nullptr;
        return achievement &&
               Managers::PlayerProfile()->TryGetAchievementSlotData(achievement->AchievementID, data) &&
               data->HasStageWith(ROOT_AchievementStageStatusEnum::Unlocked);
    });
}

}  // namespace Root
