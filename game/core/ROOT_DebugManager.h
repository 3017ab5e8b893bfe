#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/Subject.h"
#include "game/data/TimelineType.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

class AnimationViewer;
class ROOT_CommonDebugPanel;
class ROOT_DebugCanvasController;
class ROOT_DebugLogPopup;
class ROOT_LevelDebugPanel;
class ROOT_Timeline;

enum class LevelTypeFlags;
enum class LogCategory { Sheets = 0, Inspector = 1, Code = 2, Other = 3 };
enum class ShowingCondition { AlwaysShow = 0, ShowIfCurrentLocationIsFinished = 1, ShowIfProjectIsFinished = 2 };
enum class LogSeverity { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };

/// Where every part of the game reports its problems: to the console and to the log popup, in debug builds
/// only, and to the run's event log. The operations are named for the source of the problem.
///
/// It is also what the developers' tools act through: they play the present script again and jump within it. That
/// code stands in game/debug.
class ROOT_DebugManager : public Component {
    DESCRIBED(ROOT_DebugManager, Component)
public:
    enum class LogType { Default = 0, Root = 1, Gameplay = 2, Warning = 3, Error = 4, Services = 5 };

    void Init();

    void Log(const std::string& message, LogSeverity severity = LogSeverity::Log,
             LogCategory category = LogCategory::Other, ShowingCondition condition = ShowingCondition::AlwaysShow);
    void LogError(const std::string& message, LogCategory category = LogCategory::Other,
                  ShowingCondition condition = ShowingCondition::AlwaysShow) {
        Log(message, LogSeverity::Error, category, condition);
    }
    void LogWarning(const std::string& message, LogCategory category = LogCategory::Other,
                    ShowingCondition condition = ShowingCondition::AlwaysShow) {
        Log(message, LogSeverity::Warning, category, condition);
    }
    void CodeError(const std::string& message) { LogError(message, LogCategory::Code); }
    void CodeWarning(const std::string& message) { LogWarning(message, LogCategory::Code); }

    /// With the exception it stops the caller: for mistakes in the set-up after which play can't go on.
    void InspectorError(const std::string& message, bool withException = false,
                        ShowingCondition condition = ShowingCondition::AlwaysShow);
    void InspectorWarning(const std::string& message, ShowingCondition condition = ShowingCondition::AlwaysShow);

    void LogSheetError(const std::string& sheet, const std::string& error, const std::string& value = "");
    void LogSheetWarning(const std::string& sheet, const std::string& error, const std::string& value = "");
    void LogSheetProblem(const std::string& sheet, const std::string& error, const std::string& value,
                         bool asWarning);

    void LogTimelineError(const ROOT_Timeline* timeline, const std::string& name, const std::string& value = "",
                          const std::string& eventName = "");
    void LogTimelineWarning(const ROOT_Timeline* timeline, const std::string& name, const std::string& value = "",
                            const std::string& eventName = "");

    void LogErrorAutoplay(const std::string& message, bool saveToFile = false);
    void LogWarningAutoplay(const std::string& message, bool saveToFile = false);

    // These also work before the configuration is there.
    static void NoConfigLog(const std::string& message, const std::string& prefix);
    static void NoConfigLogWarning(const std::string& message, const std::string& prefix);
    static void NoConfigLogError(const std::string& message, const std::string& prefix);

    /// Appends a row to the run's event log, in every build.
    void SaveLogFile(LogType type, const std::string& message, const std::string& valueNames = "",
                     const std::vector<std::string>& values = {});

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

    // The tools on the screen
    Template<engine::Button> debugButton;
    Template<Root::AnimationViewer> animationViewerPrefab;
    bool IsShowingStoryGrid = false;
    bool IsShowingPathwayGrid = false;
    Root::AnimationViewer* AnimationViewer() const { return _animationViewer; }
    /// The first one stays.
    void ConnectDebugCanvasController(ROOT_DebugCanvasController& controller);
    void ConnectDebugLogPopup(ROOT_DebugLogPopup* viewer);
    bool TryGetLevelDebugPanel(ROOT_LevelDebugPanel*& panel) const;
    bool TryGetCommonDebugPanel(ROOT_CommonDebugPanel*& panel) const;
    void ClearLogs();
    engine::Button* CreateDebugButton(Object* parent, const std::string& text,
                                      std::function<void(engine::Button&)> action) const;
    engine::Button* NewButton(const std::string& name, std::function<void()> callback, Object* parent,
                              bool fitContent) const;
    static Object& NewHorizontalControllPanel(const std::string& name, Object* parent);

    void Update() override;

    /// Holds the start until the test passes, where somebody can see why; elsewhere it ends at once.
    Routine ShowCriticalErrorBlocker(std::function<bool()> testToPass, std::function<Routine()> work);

    /// Opens the levels of the selected slot up to this one, and completes those of these kinds.
    bool TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                           LevelTypeFlags levelTypesMask);

private:
    static void NoConfigLog(const std::string& message, const std::string& prefix, LogSeverity severity);
    static std::string SheetMessage(const std::string& sheet, const std::string& error, const std::string& value);
    static std::string TimelineMessage(const ROOT_Timeline* timeline, const std::string& name,
                                       const std::string& value, const std::string& eventName);
    static std::string WithLocation(const std::string& message);

    void RefreshDebugMode();
    void OnTimelineStarted(Subject<ROOT_Timeline> started);
    void OnLevelStateSkipped(bool isGameplay, bool levelWithCutscenes);
    void OnLevelFinished() { IsShowingStoryGrid = IsShowingPathwayGrid = false; }
    bool IsReloadPending() const { return _reloadTimelineType != TimelineType::None || _autoSkip >= 0; }
    bool CanReload(const ROOT_Timeline* timeline) const;
    int TakeAutoSkip();
    void FinishReload();
    Routine ReloadDataAndStartProperState(Ref<ROOT_Timeline> timeline, std::function<void()> callback);
    void MakeAnimationViewer();

    int _autoSkip = -1;  ///< the step to skip to when the awaited script begins
    TimelineType _reloadTimelineType = TimelineType::None;
    bool _reloading = false;  ///< shortcuts wait
    bool _pauseAfterReload = false;
    bool _debugMode = false;
    Ref<Root::AnimationViewer> _animationViewer;
    Ref<ROOT_DebugCanvasController> _debugCanvasController;
    Ref<ROOT_DebugLogPopup> _debugLogPopup;
};

}  // namespace Root
