// ROOT_MainManager: from one screen to another, into a level and out again.
#include "engine/app/App.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/flow/MainMenuState.h"
#include "game/flow/MainStates.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/meta/map/MapState.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/BrokenGame.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_RewardPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {
namespace {

/// The game's own cutscenes have a state each, which leads on after them; levels have none.
const engine::Type* StateOfCutscene(std::string_view contentID) {
    if (contentID == CONSTANTS::GAME_INTRO_NAME) return &GameIntroState::ClassType();
    if (contentID == CONSTANTS::GAME_OUTRO_NAME) return &GameOutroState::ClassType();
    // Null tells GoToLevel that the id is a level's, to be loaded as a place.
    return contentID == CONSTANTS::GAME_CREDITS_NAME ? &GameCreditsState::ClassType() : nullptr;
}

}  // namespace

bool ROOT_MainManager::IsDuringMainMap() const {
    return IsDuring<MapState>();
}
bool ROOT_MainManager::IsDuringSubMap() const {
    return IsDuring<SubMapState>();
}

/// One place is loaded at a time: a second key press mustn't begin another one.
bool ROOT_MainManager::IsRefused(const std::string& wish) const {
    if (IsLoadingScene) Report::Warning("Something else is being loaded: no " + wish);
    return IsLoadingScene;
}

void ROOT_MainManager::LoadMainMenu() {
    if (IsRefused("title")) return;
    // Open popups are closed even if the title is shown already and nothing else has to be done.
    // LoadMap does the same for the map.
    Managers::UIManager()->CloseAll();
    if (Managers::UIManager()->IsCurrentMainMenu()) return;
    Managers::InputManager()->DeactivateAll();
    StateManager->Set<MainMenuState>();
}

void ROOT_MainManager::LoadMap() {
    if (IsRefused("map")) return;
    Managers::UIManager()->CloseAll();
    if (IsDuringMainMap()) return;
    Managers::InputManager()->DeactivateAll();
    StateManager->Set<MapState>();
}

void ROOT_MainManager::FadeToScene(const engine::Type& type, std::function<void()> additionalActions,
                                   std::function<void()> callback, bool replace, float duration) {
    // The exchange sets the flag and returns its old value in one step. During a fade that is
    // already running the old value is true, so a second call is dropped along with its actions
    // and its callback. A refusal in the first test leaves the flag as it was.
    if (IsRefused(std::string(type.Name())) || std::exchange(transitionToAdditionalSceneActive, true)) return;
    // These run before the fade, in view of the player; the callback waits until the new state is
    // in place.
    if (additionalActions) additionalActions();
    Go(ShowScene(type, std::move(callback), replace, duration));
}

Routine ROOT_MainManager::ShowScene(const engine::Type& type, std::function<void()> callback, bool replace,
                                    float duration) {
    co_await Managers::UIManager()->FadeOut(duration);
    if (replace)
        StateManager->Replace(type);
    else
        StateManager->Push(type);
    if (callback) callback();
    // Until this goes off, other fades and the Escape key are ignored. If something throws before
    // this line, Rescue switches it off.
    transitionToAdditionalSceneActive = false;
}

void ROOT_MainManager::PopWithFadeOut(float duration, std::function<void()> prePopAction,
                                      std::function<void()> callback) {
    Go(PopWithFadeOutCoroutine(duration, std::move(prePopAction), std::move(callback)));
}

Routine ROOT_MainManager::PopWithFadeOutCoroutine(float duration, std::function<void()> prePopAction,
                                                  std::function<void()> callback) {
    if (IsRefused("way back") || std::exchange(transitionToAdditionalSceneActive, true)) co_return;
    co_await Managers::UIManager()->FadeOut(duration);
    // Runs when the screen is dark, with the old state still on top.
    if (prePopAction) prePopAction();
    StateManager->Pop();
    if (callback) callback();
    transitionToAdditionalSceneActive = false;
}

void ROOT_MainManager::OnTransition() {
    if (!IsRefused("transition")) StateManager->OnTransition();
}

void ROOT_MainManager::Go(Routine way) {
    WatchedRoutine started;
    started.Start(*this, std::move(way));
    // A way that finished at once needs no watching. One that broke in its first step is kept all
    // the same, so that Update finds it.
    if (!started.IsDone() || started.HasBroken()) ways.push_back(started);
}

void ROOT_MainManager::Update() {
    if (ways.empty()) return;
    // Looked up before the finished ways are erased, as a broken one could go with them unnoticed.
    // Several breaks in one frame lead to a single rescue.
    const bool isBroken = std::ranges::any_of(ways, &WatchedRoutine::HasBroken);
    std::erase_if(ways, &WatchedRoutine::IsDone);
    if (isBroken) Rescue();
}

