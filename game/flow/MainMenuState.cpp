/*
 * Shows the title and decides where the story goes on from there. Init loads the main scene,
 * brings up the menu, puts the game back to one player and then listens for a change of player.
 * Such a change runs Reload, which fades out, takes the title down with Clear and goes through
 * Init again within the same state. OnUpdate watches that routine and hands a break on through the
 * state manager. OnTransition leads to the intro, into a level or to the map.
 */
#include "game/flow/MainMenuState.h"

#include "engine/data/Describe.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/flow/GameCutsceneState.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/map/MapState.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/timeline/CutscenesSpreadSheet.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {

DESCRIBE(MainMenuState) {}

Routine MainMenuState::Init() {
    co_await Managers::ScenesManager()->LoadMainScene(false);
    Managers::EventManager()->OnMainMenuLoaded();
    Managers::UIManager()->ShowMainMenu();
    NeedMenu();
    CloseSettingsPopup();
    ResetGameplayType();
    Managers::LevelLauncher()->ResetStandaloneCutscene();  // of a scene that was left for the title
    // Connected after ResetGameplayType, which announces a changed profile itself: connected
    // earlier, the title would start a reload in the middle of its own Init.
    Managers::EventManager()->PlayerProfileChanged.Connect(this, &MainMenuState::ReloadMainMenu);
    co_await StateWithView::Init();
}

void MainMenuState::CloseSettingsPopup() {
    ROOT_SettingsPopup* const settings = engine::Find<ROOT_SettingsPopup>();  // asking for it would make it
    if (settings && settings->IsOpen) settings->Close();
}

void MainMenuState::ResetGameplayType() {
    ROOT_MainManager& manager = *Managers::MainManager();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const bool isUnnamed = !profile.IsCurrentNamed();
    // An unnamed profile stays selected, and a game that is already for one needs no change.
    // Otherwise the player chosen last comes back and is saved.
    if (isUnnamed || manager.GameplayType == GameplayType::Singleplayer) return;
    manager.GameplayType = GameplayType::Singleplayer;
    profile.SelectProfile(profile.GetLastSelectedProfileName());
    profile.Save();
    if (ROOT_MainMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu)) menu->UpdateProfile();
    Managers::EventManager()->OnPlayerProfileChanged();
}

void MainMenuState::Clear() {
    Managers::EventManager()->PlayerProfileChanged.Disconnect(this, &MainMenuState::ReloadMainMenu);
}

void MainMenuState::ReloadMainMenu() {
    // One reload runs at a time; a change that comes during it starts no second one.
    if (reloading.IsDone()) reloading.Start(*this, Reload());
}

void MainMenuState::OnUpdate() {
    if (!reloading.HasBroken()) return;
    // Stopped first, so that the break is reported once and not again in the next frame. A broken
    // reload hasn't got to its last step, so the input is still blocked and somebody else has to
    // lead the player out.
    reloading.Stop();
    stateManager->Broken.Raise(this);
}

Routine MainMenuState::Reload() {
    Managers::InputManager()->ShowInputBlocker();
    Managers::UIManager()->FadeOut(curtain);
    // The wait is as long as the fade, 0.5 seconds, so the title is taken down out of sight.
    co_await RealSeconds(curtain);
    // Init connects to the profile event again, so the old connection has to go first, or one
    // change would call ReloadMainMenu twice.
    Clear();
    co_await Managers::MainManager()->ClearBeforeLoad(true);
    if (ROOT_MainMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu))
        menu->Reset();  // another player begins with the button that leads on
    Managers::InputManager()->DeselectSelectedObjects();
    co_await Init();
    if (auto* const settings = engine::Find<ROOT_SettingsPopup>(engine::Seek::All))
        settings->RefreshVolumeSliders();
    Managers::InputManager()->HideInputBlocker();
}

/// The start marks a missing intro as skipped, but only for who was selected then.
bool MainMenuState::MustSeeIntro() const {
    const CutscenesSpreadSheet* const cutscenes = tables::Cutscenes();
    return cutscenes && cutscenes->IsIntroAvailable() && !IsGameForTwo() &&
           Managers::PlayerProfile()->SelectedSlot().isIntroWatched == CONSTANTS::CUTSCENE_NOT_SEEN;
}

void MainMenuState::OnTransition() {
    ROOT_MainManager& manager = *Managers::MainManager();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (stateManager->TransitionInformation.Has("escapeClicked")) return ROOT_ConfirmationPopup::AskToLeave();

    Managers::UIManager()->FadeOut(curtain);
    if (MustSeeIntro()) {
        stateManager->Push<GameIntroState>(true);
        return;
    }
    const std::string& current = profile.CurrentLevel();
    // An unfinished level without a map is entered directly. Once it is completed, the choice
    // falls through to the first level or the map.
    if (profile.IsLevelWithoutMap(current) && !profile.IsLevelCompleted(current)) {
        manager.Start(manager.PushLevel(current));
        return;
    }
    // Without a hierarchy the name stays empty, and the way leads to the map.
    const std::string first = tables::Hierarchy() ? tables::Hierarchy()->FirstLevelName() : "";
    if (!first.empty() && tables::Config()->playFirstLevelAfterIntro && !profile.IsLevelCompleted(first))
        manager.Start(manager.PushLevel(first));
    else
        stateManager->Set<MapState>();
}

}  // namespace Root
