#pragma once

#include "engine/scene/Search.h"

namespace Root {

class ROOT_ActorStateManager;
class ROOT_AssetBundlesManager;
class ROOT_AssetsManager;
class ROOT_AudioManager;
class ROOT_Autoplay;
class ROOT_BalanceManager;
class ROOT_BriefingManager;
class ROOT_CameraManager;
class ROOT_ConfigManager;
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
    static engine::Ref<ROOT_MainManager> MainManager();
    static engine::Ref<ROOT_PurchaseManager> PurchaseManager();
    static engine::Ref<ROOT_MaterialManager> MaterialManager();
    static engine::Ref<ROOT_LevelLauncher> LevelLauncher();
    static engine::Ref<ROOT_DebugManager> DebugManager();
    static engine::Ref<ROOT_InputManager> InputManager();
    static engine::Ref<ROOT_LangManager> LangManager();
    static engine::Ref<ROOT_MinigameManager> MinigameManager();
    static engine::Ref<ROOT_BalanceManager> BalanceManager();
    static engine::Ref<ROOT_EventManager> EventManager();
    static engine::Ref<ROOT_HintManager> HintManager();
    static engine::Ref<ROOT_CameraManager> CameraManager();
    static engine::Ref<ROOT_AudioManager> AudioManager();
    static engine::Ref<ROOT_ThemeManager> ThemeManager();
    static engine::Ref<ROOT_TimeManager> TimeManager();
    static engine::Ref<ROOT_ConfigManager> ConfigManager();
    static engine::Ref<ROOT_DownloadManager> DownloadManager();
    static engine::Ref<ROOT_LanguageManager> LanguageManager();
    static engine::Ref<ROOT_StreamingAssetsManager> StreamingAssetsManager();
    static engine::Ref<ROOT_RewardManager> RewardManager();
    static engine::Ref<ROOT_AssetBundlesManager> AssetBundlesManager();
    static engine::Ref<ROOT_SummaryManager> SummaryManager();
    static engine::Ref<ROOT_BriefingManager> BriefingManager();
    static engine::Ref<ROOT_ActorStateManager> ActorStateManager();
    static engine::Ref<ROOT_TutorialManager> TutorialManager();
    static engine::Ref<ROOT_ResourcesManager> ResourcesManager();
    static engine::Ref<ROOT_AssetsManager> AssetsManager();
    static engine::Ref<ROOT_ScenesManager> ScenesManager();
    static engine::Ref<ROOT_Autoplay> Autoplay();
    static engine::Ref<ROOT_NotificationsManager> NotificationsManager();
    static engine::Ref<ROOT_PlayerInventoryManager> PlayerInventoryManager();
    static engine::Ref<ROOT_PersistentObjectsManager> PersistentObjectsManager();
    static engine::Ref<ROOT_MultiplayerManager> MultiplayerManager();
    static engine::Ref<ROOT_MainLevelsManager> MainLevelsManager();
    static engine::Ref<ROOT_LevelsStateManager> LevelsStateManager();
    static engine::Ref<ROOT_FeaturesFlagsManager> FlagsManager();
    static engine::Ref<ROOT_UpgradesManager> UpgradesManager();
    static engine::Ref<ROOT_ObjectPoolManager> ObjectPoolManager();
    static engine::Ref<ROOT_TimerManager> TimerManager();
    static engine::Ref<ROOT_GameInitializer> GameInitializer();
    static engine::Ref<ROOT_UIManager> UIManager();
    static engine::Ref<ROOT_ViewsManager> ViewsManager();
    static engine::Ref<ROOT_ScoreManager> ScoreManager();

    static bool IsBaseLoaded() { return GameInitializer(); }

    /// The player's profile. It can be replaced only until it is marked as initialised.
    static engine::Ref<ROOT_PlayerProfile> PlayerProfile();
    static void SetPlayerProfile(std::unique_ptr<ROOT_PlayerProfile> profile);
    static bool IsPlayerProfileInitialized;
    static void MarkPlayerProfileAsInitialized() { IsPlayerProfileInitialized = true; }

private:
    /// The one component of this class, searched for when it isn't known or has gone.
    template <class Manager>
    static engine::Ref<Manager> Locate(void (Manager::*whenFound)() = nullptr) {
        static engine::Ref<Manager> known;
        if (!known) {
            known = engine::Find<Manager>();
            if (known && whenFound) (known->*whenFound)();
        }
        return known;
    }
};

}  // namespace Root

/// In the source file of a manager: LOCATED_AS(UIManager, ROOT_UIManager)
#define LOCATED_AS(Name, Class)           \
    engine::Ref<Class> Managers::Name() { \
        return Locate<Class>();           \
    }
