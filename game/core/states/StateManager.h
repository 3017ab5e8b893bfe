#pragma once

#include <vector>

#include "engine/base/Signal.h"
#include "game/Forward.h"
#include "game/core/WatchedRoutine.h"
#include "game/core/states/State.h"
#include "game/core/states/TransitionInformation.h"

namespace Root {

/// A stack of states, of which the top one is the present. It makes and removes them, and runs their
/// initialisation: a state that is removed meanwhile doesn't go on with it. Whoever owns the stack listens to
/// Broken, and leads the player on from there.
class StateManager : public Component {
    DESCRIBED(StateManager, Component)
public:
    bool DuringTransition = false;
    bool DuringSetOrPush = false;  ///< until the newest state is initialised
    Root::TransitionInformation TransitionInformation;
    Signal<State*> StateInitialized;
    Signal<State*> Broken;  ///< the state threw something: it isn't shown, or won't lead on

    /// In place of all others.
    template <class T>
    T& Set(bool withRun = false) {
        return static_cast<T&>(Set(T::ClassType(), withRun));
    }
    /// On top of the present one, which pauses.
    template <class T>
    T& Push(bool withRun = false) {
        return static_cast<T&>(Push(T::ClassType(), withRun));
    }
    /// In place of the states down to the one that lies on the same kind of state. Ignored in a transition.
    template <class T>
    void Replace(bool withRun = false) {
        Replace(T::ClassType(), withRun);
    }
    State& Set(const engine::Type& type, bool withRun = false);
    State& Push(const engine::Type& type, bool withRun = false);
    void Replace(const engine::Type& type, bool withRun = false);
    /// A new state of the same kind in its place.
    void ResetState(const State* stateTypeSource, bool withRun = false);
    void Pop();
    void Clear();

    /// Asks the present state for what follows. A request from inside such a request is ignored.
    void OnTransition();
    void Run();

    State* Peek() const { return statesStack.empty() ? nullptr : statesStack.back().state.Get(); }
    /// The very class: states that derive from it don't count.
    template <class T>
    bool IsDuring() const {
        const State* top = Peek();
        return top && &top->GetType() == &T::ClassType();
    }
    bool IsPaused() const { return Peek() && Peek()->IsPaused; }

    void Update() override;

private:
    struct StateData {
        Ref<State> state;
        WatchedRoutine init;
        WatchedRoutine run;
    };

    State& Make(const engine::Type& type);
    void Stack(State& state, bool withRun);
    Routine StateInit(Ref<State> state, bool withRun);
    void RemoveTop();

    std::vector<StateData> statesStack;
};

}  // namespace Root
