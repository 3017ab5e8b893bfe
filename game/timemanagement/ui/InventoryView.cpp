/*
 * Mirrors what one worker carries in a row of item slots. Init() leaves the tray empty and without
 * a worker; SetUp() finds the worker by role, opens as many slots as that worker can fill and
 * hands each its index. From then on Update() copies the worker's item data into the slots, so the
 * worker holds the truth and the slots only show it. Searches look at the shown slots alone.
 */
#include "game/timemanagement/ui/InventoryView.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/ui/Image.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/ui/ItemView.h"

namespace TimeManagement {

DESCRIBE(InventoryView) {
    NEEDS(itemsParentObject, itemViews);
    FIELDS(operativeRole, critterParent, useSlotsBackground, aboveFirstSlotBackgroundImage,
           belowLastSlotBackgroundImage, edgeSlotBackgroundSprite, middleSlotBackgroundSprite);
}

InventoryView* InventoryView::Shown() {
    return engine::Find<InventoryView>();
}

void InventoryView::Init() {
    // Dropping the worker first makes ShownSlots() return 0, so the background call at the end
    // hides both caps.
    operative = nullptr;
    if (critterParent) critterParent->SetActive(false);
    for (const Ref<ItemView>& slot : itemViews) {
        slot->Clear();
        slot->object->SetActive(false);
    }
    SetUpSlotsBackground();
}

void InventoryView::Activate() {
    SetUp();
    if (operative) PlayActivateAnimations();
}

// Also runs from Enabled(), when there may be no floor or worker yet. It then returns before
// touching the slots.
void InventoryView::SetUp() {
    const Ref<Floor> floor = Floor::Now();
    operative = floor ? floor->GetOperativeByRole(operativeRole) : nullptr;
    if (!operative) return;
    for (int i = 0; std::cmp_less(i, itemViews.size()); ++i) {
        itemViews[i]->object->SetActive(i < ShownSlots());
        // When one slot has finished a removal, the countdowns of all slots are stopped. The next
        // Refresh() starts those again that the worker still reports as under removal, with the
        // time left it holds for them.
        itemViews[i]->Init(i, [this] { StopRemoving(); });
    }
    // The animal needs a spare place: with 5 slot views it can show for a worker who carries 4,
    // but not for one who carries 5.
    if (critterParent)
        critterParent->SetActive(floor->HasCritter() && std::cmp_less(operative->InventorySize, itemViews.size()));
    SetUpSlotsBackground();
    Refresh();
}

void InventoryView::SetUpSlotsBackground() const {
    const bool isShown =
        useSlotsBackground && edgeSlotBackgroundSprite && middleSlotBackgroundSprite && ShownSlots() > 0;
    for (const Ref<engine::Image>& cap : {aboveFirstSlotBackgroundImage, belowLastSlotBackgroundImage}) {
        if (!cap) continue;
        cap->sprite = edgeSlotBackgroundSprite;
        cap->object->SetActive(isShown);
    }
    for (int i = 0; isShown && i < ShownSlots(); ++i) itemViews[i]->SetSlotBackground(middleSlotBackgroundSprite);
}

void InventoryView::PlayActivateAnimations() const {
    constexpr float blow = 50;
    engine::PunchPosition(*itemsParentObject, inventoryVertical ? Vector2{0, blow} : Vector2{-blow, 0}, 1);
}

void InventoryView::Update() {
    if (operative) Refresh();
}

// Keeps indices valid on both sides: a worker with room for 6 and a tray of 4 views gives 4.
// Without a worker it is 0, so the loops built on it never reach the null pointer.
int InventoryView::ShownSlots() const {
    return operative ? std::min(operative->InventorySize, static_cast<int>(itemViews.size())) : 0;
}

void InventoryView::Refresh() {
    for (int i = 0; i < ShownSlots(); ++i) {
        const auto [item, isGhost, isUnderRemove, timeLeft] = operative->GetItemData(i);
        itemViews[i]->Refresh(item, isGhost, isUnderRemove, timeLeft);
    }
}

template <class Test>
ItemView* InventoryView::FindSlot(Test fits) const {
    const auto last = itemViews.begin() + ShownSlots();
    const auto found =
        std::find_if(itemViews.begin(), last, [&](const Ref<ItemView>& slot) { return fits(*slot); });
    return found == last ? nullptr : found->Get();
}

ItemView* InventoryView::GetFreeSlotForItem(const Item* item) const {
    // A slot that holds the same item counts only while it is reserved; once the item really lies
    // there, the slot is taken.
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

void InventoryView::StopRemoving() const {
    for (const Ref<ItemView>& slot : itemViews) slot->StopRemoving();
}

}  // namespace TimeManagement
