/*
 * Registers the title menu for description, with no fields listed.
 */
#include "game/ui/ROOT_MainMenu.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_MainMenu) {}

}  // namespace Root
