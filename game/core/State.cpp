/*
 * Supplies the default steps of a state, where Init and Run merely wait one frame.
 */
#include "game/core/State.h"

#include "engine/data/Describe.h"
#include "game/core/StateManager.h"

namespace Root {

DESCRIBE(State) {
    FIELDS(IsPaused);
}

engine::Routine State::Init() {
    co_await engine::NextFrame();
}
engine::Routine State::Run() {
    co_await engine::NextFrame();
}

void State::Pause() {
    IsPaused = true;
    OnPause();
}

void State::Resume() {
    // OnResume still finds IsPaused true, just as OnPause does.
    OnResume();
    IsPaused = false;
}

}  // namespace Root
