#include "game/level/ROOT_UpgradeData.h"

namespace Root {

DESCRIBE(ItemUpgradeData) {
    FIELDS(sprite, audioClip, visualEffect, itemName, turnOffNotifications);
}
DESCRIBE(ROOT_UpgradeData) {
    FIELDS(upgradeId, visibleSprite, itemUpgradeData);
}

}  // namespace Root
