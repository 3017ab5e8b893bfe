#include "engine/base/Log.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include <fmt/format.h>

#include "engine/base/Signal.h"

namespace engine {
namespace {

const std::thread::id mainThread = std::this_thread::get_id();
Log::Level consoleLevel = Log::Level::Info;

std::mutex lock;
std::vector<std::pair<Log::Level, std::string>> fromOtherThreads;

/// False for a mistake that is among the last ones told. Never freed: something may go wrong at the very end.
bool IsNews(const std::string& mistake) {
    static auto& last = *new std::array<std::string, 16>;
    static std::size_t next = 0;
    if (std::ranges::find(last, mistake) != last.end()) return false;
    last[next++ % last.size()] = mistake;
    return true;
}

/// The console may be a file on a full disk: then nobody reads it, and all goes on.
void Tell(Log::Level level, const std::string& text) {
    static constexpr const char* prefixes[] = {"", "warning: ", "error: "};
    if (level >= consoleLevel && (level == Log::Level::Info || IsNews(text)))
        std::fputs(fmt::format("{}{}\n", prefixes[static_cast<int>(level)], text).c_str(), stderr);

    // What goes wrong in a listener would come back to it for ever.
    static bool isTelling = false;
    if (isTelling) return;
    isTelling = true;
    Log::Written().Raise(level, text);
    isTelling = false;
}

}  // namespace

std::string FormatWith(std::string_view pattern, fmt::format_args args) {
    try {
        return fmt::vformat(pattern, args);
    } catch (const fmt::format_error& mistake) {
        Log::Write(Log::Level::Warning, fmt::format("bad pattern '{}': {}", pattern, mistake.what()));
        return std::string(pattern);
    }
}

void Log::Write(Level level, const std::string& text) {
    if (std::this_thread::get_id() == mainThread) return Tell(level, text);
    const std::lock_guard guard(lock);
    fromOtherThreads.emplace_back(level, text);
}

void Log::Flush() {
    std::vector<std::pair<Level, std::string>> lines;
    {
        const std::lock_guard guard(lock);
        lines.swap(fromOtherThreads);
    }
    for (const auto& [level, text] : lines) Tell(level, text);
}

void Log::Exception(std::string_view source) {
    try {
        throw;
    } catch (const std::exception& exception) {
        Error("{}: {}", source, exception.what());
    } catch (...) {
        Error("{}: unknown exception", source);
    }
}

Signal<Log::Level, const std::string&>& Log::Written() {
    static auto* written = new Signal<Level, const std::string&>;
    return *written;
}

void Log::SetConsoleLevel(Level level) {
    consoleLevel = level;
}

}  // namespace engine
