/*
 * Measures the stages of the start with a clock that can't be set back, gathers them into one line
 * of text and logs that line at the end.
 */
#include "game/flow/StartLog.h"

#include <fmt/format.h>

#include "engine/base/Log.h"

namespace Root {
namespace {

std::string Milliseconds(std::chrono::steady_clock::duration time) {
    return fmt::format("{:.1f} ms", std::chrono::duration<double, std::milli>(time).count());
}

}  // namespace

void StartLog::Note(std::string_view stage) {
    const Clock::time_point now = Clock::now();
    // The time runs from the previous note, so the order of calls decides which stage a delay is
    // counted to.
    stages += engine::Format("{0}{1} {2}", stages.empty() ? "" : ", ", stage, Milliseconds(now - last));
    last = now;
}

void StartLog::Finish() {
    engine::Log::Info("The game has started in {0}: {1}", Milliseconds(Clock::now() - begin), stages);
}

}  // namespace Root
