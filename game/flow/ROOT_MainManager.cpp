// ROOT_MainManager: from the first frame to the first screen.
#include "game/flow/ROOT_MainManager.h"

#include <span>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "game/core/IManager.h"
#include "game/core/MainThreadActions.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LanguageManager.h"
#include "game/flow/GameLog.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/flow/SplashScreenState.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/platform/bundles/ROOT_AssetBundlesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

bool IsGameForTwo() {
    const ROOT_MainManager* const manager = Managers::MainManager();
    // Before the main manager exists, the game counts as one for a single player.
    return manager && manager->GameplayType == GameplayType::Multiplayer;
}

LOCATED_AS(MainManager, ROOT_MainManager)
LOCATED_AS(Flow, GameFlow)
DESCRIBE(ROOT_MainManager) {
    FIELDS(InitialDownloadDone, MainSheetsLoaded, ManagersLoaded, GameLoaded, IsLoadingScene, GameplayType,
           OriginalResolution, MainThreadActions);
}

ROOT_MainManager::~ROOT_MainManager() {
    // The flag and the profile belong to Managers and outlive this object. If the flag stayed on,
    // PreparePlayerProfile would return at once for the next main manager and leave it without a
    // profile.
    Managers::IsPlayerProfileInitialized = false;
    Managers::SetPlayerProfile(nullptr);
}

void ROOT_MainManager::Created() {
    // A level that a scene launcher has noted goes before the one from the program's options.
    if (DebugData.Level.empty()) TakeLevel(engine::App::Options().level);
    StateManager = object->Add<Root::StateManager>();
    StateManager->StateInitialized.Connect(this, [this](State* state) {
        // A screen was reached, so the next break begins again with the map and doesn't go
        // straight to the title.
        breaksInARow = 0;
        if (ROOT_EventManager* hub = Managers::EventManager()) hub->OnMainGameStateInit(state);
    });
    StateManager->Broken.Connect(this, [this](State*) { Rescue(); });
    engine::App::Quitting().Connect(this, &ROOT_MainManager::SaveBeforeQuitting);
    const auto hasFocus = [this](bool isBack) { isBack ? UnpauseGame() : PauseGame(); };
    engine::App::FocusChanged().Connect(this, hasFocus);
    // Being paused is the opposite of having the focus, hence the negation. Where the platform
    // reports both, PauseGame runs twice in a row and has to bear it.
    engine::App::Paused().Connect(this, [hasFocus](bool isPaused) { hasFocus(!isPaused); });
}

/// "1_4", "1_4:hard" or "1_4:hard:known".
void ROOT_MainManager::TakeLevel(const std::string& wish) {
    const auto words = engine::text::Split(wish, ':');
    DebugData.Level = words.front();
    // "1_4:hard:known" gives the level "1_4" and the difficulty hard, and the last word is passed
    // over here. A word that is no difficulty is logged and sets easy, even after a valid one.
    for (const std::string_view word : std::span(words).subspan(1)) {
        if (word == ROOT_TutorialManager::KnownToPlayer) continue;
        const auto difficulty = engine::EnumFrom<Difficulty>(word, true);
        if (!difficulty) engine::Log::Error("{}: there is easy, medium and hard", wish);
        DebugData.Difficulty = difficulty.value_or(Difficulty::Easy);
    }
}

void ROOT_MainManager::Started() {
    // Run through Go, the start is watched like the ways between screens: an exception in it, such
    // as the one in Begin, gets to Rescue, which shows the broken-game screen while GameLoaded is
    // off.
    Go(Begin());
}

void ROOT_MainManager::AddManagerToInit(IManager* manager) {
    managersToInit.emplace_back(manager);
}

Routine ROOT_MainManager::Begin() {
    co_await Until([] { return Managers::GameInitializer()->PrefabsLoadingDone; });
    startLog.Note("objects");
    InitializeMechanicsConnector();
    OriginalResolution = engine::Screen::Size();
    if (Managers::MainManager() != this)
        throw std::runtime_error("ROOT_MainManager is not set properly! Game will not start!");
    // The log listens before the managers are initialised, so that it can take in their first
    // events.
    GameLog::Follow(*Managers::EventManager());
    Managers::EventManager()->Init();
    Managers::ThemeManager()->Init();
    co_await BeginManagers();
}