/// Something broke on the way to a screen, and the player is in the dark, with the input blocked.
void ROOT_MainManager::Rescue() {
    // Both locks go first: the routine that would have opened them is broken, and further wishes
    // would be refused for good.
    IsLoadingScene = transitionToAdditionalSceneActive = false;
    if (!GameLoaded) return BrokenGame::Show("its start broke");
    ++breaksInARow;
    // The clean-up touches managers that may be half set up and can throw itself. That is only
    // logged, and LeadOn follows in either case.
    try {
        Managers::LevelLauncher()->ClearCurrentContentIDs();
        if (loadingMenu && loadingMenu->Visible) loadingMenu->HideLoadingVisuals();
        Managers::InputManager()->StopTransition();
        Managers::InputManager()->HideInputBlocker();
        Managers::UIManager()->HideLoadingDim();
        Managers::UIManager()->FadeOut(0);
        ClearBeforePlay();
    } catch (...) {
        engine::Log::Exception("rescue");
    }
    LeadOn();
}

/// To the map, then to the title, and if neither can be shown, out of the game.
void ROOT_MainManager::LeadOn() {
    // The first break leads to the map. If that breaks before it is initialised, the count is 2
    // and the title follows; at 3 only the farewell is left. Set is called directly because
    // LoadMap does nothing when the map is already the current state.
    if (breaksInARow == 1) return static_cast<void>(StateManager->Set<MapState>());
    if (breaksInARow == 2) return static_cast<void>(StateManager->Set<MainMenuState>());
    ROOT_ConfirmationPopup* farewell = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(farewell))
        return BrokenGame::Show("neither the map nor the title can be shown");
    const ROOT_LangManager& texts = *Managers::LangManager();
    farewell->OpenSingle({.title = texts["ui_broken_header"],
                          .message = texts["ui_broken_message"],
                          .confirmLabel = texts["ui_quit"],
                          .confirm = [] { engine::App::Quit(); }});
}

void ROOT_MainManager::PlayGameIntro() {
    if (IsRefused("intro")) return;
    StateManager->TransitionInformation.AddInformation("returnToMap", 1);
    StateManager->Set<GameIntroState>(true);
}

void ROOT_MainManager::PlayGameOutro() {
    if (IsRefused("outro")) return;
    // Asked before Set, which changes the state that the answer depends on. Elsewhere than on a
    // map no return is noted, whereas the intro above notes it in any case.
    if (IsDuringMap()) StateManager->TransitionInformation.AddInformation("returnToMap", 1);
    StateManager->Set<GameOutroState>(true);
}

void ROOT_MainManager::PlayGameCredits(bool standalone) {
    if (IsRefused("credits")) return;
    if (IsDuringMap()) StateManager->TransitionInformation.AddInformation("returnToMap", 1);
    if (!standalone) Managers::LevelLauncher()->ResetStandaloneCutscene();
    StateManager->Set<GameCreditsState>(true);
}

void ROOT_MainManager::Play(const std::string& levelID, Difficulty difficulty, bool onSkipIntro) {
    if (IsRefused(levelID)) return;
    Managers::PlayerProfile()->SetCurrentDifficulty(difficulty);
    // This has to come before SkipIntro is set, or it would wipe out the wish that was just passed
    // in.
    Managers::LevelLauncher()->ClearSkips();  // of a level that was left early
    Managers::LevelLauncher()->SkipIntro = onSkipIntro;
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    TryPlayLevel(levelID);
    Managers::InputManager()->ShowInputBlocker();  // until the location is loaded
}

void ROOT_MainManager::TryPlayLevel(const std::string& level) {
    Report::Log("Level available");
    // Start is enough here, though it isn't watched: GoToLevel hands the loading itself to Go.
    Start(PlayLevel(level));
}

void ROOT_MainManager::PlayCurrentLevel() {
    Managers::LevelLauncher()->ClearSkips();
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    TryPlayLevel(Managers::PlayerProfile()->currentLevel);
}

Routine ROOT_MainManager::PlayLevel(std::string levelID) {
    // Not on top: the states before it are cleared, and an id that belongs to one of the game's
    // own cutscenes gets that cutscene's state.
    return GoToLevel(std::move(levelID), LevelState::ClassType(), false);
}

Routine ROOT_MainManager::PushLevel(std::string levelID) {
    // On top: the states below stay, and the id is taken as a place to load even if a cutscene has
    // the same name.
    return GoToLevel(std::move(levelID), LevelState::ClassType(), true);
}

