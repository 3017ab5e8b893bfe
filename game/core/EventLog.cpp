#include "game/core/EventLog.h"

#include <algorithm>
#include <functional>

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Time.h"

namespace Root {
namespace {

namespace fs = std::filesystem;

/// A fault is looked for in the latest runs, and an hour of play takes some megabytes.
void RemoveOldLogs(const fs::path& folder) {
    constexpr std::size_t kept = 10;
    std::vector<std::pair<fs::file_time_type, fs::path>> logs;
    std::error_code error;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error))
        if (entry.path().extension() == ".csv") logs.emplace_back(entry.last_write_time(error), entry.path());
    std::ranges::sort(logs, std::greater());
    for (std::size_t i = kept; i < logs.size(); ++i) fs::remove(logs[i].second, error);
}

}  // namespace

void EventLog::Open() {
    std::error_code none;
    fs::create_directories(file.parent_path(), none);
    const bool isNew = !fs::exists(file, none);
    if (isNew) RemoveOldLogs(file.parent_path());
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
    stream << row << std::endl;
    if (stream) return;
    hasFailed = true;
    engine::Log::Error("{} can't be written; this run has no more event log", file.string());
}

}  // namespace Root
