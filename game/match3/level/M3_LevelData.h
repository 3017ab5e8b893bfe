#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/profile/LevelData.h"

namespace Match3 {

/// What saves keep of a level in which pieces are matched, besides what every level has.
class M3_LevelData : public Root::MechanicLevelData {
    DESCRIBED(M3_LevelData, Root::MechanicLevelData)
public:
    std::vector<int> sideObjectives = {-1, -1, -1};  ///< 0 or more for each that was won
};

}  // namespace Match3
