#include "game/match3/level/M3_BriefingManager.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_BriefingManager) {}

}  // namespace Match3
