#pragma once

#include <string>

#include "game/level/states/LevelStep.h"

namespace Root {

/// The level is over: the summary, or the question whether to try again. The player's answer leads out of it.
class LevelClearState : public LevelStep {
    DESCRIBED(LevelClearState, LevelStep)
public:
    void Clear() override;
    void OnTransition() override;

protected:
    Routine Enter() override;

private:
    static Routine LeaveInTheDark();

    std::string level;  ///< the launcher forgets it before this state is cleared
};

}  // namespace Root
