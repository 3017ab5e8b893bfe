/*
 * Writes rows of a table separated by semicolons, opening the file only when the first row comes.
 * The first failed write ends the log for good.
 */
#include "game/core/EventLog.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Time.h"

namespace Root {

void EventLog::Open() {
    // Failures here don't throw; they show in the stream once Append has written.
    std::error_code none;
    std::filesystem::create_directories(file.parent_path(), none);
    // Must be asked before opening, which creates the file; otherwise the heading would never be
    // written.
    const bool isNew = !std::filesystem::exists(file, none);
    stream.open(file, std::ios::app);
    if (isNew)
        stream << "sep=;\n"
                  "seconds since start;log type;event message;value names;value1;value2;value3;value4\n";
}

void EventLog::Append(std::string_view type, std::string_view message, std::string_view valueNames,
                      const std::vector<std::string>& values) {
    if (hasFailed) return;
    if (!stream.is_open()) Open();
    std::string row = fmt::format("{:.4f};{};{};{}", engine::Time::Now(), type, message, valueNames);
    for (const std::string& value : values) row += ";" + value;
    // The flush makes a failed write show in the test below.
    stream << row << std::endl;
    if (stream) return;
    hasFailed = true;
    engine::Log::Error("{} can't be written; this run has no more event log", file.string());
}

}  // namespace Root
