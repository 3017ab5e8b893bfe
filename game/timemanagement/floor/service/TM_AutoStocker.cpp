/*
 * Changes a stock by incrementValue once a delay has run out. Update lets the timer grow while the
 * level runs and no cover lies over the floor, then asks whether the condition of autoRestockType
 * holds and nobody is using the place. Increment and Decrement set the timer back to zero, so the
 * delay counts from the last change, whether a worker or Update itself made it.
 */
#include "game/timemanagement/floor/service/TM_AutoStocker.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(TM_AutoStocker) {
    FIELDS(autoRestockType, autoRestockDelay);
}

// With Destock the call restarts the delay but adds nothing, since work there empties the stock.
void TM_AutoStocker::Increment(int amount) {
    _autoRestockTimer = 0;
    if (!IsEmptiedByWork()) TM_Stocker::Increment(amount);
}

void TM_AutoStocker::Decrement(int amount, bool canBeRestored) {
    _autoRestockTimer = 0;
    TM_Stocker::Decrement(amount, canBeRestored);
}

bool TM_AutoStocker::IsInTray() const {
    const TM_Operative* const worker = Floor::Now()->GetMainOperative();
    return worker && std::ranges::any_of(Items(), [&](const Item* item) { return worker->HasInventoryItem(item); });
}

// An item still on its way to a guest counts as delivered too.
bool TM_AutoStocker::WasDelivered() const {
    const TM_OrderManager& orders = *TM_Managers::OrderManager();
    const auto isIn = [](const std::vector<Ref<Item>>& list, const Item* item) {
        return std::ranges::find(list, item, [](const Ref<Item>& one) { return one.Get(); }) != list.end();
    };
    return std::ranges::any_of(Items(), [&](const Item* item) {
        return isIn(orders.deliveredItems, item) || isIn(orders.currentlyDeliveringItems, item);
    });
}

bool TM_AutoStocker::IsConditionForAutoRestockTypeMet() const {
    switch (autoRestockType) {
        case AutoRestockType::None: return false;
        case AutoRestockType::WhenNotFull: return Count() < MaxCount();
        case AutoRestockType::WhenEmpty: return Count() == 0;
        case AutoRestockType::WhenEmptyAndNotInTray: return Count() == 0 && !IsInTray();
        case AutoRestockType::WhenEmptyAndNotInTrayAndNeverDelivered:
            return Count() == 0 && !IsInTray() && !WasDelivered();
        case AutoRestockType::Destock: return Count() > 0;
    }
    return false;
}

/// Nothing changes under somebody's hands.
bool TM_AutoStocker::IsBeingUsed() const {
    // A worker's CurrentInteractionTarget is set before the walk begins, so somebody on the way
    // already holds the change back.
    const auto* const place = object->Get<OperativeTarget>();
    return place && std::ranges::any_of(Floor::Now()->operatives, [place](const auto& worker) {
               return worker && worker->CurrentInteractionTarget == place;
           });
}

void TM_AutoStocker::Update() {
    const auto core = TM_Managers::GameplayCore();
    if (autoRestockType == AutoRestockType::None || !core || !core->IsRunning || Floor::IsCovered()) return;
    _autoRestockTimer += engine::Time::Delta();
    // The timer isn't reset when a test fails, so an overdue change comes as soon as the condition
    // holds and the worker leaves. With WhenNotFull, a delay of 3 and an incrementValue of 1, an
    // untouched stock gains one every 3 seconds until it is full.
    if (_autoRestockTimer < autoRestockDelay || !IsConditionForAutoRestockTypeMet() || IsBeingUsed()) return;
    if (IsEmptiedByWork())
        Decrement(incrementValue, false);
    else
        Increment(incrementValue);
}

}  // namespace TimeManagement
