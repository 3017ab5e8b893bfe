/*
 * Keeps a stack of game states, of which the top one gets updates and transitions. A new state is
 * made, put on the stack and then initialised in a routine, which starts its run once Init has
 * ended. DuringSetOrPush spans that time, and is lowered early if the state is removed first.
 * Removal stops both routines before the state is cleared and destroyed.
 */
#include "game/flow/StateManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(StateManager) {
    FIELDS(DuringTransition, DuringSetOrPush);
}

State& StateManager::Make(const engine::Type& type) {
    auto& state = static_cast<State&>(object->Add(type));
    state.stateManager = this;
    return state;
}

void StateManager::Stack(State& state, bool withRun) {
    DuringSetOrPush = true;
    statesStack.push_back({state, {}, {}});
    Start(StateInit(state, withRun), statesStack.back().init);
}

Routine StateManager::StateInit(Ref<State> state, bool withRun) {
    co_await state->Init();
    if (!state) co_return;  // it found that it has nothing to show, and made way for another one
    TransitionInformation.Clear();
    if (withRun) {
        // The entry is looked up again because the stack may have changed during Init.
        const auto data = std::ranges::find(statesStack, state, &StateData::state);
        if (data != statesStack.end()) Start(state->Run(), data->run);
    }
    DuringSetOrPush = false;
    StateInitialized.Raise(state);
}

void StateManager::RemoveTop() {
    StateData top = statesStack.back();
    top.run.Stop();
    // A stopped StateInit can't reach the line that lowers the flag.
    if (top.init.IsRunning()) DuringSetOrPush = false;  // what begins next sets it again
    top.init.Stop();
    top.state->Clear();
    statesStack.pop_back();
    top.state->Destroy();
}

State& StateManager::Set(const engine::Type& type, bool withRun) {
    // The count is taken beforehand, so states stacked while others are cleared can't keep the
    // loop going: with two states it removes at most two.
    for (std::size_t count = statesStack.size(); count > 0 && !statesStack.empty(); --count) RemoveTop();
    State& state = Make(type);
    Stack(state, withRun);
    return state;
}

State& StateManager::Push(const engine::Type& type, bool withRun) {
    if (State* top = Peek()) top->Pause();
    State& state = Make(type);
    Stack(state, withRun);
    return state;
}

void StateManager::Replace(const engine::Type& type, bool withRun) {
    if (DuringTransition) return;
    State& state = Make(type);
    // Removes states down to and including the first with the same PrevStateType; without a match
    // the stack is emptied.
    for (bool isInPlace = false; !statesStack.empty() && !isInPlace;) {
        isInPlace = Peek()->PrevStateType() == state.PrevStateType();
        RemoveTop();
    }
    if (State* top = Peek()) top->Pause();
    Stack(state, withRun);
}

void StateManager::ResetState(const State* stateTypeSource, bool withRun) {
    if (!stateTypeSource) return;
    // The type is read before Pop, which may destroy the very state it is read from.
    const engine::Type& type = stateTypeSource->GetType();
    Pop();
    Push(type, withRun);
}

void StateManager::Pop() {
    if (statesStack.empty()) return;
    RemoveTop();
    if (State* top = Peek()) top->Resume();
}

void StateManager::Clear() {
    while (!statesStack.empty()) RemoveTop();
}

void StateManager::OnTransition() {
    if (DuringTransition) return;
    DuringTransition = true;
    // An exception is logged here, so that the flag is lowered again and later transitions aren't
    // refused.
    try {
        if (State* top = Peek()) top->OnTransition();
    } catch (...) {
        engine::Log::Exception("transition");
    }
    DuringTransition = false;
}

void StateManager::Run() {
    if (State* top = Peek()) Start(top->Run(), statesStack.back().run);
}

void StateManager::Update() {
    if (State* top = Peek()) top->OnUpdate();
}

}  // namespace Root
