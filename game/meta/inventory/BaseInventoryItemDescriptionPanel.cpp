/*
 * Describes the common panel type, which adds no fields.
 */
#include "game/meta/inventory/BaseInventoryItemDescriptionPanel.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(BaseInventoryItemDescriptionPanel) {}

}  // namespace Root
