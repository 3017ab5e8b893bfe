/*
 * Keeps a stack of states and drives the top one. Set, Push and Replace pass through Make and
 * Stack, which starts StateInit as a routine; removal passes through RemoveTop, which stops a
 * state's routines before it is destroyed. Update looks for broken routines first, and the top
 * state gets its update only when there are none.
 */
#include "game/core/states/StateManager.h"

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
    statesStack.back().init.Start(*this, StateInit(state, withRun));
}

Routine StateManager::StateInit(Ref<State> state, bool withRun) {
    co_await state->Init();
    if (!state) co_return;  // it found that it has nothing to show, and made way for another one
    // Cleared only now, so that Init can still read what the previous state left.
    TransitionInformation.Clear();
    if (withRun) {
        // Looked up, not taken from the back: another state may have been pushed during Init.
        const auto data = std::ranges::find(statesStack, state, &StateData::state);
        if (data != statesStack.end()) data->run.Start(*this, state->Run());
    }
    DuringSetOrPush = false;
    StateInitialized.Raise(state);
}

void StateManager::RemoveTop() {
    const Ref<State> state = statesStack.back().state;
    statesStack.back().run.Stop();
    if (!statesStack.back().init.IsDone()) DuringSetOrPush = false;  // what begins next sets it again
    statesStack.back().init.Stop();
    try {
        if (state) state->Clear();
    } catch (...) {
        engine::Log::Exception("end of " + state->ReferenceName());
    }
    // By state and not by position, as Clear may have changed the stack.
    std::erase_if(statesStack, [&state](const StateData& one) { return one.state == state; });
    if (state) state->Destroy();
}

State& StateManager::Set(const engine::Type& type, bool withRun) {
    // Counted beforehand, so states stacked by a Clear can't prolong the loop: three states mean
    // at most three removals.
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
    // Made first, because its PrevStateType decides where removal stops. With A, B on A and C on
    // B, a new state on A removes C, then B, and lands on A; without a match the stack is emptied.
    State& state = Make(type);
    for (bool isInPlace = false; !statesStack.empty() && !isInPlace;) {
        isInPlace = Peek()->PrevStateType() == state.PrevStateType();
        RemoveTop();
    }
    if (State* top = Peek()) top->Pause();
    Stack(state, withRun);
}

void StateManager::ResetState(const State* stateTypeSource, bool withRun) {
    if (!stateTypeSource) return;
    // Read before Pop, which may destroy the source.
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
    const Ref<State> top = Peek();
    bool isBroken = false;
    try {
        if (top) top->OnTransition();
    } catch (...) {
        engine::Log::Exception("transition");
        isBroken = true;
    }
    // Lowered before Broken is raised, or a Replace from its listener would be ignored.
    DuringTransition = false;
    if (isBroken) Broken.Raise(top);
}

void StateManager::Run() {
    if (State* top = Peek()) statesStack.back().run.Start(*this, top->Run());
}

void StateManager::Update() {
    for (StateData& one : statesStack) {
        if (!one.init.HasBroken() && !one.run.HasBroken()) continue;
        one.init.Stop();
        one.run.Stop();
        DuringSetOrPush = false;
        // Returns at once, since a listener may change the stack that this loop walks.
        return Broken.Raise(one.state);
    }
    if (State* top = Peek()) top->OnUpdate();
}

}  // namespace Root
