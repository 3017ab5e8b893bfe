/*
 * Carries out what a visit to a station leads to: the worker gets a good, a guest is served,
 * something compound grows, or a stock is refilled. Compound work lives in the worker's
 * CurrentCompound: StartCompound opens it, AddCompound extends it, and FinishCompound adds the
 * last ingredient, closes it and delivers the output. FinishCooking goes that way while a compound
 * is in process and otherwise delivers directly. What the worker holds changes at once, while the
 * serving of a guest waits for the flight to land, in a callback that tests its references again.
 */
#include "game/timemanagement/floor/service/ItemMakerEffects.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/scenery/VFXManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemFlight.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_RestockReward.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/ui/ROOT_UIManager.h"

namespace TimeManagement {

using Good = TimeManagement::Item;

DESCRIBE(ItemMakerEffects) {}

// Found on the first call and kept. As long as the object has no such good, each call searches
// again.
Good* ItemMakerEffects::Item() const {
    if (!_item) _item = object->Get<Good>();
    return _item;
}

// The hands that carry may belong to another worker than the one working here, see
// OperativeInventory::Carrier. The cast is to a reference, so a carrier that is no TM_Operative
// would throw.
TM_Operative& ItemMakerEffects::Carrier() const {
    return dynamic_cast<TM_Operative&>(operative->Carrier());
}

bool ItemMakerEffects::HasRoom() const {
    return Carrier().HasRoom();
}

void ItemMakerEffects::ReportFullInventory() const {
    TM_Managers::EventManager()->InventoryFull.Raise();
    // The worker says it too
    operative->Warn("inventory_full");
}

// Something compound

void ItemMakerEffects::StartCompound(Good* stationItem, Good& output) {
    // A full inventory stops it before anything is touched: an earlier compound keeps its bubble
    // and no stock is used.
    if (!HasRoom()) return ReportFullInventory();
    Compound& compound = operative->CurrentCompound;
    compound.HideBubbleAndClearSelection();
    compound.StartCompound();
    compound.AddIngredient(stationItem);
    TM_Managers::EventManager()->CompoundIngredientAdded.Raise(&output, true);

    // The bubble belongs to the station if its good has a speaker, else to the worker. A null
    // stationItem leads to the worker's as well.
    auto* const own = stationItem ? stationItem->object->Get<Root::BubbleSpeaker>() : nullptr;
    Root::BubbleSpeaker* const speaker = own ? own : operative->BubbleSpeaker();
    compound.CurrentBubbleSpeaker = speaker;
    Root::ROOT_BubbleShowData shown;
    shown.BubbleSpeaker = speaker;
    shown.Argument = Ref<Sprite>(output.InventorySprite());
    shown.Type = Root::BubbleType::Compound;
    compound.CurrentBubble = Root::Managers::UIManager()->BubbleCanvas()->ShowBubble(shown);
    if (speaker) speaker->bubble = compound.CurrentBubble;
    // The counter is cleared before this compound takes its first portion, so that it starts from
    // nothing and not from what an earlier compound used.
    if (stocker) {
        stocker->ResetUsedForCompoundCounter();
        stocker->Decrement(1, true);
    }
    // EventSucceded compares this with the steps of the pending item, so it has to be the stage
    // reached just now.
    operative->SetVirtualItem(&output);
}

void ItemMakerEffects::AddCompound(Good* stationItem, Good& output, bool closeAfterCombine) {
    Compound& compound = operative->CurrentCompound;
    compound.AddIngredient(stationItem);
    TM_Managers::EventManager()->CompoundIngredientAdded.Raise(&output, false);
    // A speaker chosen by StartCompound is kept; the worker's is only the fallback. If the
    // station's good has a speaker of its own, the bubble then moves there, so it follows the
    // worker from station to station.
    if (!compound.CurrentBubbleSpeaker) compound.CurrentBubbleSpeaker = operative->BubbleSpeaker();
    if (stationItem)
        if (auto* const own = stationItem->object->Get<Root::BubbleSpeaker>()) compound.MoveBubbleTo(*own);
    if (stocker) stocker->Decrement(1, true);
    // A station without a good is shown by the sprite of its own object, and with neither the
    // ingredient's picture is null.
    const auto* const shown = object->Get<engine::SpriteRenderer>();
    Sprite* const added = stationItem ? stationItem->InventorySprite() : shown ? shown->sprite.Get() : nullptr;
    compound.ShowIngredient(added, output.InventorySprite(), closeAfterCombine);
    // Only a virtual output becomes the new stage in hand. A real or auto-served one leaves the
    // last stage as it was.
    if (output.Type == Good::ItemType::Virtual) operative->SetVirtualItem(&output);
}

void ItemMakerEffects::FinishCompound(Good* stationItem, Good* input, Good& output, TM_Customer* customer,
                                      bool doNotAddToInventory) {
    // The last ingredient goes in while the compound is still open, and true lets the bubble close
    // after the pictures have combined. The stocks are settled next, with true for success where
    // CheckCompoundAgainst passes false, and only then is the compound ended and its output
    // delivered.
    AddCompound(stationItem, output, true);
    Compound& compound = operative->CurrentCompound;
    compound.HandleCompoundStockers(true);
    compound.FinishCompound();
    if (output.Type == Good::ItemType::AutoServe) SendAutoServeItem(output, customer);
    if (output.IsReal() && !doNotAddToInventory) AddItemToInventory(output, input);
    compound.ClearBubbleSelection();
}

void ItemMakerEffects::FinishCooking(Good* stationItem, Good* input, Good& output, TM_Customer* customer) {
    // The last argument is false, so a real output still goes to the inventory, as it does below
    // without a compound.
    if (operative->CurrentCompound.CompoundInProcess)
        return FinishCompound(stationItem, input, output, customer, false);
    if (output.Type == Good::ItemType::AutoServe) SendAutoServeItem(output, customer);
    if (output.IsReal()) AddItemToInventory(output, input);
}

void ItemMakerEffects::StartCooker(ItemCooker& cooker, Good& item) {
    operative->HideBubble();
    // The cooker gets its good before its action ends, because OnActionEnd has no parameter for
    // it.
    cooker.receivedItem = &item;
    cooker.OnActionEnd(*operative);
}

// Goods

void ItemMakerEffects::AddItemToInventory(Good& output, Good* input) {
    InventoryView* const inventory = InventoryView::Shown();
    // The slot is looked for in three steps: a free one, then that of the input which is used up,
    // then one whose item is just being removed. That removal is completed at once to make room.
    // If all three fail, nothing is taken or added. Without a shown inventory there is no flight,
    // but the goods still change hands below.
    ItemView* slot = inventory ? inventory->GetFreeSlotForItem(&output) : nullptr;
    if (inventory && !slot && input) slot = inventory->GetSlotWithItem(input);  // whose place it takes
    if (inventory && !slot) {
        slot = inventory->GetItemViewIsRemovingItem();
        if (!slot) return ReportFullInventory();
        slot->ForceRemoveItem();
    }
    if (slot) {
        const Ref<Object> landing = slot->object;
        // SetFlyingItem searches the pending items, and AddInventoryItem takes the entry out of
        // them. So the flight has to be set first, and the entry carries it along into the held
        // goods.
        operative->SetFlyingItem(
            &output, FlyGood(output, object->transform.WorldPosition(), slot->object->transform.WorldPosition(),
                             Root::FadeType::FadeIn, [landing] { Root::VFXManager::DoPulse(landing, 0.5F); }));
    }
    // The input goes before the output comes, so that its place counts as free. With a null input
    // no index is found and nothing is removed.
    operative->RemoveInventoryItem(input, -1);
    operative->AddInventoryItem(output);
}

void ItemMakerEffects::SendAutoServeItem(Good& item, TM_Customer* customer) {
    if (!customer) return;
    // The flight ends at the best place known: the target set for the guest's table, else the
    // matching wish in the bubble, else the bubble itself, else the guest.
    Vector3 end = customer->object->transform.WorldPosition();
    const TM_OrderTarget* const place = customer->OrderTarget();
    if (place && place->autoServeFlyingTarget) {
        end = place->autoServeFlyingTarget->transform.WorldPosition();
    } else if (Root::Bubble* const bubble = customer->Bubble()) {
        const auto* const wish = bubble->GetBubbleItemBySprite(item.InventorySprite());
        end = (wish ? wish->object : bubble->object)->transform.WorldPosition();
    }
    TM_Managers::OrderManager()->currentlyDeliveringItems.push_back(item);
    const Ref<TM_Order> order = customer->Order();
    // The good counts as on its way from the start of the flight until HasArrived is called at the
    // landing. That call needs only the order and the good, so it is made even when the station or
    // the guest is gone.
    if (order) order->onTheirWay.push_back(&item);
    FlyGood(item, object->transform.WorldPosition(), end, Root::FadeType::None,
            [self = Ref(this), guest = Ref(customer), order, good = Ref(&item)] {
                if (order && good) order->HasArrived(*good);
                if (self && guest && good) self->OnFlyServeActionCallback(*guest, *good);
            });
}

void ItemMakerEffects::OnFlyServeActionCallback(TM_Customer& customer, Good& item) {
    // The order is asked for anew, since the guest may have none left by the time the good lands.
    const auto order = customer.Order();
    if (!order) return;
    if (std::ranges::find(order->itemsLeft, Ref(item)) != order->itemsLeft.end()) order->IsFullOrder = true;
    Root::Bubble* const bubble = customer.Bubble();
    if (!bubble) return;
    bubble->CheckItem(item.InventorySprite());
    order->AutoServeItem(operative, item);
}

// Stocks

void ItemMakerEffects::RestockStocker(TM_Stocker& filled, Good& item) {
    // Taken before the increment, so that the difference gives the number of goods really added.
    // From 3 to 5 makes 2 flights, whatever amount was asked for.
    const int before = filled.Count();
    // At such a stock the work takes away instead of adding, so nothing flies and nothing is
    // scheduled.
    if (filled.IsEmptiedByWork()) return filled.Decrement(RestockAmount(filled), false);
    filled.Increment(RestockAmount(filled));
    Start(SpawnRestockerFlyingItems(&filled, &item, filled.Count() - before));
    // The worker goes on at this station until the stock is full, but only while nothing else is
    // scheduled, so the player's own orders come first.
    if (filled.autoScheduleRestock && !operative->HasyAnyTargetInSchedule() && filled.Count() < filled.MaxCount() &&
        operativeTarget)
        operative->AddTarget(*operativeTarget, {.addAsFirst = true});
}

const TM_RestockReward* ItemMakerEffects::RestockReward() const {
    const auto* const minigame = object->Get<Root::MinigameLauncher>();
    // A minigame with another kind of reward gives null too, and the amount then comes from the
    // stock or the balance.
    return minigame ? dynamic_cast<const TM_RestockReward*>(minigame->Reward()) : nullptr;
}

int ItemMakerEffects::RestockAmount(const TM_Stocker& filled) const {
    // Stars won in a minigame come before the other two sources. The balance value loses its
    // fraction: 2.9 adds 2.
    if (const TM_RestockReward* const won = RestockReward()) return won->Stars();
    if (filled.IsEmptiedByWork()) return filled.incrementValue;
    return static_cast<int>(
        Root::Managers::BalanceManager()->GetValueForObject(TM_MasterValuesNames::RESTOCKER_INCREMENT, *object));
}

Routine ItemMakerEffects::SpawnRestockerFlyingItems(Ref<TM_Stocker> filled, Ref<Good> item, int count) {
    // Waits until the floor can be seen, or the flights would pass unnoticed behind what covers
    // it. The references are passed by value, as the routine outlives the call that started it.
    co_await Until([] { return !Floor::IsCovered(); });
    // With the flag set, an increment of 3 sends three goods and one of 0 sends none. Without it
    // there is one flight whatever the count.
    const int flights = filled->flyingItemsCountDependentOnIncrement ? count : 1;
    for (int i = 0; i < flights; ++i) {
        FlyGood(
            *item, object->transform.WorldPosition(), item->object->transform.WorldPosition(), Root::FadeType::None,
            [filled, item] {
                // The stock has its new count already; its display catches up with each landing.
                if (filled) filled->RefreshDisplay();
                if (item) Root::VFXManager::DoPulse(item->object, 0.5F);
            },
            Root::FlyingAnimationType::RESTOCKER);
        co_await Seconds(filled->flyingItemDelay);
    }
}

void ItemMakerEffects::PlayAnimationForEmptyStocker() {
    constexpr float seconds = 2;
    // Needs a station that has a stocker. Entries without a restocker are passed over, and one
    // without a target pulses but does not blink.
    for (const Ref<ItemMaker>& restocker : stocker->restockers) {
        if (!restocker) continue;
        Root::VFXManager::DoPulse(restocker->object);
        if (restocker->OperativeTarget()) Start(BlinkForTime(restocker->OperativeTarget(), seconds));
    }
}

Routine ItemMakerEffects::BlinkForTime(Ref<TimeManagement::OperativeTarget> restocker, float seconds) {
    // Stopped first, so that a target that is blinking already begins anew.
    restocker->StopBlinking();
    restocker->StartBlinking();
    co_await Seconds(seconds);
    // The target may have gone during the wait, so it is tested again.
    if (restocker) restocker->StopBlinking();
}

}  // namespace TimeManagement
