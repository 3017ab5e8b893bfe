#pragma once

#include "game/mechanics/board/BoardLevelData.h"

namespace Match3 {

/// What saves keep of a level in which pieces are matched.
class M3_LevelData : public Mechanics::BoardLevelData {
    DESCRIBED(M3_LevelData, Mechanics::BoardLevelData)
};

}  // namespace Match3
