/*
 * Supplies the default Init and Run, which end after one frame, and the pause switch that
 * StateManager throws.
 */
#include "game/core/states/State.h"

#include "engine/data/Describe.h"
#include "game/core/states/StateManager.h"

namespace Root {

DESCRIBE(State) {
    FIELDS(IsPaused);
}

Routine State::Init() {
    co_await NextFrame();
}
Routine State::Run() {
    co_await NextFrame();
}

void State::Pause() {
    IsPaused = true;
    OnPause();
}

void State::Resume() {
    // IsPaused falls only afterwards, so OnPause and OnResume both see it set.
    OnResume();
    IsPaused = false;
}

}  // namespace Root
