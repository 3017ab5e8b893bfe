#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/profile/LevelData.h"

namespace Merge {

/// What saves keep of a level in which finds are merged, besides what every level has.
class MRG_LevelData : public Root::MechanicLevelData {
    DESCRIBED(MRG_LevelData, Root::MechanicLevelData)
public:
    std::vector<int> sideObjectives = {-1, -1, -1};  ///< 0 or more for each that was won
};

}  // namespace Merge