Routine ROOT_MainManager::PlayDebugLevel() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Managers::PlayerProfile()->SetCurrentDifficulty(DebugData.Difficulty);
    launcher.SkipIntro |= DebugData.SkipIntro;  // who plays it again may have heard the story
    // Unlike SkipIntro, which keeps a wish that is already there, these two take exactly what the
    // debug start asks for.
    launcher.SkipGameplay = DebugData.SkipGameplay;
    launcher.SkipOutro = DebugData.SkipOutro;
    launcher.ResetStandaloneCutscene();
    co_await GoToLevel(DebugData.Level, DebugLevelState::ClassType(), false);
}

/// It arrives there even if whoever waits for it goes meanwhile, as a state does that makes way for the level.
Routine ROOT_MainManager::GoToLevel(std::string levelID, const engine::Type& state, bool onTop) {
    if (IsRefused(levelID)) co_return;
    if (const engine::Type* const cutscene = onTop ? nullptr : StateOfCutscene(levelID)) {
        DebugData.Level.clear();  // what follows is the story
        StateManager->Set(*cutscene, true);
        co_return;
    }
    Go(EnterLevel(levelID, state, onTop));
    // This relies on Go having run the way up to its first wait, by which time LoadLocation has
    // set the flag; otherwise the wait would be over at once. If the loading breaks, Rescue clears
    // the flag, so the waiting ends then too.
    co_await Until([this] { return !IsLoadingScene; });
}

Routine ROOT_MainManager::EnterLevel(std::string levelID, const engine::Type& state, bool onTop) {
    // The old states are cleared while their place is still loaded, before LoadLocation takes it
    // down.
    if (!onTop) StateManager->Clear();
    co_await LoadLocation(levelID);
    // By now LoadLocation has switched IsLoadingScene off. A level that finds nothing to play can
    // therefore ask for the map from its Init without being refused.
    onTop ? StateManager->Push(state) : StateManager->Set(state);
}

void ROOT_MainManager::ReplayContent() {
    if (IsRefused("replay")) return;
    if (auto* const level = Mechanics::ILevelManager::Now()) level->ClearGameplays();
    // The id is handed over by value, so it survives the clearing of the launcher's ids when the
    // old level state goes.
    Start(DebugData.IsDebug() ? PlayDebugLevel() : PlayLevel(PlayedContent::Now().ContentID));
}

Routine ROOT_MainManager::LoadLocation(std::string contentID) {
    constexpr float curtain = 0.5F;
    // Set before the first wait, so that a second wish in the same frame is already refused. It
    // goes off at the very end, or in Rescue if something throws on the way.
    IsLoadingScene = true;
    Managers::UIManager()->CloseAll();
    co_await Managers::UIManager()->FadeOut(curtain);
    co_await ClearBeforeLoad(true);
    if (loadingMenu && !loadingMenu->Initialized()) {
        Managers::UIManager()->ShowLoadingMenu();
        // The wait also ends if the menu disappears, since it could never be initialised then.
        co_await Until([this] { return !loadingMenu || loadingMenu->Initialized(); });
    }
    if (loadingMenu) loadingMenu->ShowLoadingVisuals();
    ClearBeforePlay();
    // The order matters: the launcher's data comes first, then what belongs to it, then the assets
    // for the content. Only when those are loaded can the launcher take them over, and only then
    // are the listeners told that the content is there.
    co_await Managers::LevelLauncher()->UpdateData(contentID, !DebugData.IsDebug());
    co_await Managers::LevelLauncher()->LoadAdditionalData();
    co_await Managers::AssetsManager()->PrepareAssetsForContent(contentID);
    Managers::LevelLauncher()->PostAssetsLoad(Managers::AssetsManager()->CurrentLoadedData);
    Managers::EventManager()->OnContentLoaded(contentID);
    co_await Seconds(0.5F);
    if (loadingMenu) loadingMenu->HideLoadingVisuals();
    IsLoadingScene = false;
}

Routine ROOT_MainManager::ClearBeforeLoad(bool withScenesUnload) {
    Managers::AssetsManager()->ClearAssets();
    Managers::LevelLauncher()->Clear(false);
    Managers::InputManager()->HideInputBlocker();
    // Unloaded and loaded afresh, the scene comes back without what the last place had spawned
    // into it.
    co_await Managers::ScenesManager()->UnloadSpawnedObjectsScene();
    co_await Managers::ScenesManager()->LoadSpawnedObjectsScene();
    if (withScenesUnload) co_await Managers::ScenesManager()->UnloadCurrentTemporaryScenesCoroutine();
    Managers::UIManager()->ClearBeforeLoad();
    Managers::InputManager()->TutorialBlockActive = false;
    Managers::UIManager()->HideMenus();
    ROOT_ResourcesCountersController* counters = nullptr;
    if (Managers::UIManager()->TryGetResourcesCountersController(counters)) counters->Hide();
    Managers::UIManager()->OnLoadGameContent();
    // The bundles go last, when the scenes have been changed and the menus hidden.
    Managers::AssetsManager()->UnloadAssetBundles();
}

