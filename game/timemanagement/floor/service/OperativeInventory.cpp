/*
 * Keeps what a worker holds and what the scheduled visits are expected to bring. Held goods belong
 * to the carrier, normally the main worker, while pending ones stay with the worker who booked
 * them. BookGhostItem makes a pending entry or extends one, AddInventoryItem turns the entry of
 * the present visit into a held one, and EventSucceded or EventFailed tidies up afterwards.
 * Entries are shared pointers, so currentGhost still means the same entry after it has moved from
 * one list to the other.
 */
#include "game/timemanagement/floor/service/OperativeInventory.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timemanagement/core/TM_BalanceManager.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/ui/flying/ROOT_FlyingObject.h"

namespace TimeManagement {
namespace {

using Entry = OperativeInventory::Entry;

/// The first of this good that fits; none otherwise.
template <class Test>
Entry Find(const std::vector<Entry>& entries, const Item* item, Test fits) {
    const auto found =
        std::ranges::find_if(entries, [&](const Entry& entry) { return entry->item == item && fits(*entry); });
    return found == entries.end() ? nullptr : *found;
}

Entry Find(const std::vector<Entry>& entries, const Item* item) {
    return Find(entries, item, [](const auto&) { return true; });
}

/// What the worker has in hand is this pending item, or becomes it by steps that are still to be made.
bool IsOnTheWayTo(const OperativeInventory::InventoryItem& pending, const Item* inHand) {
    // Any step left is enough, whichever it is; the steps are not compared with what is in hand.
    // With no steps left, the item itself must match.
    return pending.item == inHand || !pending.receipeSteps.empty();
}

}  // namespace

DESCRIBE(OperativeInventory) {
    FIELDS(RoleType, InventorySize);
}

// Helpers put what they fetch into the hands of the main worker. On a floor without one, they
// carry it themselves.
OperativeInventory& OperativeInventory::Carrier() {
    if (RoleType == Role::Main) return *this;
    TM_Operative* const main = Floor::Now()->GetMainOperative();
    return main ? *main : *this;
}

// Held items

/// A pending item of the present visit becomes the held one, with all that was planned for it. A visit can bring
/// more.
void OperativeInventory::AddInventoryItem(Item& item) {
    OperativeInventory& carrier = Carrier();
    // Room is checked here only when a helper adds to another's hands. The carrier's own additions
    // are not refused.
    if (&carrier != this && !HasRoom()) return;
    // One visit may bring two goods, and the first has then moved currentGhost to the held ones
    // already. Without this test the same entry would be listed twice, and marking one would mark
    // both. The second good gets a fresh entry, for which RemoveGhost finds nothing to erase.
    const bool isHeld = std::ranges::find(carrier._inventory, currentGhost) != carrier._inventory.end();
    const bool isExpected = currentGhost && currentGhost->item == &item && !isHeld;
    const Entry entry = isExpected ? currentGhost : std::make_shared<InventoryItem>(InventoryItem{.item = &item});
    RemoveGhost(entry);
    carrier._inventory.push_back(entry);
    carrier.ShowCarrying();
    TM_Managers::EventManager()->ItemPicked.Raise(static_cast<TM_Operative*>(&carrier), &item);
}

bool OperativeInventory::HasInventoryItem(const Item* item) const {
    return Find(Carrier()._inventory, item) != nullptr;
}

bool OperativeInventory::TakeForCheck(const Item* item) {
    // Each success marks one entry, so a second question about the same good needs a second one in
    // hand: with a single A held, the first call gives true and the next false. RefreshBusyItems
    // clears the marks before a new count.
    const Entry free = Find(Carrier()._inventory, item, [](const auto& entry) { return !entry.temporaryBusy; });
    if (free) free->temporaryBusy = true;
    return free != nullptr;
}

void OperativeInventory::RefreshBusyItems() {
    for (const Entry& entry : Carrier()._inventory) entry->temporaryBusy = false;
}

bool OperativeInventory::HasItemFromList(const std::vector<Ref<Item>>& items) const {
    // Held goods are looked up at the carrier, pending ones at this worker alone.
    return std::ranges::any_of(
        items, [this](const Ref<Item>& item) { return HasInventoryItem(item) || HasInventoryGhostItem(item); });
}

Item* OperativeInventory::GetFirstInventoryItemNotInList(const std::vector<Ref<Item>>& items) const {
    for (const Entry& entry : Carrier()._inventory)
        if (std::ranges::find(items, entry->item) == items.end()) return entry->item;
    // Reached when every held good is in the list, or nothing is held. The result is then the
    // first of the list, which need not be in hand, or null for an empty list.
    return items.empty() ? nullptr : items.front().Get();
}

int OperativeInventory::GetItemIndexInInventory(const Item* item) const {
    const auto& held = Carrier()._inventory;
    const auto found = std::ranges::find(held, item, [](const Entry& entry) { return entry->item.Get(); });
    // Null gives -1 even if an entry has lost its item, which the search would otherwise match.
    return !item || found == held.end() ? -1 : static_cast<int>(found - held.begin());
}

int OperativeInventory::GetItemCount(const Item* item) const {
    return static_cast<int>(
        std::ranges::count(Carrier()._inventory, item, [](const Entry& entry) { return entry->item.Get(); }));
}

void OperativeInventory::RemoveInventoryItem(const Item* item, int removePosition) {
    // A helper passes on the item but not the position, so the carrier removes the first one that
    // matches.
    if (RoleType != Role::Main && &Carrier() != this) return Carrier().RemoveInventoryItem(item, -1);
    const int place = removePosition < 0 ? GetItemIndexInInventory(item) : removePosition;
    if (place < 0 || place >= InventoryCount()) return;
    // Removal by position works only on a slot marked by SetItemOnUnderRemove; if the mark is
    // missing, nothing happens. Removal by item needs no mark. In both cases the goods behind move
    // up: from A, B, C without B, C goes from slot 2 to slot 1.
    if (removePosition >= 0 && !_inventory[place]->isUnderRemove) return;
    _inventory.erase(_inventory.begin() + place);
    ShowCarrying();
}

/// With something in hand it walks with a tray, if it has one.
void OperativeInventory::ShowCarrying() {
    if (!actor || !movement || actor->walkServingTrayAnimation.empty()) return;
    movement->ChangeMovementWithTrayAnimation(_inventory.empty() ? "walk" : actor->walkServingTrayAnimation);
    // A worker who is walking or has a target keeps the present animation; only one who stands
    // idle goes back to the idle one.
    if (_inventory.empty() && !movement->IsMoving() && !CurrTarget()) ResetIdleAnimation();
}

OperativeInventory::ItemData OperativeInventory::GetItemData(int slot) const {
    if (slot < 0) return {};
    if (slot < InventoryCount()) {
        const InventoryItem& held = *_inventory[slot];
        return {held.item, static_cast<bool>(held.flyingItem), held.isUnderRemove, held.timeLeftToRemove};
    }
    // Slots count the held goods first and the pending ones after them. With 2 held and 3 pending,
    // slot 3 is the second pending one and slot 5 is empty.
    const auto ghost = static_cast<std::size_t>(slot - InventoryCount());
    return ghost < _inventoryGhosts.size() ? ItemData{.item = _inventoryGhosts[ghost]->item, .isGhost = true}
                                           : ItemData();
}

void OperativeInventory::SetItemOnUnderRemove(int slot) {
    if (slot >= 0 && slot < InventoryCount()) _inventory[slot]->isUnderRemove = true;
}

void OperativeInventory::SetItemRemovableTimeLeft(int slot, float seconds) {
    if (slot < 0 || slot >= InventoryCount())
        return Root::Report::CodeError("Slot on number - {0} not found.", slot);
    _inventory[slot]->timeLeftToRemove = seconds;
}

void OperativeInventory::SetInventorySize(int size) {
    // The balance may change the size that was asked for, and the range from 0 to the maximum is
    // checked on the result. A size outside it is reported but stays set. The shown view is
    // activated again to take over the new size.
    InventorySize = TM_Managers::BalanceManager()->ModifyInventorySize(size);
    if (InventorySize < 0 || InventorySize > TM_CONSTANTS::INVENTORY_MAX_SIZE)
        Root::Report::TimelineError(nullptr, "INVENTORY bad inventory size", std::to_string(InventorySize));
    if (InventoryView* const view = InventoryView::Shown()) view->Activate();
}

void OperativeInventory::SetVirtualItem(Item* item) {
    virtualItem = item;
}

void OperativeInventory::SetFlyingItem(const Item* item, Root::ROOT_FlyingObject* flight) {
    // Searched from the back, so of several equal goods the one booked last gets the flight. If
    // none is pending, the flight is not noted.
    const auto last = std::ranges::find(_inventoryGhosts.rbegin(), _inventoryGhosts.rend(), item,
                                        [](const Entry& entry) { return entry->item.Get(); });
    if (last != _inventoryGhosts.rend()) (*last)->flyingItem = flight;
}

void OperativeInventory::ResetFlyingItem(const Item* item) {
    // Looks among the held goods, as AddInventoryItem has moved the entry there. One call clears
    // one flight: of two equal goods still flying, the later one is cleared first.
    for (auto entry = _inventory.rbegin(); entry != _inventory.rend(); ++entry) {
        if ((*entry)->item != item || !(*entry)->flyingItem) continue;
        (*entry)->flyingItem = nullptr;
        return;
    }
}

// Pending items

bool OperativeInventory::TryUseGhostItem(const Item* item) {
    const auto isFree = [](const InventoryItem& entry) { return !entry.used; };
    // Held goods are used up before pending ones. The mark keeps a good from feeding two visits:
    // with one A, the second visit that needs it gets false. EventFailed takes the marks off
    // again.
    Entry free = Find(_inventory, item, isFree);
    if (!free) free = Find(_inventoryGhosts, item, isFree);
    if (free) free->used = true;
    return free != nullptr;
}

Item* OperativeInventory::GetLastGhost() const {
    return _inventoryGhosts.empty() ? nullptr : _inventoryGhosts.back()->item.Get();
}

bool OperativeInventory::HasInventoryGhostItem(const Item* item) const {
    return Find(_inventoryGhosts, item) != nullptr;
}

void OperativeInventory::AddGhostItem(Item& item) {
    _inventoryGhosts.push_back(std::make_shared<InventoryItem>(InventoryItem{.item = &item}));
}

void OperativeInventory::RemoveGhostItemFromCurrentEvent() {
    RemoveGhost(currentGhost);
}

void OperativeInventory::RemoveGhost(const Entry& ghost) {
    // Compares the entries themselves, not their goods, so another pending entry for the same good
    // stays.
    std::erase(_inventoryGhosts, ghost);
}

Entry OperativeInventory::GetProperInventoryGhost(const TM_Recipe& recipe) const {
    // Prefers the entry that stands at the recipe's input. Otherwise the latest one is taken, as
    // its later stages may have given it another item already.
    if (const Entry input = Find(_inventoryGhosts, recipe.input)) return input;
    return _inventoryGhosts.empty() ? nullptr : _inventoryGhosts.back();
}

Entry OperativeInventory::BookGhostItem(const OperativeTarget& target, bool insertFirst) {
    auto* const maker = target.object->Get<ItemMaker>();
    const TM_Recipe* const recipe = maker ? maker->GetScheduledRecipe(static_cast<TM_Operative&>(*this)) : nullptr;
    const bool isMade = recipe && recipe->output && Floor::Now()->IsItemAvailable(recipe->output->object->Name());
    // A visit that needs no input, or makes nothing available, does not go on with the compound
    // shown. This has to run before BookRecipe, because back() must still be the entry booked
    // before this visit.
    if (!isMade || !recipe->input) {
        CurrentCompound.HideCompoundBubble();
        if (!CurrentCompound.IsBubbleShown() && !_inventoryGhosts.empty() &&
            !_inventoryGhosts.back()->receipeSteps.empty())
            CurrentCompound.ShouldBubbleBeClosed = true;
    }
    return recipe && recipe->output ? BookRecipe(*maker, *recipe, target, insertFirst) : nullptr;
}

/// A step of something compound belongs to what it will become one day, which is pending already.
Entry OperativeInventory::BookRecipe(const ItemMaker& maker, const TM_Recipe& recipe, const OperativeTarget& target,
                                     bool insertFirst) {
    const bool isCooker = dynamic_cast<const ItemCooker*>(&maker);
    Entry entry;
    // A cooker gets an entry of its own even for a virtual input; elsewhere such an input
    // continues a pending entry.
    if (IsVirtual(recipe.input) && !isCooker) entry = GetProperInventoryGhost(recipe);
    if (entry) {
        // The first stage opens the entry and is not listed as a step; later ones are. Visits that
        // make V1, V2 and then R share one entry with the steps V2 and R.
        entry->receipeSteps.push_back(recipe.output);
    } else {
        entry = std::make_shared<InventoryItem>();
        // A visit put first in the schedule has its entry first too, so both keep the same order.
        _inventoryGhosts.insert(insertFirst ? _inventoryGhosts.begin() : _inventoryGhosts.end(), entry);
    }
    if (IsVirtual(recipe.output))
        entry->inCooker = std::ranges::any_of(Floor::Now()->ItemCookers, [&](const Ref<ItemCooker>& cooker) {
            return cooker && cooker->GetRecipeForInputItem(recipe.output);
        });
    const bool fillsUpStock = recipe.output->object->Get<TM_Stocker>();
    // Set anew at each step, so the entry shows what the latest booked visit leads to. Filling up
    // a stock puts nothing in hand, and the good of the visited station stands for it.
    entry->item = fillsUpStock ? target.object->Get<Item>() : maker.GetOutputOfItem(recipe.output);
    return entry;
}

/// What was begun fails when the next visit has nothing to do with it.
void OperativeInventory::CheckCompoundAgainst(const Entry& ghost) {
    if (!CurrentCompound.CompoundInProcess) return;
    // The compound goes on only if a stage is in hand and the next visit's entry can still come
    // from it. Otherwise the stocks are told of the failure before the compound is ended.
    if (virtualItem && ghost && IsOnTheWayTo(*ghost, virtualItem)) return;
    CurrentCompound.HandleCompoundStockers(false);
    CurrentCompound.FinishCompound();
}

void OperativeInventory::EventSucceded() {
    // With no stage in hand the visit is complete and its entry can go. With one, the entry has to
    // stay for the steps to come.
    if (!virtualItem) return RemoveGhost(currentGhost);
    if (!currentGhost) return;
    auto& steps = currentGhost->receipeSteps;
    // Steps are ticked off in order: with V2 and R left and V2 in hand, only R remains. After V1,
    // which is not listed, nothing is erased, and the steps left keep the entry valid.
    if (!steps.empty() && steps.front() == virtualItem) {
        steps.erase(steps.begin());
        if (steps.empty() && CurrentCompound.ShouldBubbleBeClosed) CurrentCompound.HideBubbleAndClearSelection();
    } else if (!IsOnTheWayTo(*currentGhost, virtualItem)) {
        EventFailed(false);
    }
}

void OperativeInventory::EventFailed(bool shouldHideCompound) {
    // Held goods stay in hand and only lose their booking, so that later visits can use them. The
    // pending ones are all dropped, as the plan they belonged to no longer holds.
    for (const Entry& entry : _inventory) entry->used = false;
    ClearGhosts();
    if (shouldHideCompound) CurrentCompound.HideBubbleAndClearSelection();
}

}  // namespace TimeManagement
