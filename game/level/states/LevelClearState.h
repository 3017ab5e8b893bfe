#pragma once

#include <string>

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

/// The level is over: the summary, or the question whether to try again. The player's answer leads out of it.
class LevelClearState : public State {
    DESCRIBED(LevelClearState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnTransition() override;

private:
    static Routine LeaveInTheDark();

    std::string level;  ///< the launcher forgets it before this state is cleared
};

}  // namespace Root
