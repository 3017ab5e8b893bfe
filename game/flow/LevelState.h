#pragma once

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// A level, or a cutscene that is played like one. At its end it decides what follows: the next level, the map, or
/// the end of the story. What can't be played leads back at once.
class LevelState : public State {
    DESCRIBED(LevelState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnResume() override;
    void OnTransition() override;
    void OnQuit() override;

private:
    void Leave();
    void OnEscape();
    void FinishStory();
    static void StartNextLevel(const std::string& next);
};

/// One that a developer starts directly. It isn't started again.
class DebugLevelState : public LevelState {
    DESCRIBED(DebugLevelState, LevelState)
public:
    void OnTransition() override;
};

}  // namespace Root
