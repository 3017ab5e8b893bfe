/*
 * Each achievement here connects one handler to a game or floor event, tests what the event
 * reports and adds to its own count. Some add one for each matching event, others add an amount
 * such as diamonds, bonus score or goods served. The floor's own events come through FloorEvents,
 * while rewards and finished levels come from the game's general event manager.
 */
#include "game/timemanagement/goals/TM_Achievements.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/level/TM_PlayerProfile.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(FloorAchievement) {}
DESCRIBE(TM_AchievementGetCritters) {}
DESCRIBE(TM_AchievementCrittersOnAllLevels) {}
DESCRIBE(TM_AchievementEarnDiamonds) {}
DESCRIBE(TM_AchievementEarnCoinsForBonuses) {}
DESCRIBE(TM_AchievementDontServeCustomers) {}
DESCRIBE(TM_AchievementServeSatisfied) {}
DESCRIBE(TM_AchievementSpawnOrderTargets) {}
DESCRIBE(TM_AchievementGetBonuses) {
    FIELDS(bonusType, locationName);
}
DESCRIBE(TM_AchievementPickUpNItems) {
    FIELDS(itemNames);
}
DESCRIBE(TM_AchievementServeNItems) {
    FIELDS(itemNames);
}
DESCRIBE(TM_AchievementServeItemsToOrderTarget) {
    FIELDS(countAllOrderTargets, orderTargetType);
}
DESCRIBE(TM_AchievementServeOrderTargetsOfType) {
    FIELDS(orderTargetType);
}

namespace {

// Dereferences without a check, so the floor's event manager has to exist before a handler is
// connected through it.
TM_EventManager& FloorEvents() {
    return *TM_Managers::EventManager();
}

// Returns how often the name is listed, not just whether it is, so a name entered twice counts
// double where the number is used.
int CountOf(const std::vector<std::string>& names, const std::string& name) {
    return static_cast<int>(std::ranges::count(names, name));
}

// A missing guest has been nowhere. Repeated visits make no difference to the answer.
bool HasBeenAt(const TM_Customer* guest, TM_OrderTarget::OrderTargetType type) {
    return guest && std::ranges::count(guest->VisitedTargetsTypes(), static_cast<int>(type)) > 0;
}

}  // namespace

// True only while there is a floor event manager, which FloorEvents relies on.
bool FloorAchievement::HasSomethingToCount() const {
    return TM_Managers::EventManager();
}

void TM_AchievementGetCritters::SubscribeToEvents() {
    Managers::EventManager()->LevelRewardsHandling.Connect(
        this, [this](Root::LevelRewardData* rewards, bool isCompleted) {
            const auto isNewAnimal = [](const Root::LevelRewardEntity& one) {
                return one.ID == "Critter" && one.IsNewlyEarned;
            };
            // The rewards come in groups, so the search goes through the entries of each. Several
            // new animals in one level still add only one.
            const bool isFound = std::ranges::any_of(rewards->BonusRewards, [&](const auto& group) {
                return std::ranges::any_of(group.second, isNewAnimal);
            });
            if (isCompleted && isFound) AddOne();
        });
}

void TM_AchievementCrittersOnAllLevels::SubscribeToEvents() {
    Managers::EventManager()->LevelComplete.Connect(this, [this](const std::string& levelId, bool) {
        const TM_LevelData* const record = TM_PlayerProfile::GetLevelData(levelId);
        // A level without a record is passed over; a critter value of 0 already counts as found.
        if (record && record->critter >= 0) AddOne();
    });
}

void TM_AchievementEarnDiamonds::SubscribeToEvents() {
    Managers::EventManager()->LevelComplete.Connect(this, [this](const std::string&, bool) {
        const auto& rewards = Managers::LevelLauncher()->LevelRewardData;
        // Without reward data the amount is 0, and nothing is added.
        const std::uint32_t gathered = rewards ? rewards->GetGatheredResource(Root::ROOT_ResourcesIds::Premium) : 0;
        if (gathered > 0) AddProgress(static_cast<int>(gathered), true);
    });
}

void TM_AchievementEarnCoinsForBonuses::SubscribeToEvents() {
    // Adds the score of each bonus, not the number of bonuses: two worth 20 and 30 add 50.
    FloorEvents().BonusEarned.Connect(
        this, [this](auto, int, std::uint32_t score, auto, auto) { AddProgress(static_cast<int>(score), true); });
}

void TM_AchievementDontServeCustomers::SubscribeToEvents() {
    FloorEvents().OrderComplete.Connect(this, [this](TM_Order*, bool isServed) {
        // Counts orders that end unserved, not guests.
        if (!isServed) AddOne();
    });
}

void TM_AchievementServeSatisfied::SubscribeToEvents() {
    constexpr float satisfied = 4;
    FloorEvents().CustomerPaid.Connect(this, [this](TM_Customer* guest) {
        // Exactly 4 isn't enough; 4.5 is.
        if (guest && guest->patience.Satisfaction() > satisfied) AddOne();
    });
}

void TM_AchievementSpawnOrderTargets::SubscribeToEvents() {
    FloorEvents().OrderTargetSpawned.Connect(this, [this](auto, auto) { AddOne(); });
}

void TM_AchievementGetBonuses::SubscribeToEvents() {
    FloorEvents().BonusEarned.Connect(
        this, [this](Root::BonusType type, int, auto, const std::string& location, auto) {
            // Only the configured name is trimmed, so stray spaces around it do no harm, while the
            // event's location has to match exactly.
            const bool isHere = locationName.empty() || engine::text::Trim(locationName) == location;
            if (type == bonusType && isHere) AddOne();
        });
}

void TM_AchievementPickUpNItems::SubscribeToEvents() {
    FloorEvents().ItemPicked.Connect(this, [this](auto, Item* item) {
        if (itemNames.empty() || CountOf(itemNames, item->object->Name()) > 0) AddOne();
    });
}

void TM_AchievementServeNItems::SubscribeToEvents() {
    FloorEvents().OrderService.Connect(this, [this](auto, auto, const std::vector<Ref<Item>>& served) {
        int count = 0;
        // With A listed twice and B once, serving one A and one B adds 3. An empty list adds
        // nothing here, unlike in TM_AchievementPickUpNItems, where it stands for all goods.
        for (const Ref<Item>& item : served) count += CountOf(itemNames, item->object->Name());
        if (count > 0) AddProgress(count, true);
    });
}

void TM_AchievementServeItemsToOrderTarget::SubscribeToEvents() {
    FloorEvents().OrderComplete.Connect(this, [this](TM_Order* order, bool isServed) {
        // Adds one for each order, however many goods it held. With countAllOrderTargets set, the
        // guest isn't looked at.
        if (isServed && (countAllOrderTargets || HasBeenAt(order->Customer, orderTargetType))) AddOne();
    });
}

void TM_AchievementServeOrderTargetsOfType::SubscribeToEvents() {
    FloorEvents().CustomerPaid.Connect(this, [this](TM_Customer* guest) {
        // One for each payment, even if the guest was at several places of this type.
        if (HasBeenAt(guest, orderTargetType)) AddOne();
    });
}

}  // namespace TimeManagement
