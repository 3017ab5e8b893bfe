/*
 * Runs a step's Enter inside Init and turns an exception from it into a log entry and a call to
 * Abandon, made after the handler has been left.
 */
#include "game/level/states/LevelStep.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_LevelLauncher.h"

namespace Root {

DESCRIBE(LevelStep) {}

Routine LevelStep::Init() {
    bool hasFailed = false;
    try {
        co_await Enter();
    } catch (...) {
        engine::Log::Exception(GetType().Name());
        hasFailed = true;
    }
    if (hasFailed) Launcher().Abandon(std::string(GetType().Name()) + " failed");
}

ROOT_LevelLauncher& LevelStep::Launcher() {
    return *Managers::LevelLauncher();
}

}  // namespace Root
