/*
 * Registers the manager under the name MaterialManager and describes no fields.
 */
#include "game/core/ROOT_MaterialManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(MaterialManager, ROOT_MaterialManager)
DESCRIBE(ROOT_MaterialManager) {}

}  // namespace Root
