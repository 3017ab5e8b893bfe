/*
 * Registers the menu type; its behaviour comes from the BaseIngameMenu template.
 */
#include "game/timemanagement/content/TM_IngameMenu.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_IngameMenu) {}

}  // namespace TimeManagement
