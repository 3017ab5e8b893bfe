#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"

namespace Root {

/// What one thing of the scene looks like at a stage of an upgrade.
struct ItemUpgradeData {
    RECORD(ItemUpgradeData)
    Ref<Sprite> sprite;
    Ref<engine::SoundClip> audioClip;
    Template<engine::Particles> visualEffect;
    std::string itemName;
    bool turnOffNotifications = false;
};

/// One stage of an upgrade: its picture in popups, and what it changes in the scene.
class ROOT_UpgradeData : public engine::DataAsset {
    DESCRIBED(ROOT_UpgradeData, engine::DataAsset)
public:
    std::string upgradeId;  ///< "counter_upg_2" is the second stage
    Ref<Sprite> visibleSprite;
    std::vector<ItemUpgradeData> itemUpgradeData;

    int UpgradeStageFromId() const;
    std::string UpgradeIdWithoutStage() const;
    /// None for a thing that the upgrade leaves alone.
    const ItemUpgradeData* LookOf(const std::string& itemName) const;
};

}  // namespace Root
