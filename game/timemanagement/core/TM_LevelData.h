#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/profile/LevelData.h"

namespace TimeManagement {

/// What saves keep of a level in which guests are served, besides what every level has.
class TM_LevelData : public Root::MechanicLevelData {
    DESCRIBED(TM_LevelData, Root::MechanicLevelData)
public:
    // The order in which the level's button shows what there is beside stars
    static constexpr std::size_t CrownAward = 0;
    static constexpr std::size_t CritterAward = 1;

    int critter = -1;  ///< the highest difficulty at which it was found; -1 for never
    std::vector<int> products;
    std::vector<std::string>
        visitedOperativeTargets;  ///< where a worker has been, in the order of the first visits
};

}  // namespace TimeManagement
