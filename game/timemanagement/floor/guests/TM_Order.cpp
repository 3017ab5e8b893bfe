/*
 * Runs a guest's order from the draw of its goods to success or failure. Goods leave itemsLeft
 * through Take, whether a worker serves them, they arrive by themselves or a minigame wins them.
 * HandleServiceResult then completes the order or shows what is left. Wishes that are played go
 * through PlayMinigame instead and come back in FinishMinigame. Serve and AnimateService work as a
 * pair: the first changes the order, the second reads the outcome to give hearts and bonuses.
 */
#include "game/timemanagement/floor/guests/TM_Order.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/script/TimelineEventORDER.h"

namespace TimeManagement {
namespace {

void RemoveOne(TM_Order::Items& items, Item& item) {
    // Erases only the first match, because a good is listed once per wanted piece: of two equal
    // ones, one delivery leaves one. A good that is not listed changes nothing.
    const auto found = std::ranges::find(items, Ref(item));
    if (found != items.end()) items.erase(found);
}

}  // namespace

TM_Order::TM_Order(TM_Customer& customer, std::string orderTargetCategory, std::string orderKeyName,
                   Root::BubbleType bubbleType)
    : Customer(customer),
      orderTargetCategory(std::move(orderTargetCategory)),
      orderKeyName(std::move(orderKeyName)),
      bubbleType(bubbleType) {
    // The order is on the manager's list from its construction on, though not yet active. Renew
    // lists it again but does not raise orderCount.
    TM_Managers::OrderManager()->AddOrder(*this);
    ++TM_Managers::OrderManager()->orderCount;
}

// What it is made of

void TM_Order::Populate(const std::vector<std::string>& groupNames) {
    itemsLeft.clear();
    for (const std::string& group : groupNames) {
        // A name without an available good is reported and skipped, so OrderSize may be smaller
        // than the number of names: three names with one unavailable give 2.
        if (Item* const item = Floor::Now()->GetOrderItem(group))
            AddItem(*item);
        else
            Root::Report::TimelineError(Customer->orderEvent ? Customer->orderEvent->Timeline.Get() : nullptr,
                                        "Item not available", group);
    }
    OrderSize = static_cast<int>(itemsLeft.size());
}

void TM_Order::AddItem(Item& item) {
    // itemsLeft shrinks as goods are taken, while AllItems keeps them, so ContainsItemName also
    // finds what has been served already.
    for (Items* const items : {&itemsLeft, &AllItems}) items->push_back(&item);
}

// Needs a guest with an orderEvent, which is used unchecked. Active is not set here; Activate does
// that.
void TM_Order::Renew() {
    Populate(Customer->orderEvent->GetItemsQueueFromOrderSequence());
    _firstService = true;
    Complete = Success = IsFullOrder = _giveFullOrderBonus = false;
    // Removing first avoids a double entry if the order is still listed. It also drops it from the
    // long-awaiting queue and puts it at the end of the list.
    TM_Managers::OrderManager()->RemoveOrder(*this);
    TM_Managers::OrderManager()->AddOrder(*this);
}

int TM_Order::GetItemCount(const Item* item) const {
    return static_cast<int>(
        std::ranges::count_if(itemsLeft, [item](const Ref<Item>& left) { return left.Get() == item; }));
}

bool TM_Order::IsMissing(const Item& item) const {
    // With two pieces wanted and one on its way, 2 > 1 and one more is needed; with both on their
    // way, 2 > 2 fails.
    return GetItemCount(&item) > std::ranges::count(onTheirWay, &item);
}

bool TM_Order::ContainsItemName(const std::string& name) const {
    return std::ranges::any_of(AllItems,
                               [&](const Ref<Item>& item) { return item && item->object->Name() == name; });
}

std::string TM_Order::ToString() const {
    std::string text = "ORDER:";
    for (const Ref<Item>& item : itemsLeft) text += " " + item->object->Name();
    return text;
}

// Waiting

void TM_Order::Activate() {
    // Set before the order becomes active and listeners hear of it, so that they find the guest's
    // satisfaction at its maximum.
    if (bubbleType == Root::BubbleType::Fill)
        Customer->patience.SetSimpleServiceSatisfaction(Patience::maxSatisfaction);
    Active = true;
    TM_Managers::EventManager()->OnOrderActivated(this);
}

void TM_Order::Deactivate() {
    // Clearing timeThresholdReached lets the manager's Update queue the order again once it is
    // active again.
    Active = timeThresholdReached = false;
    Timer = 0;
    TM_Managers::OrderManager()->RemoveLongAwaitingOrder(*this);
}

void TM_Order::DisplayOrderBubble() const {
    std::vector<Ref<Sprite>> pictures;
    for (const Ref<Item>& item : itemsLeft) pictures.emplace_back(item->InventorySprite());
    Root::Bubble* const bubble =
        Customer->ShowBubble({.Argument = std::move(pictures),
                              .Type = bubbleType,
                              .TryToTakeFromPool = !Root::Managers::LevelLauncher()->AreActorsPaused});
    // Undoes the block that AutoServeItem and AnimateService put on the bubble while goods are
    // handed over.
    if (bubble) bubble->BlockMaskUpdate = false;
}

// Serving

/// One worker at a time. Where guests wait for a hotel room, nothing is served that would bring more of them.
bool TM_Order::CanBeServed(TM_Operative& operative) const {
    const Items served = GetItemsToServe(operative);
    // When no goods are left to bring, the list of served goods is empty too, so the worker's role
    // decides: only the main one may serve.
    const bool hasSomething = itemsLeft.empty() ? operative.RoleType == OperativeRole::Main : !served.empty();
    // OrderHasMinigame is already set while a game waits in the level's queue, so nobody serves
    // the order in between.
    if (!hasSomething || Customer->HasItemNeededForOrder() || OrderHasMinigame) return false;
    const bool isPlayed = std::ranges::any_of(served, &Item::IsMinigame);
    if (isPlayed && TM_Managers::LevelManager()->MinigameNested()) return false;
    const TM_OrderTarget* const place = Customer->OrderTarget();
    // Each of these conditions alone lifts the need for a free room. The casts give null for a
    // missing place, so only the last test has to check it.
    const bool needsNoRoom =
        isPlayed || !TM_OrderTargetChangingRoom::HasHotelRooms() || Customer->hotelWait.HotelMechanic() ||
        dynamic_cast<const TM_StoryCustomer*>(Customer.Get()) ||
        dynamic_cast<const TM_OrderTargetChangingRoom*>(place) || (place && place->orderIgnoreAvailableRooms);
    return needsNoRoom || TM_OrderTargetChangingRoom::HasFreeRoom();
}

TM_Order::Items TM_Order::GetItemsToServe(TM_Operative& operative) const {
    // TakeForCheck is asked once per wanted piece after this refresh, so a worker who holds one of
    // two equal pieces serves one. Goods done on the spot need not be held and skip that question.
    operative.RefreshBusyItems();
    Items held;
    for (const Ref<Item>& item : itemsLeft)
        if (item->IsDoneOnTheSpot() || operative.TakeForCheck(item)) held.push_back(item);
    return held;
}

bool TM_Order::CheckIfOperativeHasItemsNeededForOrder(const TM_Operative& operative) const {
    return operative.HasItemFromList(itemsLeft);
}

// The worker and the goods are taken by value, because the routine can be suspended and must not
// depend on the caller's variables.
Routine TM_Order::Serve(Ref<TM_Operative> operative, Items itemsToServe) {
    constexpr float early = 0.05F;
    // Keeps the order alive over the wait below, even if its guest goes and gives it up.
    const auto self = shared_from_this();
    if (Complete) co_return;
    // Only the first serving that brings something decides, and it must compare sizes before Take
    // shortens itemsLeft. Three of three is a full order with bonus, one of one is full without
    // bonus, and two followed by one is neither.
    if (_firstService && !itemsToServe.empty()) {
        _firstService = false;
        IsFullOrder = itemsToServe.size() == itemsLeft.size();
        _giveFullOrderBonus = IsFullOrder && itemsLeft.size() > 1;
    }
    // A wish that goes into a game stays in itemsLeft until FinishMinigame takes it.
    for (const Ref<Item>& item : itemsToServe)
        if (item && !TryToPlay(*item, operative)) Take(*item);
    // FinishMinigame will handle the result and raise the service event for a game still open. A
    // game that has already ended has cleared the flag.
    if (OrderHasMinigame) {  // how it ends decides
        if (Customer) Customer->EndService();
        co_return;
    }
    // Ends slightly before the full check time: a balance value of 1 second gives a wait of 0.95.
    // When nothing is left, the order completes without waiting.
    if (!itemsLeft.empty())
        co_await TM_Customer::CountDown(Customer, Balance(TM_MasterValuesNames::ORDER_BUBBLE_CHECK_TIME) - early);
    HandleServiceResult();
    TM_Managers::EventManager()->OnOrderService(operative, this, itemsToServe);
    if (Customer) Customer->EndService();
}

void TM_Order::Take(Item& item) {
    TM_Managers::OrderManager()->OnItemDelivered(item);
    RemoveOne(itemsLeft, item);
    if (Customer) Customer->Receive(item);
}

// Wishes that are played

bool TM_Order::TryToPlay(Item& wish, TM_Operative* operative) {
    // True tells the caller not to take the good itself. Without a worker or a launcher on the
    // wish's object, the wish is delivered like an ordinary good.
    auto* const minigame = wish.IsMinigame() ? wish.object->Get<Root::MinigameLauncher>() : nullptr;
    if (minigame && operative) PlayMinigame(*minigame, &wish, *operative);
    return minigame && operative;
}

/// After the one that is being played, if there is one. Nobody loses a wish that can't be played.
void TM_Order::PlayMinigame(Root::MinigameLauncher& minigame, Item* wish, TM_Operative& operative) {
    // Set before the game is queued, so that CanBeServed refuses the order during that time as
    // well.
    OrderHasMinigame = true;
    TM_LevelManager& level = *TM_Managers::LevelManager();
    // Each outcome callback shares ownership of the order, so it lives until the game has
    // reported.
    const auto end = [self = shared_from_this(), wish = Ref(wish), worker = Ref(&operative)](bool success) {
        return [self, wish, worker, success] { self->FinishMinigame(wish, worker, success); };
    };
    // The plain this stays valid because the captured end holds a shared pointer to the same
    // order.
    const auto begin = [this, &level, minigame = Ref(&minigame), worker = Ref(&operative), end] {
        if (Complete) return;  // an earlier one was lost
        // Set once more, since an earlier game of this order clears the flag when it finishes,
        // while this one was still queued.
        OrderHasMinigame = true;
        if (minigame && worker) minigame->OnActionStart(*worker->object, end(true), end(false));
        // If no game has opened and none has reported an outcome, the wish counts as won.
        // Otherwise the flag would stay set and block further serving.
        if (OrderHasMinigame && !level.MinigameNested()) end(true)();
    };
    if (level.MinigameNested())
        level.AddMinigameStartIntoQueue(begin);
    else
        begin();
}

void TM_Order::FinishMinigame(Item* wish, TM_Operative* operative, bool success) {
    OrderHasMinigame = false;
    if (Complete || !Customer) return;
    if (!success) return LoseCustomer();
    // Without a single wish, all that is left is won. The list is copied because Take erases from
    // itemsLeft during the loop.
    const Items won = wish ? Items{wish} : Items(itemsLeft);
    for (const Ref<Item>& item : won)
        if (item) Take(*item);
    // Only a full order with a full heart rises further; otherwise the current heart is filled up.
    if (IsFullOrder && Customer->patience.CurrentHeartIsFull())
        Customer->patience.IncreaseSatisfaction();
    else
        Customer->patience.RefillCurrentHeart();
    HandleServiceResult();
    TM_Managers::EventManager()->OnOrderService(operative, this, won);
}

/// Somebody of the story stays, and so does who orders again.
void TM_Order::LoseCustomer() {
    // Read before CompleteOrder, whose events and listeners could change the guest's state.
    const bool ordersAgain = Customer->orderEvent && Customer->orderEvent->Renewable();
    // Comes before the guest is sent away, and makes games of this order that are still queued
    // return without starting.
    CompleteOrder(false);
    if (ordersAgain) itemsLeft.clear();
    if (ordersAgain || dynamic_cast<TM_StoryCustomer*>(Customer.Get())) return;
    if (Customer->OrderTarget() && Customer->OrderTarget()->cleanable) Customer->OrderTarget()->SetDirty(true);
    Customer->PerformAction(TM_Customer::Action::ForcedLeave);
}

// Timer must still be above zero, so this has to be asked before Deactivate or AnimateService
// resets it. A place that is already dirty does not count again.
bool TM_Order::LeavesMess() const {
    const TM_OrderTarget* const place = Customer ? Customer->OrderTarget().Get() : nullptr;
    const bool hasWaited = Timer > 0 && !Success;
    return hasWaited && place && place->cleanable && !place->IsDirty &&
           std::ranges::any_of(itemsLeft, &Item::IsMinigame);
}

void TM_Order::HasArrived(Item& item) {
    RemoveOne(onTheirWay, item);
}

void TM_Order::AutoServeItem(TM_Operative* operative, Item& item) {
    if (Complete || TryToPlay(item, operative)) return;
    // Keeps the order alive through the calls below, which reach the guest and the event
    // listeners.
    const auto self = shared_from_this();
    Take(item);
    if (Customer->Bubble()) Customer->Bubble()->BlockMaskUpdate = true;
    // The order of steps matters: GiveHearts needs the good already taken from itemsLeft, and the
    // bonuses need Success, which HandleServiceResult sets.
    GiveHearts({&item});
    HandleServiceResult();
    if (Success && operative) EarnBonuses(*operative);
    TM_Managers::EventManager()->OnOrderService(operative, this, Items{&item});
}

// Reads what Serve has done: hearts depend on an empty itemsLeft and bonuses on Success, so goods
// must be taken before this runs.
void TM_Order::AnimateService(const Items& itemsToServe, TM_Operative& operative) {
    if (!Customer) return;
    if (Customer->Bubble()) Customer->Bubble()->BlockMaskUpdate = true;
    GiveHearts(itemsToServe);
    if (Success) EarnBonuses(operative);
    // Restarts the wait for all orders of the guest, not just this one. It comes last because the
    // quick service bonus compares Timer.
    for (const auto& order : Customer->Orders()) order->Timer = 0;
}

/// Only when nothing is missing. All at once give whole hearts, else the present one is filled up.
void TM_Order::GiveHearts(const Items& servedItems) const {
    if (!itemsLeft.empty()) return;
    // Only the goods of this serving add to the base. A base of 0.5 and two goods at 0.25 give a
    // full order 1.0; with one such good in a later serving, 0.75 is below 1 and the current heart
    // is refilled.
    float extra = Balance(TM_MasterValuesNames::EXTRA_MOOD_FOR_ORDER);
    for (const Ref<Item>& item : servedItems)
        if (item)
            extra += Root::Managers::BalanceManager()->GetValueForObject(TM_MasterValuesNames::EXTRA_MOOD_FOR_ITEM,
                                                                         *item->object);
    if (IsFullOrder) {
        Customer->patience.IncreaseSatisfaction(extra);
        if (Customer->Bubble()) Customer->Bubble()->SetMood(Customer->patience.Satisfaction());
    } else if (extra < 1) {
        Customer->patience.RefillCurrentHeart();
    }
}

void TM_Order::EarnBonuses(TM_Operative& operative) const {
    const TM_OrderTarget* const place = Customer->OrderTarget();
    // Without a place there is nowhere to show a label and no settings to read, so nothing is
    // earned.
    if (!place) return;
    const Root::ROOT_BalanceManager& balance = *Root::Managers::BalanceManager();
    Object* const source =
        place->bubblePointForBonusLabels ? place->bubblePointForBonusLabels.Get() : place->object;
    const auto earn = [source](BonusType type, const char* textId, std::uint32_t score) {
        TM_Managers::GameplayCore()->EarnBonus(type, Root::Managers::LangManager()->Item(textId), score, 1, source,
                                               0);
    };
    // This flag needs more than one good, while quick service needs only IsFullOrder, so an order
    // of one good can earn the second bonus but not the first.
    if (_giveFullOrderBonus)
        earn(BonusType::FullOrder, "bonus_full_order",
             balance.GetValueUnsignedInt(TM_MasterValuesNames::FULL_ORDER_BONUS, 0));
    if (place->giveQuickServiceBonus && IsFullOrder && Timer <= Balance(TM_MasterValuesNames::QUICK_SERVICE_TIME))
        earn(BonusType::QuickService, "bonus_quick_service",
             balance.GetValueUnsignedInt(TM_MasterValuesNames::QUICK_SERVICE_BONUS, 0));
    const float tip = balance.GetValueForObject(TM_MasterValuesNames::TIP_FOR_ORDER, *place->object);
    // The cast drops the fraction: a tip of 2.7 is paid as 2.
    if (tip > 0) earn(BonusType::TipForOrder, "bonus_tip", static_cast<std::uint32_t>(tip));
    if (place->giveInARowBonus) operative.CheckSeriesBonus(InteractionType::Service);
}

void TM_Order::HandleServiceResult() {
    // Tested before the guest, so an order with nothing missing completes even when the guest has
    // gone. CompleteOrder ignores a repeated call.
    if (itemsLeft.empty()) return CompleteOrder(true);
    if (Complete || !Customer) return;
    DisplayOrderBubble();
    if (Customer->OrderTarget()) Customer->OrderTarget()->GroupPlay(Customer->OrderTarget()->orderAnimation);
    Customer->patience.GoOnWaiting();
}

void TM_Order::CompleteOrder(bool success) {
    // The first outcome stands: a later call neither changes Success nor raises the events again.
    if (Complete) return;
    // The state is final and the order off the manager's lists before listeners are told, so they
    // see it as ended.
    Complete = true;
    Active = false;
    Success = success;
    TM_Managers::OrderManager()->RemoveOrder(*this);
    TM_Managers::EventManager()->OnOrderComplete(this, success);
    TM_Managers::EventManager()->OnOrderCompleteOnLocation(
        this, success, Customer ? Customer->OrderTarget().Get() : nullptr,
        Root::ROOT_PlayerProfile::GetLocationNameFromLevelName(TM_Managers::LevelManager()->LevelID));
    if (success && Customer && Customer->orderEvent) Customer->orderEvent->Success();
}

}  // namespace TimeManagement
