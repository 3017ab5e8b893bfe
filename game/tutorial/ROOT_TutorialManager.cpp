#include "game/tutorial/ROOT_TutorialManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(TutorialManager, ROOT_TutorialManager)
DESCRIBE(ROOT_TutorialManager) {}

}  // namespace Root
