#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_DebugLogPopup;
class ROOT_Timeline;
enum class LevelTypeFlags;

enum class LogCategory { Sheets = 0, Inspector = 1, Code = 2, Other = 3 };
enum class ShowingCondition { AlwaysShow = 0, ShowIfCurrentLocationIsFinished = 1, ShowIfProjectIsFinished = 2 };
enum class LogSeverity { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };

/// Where every part of the game reports its problems: to the console and to the log popup, in debug builds only,
/// and to the run's event log. The operations are named for the source of the problem; Report is the short way to
/// them.
///
/// The developers' tools, ROOT_DebugManager, go on from here. Who stands below them asks here what they are doing.
class DebugReports : public Component {
    DESCRIBED(DebugReports, Component)
public:
    enum class LogType { Default = 0, Root = 1, Gameplay = 2, Warning = 3, Error = 4, Services = 5 };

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

    /// Holds the start until the test passes, where somebody can see why; elsewhere it ends at once.
    Routine ShowCriticalErrorBlocker(std::function<bool()> testToPass, std::function<Routine()> work);

    // What the tools do to the present level
    bool IsReloading = false;     ///< it is being played again
    bool ForceCompleted = false;  ///< it is being completed without play: nothing counts, nothing sounds
    bool Interrupted = false;     ///< it was ended

    // What they do for others. Without them nothing happens.
    virtual void Init() {}
    /// Plays it again, from its beginning if so wanted.
    virtual void ReloadCurrentState(bool restart, bool forceComplete) { (void)restart, (void)forceComplete; }
    /// Games for two begin with all levels.
    virtual bool TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                                   LevelTypeFlags levelTypesMask) {
        (void)targetLevel, (void)markIntroOutroAsWatched, (void)levelTypesMask;
        return false;
    }
    virtual void DisableAllTutorials() {}

    void ConnectDebugLogPopup(ROOT_DebugLogPopup* viewer);
    void ClearLogs();

protected:
    Ref<ROOT_DebugLogPopup> _debugLogPopup;  ///< only developers have one

private:
    void OpenLogPopup(ShowingCondition condition);
    static void NoConfigLog(const std::string& message, const std::string& prefix, LogSeverity severity);
    static std::string SheetMessage(const std::string& sheet, const std::string& error, const std::string& value);
    static std::string TimelineMessage(const ROOT_Timeline* timeline, const std::string& name,
                                       const std::string& value, const std::string& eventName);
    static std::string WithLocation(const std::string& message);
};

}  // namespace Root
