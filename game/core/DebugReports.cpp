/*
 * Sends each problem report to the console, to the popup's list and to a log file on disk. The
 * methods for sheets, timelines, the inspector and autoplay first put their text together, then
 * hand it to Log, which serves console and popup, while the file gets its row separately through
 * LogOf. They stop at once outside debug mode, so the text isn't even built there. The popup is
 * connected from outside and may be absent, so it is tested before each use. NoConfigLog is static
 * and finds the manager itself, so it can be called before there is one.
 */
#include "game/core/DebugReports.h"

#include <optional>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/EventLog.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/debug/ROOT_DebugLogPopup.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

using namespace engine;

LOCATED_AS(Reports, DebugReports)
DESCRIBE(DebugReports) {
    FIELDS(IsReloading, ForceCompleted, Interrupted);
}

namespace {

/// The run's two logs. Their names hold the time of the start, which comes before the first row.
EventLog& LogOf(const std::string& prefix) {
    // The map lives as long as the program and holds pointers, so a returned reference stays good
    // when another log is added. The full path is the key: the same prefix gets the same open file
    // again.
    static OrderedMap<std::string, std::shared_ptr<EventLog>> logs;
    const std::filesystem::path file = CONSTANTS::LOG_FILE_DIRECTORY() / (prefix + CONSTANTS::LOG_FILE_NAME);
    std::shared_ptr<EventLog>& log = logs[file.string()];
    if (!log) log = std::make_shared<EventLog>(file);
    return *log;
}

// Severities other than Error and Warning come out as Info.
void ToConsole(const std::string& message, LogSeverity severity) {
    const Log::Level level = severity == LogSeverity::Error     ? Log::Level::Error
                             : severity == LogSeverity::Warning ? Log::Level::Warning
                                                                : Log::Level::Info;
    Log::Write(level, message);
}

// Brings its own leading space, so callers append it directly, and an empty value leaves no trace
// in the message.
std::string Quoted(const std::string& value) {
    return value.empty() ? "" : " \"" + value + "\"";
}

}  // namespace

// A null viewer disconnects the popup; reports then go on to the console and the file.
void DebugReports::ConnectDebugLogPopup(ROOT_DebugLogPopup* viewer) {
    _debugLogPopup = viewer;
}

void DebugReports::ClearLogs() {
    if (_debugLogPopup) _debugLogPopup->ClearLogs();
}

/// Scripts have the console, and nobody who closes it.
void DebugReports::OpenLogPopup(ShowingCondition condition) {
    if (_debugLogPopup && !engine::App::Options().isDriven) _debugLogPopup->Open(condition, false);
}

void DebugReports::Log(const std::string& message, LogSeverity severity, LogCategory category,
                       ShowingCondition condition) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    // The popup lists errors and warnings only; other severities end in the console.
    if (_debugLogPopup && (severity == LogSeverity::Error || severity == LogSeverity::Warning))
        _debugLogPopup->AddLog(message, severity, category, condition);
    ToConsole(message, severity);
}

// The message is in the popup, and the popup is open, before the exception leaves the method.
void DebugReports::InspectorError(const std::string& message, bool withException, ShowingCondition condition) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    LogError(message, LogCategory::Inspector, condition);
    OpenLogPopup(condition);
    if (withException) throw std::runtime_error(message);
    SaveLogFile(LogType::Error, message);
}

// Unlike an error, a warning is listed without opening the popup.
void DebugReports::InspectorWarning(const std::string& message, ShowingCondition condition) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    LogWarning(message, LogCategory::Inspector, condition);
    SaveLogFile(LogType::Warning, message);
}

// Sheet "Levels", error "no such id" and value "7" give: Levels : no such id "7".
std::string DebugReports::SheetMessage(const std::string& sheet, const std::string& error,
                                       const std::string& value) {
    return sheet + " : " + error + Quoted(value);
}

std::string DebugReports::WithLocation(const std::string& message) {
    std::string location;
    const ROOT_ScenesManager* const scenes = Managers::ScenesManager();
    // The condition runs first and fills in the location, which only then is read. Without a
    // scenes manager or a known location the message stays as it is.
    return scenes && scenes->TryGetCurrentLocationName(location) ? location + " | " + message : message;
}

// The popup is opened last, when the new entry is already in its list.
void DebugReports::LogSheetError(const std::string& sheet, const std::string& error, const std::string& value) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    const std::string message = WithLocation(SheetMessage(sheet, error, value));
    SaveLogFile(LogType::Error, message);
    LogError(message, LogCategory::Sheets);
    OpenLogPopup(ShowingCondition::AlwaysShow);
}

// Leaves out the location that errors carry, and doesn't open the popup.
void DebugReports::LogSheetWarning(const std::string& sheet, const std::string& error, const std::string& value) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    const std::string message = SheetMessage(sheet, error, value);
    SaveLogFile(LogType::Warning, message);
    LogWarning(message, LogCategory::Sheets);
}

