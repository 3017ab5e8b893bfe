/*
 * Describes the component without listing any fields, so its description is empty.
 */
#include "game/profile/ROOT_MultiplayerManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(MultiplayerManager, ROOT_MultiplayerManager)
DESCRIBE(ROOT_MultiplayerManager) {}

}  // namespace Root
