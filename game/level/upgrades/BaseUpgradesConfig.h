#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundClip.h"
#include "game/core/genre/MechanicComponent.h"

namespace Root {
class ROOT_UpgradeData;
}  // namespace Root

namespace Mechanics {

struct UpgradesForLocation {
    RECORD(UpgradesForLocation)
    std::string locationId;
    std::vector<Ref<Root::ROOT_UpgradeData>> upgradeData;
};

struct UpgradeTypeIcons {
    RECORD(UpgradeTypeIcons)
    std::string upgradeType;
    Ref<Sprite> icon;
};

struct BackgroundForLocation {
    RECORD(BackgroundForLocation)
    std::string locationId;
    Ref<Sprite> locationBackground;
};

/// Which upgrades a genre has on each of its places, and what they look like. A designer writes lists; once it has
/// started the operations answer.
class BaseUpgradesConfig : public MechanicComponent {
    DESCRIBED(BaseUpgradesConfig, MechanicComponent)
public:
    std::vector<UpgradesForLocation> itemUpgrades;
    std::vector<UpgradesForLocation> shopUpgrades;
    std::vector<Mechanics::UpgradeTypeIcons> upgradeTypeIcons;
    std::vector<BackgroundForLocation> shopLocationBackgrounds;
    Template<Object> firstSeenNotifyPrefab;
    Template<Object> newestUpgradeNotifyPrefab;
    Ref<engine::SoundClip> upgradeChangeAudioClip;
    Template<engine::Particles> upgradeChangeVFX;

    void Started() override;

    // Those of the current location say in the log when there are none.
    bool TryGetItemUpgradesForCurrentLocation(const UpgradesForLocation*& upgrades) const;
    bool TryGetItemUpgradesForLocation(const std::string& location, const UpgradesForLocation*& upgrades) const;
    /// By the name of each upgrade's picture, whether it shows a thing that was upgraded.
    bool TryGetItemUpgradesSpritesForLocation(const std::string& location,
                                              OrderedMap<std::string, bool>& isUpgraded) const;
    bool TryGetShopUpgradesForCurrentLocation(const UpgradesForLocation*& upgrades) const;
    bool TryGetShopUpgradesForLocation(const std::string& location, const UpgradesForLocation*& upgrades) const;
    bool TryGetUpgradeTypeIcon(const std::string& upgradeType, const Mechanics::UpgradeTypeIcons*& icon) const;
    bool TryGetBackgroundForLocation(const std::string& location, const BackgroundForLocation*& background) const;

private:
    Routine Register();

    OrderedMap<std::string, UpgradesForLocation> itemsByLocation;
    OrderedMap<std::string, UpgradesForLocation> shopByLocation;
    OrderedMap<std::string, Mechanics::UpgradeTypeIcons> iconsByType;
    OrderedMap<std::string, BackgroundForLocation> backgroundsByLocation;
};

}  // namespace Mechanics
