#pragma once

#include <functional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/DebugReports.h"
#include "game/core/Subject.h"
#include "game/data/TimelineType.h"

namespace engine {
class Button;
class Text;
enum class Key;
}  // namespace engine

namespace Mechanics {
class IDebugManager;
}  // namespace Mechanics

namespace Root {

class AnimationViewer;
class ROOT_CommonDebugPanel;
class ROOT_DebugCanvasController;
class ROOT_LevelDebugPanel;

enum class LevelTypeFlags;

/// What the developers' tools act through: they play the present script again and jump within it, end levels, go
/// elsewhere, bring a player to any point of the story, and have keys of their own. Everybody else comes here to
/// report what is wrong.
///
/// Its code stands in game/debug, in five files that begin with its name.
class ROOT_DebugManager : public DebugReports {
    DESCRIBED(ROOT_DebugManager, DebugReports)
public:
    void Init();

    // Playing again. A pending one lands on its step when the script begins; until then others are ignored.
    bool IsReloading = false;     ///< the present scene or level is being played again
    bool ForceCompleted = false;  ///< a level is being completed without play: nothing counts, nothing sounds
    bool Interrupted = false;     ///< a tool has ended the level
    /// The level if one is played, else the script. Without either nothing happens.
    void ReloadCurrentState(bool restart, bool forceComplete);
    void ReloadCurrentTimeline(bool restart, bool forceComplete, std::function<void()> callback = {});
    /// Reads the script again, and goes on so many steps before the present one, or from its beginning.
    virtual void Reload(ROOT_Timeline* timeline, int offset, bool restart, bool forceComplete,
                        std::function<void()> callback = {});
    /// Some steps back, where it stands still.
    void Rewind(ROOT_Timeline* timeline, int steps);
    void Skip(ROOT_Timeline& timeline, int steps);
    Routine GoToIntroAction(std::function<void()> callback);
    Routine GoToGameplayAction(std::function<void()> callback);
    Routine GoToOutroAction(std::function<void()> callback);
    void GoToProperState(const ROOT_Timeline& timeline, std::function<void()> callback);
    void ForceComplete();
    static void ForceCompleteCurrentTutorial();
    /// For every jump to another screen: it ends the tutorial first.
    static void ChangeGameStateByDebug(const std::function<void()>& action);
    /// Not while something is loaded.
    static bool AreDebugActionsAvailable();

    // Levels
    /// At once, whatever is played.
    void LoadSpecificLevel(const std::string& levelId);
    /// One that the story doesn't have is reported. The callback runs in any case, if a genre is there.
    void CheckAndLoadSpecificLevel(const std::string& levelId, const std::function<void()>& callback = {});
    virtual bool CheckGivenLevelNumber(const std::string& levelId) const;
    /// Of the present place.
    virtual std::string GetLevelIdFromLevelNumberForDebugLoad(const std::string& levelNumber) const;
    void GoToTargetLevel(const std::string& levelNumber);
    /// The same for who leaves a field by Return.
    void ReturnTargetLevelName(const std::string& levelNumber);
    static bool EnterWentDown();
    /// Won, with everything that belongs to it.
    void ForceLevelFinish();
    void FailCurrentLevel();
    /// With the score and the goals that are reached by now.
    void FinishLevelWithCurrentState();
    /// What was watched doesn't become skipped.
    void HandleLevelCutscenesState(const std::string& levelId, bool markAsWatched);

    // Tables and map
    Routine ReloadMainSheets();
    Routine ToggleOnlineMode(Ref<engine::Button> button);
    void UpdateOnlineToggleLabel(const engine::Button& button);
    /// For another state of the player.
    void ReloadMap();

    // Far into the story. The player's levels are opened up to this one, and those of these kinds completed.
    virtual Routine UnlockAllLevels(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask, bool reloadMap);
    /// Opens this one and completes all before it.
    virtual Routine UnlockLevelsExcludingTarget(std::string targetLevel, bool markIntroOutroAsWatched,
                                                LevelTypeFlags levelTypesMask);
    virtual Routine UnlockLevels(std::string levelId, bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask,
                                 bool reloadMap);
    virtual void DebugPlay(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask);
    /// Games for two begin with it too.
    bool TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                           LevelTypeFlags levelTypesMask);
    /// Opens all up to this one, and completes none. The diamonds are gone.
    void SkipToLevel(const std::string& nextLevelName);
    static void DisableAllTutorials();

    // The tools on the screen
    Template<engine::Button> debugButton;
    Template<Root::AnimationViewer> animationViewerPrefab;
    bool IsShowingStoryGrid = false;
    bool IsShowingPathwayGrid = false;
    Root::AnimationViewer* AnimationViewer() const { return _animationViewer; }
    /// The first one stays.
    void ConnectDebugCanvasController(ROOT_DebugCanvasController& controller);
    bool TryGetLevelDebugPanel(ROOT_LevelDebugPanel*& panel) const;
    bool TryGetCommonDebugPanel(ROOT_CommonDebugPanel*& panel) const;
    engine::Button* CreateDebugButton(Object* parent, const std::string& text,
                                      std::function<void(engine::Button&)> action) const;
    engine::Button* NewButton(const std::string& name, std::function<void()> callback, Object* parent,
                              bool fitContent) const;
    static Object& NewHorizontalControllPanel(const std::string& name, Object* parent);
    /// While no text is written. A key keeps its first action.
    void AddDebugShortcut(engine::Key key, std::function<void()> action);
    void TurnDebugControl();
    void TurnLevelControl();
    void ToggleDebugLogPopup();
    void ToggleAnimationViewer();
    static void ToggleSceneFrame();
    static void ToggleAspectCommonFrame();
    /// The story's, then the ways too, then none.
    void ToggleGridView();
    std::string TestPushNotification();

    void Update() override;

private:
    void RefreshDebugMode();
    void OnTimelineStarted(Subject<ROOT_Timeline> started);
    void OnLevelStateSkipped(bool isGameplay, bool levelWithCutscenes);
    void OnLevelFinished() { IsShowingStoryGrid = IsShowingPathwayGrid = false; }
    bool IsReloadPending() const { return _reloadTimelineType != TimelineType::None || _autoSkip >= 0; }
    bool CanReload(const ROOT_Timeline* timeline) const;
    int TakeAutoSkip();
    void FinishReload();
    Routine ReloadDataAndStartProperState(Ref<ROOT_Timeline> timeline, std::function<void()> callback);
    void LandOnAwaitedStep();
    static Mechanics::IDebugManager* GenreTools();
    static void HideTurnPopup();
    void GoToMapAnew();
    Routine WaitAndLoadMap();
    void RegisterShortcuts();
    void RunShortcuts() const;
    void WatchFingers();
    void MakeAnimationViewer();

    int _autoSkip = -1;  ///< the step to skip to when the awaited script begins
    TimelineType _reloadTimelineType = TimelineType::None;
    bool _reloading = false;  ///< shortcuts wait
    bool _pauseAfterReload = false;
    bool _debugMode = false;
    OrderedMap<engine::Key, std::function<void()>> _debugShortcuts;
    int _previousTouchCount = 0;
    Ref<engine::Text> _onlineToggleText;
    Ref<Root::AnimationViewer> _animationViewer;
    Ref<ROOT_DebugCanvasController> _debugCanvasController;
};

}  // namespace Root
