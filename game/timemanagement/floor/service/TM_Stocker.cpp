/*
 * Keeps the number of goods in a store and makes the scene show it. Created checks the values set
 * in the scene, and Init then takes the capacity and the starting count from the balance. Later
 * changes go through Increment, Decrement and SetCounter, which hold the count between 0 and
 * maxCount and end in RefreshDisplay. Goods taken for a compound are counted apart, so that they
 * can come back if it fails.
 */
#include "game/timemanagement/floor/service/TM_Stocker.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/StockerCounter.h"

namespace TimeManagement {

DESCRIBE(TM_Stocker) {
    FIELDS(incrementValue, flyingItemsCountDependentOnIncrement, flyingItemDelay, initialCount, maxCount,
           autoScheduleRestock, visibleWhenEmpty, restockers, emptyStockerObject, pieces);
}

void TM_Stocker::Created() {
    spriteRenderer = object->Get<engine::SpriteRenderer>();
    if (initialCount < 0)
        Root::Report::InspectorWarning("Initial count for stocker: {0}, must be greater than 0. Value changed to 0",
                                       object->Name());
    if (initialCount > maxCount)
        Root::Report::InspectorWarning(
            "Initial count for stocker: {0}, must be smaller than max count. Value changed to {1} (max count)",
            object->Name(), maxCount);
    // The inner max keeps the bounds of clamp in order, as it needs the lower one not to exceed
    // the upper: with maxCount at -1, an initialCount of 5 becomes clamp(5, 0, 0), which is 0.
    initialCount = std::clamp(initialCount, 0, std::max(maxCount, 0));
    CheckEmptyStockerObject();
}

// Only warns and changes nothing.
void TM_Stocker::CheckEmptyStockerObject() const {
    if (!emptyStockerObject)
        return Root::Report::InspectorWarning("{0} has no emptyStockerObject assigned in TM_Stocker component.",
                                              object->Name());
    const std::string& name = emptyStockerObject->Name();
    if (!emptyStockerObject->Get<engine::SpriteRenderer>())
        Root::Report::InspectorWarning("{0} has no SpriteRenderer component", name);
    if (!emptyStockerObject->Get<Item>()) Root::Report::InspectorWarning("{0} has no Item component.", name);
}

void TM_Stocker::Init() {
    const auto value = [this](const char* name) {
        return static_cast<int>(Root::Managers::BalanceManager()->GetValueForObject(name, *object));
    };
    // Only the first restocker is looked at. Without it, maxCount keeps the value it had before.
    if (!restockers.empty() && restockers.front())
        maxCount = value(TM_MasterValuesNames::RESTOCK_EXTRA_CAPACITY);
    else
        Root::Report::Log(
            "There is no restocker listed for stocker {0}. "
            "That will not allow to use RESTOCK_EXTRA_CAPACITY master value",
            object->Name());
    // Comes after maxCount is settled, since that is the cap: a balance value of 8 with a capacity
    // of 5 gives 5.
    count = std::min(maxCount, value(TM_MasterValuesNames::STOCKER_INITIAL_COUNT));
    RefreshDisplay();
}

Item* TM_Stocker::EmptyStockerItem() const {
    return emptyStockerObject ? emptyStockerObject->Get<Item>() : nullptr;
}

void TM_Stocker::Increment(int amount) {
    // What doesn't fit is lost: 4 and 3 more with a maxCount of 5 make 5. The event is raised even
    // when nothing was added.
    count = std::min(count + amount, maxCount);
    if (const auto events = TM_Managers::EventManager()) events->StockerRestocked.Raise(this);
    RefreshDisplay();
}

void TM_Stocker::Decrement(int amount, bool canBeRestored) {
    if (count <= 0) return;
    // Cut to what is there before it is noted for the compound, so no more can come back than was
    // taken: asking for 3 with 2 left takes and notes 2.
    amount = std::min(amount, count);
    count -= amount;
    if (canBeRestored) usedForCurrentCompound += amount;
    if (const auto events = TM_Managers::EventManager()) events->StockerDecrement.Raise(this);
    RefreshDisplay();
}

void TM_Stocker::SetCounter(int value) {
    const std::string start = object->Name() + " TM_Stocker counter's value cannot be set to {0}, ";
    if (value > maxCount)
        Root::Report::CodeWarning(start + "maxCount is set to {1}. Value changed to {1}.", value, maxCount);
    if (value < 0) Root::Report::CodeWarning(start + "value cannot be lower than 0. Value changed to 0.", value);
    // Unlike Increment and Decrement, this raises no event.
    count = std::clamp(value, 0, maxCount);
    RefreshDisplay();
}

void TM_Stocker::OnStockerCompoundFailed() {
    // The tally is cleared as it is read, so a second failure gives nothing back; at zero,
    // Increment and its event are skipped.
    if (const int used = std::exchange(usedForCurrentCompound, 0)) Increment(used);
}

void TM_Stocker::RefreshDisplay() {
    const auto* const counter = object->GetBelow<StockerCounter>();
    // The store's own sprite gives way to a counter that shows images, whatever the count.
    if (spriteRenderer)
        spriteRenderer->SetEnabled((visibleWhenEmpty || count > 0) && !(counter && counter->IfShowsImages()));
    if (counter) counter->Refresh(count);
    if (emptyStockerObject) emptyStockerObject->SetActive(count == 0);
    // The first pieces stand for the goods left: a count of 2 shows pieces 0 and 1 and hides the
    // rest.
    for (std::size_t i = 0; i < pieces.size(); ++i)
        if (pieces[i]) pieces[i]->SetActive(std::cmp_less(i, count));
}

std::vector<Item*> TM_Stocker::Items() const {
    const auto* const maker = object->Get<ItemMaker>();
    return maker ? maker->GetAllOutputs() : std::vector<Item*>();
}

// Finds the first maker on the floor, other than one on this same object, with a recipe whose
// output is the Item on this object; null if there is none.
ItemMaker* TM_Stocker::TryGetRestockingItemMaker() const {
    const auto* const item = object->Get<Item>();
    for (const Ref<ItemMaker>& maker : Floor::Now()->ItemMakers)
        if (maker && maker->object != object && maker->GetRecipeForOutputItem(item, false)) return maker;
    return nullptr;
}

}  // namespace TimeManagement
