/*
 * Gives states a default start and run of one frame each, and wraps the pause hooks so that both
 * see IsPaused as true.
 */
#include "game/flow/State.h"

#include "engine/data/Describe.h"
#include "game/flow/StateManager.h"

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
    OnResume();
    IsPaused = false;
}

}  // namespace Root
