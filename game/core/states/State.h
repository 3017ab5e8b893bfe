#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class StateManager;

/// A screen or a phase of the game, kept on a stack. The manager makes it, initialises it once, updates it while
/// it is on top, and asks it what comes next.
class State : public Component {
    DESCRIBED(State, Component)
public:
    bool IsPaused = false;  ///< another state lies on top of it

    /// The kind of state that it lies on when it is pushed; none for any.
    virtual const engine::Type* PrevStateType() const { return nullptr; }
    virtual Routine Init();
    virtual void Clear() {}
    virtual void OnPause() {}
    virtual void OnResume() {}
    virtual void OnUpdate() {}
    /// Goes on after Init, for states that were stacked to run.
    virtual Routine Run();
    /// Decides what follows.
    virtual void OnTransition() {}
    /// The game is closed here: what is earned by now, and would only come later, comes at once.
    virtual void OnQuit() {}

protected:
    Ref<StateManager> stateManager;

private:
    friend class StateManager;
    void Pause();
    void Resume();
};

}  // namespace Root
