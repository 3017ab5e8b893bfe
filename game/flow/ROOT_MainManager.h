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
#include "game/core/GameFlow.h"
#include "game/core/WatchedRoutine.h"
#include "game/data/Tables.h"
#include "game/flow/StartLog.h"

namespace Root {

class IManager;
class MainThreadActions;
class ROOT_LoadingMenu;

/// The conductor of the game. It brings it from the first frame to the first screen, loads the tables on the way,
/// and then moves it from one screen to another: to the title, to the map, into a level and out again. While a
/// place is loaded, further wishes are refused, and whatever breaks on the way, the player gets to the map or to
/// the title.
///
/// Its code stands in three files: the start, the tables, and the flow between the screens.
class ROOT_MainManager : public Component, public GameFlow, public LoadedTables {
    DESCRIBED(ROOT_MainManager, Component)
public:
    // How far the start has come. Each goes on once, in this order.
    bool InitialDownloadDone = false;
    bool ManagersLoaded = false;

    Vector2 OriginalResolution;
    Ref<Root::MainThreadActions> MainThreadActions;

    ~ROOT_MainManager() override;
    void Created() override;
    void Started() override;
    void Update() override;

    void AddManagerToInit(IManager* manager) override;

    // Tables; `tables` gives them to all who don't know this class
    ROOT_MainSpreadSheet* MainSpreadSheet() const { return mainSpreadSheet.get(); }
    ROOT_LevelsHierarchy* LevelsHierarchy() const { return levelsHierarchy.get(); }
    virtual Routine ReloadSheets();
    /// Whether the story's levels are those of the map.
    bool AreSheetsValid() const;

    // Screens
    bool IsDuringMainMap() const override;
    bool IsDuringSubMap() const override;
    void LoadMainMenu() override;
    void LoadMap() override;
    void PopWithFadeOut(float duration, std::function<void()> prePopAction = {},
                        std::function<void()> callback = {}) override;
    Routine PopWithFadeOutCoroutine(float duration, std::function<void()> prePopAction = {},
                                    std::function<void()> callback = {});
    void ResetTransitionToAdditionalScene() { transitionToAdditionalSceneActive = false; }
    void PlayGameIntro() override;
    void PlayGameOutro() override;
    void PlayGameCredits(bool standalone) override;
    void OnTransition() override;
    void Go(Routine way) override;

    // Levels
    void Play(const std::string& levelID, Difficulty difficulty, bool onSkipIntro) override;
    void TryPlayLevel(const std::string& level) override;
    void PlayCurrentLevel();
    virtual Routine PlayLevel(std::string levelID);
    Routine PushLevel(std::string levelID);
    Routine PlayDebugLevel();
    virtual Routine LoadLocation(std::string contentID);
    Routine ClearBeforeLoad(bool withScenesUnload) override;
    void ClearBeforePlay();
    void ReplayContent() override;

    // The application
    void EscapeContent() override;
    void PauseGame();
    void UnpauseGame() { OnGamePauseToggle(true); }

protected:
    virtual void InitializeMechanicsConnector();
    virtual void InitManagers();
    virtual Routine PreGameLoadActions();
    virtual Routine LoadMainSheets();
    virtual Routine LoadMainSpreadSheet();
    virtual Routine CreateNewPlayerProfile();
    void FadeToScene(const engine::Type& type, std::function<void()> additionalActions,
                     std::function<void()> callback, bool replace, float duration) override;

private:
    void TakeLevel(const std::string& wish);
    Routine Begin();
    Routine BeginManagers();
    Routine PrepareSheets();
    Routine PreparePlayerProfile();
    Routine LoadCutscenesSpreadSheet();
    Routine ReloadTutorials();

    bool IsRefused(const std::string& wish) const;
    Routine GoToLevel(std::string levelID, const engine::Type& state, bool onTop);
    Routine EnterLevel(std::string levelID, const engine::Type& state, bool onTop);
    void Rescue();
    void LeadOn();
    Routine ShowScene(const engine::Type& type, std::function<void()> callback, bool replace, float duration);
    void OnGamePauseToggle(bool hasFocus);
    void SaveBeforeQuitting();

    StartLog startLog;
    std::deque<Ref<IManager>> managersToInit;
    Ref<ROOT_LoadingMenu> loadingMenu;
    bool transitionToAdditionalSceneActive = false;
    std::vector<WatchedRoutine> ways;  ///< under way between two screens
    int breaksInARow = 0;              ///< without a screen that was reached in between
};

}  // namespace Root
