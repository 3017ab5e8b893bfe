#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/profile/LevelData.h"

namespace Mechanics {

/// What saves keep of a level on a board, besides what every level has.
class BoardLevelData : public Root::MechanicLevelData {
    DESCRIBED(BoardLevelData, Root::MechanicLevelData)
public:
    std::vector<int> sideObjectives = {-1, -1, -1};  ///< 0 or more for each that was won
};

}  // namespace Mechanics