Routine ROOT_MainManager::BeginManagers() {
    if (ROOT_AssetBundlesManager* const bundles = Managers::AssetBundlesManager()) {
        bundles->Init();
        co_await bundles->PrepareDefaultAssets();
    }
    InitialDownloadDone = true;

    // Stays null when a debug level is wanted. Both waits on it below take null as finished, so
    // they hold up neither that start nor one whose splash screen has gone.
    Ref<SplashScreenState> splash;
    if (!DebugData.IsDebug()) {
        splash = StateManager->Push<SplashScreenState>();
        co_await Until([splash] { return !splash || splash->SplashAssetsReady; });
    }
    startLog.Note("splash");
    co_await Managers::ScenesManager()->LoadConfigScene();
    Managers::ConfigManager()->Init();
    co_await Managers::ScenesManager()->LoadSpawnedObjectsScene();
    co_await NextFrame();
    startLog.Note("configuration");
    // The tables and the profile have to be there before InitManagers, whose managers may ask for
    // them.
    co_await PrepareSheets();
    startLog.Note("tables and profile");
    co_await Until([] { return Managers::GameInitializer()->ManagersPrefabsLoaded; });
    InitManagers();
    startLog.Note("managers");
    co_await ReloadTutorials();
    Managers::EventManager()->OnApplicationStarted();
    // The loading above goes on behind the splash screens; only here does the start wait until the
    // last has been shown.
    co_await Until([splash] { return !splash || splash->AllSplashScreensShown; });
    co_await PreGameLoadActions();
    // From here on a break leads to the map or the title; before this, Rescue gives the start up.
    GameLoaded = true;
    startLog.Finish();

    if (!DebugData.IsDebug()) co_return;
    if (CONSTANTS::IF_DEBUG_MODE())
        co_await PlayDebugLevel();
    else
        engine::Log::Error(
            "DEBUG MODE IS TURNED OFF || Go to main config in config scene and check debug mode checkbox");
}

void ROOT_MainManager::InitializeMechanicsConnector() {
    MechanicsConnector::Init();
}

void ROOT_MainManager::InitManagers() {
    Managers::TimeManager()->Init();
    Managers::LanguageManager()->Init();
    Managers::SummaryManager()->Init();
    Managers::CameraManager()->Init();
    Managers::UIManager()->Init();
    Managers::InputManager()->Init();
    Managers::AudioManager()->Init();
    Managers::TutorialManager()->Init();
    Managers::ResourcesManager()->Init();
    Managers::LevelLauncher()->Init();
    while (!managersToInit.empty()) {  // one that is initialised may queue another
        const Ref<IManager> next = managersToInit.front();
        // Taken off the queue before its Init runs, so that whatever this one adds is simply next
        // in line. An entry that has gone in the meantime is null and is skipped.
        managersToInit.pop_front();
        if (next) next->Init();
    }
    ManagersLoaded = true;
}

Routine ROOT_MainManager::ReloadTutorials() {
    // The tutorials are reset only when no language is being loaded any more.
    co_await Until([] { return !Managers::LangManager()->isReloadingLanguage; });
    Managers::TutorialManager()->ResetTutorials();
}

Routine ROOT_MainManager::PreGameLoadActions() {
    ROOT_LoadingMenu* found = nullptr;
    // A missing loading menu is reported but doesn't stop the start; LoadLocation checks for it
    // before each use.
    if (!Managers::UIManager()->TryGetUIElement(found)) Report::Error("ROOT_LoadingMenu is missing!");
    loadingMenu = found;
    Managers::UIManager()->ResetPopupDim();
    co_await NextFrame();
}

Routine ROOT_MainManager::PreparePlayerProfile() {
    if (Managers::IsPlayerProfileInitialized) co_return;
    co_await CreateNewPlayerProfile();
    // Marked only after the profile is complete, so if its creation throws, a later call tries
    // again.
    Managers::MarkPlayerProfileAsInitialized();
}

Routine ROOT_MainManager::CreateNewPlayerProfile() {
    // Handed over before it is prepared, so that it can be reached through Managers meanwhile,
    // though not yet marked as initialised.
    Managers::SetPlayerProfile(std::make_unique<ROOT_PlayerProfile>());
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    co_await profile.PreparePlayerProfile();
    const std::string last = profile.GetLastSelectedProfileName();
    std::pair<int, ROOT_PlayerProfile::Slot> place;
    // Only the answer counts here; the slot itself isn't used. If the remembered name has no slot,
    // the profile falls back on its own choice of the last one.
    if (profile.TryGetProfileSlotByName(last, place))
        profile.SelectProfile(last);
    else
        profile.SelectLastProfile();
}

}  // namespace Root
