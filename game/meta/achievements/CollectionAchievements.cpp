/*
 * Counts progress for achievements earned outside the levels: currency gained and spent,
 * purchases, upgrades and story achievements. Each class connects to one event in
 * SubscribeToEvents, filters what arrives and passes the rest to AddOne or AddProgress of the base
 * class. Shop upgrades and collectibles can also tell their progress from what is already owned,
 * through ExpectedProgress.
 */
#include "game/meta/achievements/CollectionAchievements.h"

#include <algorithm>
#include <limits>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {

DESCRIBE(ROOT_AchievementGetDiamonds) {}
DESCRIBE(ROOT_AchievementSpendPremiumResource) {}
DESCRIBE(ROOT_AchievementBuyShopUpgradesOnLocation) {
    FIELDS(locationID);
}
DESCRIBE(ROOT_AchievementUpgradeItemsOnLocation) {
    FIELDS(locationID, targetStage);
}
DESCRIBE(ROOT_AchievementPurchaseAllCollectibles) {
    FIELDS(locationName);
}
DESCRIBE(ROOT_AchievementUnlockAllStoryAchievements) {}

namespace {

// Amounts are unsigned and progress is a signed int. The cap keeps a huge amount from turning
// negative: 3000000000 becomes 2147483647.
int AsProgress(std::uint32_t amount) {
    return static_cast<int>(std::min<std::uint32_t>(amount, std::numeric_limits<int>::max()));
}

}  // namespace

void ROOT_AchievementGetDiamonds::SubscribeToEvents() {
    // The subscription is keyed by the resource's name, so Gather does not check which resource
    // was earned.
    Managers::EventManager()->ResourceEarned.Subscribe(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, this,
                                                       &ROOT_AchievementGetDiamonds::Gather);
}

void ROOT_AchievementGetDiamonds::Gather(std::uint32_t amount, const std::string&, const std::string&) {
    AddProgress(AsProgress(amount), true);
}

void ROOT_AchievementSpendPremiumResource::SubscribeToEvents() {
    Managers::EventManager()->ResourceSpend.Subscribe(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, this,
                                                      &ROOT_AchievementSpendPremiumResource::Spend);
}

void ROOT_AchievementSpendPremiumResource::Spend(std::uint32_t amount, const std::string&, const std::string&) {
    AddProgress(AsProgress(amount), true);
}

void ROOT_AchievementBuyShopUpgradesOnLocation::SubscribeToEvents() {
    Managers::EventManager()->ShopUpgradePurchase.Connect(
        this, [this](const std::string& location, const std::string&, std::uint32_t, std::uint32_t) {
            if (location == locationID) AddOne();
        });
}

int ROOT_AchievementBuyShopUpgradesOnLocation::ExpectedProgress() const {
    // Counts the same location as the event handler does, but from the upgrades bought so far.
    return ROOT_UpgradesManager::ShopUpgradesBoughtCount(locationID);
}

void ROOT_AchievementUpgradeItemsOnLocation::SubscribeToEvents() {
    Managers::EventManager()->UpgradeItemOnLocation.Connect(this,
                                                            [this](const std::string& location, bool isFirst) {
                                                                // Later upgrades in this place arrive with isFirst
                                                                // false and add nothing.
                                                                if (isFirst && location == locationID) AddOne();
                                                            });
}

void ROOT_AchievementPurchaseAllCollectibles::SubscribeToEvents() {
    Managers::EventManager()->CollectiblePurchased.Connect(this, [this](const auto&, const std::string& location) {
        if (IsConsidered(location)) AddOne();
    });
}

// Shared by the event handler and ExpectedProgress, so both count the same scenes. A name that is
// empty or only blanks accepts every scene; otherwise upper and lower case make no difference.
bool ROOT_AchievementPurchaseAllCollectibles::IsConsidered(const std::string& location) const {
    return engine::text::Trim(locationName).empty() || engine::text::EqualIgnoringCase(location, locationName);
}

int ROOT_AchievementPurchaseAllCollectibles::ExpectedProgress() const {
    int count = 0;
    // Sums over the scenes of the selected slot: with no name set, scenes with 2 and 3 bought
    // collectibles give 5.
    for (const auto& [scene, bought] : Managers::PlayerProfile()->SelectedSlot().collectiblesData)
        if (IsConsidered(scene)) count += bought.PurchasedCollectiblesCount();
    return count;
}

void ROOT_AchievementUnlockAllStoryAchievements::SubscribeToEvents() {
    Managers::EventManager()->StoryAchievementUnlocked.Connect(this, [this](const std::string&) {
        // The config is fetched at each event. If it is missing or of another type the cast gives
        // null, and nothing is counted.
        const auto* const story = dynamic_cast<const ROOT_StoryAchievementsConfig*>(
            Managers::ConfigManager()->StoryAchievementsConfig.Get());
        // Single unlocks add nothing; one step is made when an unlock finds the whole set
        // complete.
        if (story && story->AllStoryAchievementsUnlocked()) AddOne();
    });
}

}  // namespace Root
