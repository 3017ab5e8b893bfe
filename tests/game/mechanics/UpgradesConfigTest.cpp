/*
 * Checks that a configs manager keeps the first upgrades config it is given, and that the config
 * finds upgrades by the name of a place. Registration takes effect while the world steps, so each
 * object gets its frames before the result is read.
 */
#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/mechanics/BaseConfigManager.h"
#include "tests/Mistakes.h"

namespace TimeManagement {

class TriedConfigs : public Mechanics::BaseConfigManager {
    DESCRIBED(TriedConfigs, Mechanics::BaseConfigManager)
};
DESCRIBE(TriedConfigs) {}
class TriedUpgrades : public Mechanics::BaseUpgradesConfig {
    DESCRIBED(TriedUpgrades, Mechanics::BaseUpgradesConfig)
};
DESCRIBE(TriedUpgrades) {}

namespace {

TEST(UpgradesConfigTest, PlacesAreFoundByNameAndTheFirstOfTwoCounts) {
    engine::World world;
    engine::Mistakes mistakes;
    Root::ROOT_UpgradeData upgrade;
    auto& first = Object::Create("first").Add<TriedUpgrades>();  // before the manager that hands it out
    // The second "tea" has no upgrades, so the size of the list found tells which of the two was
    // taken.
    first.itemUpgrades = {{"tea", {&upgrade}}, {"tea", {}}, {"fish", {}}};
    auto& configs = Object::Create("configs").Add<TriedConfigs>();
    world.Step();
    world.Step();
    Object::Create("second").Add<TriedUpgrades>();
    world.Step();
    EXPECT_EQ(configs.UpgradesConfig(), &first);

    const Mechanics::UpgradesForLocation* found = nullptr;
    EXPECT_TRUE(first.TryGetItemUpgradesForLocation("tea", found));
    EXPECT_EQ(found->upgradeData.size(), 1U);
    // "fish" is listed but has no upgrades and "boat" is not listed at all. Both count as not
    // found, and the result left from "tea" is set back to null.
    for (const char* nothing : {"fish", "boat"}) {
        EXPECT_FALSE(first.TryGetItemUpgradesForLocation(nothing, found));
        EXPECT_FALSE(found);
    }
    // The connector outlives this world, so it is cleared for the tests that follow.
    Root::MechanicsConnector::Clear();
}

}  // namespace
}  // namespace TimeManagement
