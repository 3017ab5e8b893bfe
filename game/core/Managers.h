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
/// it is needed, and don't keep the answer.
///
/// A manager's source file says LOCATED_AS, so that nobody has to know all of them.
class Managers {
public:
    static ROOT_MainManager* MainManager();
    static ROOT_PurchaseManager* PurchaseManager();
    static ROOT_MaterialManager* MaterialManager();
    static ROOT_LevelLauncher* LevelLauncher();
    static ROOT_DebugManager* DebugManager();
    static ROOT_InputManager* InputManager();
    static ROOT_LangManager* LangManager();
    static ROOT_MinigameManager* MinigameManager();
    static ROOT_BalanceManager* BalanceManager();
    static ROOT_EventManager* EventManager();
    static ROOT_HintManager* HintManager();
    static ROOT_CameraManager* CameraManager();
    static ROOT_AudioManager* AudioManager();
    static ROOT_ThemeManager* ThemeManager();
    static ROOT_TimeManager* TimeManager();
    static ROOT_ConfigManager* ConfigManager();
    static ROOT_DownloadManager* DownloadManager();
    static ROOT_LanguageManager* LanguageManager();
    static ROOT_StreamingAssetsManager* StreamingAssetsManager();
    static ROOT_RewardManager* RewardManager();
    static ROOT_AssetBundlesManager* AssetBundlesManager();
    static ROOT_SummaryManager* SummaryManager();
    static ROOT_BriefingManager* BriefingManager();
    static ROOT_ActorStateManager* ActorStateManager();
    static ROOT_TutorialManager* TutorialManager();
    static ROOT_ResourcesManager* ResourcesManager();
    static ROOT_AssetsManager* AssetsManager();
    static ROOT_ScenesManager* ScenesManager();
    static ROOT_Autoplay* Autoplay();
    static ROOT_NotificationsManager* NotificationsManager();
    static ROOT_PlayerInventoryManager* PlayerInventoryManager();
    static ROOT_PersistentObjectsManager* PersistentObjectsManager();
    static ROOT_MultiplayerManager* MultiplayerManager();
    static ROOT_MainLevelsManager* MainLevelsManager();
    static ROOT_LevelsStateManager* LevelsStateManager();
    static ROOT_FeaturesFlagsManager* FlagsManager();
    static ROOT_UpgradesManager* UpgradesManager();
    static ROOT_ObjectPoolManager* ObjectPoolManager();
    static ROOT_TimerManager* TimerManager();
    static ROOT_GameInitializer* GameInitializer();
    static ROOT_UIManager* UIManager();
    static ROOT_ViewsManager* ViewsManager();
    static ROOT_ScoreManager* ScoreManager();

    static bool IsBaseLoaded() { return GameInitializer(); }

    /// The player's profile. It can be replaced only until it is marked as initialised.
    static ROOT_PlayerProfile* PlayerProfile();
    static void SetPlayerProfile(std::unique_ptr<ROOT_PlayerProfile> profile);
    static bool IsPlayerProfileInitialized;
    static void MarkPlayerProfileAsInitialized() { IsPlayerProfileInitialized = true; }

private:
    /// The one component of this class, searched for when it isn't known or has gone.
    template <class Manager>
    static Manager* Locate(void (Manager::*whenFound)() = nullptr) {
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
#define LOCATED_AS(Name, Class) \
    Class* Managers::Name() {   \
        return Locate<Class>(); \
    }
