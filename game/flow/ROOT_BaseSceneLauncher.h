#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace Root {

/// Stands in the scene of a place, on an object named after the place: "3_boatyard". When somebody starts with this
/// scene alone, the whole game comes up all the same and goes straight to one of the place's levels.
class ROOT_BaseSceneLauncher : public Component {
    DESCRIBED(ROOT_BaseSceneLauncher, Component)
public:
    bool useDebugLevel = true;          ///< off, the game begins with its title
    bool locationCompletedMark = true;  ///< for the log viewer: whether the place is finished
    std::string levelName;              ///< within the place; empty for the first one
    Difficulty levelDifficulty = Difficulty::Easy;
    bool skipIntro = false;
    bool skipGameplay = false;
    bool skipOutro = false;

    void Created() override;
    void Started() override;

protected:
    /// Nobody has loaded the scene: it is what the program began with.
    static bool IsFirstScene();
    /// The id of the level to start with; empty for none.
    virtual std::string PrepareDebugLevel(int locationNo) const;
};

}  // namespace Root
