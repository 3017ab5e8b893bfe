/*
 * Describes the menu to the engine, with no fields listed.
 */
#include "game/meta/ROOT_CollectiblesMenu.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_CollectiblesMenu) {}

}  // namespace Root
