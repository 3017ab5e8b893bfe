#include "game/level/ROOT_SummaryManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(SummaryManager, ROOT_SummaryManager)
DESCRIBE(ROOT_SummaryManager) {}

}  // namespace Root