void ROOT_MainManager::ClearBeforePlay() {
    if (ROOT_LevelLauncher* launcher = Managers::LevelLauncher()) {
        // A timeline that is still running is brought to its end before the launcher cleans up
        // what it belongs to.
        launcher->ForceTimelineFinish();
        launcher->Cleanup();
    }
    if (ROOT_UIManager* ui = Managers::UIManager()) ui->CloseOpenedPopups({.closeNavbar = true, .instant = true});
    Managers::TutorialManager()->ForceFinishCurrentTutorial();
    Managers::TimeManager()->ClearTimeFlags();
    // The speed is set anew because the last level may have left another one. It is normal unless
    // the game plays by itself, when the autoplay sets the pace.
    Managers::TimeManager()->TimeScaleDebugSet(IsPlayingByItself() ? Managers::Autoplay()->GameSpeed()
                                                                   : CONSTANTS::NORMAL_GAME_SPEED);
}

void ROOT_MainManager::EscapeContent() {
    // One press is used up by the first layer that takes it, from the outside in: the web view,
    // the popups, the sub view, and at last the state itself. While a tutorial is teaching, the
    // key does nothing.
    if (TutorialSystemPrototype::TutorialManager::IsTeaching()) return;
    IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    // Asked before the test for loading, so a web view can be closed even while a place is loaded.
    if (publisher && publisher->IsOpenedWebView()) return publisher->CloseWebView();
    if (IsLoadingScene || (publisher && publisher->IsShowingExternalPopup())) return;
    ROOT_UIManager& ui = *Managers::UIManager();
    if (ui.TryHandlingEscapeByOpenedPopups()) return;
    if (Managers::ViewsManager()->SubViewVisible()) return Managers::ViewsManager()->HideSubView();
    if (Managers::PlayerProfile()->FirstLaunch() && ui.AnyInteractivePopupsOpened()) return;  // a name comes first
    if (StateManager->DuringSetOrPush || transitionToAdditionalSceneActive) return;  // it leads somewhere already
    // Entered for a single reading, so that a later transition isn't taken for an escape. The
    // state decides what it means: the title and a level ask whether to leave.
    StateManager->TransitionInformation.AddSingleReadInformation("escapeClicked", 1);
    StateManager->OnTransition();
}

/// What holds up a level makes way for the player who is back. Elsewhere nothing is held up, and all stays open.
void ROOT_MainManager::OnGamePauseToggle(bool hasFocus) {
    // The focus can change from the moment Created has connected to it, before the managers are
    // made, hence the checks for null.
    if (ROOT_AudioManager* audio = Managers::AudioManager()) audio->ToggleAudio(hasFocus);
    if (ROOT_UIManager* ui = Managers::UIManager(); ui && hasFocus && PlayedContent::Now().IsPlayingGameplay())
        ui->ClosePausingPopups({&ROOT_SettingsPopup::ClassType(), &ROOT_ConfirmationPopup::ClassType(),
                                // These give what was earned when they are left.
                                &ROOT_RewardPopup::ClassType(), &ROOT_TimelineRewardPopup::ClassType()});
}

void ROOT_MainManager::PauseGame() {
    OnGamePauseToggle(false);
    const auto* const model = MechanicsConnector::CurrentMechanicsModel();
    // With no genre at work nothing speaks against a pause. With one, its main manager must allow
    // it and its level must be in the middle of the gameplay; if either manager is missing, there
    // is no pause.
    const bool canPause = !model || (model->MainManager && model->MainManager->CanPauseGame() &&
                                     model->LevelManager && model->LevelManager->IsDuringGameplay());
    const ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    // Without a level id, as on the map or in the title, or while a place is loaded, no pause is
    // announced. The sound is off by then all the same.
    if (canPause && launcher && !launcher->LevelID.empty() && !IsLoadingScene)
        Managers::EventManager()->OnGamePaused();
}

void ROOT_MainManager::SaveBeforeQuitting() {
    // The state comes first, so that what it still writes into the profile is included in the
    // save.
    if (State* const present = StateManager->Peek()) present->OnQuit();
    if (ROOT_PlayerProfile* profile = Managers::PlayerProfile()) profile->ForcedSave();
}

}  // namespace Root
