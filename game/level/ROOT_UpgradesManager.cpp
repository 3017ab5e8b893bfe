/*
 * Turns the player's upgrades into balance modifiers at the start of gameplay. Started launches a
 * coroutine that waits until the manager prefabs are loaded and then connects to
 * PrepareGameplayStarted. When that event fires, the upgrades of the current genre and location
 * are matched with the profile and the sheets, and the rows that count are gathered in one new
 * modifier object for the balance manager. The static lookups take the same genre config and also
 * work without an instance.
 */
#include "game/level/ROOT_UpgradesManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/MechanicsConnector.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_UpgradesSheet.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/level/ROOT_UpgradeData.h"
#include "game/mechanics/BaseUpgradesConfig.h"
#include "game/mechanics/IConfigManager.h"
#include "game/mechanics/MechanicConfigSpreadsheet.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

LOCATED_AS(UpgradesManager, ROOT_UpgradesManager)
DESCRIBE(ROOT_UpgradesManager) {}

namespace {

// Collects the modifiers of one preparation; AddItems and AddLocation both fill the same object
// before it is handed over.
struct UpgradeCustomModifier : PrioritizedParameterModifiers {
    int Priority() const override { return 0; }

    void Add(const ROOT_UpgradesSheetData& row, const std::string& target) {
        BalanceParameterModifier modifier(row.upgradeType, target);
        // A value that can't be parsed costs only its own row: it is reported and left out, and
        // the remaining upgrades still count.
        if (modifier.ParseValue(row.value))
            TemporaryModifiers.push_back(std::move(modifier));
        else
            Report::InspectorWarning("Could not parse level modifier value: {0} for: {1}, {2}", row.value,
                                     row.upgradeType, target);
    }
};

/// Only the highest stage that it ever had counts, also when the player prefers the looks of an earlier one.
void AddItems(const Mechanics::BaseUpgradesConfig& config, const ROOT_UpgradesSheet& table,
              UpgradeCustomModifier& modifiers) {
    const Mechanics::UpgradesForLocation* upgrades = nullptr;
    if (!config.TryGetItemUpgradesForCurrentLocation(upgrades)) return;
    for (const Ref<ROOT_UpgradeData>& upgrade : upgrades->upgradeData) {
        // The profile keeps the highest stage for the id without its stage, so all stages of one
        // item ask for the same number.
        const int highest =
            Managers::PlayerProfile()->GetHighestStageForUpgradedItem(upgrade->UpgradeIdWithoutStage());
        const ROOT_UpgradesSheetData* const row = table.Find(upgrade->upgradeId);
        // The stage is the number after the last underscore. With pan_1, pan_2 and pan_3 and a
        // highest stage of 2, only the row of pan_2 is added, so the stages don't pile up. A stage
        // without a row is passed over silently.
        if (row && upgrade->UpgradeStageFromId() == highest) modifiers.Add(*row, row->itemToUpgrade);
    }
}

void AddLocation(const Mechanics::BaseUpgradesConfig& config, const ROOT_UpgradesSheet& table,
                 UpgradeCustomModifier& modifiers) {
    const Mechanics::UpgradesForLocation* upgrades = nullptr;
    if (!config.TryGetShopUpgradesForCurrentLocation(upgrades)) return;
    for (const Ref<ROOT_UpgradeData>& upgrade : upgrades->upgradeData) {
        // Location upgrades have no stages to compare here: each one that was bought adds its own
        // row, and a bought one without a row is reported.
        if (!Managers::PlayerProfile()->IsLocationUpgradeBought(upgrade->upgradeId)) continue;
        if (const ROOT_UpgradesSheetData* const row = table.Find(upgrade->upgradeId))
            modifiers.Add(*row, "");
        else
            Report::SheetError("Upgrades Sheet", "There is no " + upgrade->upgradeId + " upgrade in sheets!");
    }
}

}  // namespace

void ROOT_UpgradesManager::Started() {
    Start(Subscribe());
}

Routine ROOT_UpgradesManager::Subscribe() {
    // The connection waits for this flag, so a PrepareGameplayStarted raised earlier does not
    // reach this manager.
    co_await Until([] { return Managers::GameInitializer()->ManagersPrefabsLoaded; });
    Managers::EventManager()->PrepareGameplayStarted.Connect(
        this, &ROOT_UpgradesManager::AddUpgradesModifiersToBalanceSystem);
}

const Mechanics::BaseUpgradesConfig* ROOT_UpgradesManager::CurrentMechanicUpgradesConfig() {
    const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
    // Null when there is no current genre or it has no config manager; callers have to test for
    // it.
    return genre && genre->ConfigManager ? genre->ConfigManager->UpgradesConfig() : nullptr;
}

// Gives an empty list when the genre has no upgrades config or the location has no item upgrades.
// The pointers lead into the config's own data, so the caller must not delete them.
std::vector<const ROOT_UpgradeData*> ROOT_UpgradesManager::ItemUpgradesByItemName(const std::string& itemName) {
    const Mechanics::BaseUpgradesConfig* const config = CurrentMechanicUpgradesConfig();
    const Mechanics::UpgradesForLocation* upgrades = nullptr;
    if (!config || !config->TryGetItemUpgradesForCurrentLocation(upgrades)) return {};
    std::vector<const ROOT_UpgradeData*> found;
    for (const Ref<ROOT_UpgradeData>& upgrade : upgrades->upgradeData)
        if (upgrade->LookOf(itemName)) found.push_back(upgrade);
    return found;
}

void ROOT_UpgradesManager::AddUpgradesModifiersToBalanceSystem() {
    const Mechanics::BaseUpgradesConfig* const config = CurrentMechanicUpgradesConfig();
    if (!config) return;
    // A config was found above, which proves that there is a current model to read from.
    const Mechanics::MechanicConfigSpreadsheet& tables =
        *MechanicsConnector::CurrentMechanicsModel()->ConfigSpreadsheet;
    // Made anew for each run, so modifiers of an earlier run are not carried over in it.
    const auto modifiers = std::make_shared<UpgradeCustomModifier>();
    // Either sheet may be absent for a genre; the other one is still used.
    if (tables.itemUpgradesSheet) AddItems(*config, *tables.itemUpgradesSheet, *modifiers);
    if (tables.shopUpgradesSheet) AddLocation(*config, *tables.shopUpgradesSheet, *modifiers);
    Managers::BalanceManager()->AddPrioritizeTemporaryModifierObject(modifiers);
}

}  // namespace Root
