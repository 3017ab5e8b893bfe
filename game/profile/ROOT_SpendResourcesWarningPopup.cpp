/*
 * Describes the popup to the data layer, with no fields listed.
 */
#include "game/profile/ROOT_SpendResourcesWarningPopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_SpendResourcesWarningPopup) {}

}  // namespace Root
