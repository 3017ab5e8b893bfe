#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Match3 {

/// Stand-in.
class M3_LevelFinishManager : public Component {
    DESCRIBED(M3_LevelFinishManager, Component)
public:
    bool endGameInProgress = false;
    bool IsGameEndInProgress() const { return endGameInProgress; }
    void TriggerEndGame(bool, const std::string&) { endGameInProgress = true; }
};

}  // namespace Match3
