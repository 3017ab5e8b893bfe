#pragma once

#include "engine/scene/Search.h"
#include "game/Forward.h"

namespace Root {

class GameFlow;
class ROOT_ActorStateManager;
class ROOT_AssetBundlesManager;
class ROOT_AssetsManager;
class ROOT_AudioManager;
class ROOT_Autoplay;
class ROOT_BalanceManager;
class ROOT_BriefingManager;
class ROOT_CameraManager;
class ROOT_ConfigManager;
class DebugReports;
class ROOT_DebugManager;
class ROOT_DownloadManager;
class ROOT_EventManager;
class ROOT_FeaturesFlagsManager;
class ROOT_GameInitializer;
class ROOT_HintManager;
class ROOT_InputManager;
class ROOT_LangManager;
class ROOT_LanguageManager;
class ROOT_LevelLauncher;
class ROOT_LevelsStateManager;
class ROOT_MainLevelsManager;
class ROOT_MainManager;
class ROOT_MaterialManager;
class ROOT_MinigameManager;
class ROOT_MultiplayerManager;
class ROOT_NotificationsManager;
class ROOT_ObjectPoolManager;
class ROOT_PersistentObjectsManager;
class ROOT_PlayerInventoryManager;
class ROOT_PlayerProfile;
class ROOT_PurchaseManager;
class ROOT_ResourcesManager;
class ROOT_RewardManager;
class ROOT_ScenesManager;
class ROOT_ScoreManager;
class ROOT_StreamingAssetsManager;
class ROOT_SummaryManager;
class ROOT_ThemeManager;
class ROOT_TimeManager;
class ROOT_TimerManager;
class ROOT_TutorialManager;
class ROOT_UIManager;
class ROOT_UpgradesManager;
class ROOT_ViewsManager;

/// The way to every manager of the game. Each may be absent, before it is made or after it is gone: ask where
/// it is needed, and don't keep the answer. To use one that isn't there is an exception, as with every reference.
///
/// A manager's source file says LOCATED_AS, so that nobody has to know all of them.
class Managers {
public:
    static Ref<ROOT_MainManager> MainManager();
    static Ref<GameFlow> Flow();  ///< the same, for all who stand below it
    static Ref<ROOT_PurchaseManager> PurchaseManager();
    static Ref<ROOT_MaterialManager> MaterialManager();
    static Ref<ROOT_LevelLauncher> LevelLauncher();
    static Ref<ROOT_DebugManager> DebugManager();
    static Ref<DebugReports> Reports();  ///< the same, for all who stand below it
    static Ref<ROOT_InputManager> InputManager();
    static Ref<ROOT_LangManager> LangManager();
    static Ref<ROOT_MinigameManager> MinigameManager();
    static Ref<ROOT_BalanceManager> BalanceManager();
    static Ref<ROOT_EventManager> EventManager();
    static Ref<ROOT_HintManager> HintManager();
    static Ref<ROOT_CameraManager> CameraManager();
    static Ref<ROOT_AudioManager> AudioManager();
    static Ref<ROOT_ThemeManager> ThemeManager();
    static Ref<ROOT_TimeManager> TimeManager();
    static Ref<ROOT_ConfigManager> ConfigManager();
    static Ref<ROOT_DownloadManager> DownloadManager();
    static Ref<ROOT_LanguageManager> LanguageManager();
    static Ref<ROOT_StreamingAssetsManager> StreamingAssetsManager();
    static Ref<ROOT_RewardManager> RewardManager();
    static Ref<ROOT_AssetBundlesManager> AssetBundlesManager();
    static Ref<ROOT_SummaryManager> SummaryManager();
    static Ref<ROOT_BriefingManager> BriefingManager();
    static Ref<ROOT_ActorStateManager> ActorStateManager();
    static Ref<ROOT_TutorialManager> TutorialManager();
    static Ref<ROOT_ResourcesManager> ResourcesManager();
    static Ref<ROOT_AssetsManager> AssetsManager();
    static Ref<ROOT_ScenesManager> ScenesManager();
    static Ref<ROOT_Autoplay> Autoplay();
    static Ref<ROOT_NotificationsManager> NotificationsManager();
    static Ref<ROOT_PlayerInventoryManager> PlayerInventoryManager();
    static Ref<ROOT_PersistentObjectsManager> PersistentObjectsManager();
    static Ref<ROOT_MultiplayerManager> MultiplayerManager();
    static Ref<ROOT_MainLevelsManager> MainLevelsManager();
    static Ref<ROOT_LevelsStateManager> LevelsStateManager();
    static Ref<ROOT_FeaturesFlagsManager> FlagsManager();
    static Ref<ROOT_UpgradesManager> UpgradesManager();
    static Ref<ROOT_ObjectPoolManager> ObjectPoolManager();
    static Ref<ROOT_TimerManager> TimerManager();
    static Ref<ROOT_GameInitializer> GameInitializer();
    static Ref<ROOT_UIManager> UIManager();
    static Ref<ROOT_ViewsManager> ViewsManager();
    static Ref<ROOT_ScoreManager> ScoreManager();

    static bool IsBaseLoaded() { return GameInitializer(); }
    /// Whether all of them are made: who needs others at the start waits for it.
    static bool AreThere();
    /// Menus, popups and tools too.
    static bool AreScreensThere();
    /// Runs what has to go on whoever began it; none before the game's first step.
    static Ref<Component> Host();

    /// The player's profile. It can be replaced only until it is marked as initialised.
    static Ref<ROOT_PlayerProfile> PlayerProfile();
    static void SetPlayerProfile(std::unique_ptr<ROOT_PlayerProfile> profile);
    static bool IsPlayerProfileInitialized;
    static void MarkPlayerProfileAsInitialized() { IsPlayerProfileInitialized = true; }

private:
    /// The one component of this class, searched for when it isn't known or has gone.
    template <class Manager>
    static Ref<Manager> Locate(void (Manager::*whenFound)() = nullptr) {
        static Ref<Manager> known;
        if (!known) {
            known = engine::Find<Manager>();
            if (known && whenFound) (known->*whenFound)();
        }
        return known;
    }
};

}  // namespace Root

/// In the source file of a manager: LOCATED_AS(UIManager, ROOT_UIManager)
#define LOCATED_AS(Name, Class)   \
    Ref<Class> Managers::Name() { \
        return Locate<Class>();   \
    }
