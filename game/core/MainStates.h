#pragma once

#include "game/core/State.h"

namespace Root {

// The screens of the game. They are empty until the screens are there, and each has its own file then.

class SubMapState : public State {
    DESCRIBED(SubMapState, State)
};

class LevelState : public State {
    DESCRIBED(LevelState, State)
};

class DebugLevelState : public LevelState {
    DESCRIBED(DebugLevelState, LevelState)
};

class GameIntroState : public State {
    DESCRIBED(GameIntroState, State)
};

class GameOutroState : public State {
    DESCRIBED(GameOutroState, State)
};

class GameCreditsState : public State {
    DESCRIBED(GameCreditsState, State)
};

}  // namespace Root
