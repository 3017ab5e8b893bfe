/*
 * Collects how long each stage of the start took and writes them as one line at the end.
 */
#include "game/core/StartLog.h"

#include "engine/base/Log.h"

namespace Root {
namespace {

long Milliseconds(std::chrono::steady_clock::duration time) {
    return std::chrono::duration_cast<std::chrono::milliseconds>(time).count();
}

}  // namespace

void StartLog::Note(std::string_view stage) {
    const Clock::time_point now = Clock::now();
    // Measures from the previous note, so a stage is noted when it ends.
    stages += engine::Format("{0}{1} {2} ms", stages.empty() ? "" : ", ", stage, Milliseconds(now - last));
    last = now;
}

void StartLog::Finish() {
    engine::Log::Info("The game has started in {0} ms: {1}", Milliseconds(Clock::now() - begin), stages);
}

}  // namespace Root
