/*
 * Registers the title's view for description, with no fields listed.
 */
#include "game/ui/ROOT_MainMenuView.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_MainMenuView) {}

}  // namespace Root
