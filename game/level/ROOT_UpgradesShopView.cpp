/*
 * Describes the upgrades shop view without listing any fields.
 */
#include "game/level/ROOT_UpgradesShopView.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_UpgradesShopView) {}

}  // namespace Root
