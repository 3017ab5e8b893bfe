/*
 * Routes every report either to the DebugReports manager or, while there is none, straight to the
 * engine's log. Each function prepares both ways: a lambda that calls the matching method of the
 * manager, and a plain text with a level for the log. Through then picks one of them, so a report
 * never takes both.
 */
#include "game/core/Report.h"

#include "engine/base/Log.h"
#include "game/core/DebugReports.h"
#include "game/core/Managers.h"

namespace Root {
namespace {

using Level = engine::Log::Level;

/// Hands the report to the manager, if there is one yet.
template <class Hand>
void Through(const Hand& hand, Level level, const std::string& text) {
    // Asked anew for each report, so reports move over to the manager as soon as it exists.
    if (DebugReports* const manager = Managers::Reports())
        hand(*manager);
    else
        engine::Log::Write(level, text);
}

}  // namespace

void Report::Send(Kind kind, const std::string& text) {
    // Matters only for the log, which has fewer levels than there are kinds; the manager gets the
    // exact kind.
    const bool isWarning = kind == Kind::Warning || kind == Kind::CodeWarning || kind == Kind::InspectorWarning;
    // Capturing by reference is fine because Through calls it before Send returns.
    const auto hand = [&](DebugReports& manager) {
        switch (kind) {
            case Kind::Log: return manager.Log(text);
            case Kind::Warning: return manager.LogWarning(text);
            case Kind::Error: return manager.LogError(text);
            case Kind::CodeWarning: return manager.CodeWarning(text);
            case Kind::CodeError: return manager.CodeError(text);
            case Kind::InspectorWarning: return manager.InspectorWarning(text);
            case Kind::InspectorError: return manager.InspectorError(text);
        }
    };
    Through(hand, kind == Kind::Log ? Level::Info : isWarning ? Level::Warning : Level::Error, text);
}

void Report::SheetWarning(const std::string& sheet, const std::string& problem, const std::string& value) {
    // For the log the parts are joined, so "Prices", "No number" and "x" become "Prices : No
    // number x".
    Through([&](DebugReports& manager) { manager.LogSheetWarning(sheet, problem, value); }, Level::Warning,
            sheet + " : " + problem + " " + value);
}

void Report::SheetError(const std::string& sheet, const std::string& problem, const std::string& value) {
    Through([&](DebugReports& manager) { manager.LogSheetError(sheet, problem, value); }, Level::Error,
            sheet + " : " + problem + " " + value);
}

void Report::TimelineWarning(const ROOT_Timeline* timeline, const std::string& problem, const std::string& value,
                             const std::string& eventName) {
    // The timeline and the event's name reach only the manager; the log's text has just the
    // problem and the value.
    Through([&](DebugReports& manager) { manager.LogTimelineWarning(timeline, problem, value, eventName); },
            Level::Warning, problem + " " + value);
}

void Report::TimelineError(const ROOT_Timeline* timeline, const std::string& problem, const std::string& value,
                           const std::string& eventName) {
    Through([&](DebugReports& manager) { manager.LogTimelineError(timeline, problem, value, eventName); },
            Level::Error, problem + " " + value);
}

}  // namespace Root