void DebugReports::LogSheetProblem(const std::string& sheet, const std::string& error, const std::string& value,
                                   bool asWarning) {
    asWarning ? LogSheetWarning(sheet, error, value) : LogSheetError(sheet, error, value);
}

// In location "Forest", script "Intro" at row 12 in event "Say", with name "no speaker" and value
// "Bob", gives: Forest | Intro | Row: 12 | Say : no speaker "Bob".
std::string DebugReports::TimelineMessage(const ROOT_Timeline* timeline, const std::string& name,
                                          const std::string& value, const std::string& eventName) {
    const std::string script(timeline ? engine::NameOf(timeline->type) : "NULL timeline");
    // Without a timeline the row and the event come from the one being played, though the script
    // is still reported as NULL timeline. If none is played either, the row is 1 and the event is
    // whatever was passed.
    const ROOT_Timeline* const playing = timeline ? timeline : PlayedContent::Now().CurrentTimeline();
    const int row = playing ? playing->CurrentSheetRow() : 1;
    // An event name from the caller wins over that of the timeline.
    const std::string event = eventName.empty() && playing ? playing->CurrentEventName() : eventName;
    return WithLocation(Format("{0} | Row: {1} | {2} : {3}", script, row, event, name)) + Quoted(value);
}

void DebugReports::LogTimelineError(const ROOT_Timeline* timeline, const std::string& name,
                                    const std::string& value, const std::string& eventName) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    const std::string message = TimelineMessage(timeline, name, value, eventName);
    SaveLogFile(LogType::Error, message);
    LogError(message, LogCategory::Sheets);
    OpenLogPopup(ShowingCondition::AlwaysShow);
}

// Builds the same text as the error does, location included, but leaves the popup closed.
void DebugReports::LogTimelineWarning(const ROOT_Timeline* timeline, const std::string& name,
                                      const std::string& value, const std::string& eventName) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    const std::string message = TimelineMessage(timeline, name, value, eventName);
    SaveLogFile(LogType::Warning, message);
    LogWarning(message, LogCategory::Sheets);
}

// The "Autoplay: " prefix marks the message in the console and the popup, which all sources share.
// The row goes without it, because autoplay has a file of its own.
void DebugReports::LogErrorAutoplay(const std::string& message, bool saveToFile) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    LogError("Autoplay: " + message, LogCategory::Inspector);
    if (saveToFile) LogOf(CONSTANTS::AUTOPLAY_LOG_FILE_NAME).Append(NameOf(LogType::Error), message, "", {});
}

void DebugReports::LogWarningAutoplay(const std::string& message, bool saveToFile) {
    if (!CONSTANTS::IF_DEBUG_MODE()) return;
    LogWarning("Autoplay: " + message, LogCategory::Inspector);
    if (saveToFile) LogOf(CONSTANTS::AUTOPLAY_LOG_FILE_NAME).Append(NameOf(LogType::Gameplay), message, "", {});
}

void DebugReports::NoConfigLog(const std::string& message, const std::string& prefix, LogSeverity severity) {
    const std::string text = prefix + ": " + message;
    const ROOT_MainConfig* const config = tables::Config();
    DebugReports* const manager = Managers::Reports();
    // With the configuration initialised the text takes the way through Log, and so obeys debug
    // mode and reaches the popup. Before that it goes straight to the console, whatever the mode.
    if (manager && config && config->Initialised)
        manager->Log(text, severity);
    else
        ToConsole(text, severity);
}

void DebugReports::NoConfigLog(const std::string& message, const std::string& prefix) {
    NoConfigLog(message, prefix, LogSeverity::Log);
}
void DebugReports::NoConfigLogWarning(const std::string& message, const std::string& prefix) {
    NoConfigLog(message, prefix, LogSeverity::Warning);
}
void DebugReports::NoConfigLogError(const std::string& message, const std::string& prefix) {
    NoConfigLog(message, prefix, LogSeverity::Error);
}

// Has no test for debug mode, so callers that want their rows in debug builds only must test it
// themselves.
void DebugReports::SaveLogFile(LogType type, const std::string& message, const std::string& valueNames,
                               const std::vector<std::string>& values) {
    LogOf("").Append(NameOf(type), message, valueNames, values);
}

// Without debug mode or a popup the routine finishes without calling either function, so nothing
// the start depends on may be done in the work alone.
Routine DebugReports::ShowCriticalErrorBlocker(std::function<bool()> testToPass, std::function<Routine()> work) {
    if (CONSTANTS::IF_DEBUG_MODE() && _debugLogPopup)
        co_await _debugLogPopup->ShowCriticalErrorBlocker(std::move(testToPass), std::move(work));
}

}  // namespace Root
