// ROOT_MainManager: from one screen to another, into a level and out again.
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/flow/MainMenuState.h"
#include "game/flow/MainStates.h"
#include "game/flow/MapState.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/ILevelManager.h"
#include "game/mechanics/IMainManager.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/meta/ROOT_NewProfilePopup.h"
#include "game/meta/ROOT_SaveChoicePopup.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_PrivacyPolicyPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {

bool ROOT_MainManager::IsDuringMainMap() const {
    return IsDuring<MapState>();
}
bool ROOT_MainManager::IsDuringSubMap() const {
    return IsDuring<SubMapState>();
}
bool ROOT_MainManager::CameFromGameplay() const {
    return StateManager && StateManager->TransitionInformation.Has("cameFromGameplay");
}

void ROOT_MainManager::LoadMainMenu() {
    Managers::UIManager()->CloseOpenedPopups(false, true, false);
    if (Managers::UIManager()->IsCurrentMainMenu()) return;
    Managers::InputManager()->DeactivateAll();
    StateManager->Set<MainMenuState>();
}

void ROOT_MainManager::LoadMap() {
    Managers::UIManager()->CloseOpenedPopups(false, true, false);
    if (IsDuringMainMap()) return;
    Managers::InputManager()->DeactivateAll();
    StateManager->Set<MapState>();
}

void ROOT_MainManager::LoadAdditionalScene(const engine::Type& type, std::function<void()> additionalActions,
                                           std::function<void()> callback, bool replace, float duration) {
    if (std::exchange(transitionToAdditionalSceneActive, true)) return;
    if (additionalActions) additionalActions();
    Start(FadeToScene(type, std::move(callback), replace, duration));
}

Routine ROOT_MainManager::FadeToScene(const engine::Type& type, std::function<void()> callback, bool replace,
                                      float duration) {
    Managers::UIManager()->FadeOut(duration);
    co_await RealSeconds(duration);
    if (replace)
        StateManager->Replace(type);
    else
        StateManager->Push(type);
    if (callback) callback();
    transitionToAdditionalSceneActive = false;
}

void ROOT_MainManager::PopWithFadeOut(float duration, std::function<void()> prePopAction,
                                      std::function<void()> callback) {
    Start(PopWithFadeOutCoroutine(duration, std::move(prePopAction), std::move(callback)));
}

Routine ROOT_MainManager::PopWithFadeOutCoroutine(float duration, std::function<void()> prePopAction,
                                                  std::function<void()> callback) {
    if (std::exchange(transitionToAdditionalSceneActive, true)) co_return;
    Managers::UIManager()->FadeOut(duration);
    co_await RealSeconds(duration);
    if (prePopAction) prePopAction();
    StateManager->Pop();
    if (callback) callback();
    transitionToAdditionalSceneActive = false;
}

void ROOT_MainManager::PlayGameIntro() {
    StateManager->TransitionInformation.AddInformation("returnToMap", 1);
    StateManager->Set<GameIntroState>(true);
}

void ROOT_MainManager::PlayGameOutro() {
    if (IsDuringMap()) StateManager->TransitionInformation.AddInformation("returnToMap", 1);
    StateManager->Set<GameOutroState>(true);
}

void ROOT_MainManager::PlayGameCredits(bool standalone) {
    if (IsDuringMap()) StateManager->TransitionInformation.AddInformation("returnToMap", 1);
    if (!standalone) Managers::LevelLauncher()->ResetStandaloneCutscene();
    StateManager->Set<GameCreditsState>(true);
}

void ROOT_MainManager::Play(const std::string& levelID, Difficulty difficulty, bool onSkipIntro) {
    Managers::PlayerProfile()->SetCurrentDifficulty(difficulty);
    Managers::LevelLauncher()->SkipIntro = onSkipIntro;
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    TryPlayLevel(levelID);
    Managers::InputManager()->ShowInputBlocker();  // until the location is loaded
}

void ROOT_MainManager::TryPlayLevel(const std::string& level) {
    Managers::DebugManager()->Log("Level available");
    Start(PlayLevel(level));
}

void ROOT_MainManager::PlayCurrentLevel() {
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    TryPlayLevel(Managers::PlayerProfile()->currentLevel);
}

Routine ROOT_MainManager::PlayLevel(std::string levelID) {
    StateManager->Clear();
    co_await LoadLocation(levelID);
    StateManager->Set<LevelState>();
}

Routine ROOT_MainManager::PushLevel(std::string levelID) {
    co_await LoadLocation(levelID);
    StateManager->Push<LevelState>();
}

Routine ROOT_MainManager::PlayDebugLevel() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Managers::PlayerProfile()->SetCurrentDifficulty(DebugData.Difficulty);
    launcher.SkipIntro = DebugData.SkipIntro;
    launcher.SkipGameplay = DebugData.SkipGameplay;
    launcher.SkipOutro = DebugData.SkipOutro;
    launcher.ResetStandaloneCutscene();
    co_await LoadLocation(DebugData.Level);
    StateManager->Set<DebugLevelState>();
}

