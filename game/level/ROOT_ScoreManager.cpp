#include "game/level/ROOT_ScoreManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(ScoreManager, ROOT_ScoreManager)
DESCRIBE(ROOT_ScoreManager) {}

}  // namespace Root
