#pragma once

#include "game/mechanics/board/BoardLevelData.h"

namespace Merge {

/// What saves keep of a level in which finds are merged.
class MRG_LevelData : public Mechanics::BoardLevelData {
    DESCRIBED(MRG_LevelData, Mechanics::BoardLevelData)
};

}  // namespace Merge