void ROOT_MainManager::ReplayContent() {
    if (const auto* model = MechanicsConnector::CurrentMechanicsModel(); model && model->LevelManager)
        model->LevelManager->ClearGameplays();
    if (!DebugData.IsDebug()) {
        Start(PlayLevel(Managers::LevelLauncher()->ContentID));
        return;
    }
    StateManager->Clear();
    Start(PlayDebugLevel());
}

Routine ROOT_MainManager::LoadLocation(std::string contentID) {
    constexpr float curtain = 0.5F;
    IsLoadingScene = true;
    Managers::UIManager()->CloseAll();
    Managers::UIManager()->FadeOut(curtain);
    co_await RealSeconds(curtain);
    co_await ClearBeforeLoad(true);
    if (loadingMenu) {
        if (!loadingMenu->Initialized()) Managers::UIManager()->ShowLoadingMenu();
        co_await Until([this] { return !loadingMenu || loadingMenu->Initialized(); });
        if (loadingMenu) loadingMenu->ShowLoadingVisuals();
    }
    ClearBeforePlay();
    co_await Managers::LevelLauncher()->UpdateData(contentID, !DebugData.IsDebug());
    co_await Managers::LevelLauncher()->LoadAdditionalData();
    co_await Managers::AssetsManager()->PrepareAssetsForContent(contentID);
    Managers::EventManager()->OnContentLoaded(contentID);
    co_await Seconds(0.5F);
    if (loadingMenu) loadingMenu->HideLoadingVisuals();
    IsLoadingScene = false;
}

Routine ROOT_MainManager::ClearBeforeLoad(bool withScenesUnload) {
    Managers::AssetsManager()->ClearAssets();
    Managers::LevelLauncher()->Clear(false);
    Managers::InputManager()->HideInputBlocker();
    co_await Managers::ScenesManager()->UnloadSpawnedObjectsScene();
    co_await Managers::ScenesManager()->LoadSpawnedObjectsScene();
    if (withScenesUnload) co_await Managers::ScenesManager()->UnloadCurrentTemporaryScenesCoroutine();
    Managers::UIManager()->ClearBeforeLoad();
    Managers::InputManager()->ClearTutorialBlocking();
    Managers::UIManager()->HideMenus();
    Managers::UIManager()->OnLoadGameContent();
    Managers::AssetsManager()->UnloadAssetBundles();
}

void ROOT_MainManager::ClearBeforePlay() {
    if (ROOT_LevelLauncher* launcher = Managers::LevelLauncher()) {
        launcher->ForceTimelineFinish();
        launcher->Cleanup();
    }
    if (ROOT_UIManager* ui = Managers::UIManager()) ui->CloseOpenedPopups(false, true, true);
    Managers::TutorialManager()->ForceFinishCurrentTutorial();
    Managers::TimeManager()->ClearTimeFlags();
    Managers::TimeManager()->TimeScaleDebugSet(CONSTANTS::NORMAL_GAME_SPEED);
}

void ROOT_MainManager::EscapeContent() {
    IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    if (publisher && publisher->IsOpenedWebView()) return publisher->CloseWebView();
    if (IsLoadingScene || (publisher && publisher->IsShowingExternalPopup())) return;
    ROOT_UIManager& ui = *Managers::UIManager();
    if (ui.TryHandlingEscapeByOpenedPopups()) return;
    if (Managers::PlayerProfile()->FirstLaunch() && ui.AnyInteractivePopupsOpened()) return;  // a name comes first
    StateManager->TransitionInformation.AddSingleReadInformation("escapeClicked", 1);
    StateManager->OnTransition();
}

void ROOT_MainManager::OnGamePauseToggle(bool hasFocus) {
    if (ROOT_AudioManager* audio = Managers::AudioManager()) audio->ToggleAudio(hasFocus);
    if (ROOT_UIManager* ui = Managers::UIManager(); ui && hasFocus)
        ui->ClosePausingPopups({&ROOT_SettingsPopup::ClassType(), &ROOT_ConfirmationPopup::ClassType(),
                                // Without an answer to these there is nothing to go on with.
                                &ROOT_NewProfilePopup::ClassType(), &ROOT_PrivacyPolicyPopup::ClassType(),
                                &ROOT_SaveChoicePopup::ClassType()});
}

void ROOT_MainManager::PauseGame() {
    OnGamePauseToggle(false);
    const auto* const model = MechanicsConnector::CurrentMechanicsModel();
    const bool canPause = !model || (model->MainManager && model->MainManager->CanPauseGame() &&
                                     model->LevelManager && model->LevelManager->IsDuringGameplay());
    const ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    if (canPause && launcher && !launcher->LevelID.empty() && !IsLoadingScene)
        Managers::EventManager()->OnGamePaused();
}

void ROOT_MainManager::SaveBeforeQuitting() {
    if (ROOT_PlayerProfile* profile = Managers::PlayerProfile()) profile->ForcedSave();
}

}  // namespace Root
