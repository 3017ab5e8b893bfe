#pragma once

#include <string>
#include <string_view>

#include "engine/base/Format.h"

namespace Root {

class ROOT_Timeline;

/// The short way to tell the developers what is wrong, from anywhere and at any time, in the name of its source:
///
///     Report::CodeError("There is no number in \"{0}\"", id);
///     Report::SheetWarning(Name(), "There is no such resource", cell);
///
/// DebugReports decides where a report goes; before there is one, it goes to the console.
class Report {
public:
    template <class... Args>
    static void Log(std::string_view text, const Args&... args) {
        Send(Kind::Log, Fill(text, args...));
    }
    template <class... Args>
    static void Warning(std::string_view text, const Args&... args) {
        Send(Kind::Warning, Fill(text, args...));
    }
    template <class... Args>
    static void Error(std::string_view text, const Args&... args) {
        Send(Kind::Error, Fill(text, args...));
    }
    template <class... Args>
    static void CodeWarning(std::string_view text, const Args&... args) {
        Send(Kind::CodeWarning, Fill(text, args...));
    }
    template <class... Args>
    static void CodeError(std::string_view text, const Args&... args) {
        Send(Kind::CodeError, Fill(text, args...));
    }
    /// Of scenes, templates and settings.
    template <class... Args>
    static void InspectorWarning(std::string_view text, const Args&... args) {
        Send(Kind::InspectorWarning, Fill(text, args...));
    }
    template <class... Args>
    static void InspectorError(std::string_view text, const Args&... args) {
        Send(Kind::InspectorError, Fill(text, args...));
    }

    // The value is what stands there, and is quoted.
    static void SheetWarning(const std::string& sheet, const std::string& problem, const std::string& value = "");
    static void SheetError(const std::string& sheet, const std::string& problem, const std::string& value = "");
    /// Without a timeline it is the one that plays, and without an event's name the event at which it stands.
    static void TimelineWarning(const ROOT_Timeline* timeline, const std::string& problem,
                                const std::string& value = "", const std::string& eventName = "");
    static void TimelineError(const ROOT_Timeline* timeline, const std::string& problem,
                              const std::string& value = "", const std::string& eventName = "");

private:
    enum class Kind { Log, Warning, Error, CodeWarning, CodeError, InspectorWarning, InspectorError };

    /// A text alone may hold any braces.
    template <class... Args>
    static std::string Fill(std::string_view text, const Args&... args) {
        if constexpr (sizeof...(Args) == 0)
            return std::string(text);
        else
            return engine::Format(text, args...);
    }
    static void Send(Kind kind, const std::string& text);
};

}  // namespace Root
