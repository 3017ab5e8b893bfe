/*
 * Shows what one worker carries, slot by slot. Init blanks and hides the slots, Activate looks the
 * worker up by operativeRole and opens as many slots as its inventory has, and from then on Update
 * copies the worker's item data into them. The slot queries all go through FindSlot, which looks
 * only at the slots in use and finds nothing while there is no worker.
 */
#include "game/timemanagement/content/InventoryView.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/core/Extensions.h"
#include "game/timemanagement/content/ItemView.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(InventoryView) {
    FIELDS(operativeRole, critterParent, itemsParentObject, itemViews);
}

InventoryView* InventoryView::Shown() {
    return engine::Find<InventoryView>();
}

void InventoryView::Init() {
    activated = false;
    operative = nullptr;
    for (const Ref<ItemView>& slot : itemViews) {
        slot->Clear();
        slot->object->SetActive(false);
    }
}

void InventoryView::Activate() {
    operative = TM_Managers::LevelManager()->GetOperativeByRole(operativeRole);
    activated = operative;
    // With no worker in this role the slots stay as they were, and activated is false, so Update
    // does nothing.
    if (!operative) return;
    const int size = operative->InventorySize;
    for (int i = 0; std::cmp_less(i, itemViews.size()); ++i) {
        itemViews[i]->object->SetActive(i < size);
        itemViews[i]->Init(i, [this] { StopRemoving(); });
    }
    // Shown only if at least one slot is left over: with 7 views, a size of 5 shows it and a size
    // of 7 hides it.
    if (critterParent) critterParent->SetActive(std::cmp_less(size, itemViews.size()));
    Extensions::DoPulse(itemsParentObject, 1);
    Refresh();
}

void InventoryView::Update() {
    if (activated && operative) Refresh();
}

void InventoryView::Refresh() {
    // The smaller count keeps the index inside itemViews when the inventory is larger than the
    // views at hand.
    const int shown = std::min(operative->InventorySize, static_cast<int>(itemViews.size()));
    for (int i = 0; i < shown; ++i) {
        const auto [item, isGhost, isUnderRemove, timeLeft] = operative->GetItemData(i);
        itemViews[i]->Refresh(item, isGhost, isUnderRemove, timeLeft);
    }
}

template <class Test>
ItemView* InventoryView::FindSlot(Test fits) const {
    if (!operative) return nullptr;
    const int shown = std::min(operative->InventorySize, static_cast<int>(itemViews.size()));
    const auto last = itemViews.begin() + shown;
    const auto found =
        std::find_if(itemViews.begin(), last, [&](const Ref<ItemView>& slot) { return fits(*slot); });
    return found == last ? nullptr : found->Get();
}

// A slot already reserved for this very item counts as free too. The first match from the left
// wins, so an empty slot before the reserved one is returned instead.
ItemView* InventoryView::GetFreeSlotForItem(const Item* item) const {
    return FindSlot([item](const ItemView& slot) {
        return !slot.CurrentItem() || (slot.CurrentItem() == item && slot.IsReserved());
    });
}

ItemView* InventoryView::GetSlotWithItem(const Item* item) const {
    return FindSlot([item](const ItemView& slot) { return slot.CurrentItem() == item; });
}

ItemView* InventoryView::GetItemViewIsRemovingItem() const {
    return FindSlot([](const ItemView& slot) { return slot.InventoryIsRemovingItem(); });
}

// Reaches the hidden slots as well and needs no worker, unlike the queries above.
void InventoryView::StopRemoving() const {
    for (const Ref<ItemView>& slot : itemViews) slot->StopRemoving();
}

}  // namespace TimeManagement
