/*
 * Describes the data of upgrade stages and answers questions about it; the id is parsed by
 * ROOT_UpgradesManager, so its format is known in one place.
 */
#include "game/level/upgrades/ROOT_UpgradeData.h"

#include <algorithm>

#include "game/level/upgrades/ROOT_UpgradesManager.h"

namespace Root {

DESCRIBE(ItemUpgradeData) {
    FIELDS(sprite, audioClip, visualEffect, itemName, turnOffNotifications);
}
DESCRIBE(ROOT_UpgradeData) {
    FIELDS(upgradeId, visibleSprite, itemUpgradeData);
}

int ROOT_UpgradeData::UpgradeStageFromId() const {
    return ROOT_UpgradesManager::GetUpgradeStageByUpgradeId(upgradeId);
}

std::string ROOT_UpgradeData::UpgradeIdWithoutStage() const {
    return ROOT_UpgradesManager::GetUpgradeIdWithoutStageByUpgradeId(upgradeId);
}

const ItemUpgradeData* ROOT_UpgradeData::LookOf(const std::string& itemName) const {
    // The first entry with the name wins. The pointer leads into itemUpgradeData and lasts only
    // until that vector changes.
    const auto found = std::ranges::find(itemUpgradeData, itemName, &ItemUpgradeData::itemName);
    return found == itemUpgradeData.end() ? nullptr : &*found;
}

}  // namespace Root
