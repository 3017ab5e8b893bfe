#include "game/level/ROOT_UpgradeData.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace Root {

DESCRIBE(ItemUpgradeData) {
    FIELDS(sprite, audioClip, visualEffect, itemName, turnOffNotifications);
}
DESCRIBE(ROOT_UpgradeData) {
    FIELDS(upgradeId, visibleSprite, itemUpgradeData);
}

/// Without a number it is the first one, as the thing was made.
int ROOT_UpgradeData::UpgradeStageFromId() const {
    return static_cast<int>(engine::text::ToInteger(upgradeId.substr(upgradeId.rfind('_') + 1)).value_or(0));
}

const ItemUpgradeData* ROOT_UpgradeData::LookOf(const std::string& itemName) const {
    const auto found = std::ranges::find(itemUpgradeData, itemName, &ItemUpgradeData::itemName);
    return found == itemUpgradeData.end() ? nullptr : &*found;
}

}  // namespace Root
