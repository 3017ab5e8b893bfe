#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"
#include "game/core/MechanicsEnum.h"
#include "game/core/WatchedRoutine.h"
#include "game/data/Tables.h"
#include "game/flow/StartLog.h"
#include "game/flow/StateManager.h"

namespace engine {
class Pattern;
}  // namespace engine

namespace Root {

class IManager;
class MainThreadActions;
class ROOT_LoadingMenu;

/// The conductor of the game. It brings it from the first frame to the first screen, loads the tables on the way,
/// and then moves it from one screen to another: to the title, to the map, into a level and out again. While a
/// place is loaded, further wishes are refused, and whatever breaks on the way, the player gets to the map or to
/// the title.
///
/// Its code stands in four files: the start, the tables, the flow between the screens, and what names and texts
/// become before they are used.
class ROOT_MainManager : public Component, public LoadedTables {
    DESCRIBED(ROOT_MainManager, Component)
public:
    static inline Root::DebugData DebugData;

    static constexpr const char* GAME_VERSION_KEY = "currentGameVersion";
    static constexpr const char* PLAYER = "PLAYER";
    static constexpr const char* PLAYER2 = "PLAYER2";
    static constexpr const char* DEFAULT_ACTOR = "WarriorM";
    static constexpr const char* DEFAULT_CHARACTER_ID = "character_2";

    // How far the start has come. Each goes on once, in this order.
    bool InitialDownloadDone = false;
    bool MainSheetsLoaded = false;
    bool ManagersLoaded = false;
    bool GameLoaded = false;  ///< the first screen may be shown

    bool IsLoadingScene = false;
    Root::GameplayType GameplayType = GameplayType::Singleplayer;
    Vector2 OriginalResolution;
    Ref<Root::StateManager> StateManager;
    Ref<Root::MainThreadActions> MainThreadActions;

    ~ROOT_MainManager() override;
    void Created() override;
    void Started() override;
    void Update() override;

    /// For managers that the start doesn't initialise by itself. They come last, in this order.
    void AddManagerToInit(IManager* manager);

    // Tables; `tables` gives them to all who don't know this class
    ROOT_MainSpreadSheet* MainSpreadSheet() const { return mainSpreadSheet.get(); }
    CutscenesSpreadSheet* CutscenesSheet() const { return cutscenesSpreadSheet.get(); }
    ROOT_LevelsHierarchy* LevelsHierarchy() const { return levelsHierarchy.get(); }
    virtual Routine ReloadSheets();
    Routine LoadLangSheets();
    /// Whether the story's levels are those of the map.
    bool AreSheetsValid() const;

    // Screens
    template <class T>
    bool IsDuring() const {
        return StateManager && StateManager->IsDuring<T>();
    }
    bool IsDuringMainMap() const;
    bool IsDuringSubMap() const;
    virtual bool IsDuringMap() const { return IsDuringMainMap() || IsDuringSubMap(); }
    bool CameFromGameplay() const;
    void LoadMainMenu();
    virtual void LoadMap();
    /// A fade, and then another screen on top of this one, or in its place. One at a time.
    template <class T>
    void LoadAdditionalScene(std::function<void()> additionalActions = {}, std::function<void()> callback = {},
                             bool replace = false, float duration = CONSTANTS::FADE_DURATION) {
        LoadAdditionalScene(T::ClassType(), std::move(additionalActions), std::move(callback), replace, duration);
    }
    void PopWithFadeOut(float duration, std::function<void()> prePopAction = {},
                        std::function<void()> callback = {});
    Routine PopWithFadeOutCoroutine(float duration, std::function<void()> prePopAction = {},
                                    std::function<void()> callback = {});
    void ResetTransitionToAdditionalScene() { transitionToAdditionalSceneActive = false; }
    void PlayGameIntro();
    void PlayGameOutro();
    void PlayGameCredits(bool standalone);
    /// The present screen decides where to.
    void OnTransition();
    /// Another way between two screens, which ends on one that answers even if it breaks.
    void Go(Routine way);

    // Levels
    virtual void Play(const std::string& levelID, Difficulty difficulty, bool onSkipIntro);
    void TryPlayLevel(const std::string& level);
    void PlayCurrentLevel();
    virtual Routine PlayLevel(std::string levelID);
    Routine PushLevel(std::string levelID);
    Routine PlayDebugLevel();
    virtual Routine LoadLocation(std::string contentID);
    /// Empties the stage, and its scenes if asked.
    virtual Routine ClearBeforeLoad(bool withScenesUnload);
    void ClearBeforePlay();
    void ReplayContent();

    // The application
    /// The Back key: the topmost thing that cares takes it.
    void EscapeContent();
    void PauseGame();
    void UnpauseGame() { OnGamePauseToggle(true); }

    // Names and texts
    /// An actor's name, in which [PLAYER] stands for the character that was chosen.
    std::string ReplaceActorName(const std::string& actorName) const;
    // A word that mustn't be parted from the mark beside it
    static const engine::Pattern FindLeftChevronsRegex;
    static const engine::Pattern FindLeftGuillemetRegex;
    static const engine::Pattern FindColonsRegex;
    static const engine::Pattern FintPercentSignRegex;
    static const engine::Pattern FindRightChevronsRegex;
    static std::string AddNoBrTagsToText(std::string_view text);
    /// All of them, for a text that may be broken over lines.
    static std::string KeepWordsTogether(std::string text);
    static const engine::Pattern ReplaceSquareBracketsRegex;
    static bool TryReplaceByRegex(const std::string& value, const engine::Pattern& pattern, std::string& foundMatch,
                                  std::string& valueToReplace);

protected:
    virtual void InitializeMechanicsConnector();
    virtual void InitManagers();
    virtual Routine PreGameLoadActions();
    virtual Routine LoadMainSheets();
    virtual Routine LoadMainSpreadSheet();
    virtual Routine CreateNewPlayerProfile();

private:
    void TakeLevel(const std::string& wish);
    Routine Begin();
    Routine BeginManagers();
    Routine PrepareSheets();
    Routine PreparePlayerProfile();
    Routine LoadCutscenesSpreadSheet();
    Routine ReloadTutorials();

    void LoadAdditionalScene(const engine::Type& type, std::function<void()> additionalActions,
                             std::function<void()> callback, bool replace, float duration);
    bool IsRefused(const std::string& wish) const;
    Routine GoToLevel(std::string levelID, const engine::Type& state, bool onTop);
    Routine EnterLevel(std::string levelID, const engine::Type& state, bool onTop);
    void Rescue();
    void LeadOn();
    Routine FadeToScene(const engine::Type& type, std::function<void()> callback, bool replace, float duration);
    void OnGamePauseToggle(bool hasFocus);
    void SaveBeforeQuitting();
    bool TryGetReplacementById(std::string_view id, std::string& replacement) const;

    StartLog startLog;
    std::deque<Ref<IManager>> managersToInit;
    Ref<ROOT_LoadingMenu> loadingMenu;
    bool transitionToAdditionalSceneActive = false;
    std::vector<WatchedRoutine> ways;  ///< under way between two screens
    int breaksInARow = 0;              ///< without a screen that was reached in between
};

}  // namespace Root
