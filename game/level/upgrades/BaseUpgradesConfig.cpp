/*
 * Turns the lists that a designer fills in into maps by location or upgrade type, and answers
 * lookups from them. Started must have run first: it moves the entries over, leaving the lists
 * empty, and then hands this object to the genre's manager of configurations. Lookups return false
 * and a null pointer when there is nothing to give, and otherwise point at the entry inside the
 * map without copying it. Several of them also write a warning, so that a gap in the configuration
 * is noticed.
 */
#include "game/level/upgrades/BaseUpgradesConfig.h"

#include <utility>

#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/LevelIds.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"

namespace Mechanics {

DESCRIBE(UpgradesForLocation) {
    FIELDS(locationId, upgradeData);
}
DESCRIBE(UpgradeTypeIcons) {
    FIELDS(upgradeType, icon);
}
DESCRIBE(BackgroundForLocation) {
    FIELDS(locationId, locationBackground);
}
DESCRIBE(BaseUpgradesConfig) {
    FIELDS(itemUpgrades, shopUpgrades, upgradeTypeIcons, shopLocationBackgrounds, firstSeenNotifyPrefab,
           newestUpgradeNotifyPrefab, upgradeChangeAudioClip, upgradeChangeVFX);
}

namespace {

// The location isn't stored anywhere here; it is worked out from the level being played at each
// call.
std::string CurrentLocation() {
    return Root::LevelIds::GetSceneForContent(Root::PlayedContent::Now().LevelID);
}

/// A key that comes twice is a designer's mistake: the first one counts.
template <class Entry>
void Sort(std::vector<Entry>& list, std::string Entry::*key, OrderedMap<std::string, Entry>& byKey) {
    // The list is emptied in the same step, so its entries can be moved instead of copied. Code
    // that reads the public list after the start finds nothing there.
    for (Entry& entry : std::exchange(list, {})) {
        // The key is copied out first because it lives inside the entry, which is moved away
        // below.
        const std::string name = entry.*key;
        if (byKey.Contains(name))
            Root::Report::InspectorWarning("'" + name +
                                           "' comes twice in the upgrades config. The first one counts.");
        else
            byKey[name] = std::move(entry);
    }
}

template <class Entry>
bool Find(const OrderedMap<std::string, Entry>& entries, const std::string& key, const Entry*& found) {
    // The pointer doubles as the answer: null means that the key is missing. It points into the
    // map, so the caller must not keep it longer than this component.
    found = entries.Find(key);
    return found;
}

/// An entry without upgrades is as good as none.
bool FindFilled(const OrderedMap<std::string, UpgradesForLocation>& entries, const std::string& location,
                const UpgradesForLocation*& found) {
    // The pointer is cleared as well, so a caller that looks only at it can't mistake an empty
    // entry for a good one.
    if (Find(entries, location, found) && found->upgradeData.empty()) found = nullptr;
    return found;
}

}  // namespace

// All four maps are filled before the registration starts, so whoever gets this object from the
// manager can query it at once.
void BaseUpgradesConfig::Started() {
    Sort(itemUpgrades, &UpgradesForLocation::locationId, itemsByLocation);
    Sort(shopUpgrades, &UpgradesForLocation::locationId, shopByLocation);
    Sort(upgradeTypeIcons, &UpgradeTypeIcons::upgradeType, iconsByType);
    Sort(shopLocationBackgrounds, &BackgroundForLocation::locationId, backgroundsByLocation);
    Start(Register());
}

/// The genre's manager of configurations may start after this one.
Routine BaseUpgradesConfig::Register() {
    // The wait is skipped if the manager is already there. The model is asked again afterwards, as
    // the manager may have been set in the meantime.
    if (!Model().ConfigManager) co_await Until([this] { return Model().ConfigManager; });
    Model().ConfigManager->SetUpgradesConfig(this);
}

// The warning is given here because the lookup by location is silent for items. It is about a
// missing entry only: one that exists but has no upgrades returns false without a message.
bool BaseUpgradesConfig::TryGetItemUpgradesForCurrentLocation(const UpgradesForLocation*& upgrades) const {
    const std::string location = CurrentLocation();
    if (!itemsByLocation.Contains(location))
        Root::Report::InspectorWarning("There is no item upgrade for location: " + location +
                                       " in scriptable objects!");
    return TryGetItemUpgradesForLocation(location, upgrades);
}

bool BaseUpgradesConfig::TryGetItemUpgradesForLocation(const std::string& location,
                                                       const UpgradesForLocation*& upgrades) const {
    return FindFilled(itemsByLocation, location, upgrades);
}

bool BaseUpgradesConfig::TryGetItemUpgradesSpritesForLocation(const std::string& location,
                                                              OrderedMap<std::string, bool>& isUpgraded) const {
    // Cleared before anything can fail, so on false the caller holds an empty map and not its old
    // contents.
    isUpgraded = {};
    const UpgradesForLocation* upgrades = nullptr;
    if (!TryGetItemUpgradesForLocation(location, upgrades)) return false;
    // Upgrades without a picture are left out. The flag comes from finding "upg_1" anywhere in the
    // id: "table_upg_1" gives true, "table_upg_0" gives false. If two upgrades share a picture,
    // the later one decides.
    for (const Ref<Root::ROOT_UpgradeData>& upgrade : upgrades->upgradeData)
        if (upgrade && upgrade->visibleSprite)
            isUpgraded[upgrade->visibleSprite->Path()] = upgrade->upgradeId.find("upg_1") != std::string::npos;
    return true;
}

// No warning of its own, since for shops the lookup by location already gives one.
bool BaseUpgradesConfig::TryGetShopUpgradesForCurrentLocation(const UpgradesForLocation*& upgrades) const {
    return TryGetShopUpgradesForLocation(CurrentLocation(), upgrades);
}

bool BaseUpgradesConfig::TryGetShopUpgradesForLocation(const std::string& location,
                                                       const UpgradesForLocation*& upgrades) const {
    if (!shopByLocation.Contains(location))
        Root::Report::InspectorWarning("There is no shop upgrade for location: " + location +
                                       " in scriptable objects!");
    return FindFilled(shopByLocation, location, upgrades);
}

// The warning comes at every failed call, not once per type, and the pointer is null then.
bool BaseUpgradesConfig::TryGetUpgradeTypeIcon(const std::string& upgradeType,
                                               const Mechanics::UpgradeTypeIcons*& icon) const {
    if (Find(iconsByType, upgradeType, icon)) return true;
    Root::Report::InspectorWarning("There is no icon for " + upgradeType +
                                   " upgrade type! Add it to Upgrades Config / Upgrade Type Icons");
    return false;
}

bool BaseUpgradesConfig::TryGetBackgroundForLocation(const std::string& location,
                                                     const BackgroundForLocation*& background) const {
    if (Find(backgroundsByLocation, location, background)) return true;
    Root::Report::InspectorWarning("There is no background for " + location +
                                   " location! Add it to Upgrades Config / Background For Location");
    return false;
}

}  // namespace Mechanics
