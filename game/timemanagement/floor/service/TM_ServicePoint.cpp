/*
 * Runs a worker's visit to a guest's place, from the choice of what to do up to the goods landing
 * in the guest's bubble. Interact takes the guest from orderTarget and picks one branch: serve,
 * take money, clean or refuse. Serving waits out the work or the talk, then starts either a
 * minigame or ServeRoutine, which flies the goods over on its own. The guest can leave or be
 * replaced during these waits, so the later steps test the customer again. Branches that end at
 * once call Finish themselves; the others hand onFinish to a coroutine.
 */
#include "game/timemanagement/floor/service/TM_ServicePoint.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemFlight.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/ServiceCondition.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/things/Stageable.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/ui/ROOT_UIManager.h"

namespace TimeManagement {

DESCRIBE(TM_ServicePoint::ItemOperativePair) {
    FIELDS(item, operativeRole);
}
// wasUsed is not listed: it is state of the running game, set by Talk and read by ChooseDialogue.
DESCRIBE(TM_ServicePoint::Dialogue) {
    FIELDS(operativeFirst, operativeTexts, customerTexts);
}
DESCRIBE(TM_ServicePoint) {
    FIELDS(dialogues, hideBubbleImmediately, autoBill, workAnimation, customerBeingServedAnimation, giveInARowBonus,
           customItemsForOperatives, handleMinigamesRemotely);
}

TM_Customer* TM_ServicePoint::Customer() const {
    return customer;
}

void TM_ServicePoint::SetCustomer(TM_Customer* newCustomer) {
    customer = newCustomer;
}

// The first item of the order that has an entry decides, so the order of orderItems matters when
// two special workers would fit. On false, role keeps the value that the caller gave it.
bool TM_ServicePoint::HasCustomOperativeForAnyItemInOrder(const std::vector<Ref<Item>>& orderItems,
                                                          OperativeRole& role) const {
    for (const Ref<Item>& item : orderItems) {
        const auto own = std::ranges::find(customItemsForOperatives, item, &ItemOperativePair::item);
        if (own == customItemsForOperatives.end()) continue;
        role = own->operativeRole;
        return true;
    }
    return false;
}

bool TM_ServicePoint::TakesMoney() const {
    // With autoBill off, money is taken here whatever the target says; with it on, only a target
    // whose paymentType is Here makes an exception.
    return !autoBill || (orderTarget && orderTarget->paymentType == TM_OrderTarget::PaymentType::Here);
}

bool TM_ServicePoint::IsServedFromAfar() const {
    // guest stays null unless handleMinigamesRemotely is set and there is an orderTarget, so the
    // next line needs just one test. A single minigame among the items left is enough.
    const TM_Customer* const guest = handleMinigamesRemotely && orderTarget ? orderTarget->Customer.Get() : nullptr;
    return guest && guest->Order() && std::ranges::any_of(guest->Order()->itemsLeft, &Item::IsMinigame);
}

// Sends the worker straight to the desk when the guest wants to pay there. All conditions must
// hold: the desk has the same operativeRole, nothing here waits to be cleaned, and this place
// takes no money itself. A dirty place therefore keeps its worker even while a guest wants to
// check out.
OperativeTarget* TM_ServicePoint::GetTarget() {
    TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    const bool isDirty = orderTarget && orderTarget->cleanable && orderTarget->IsDirty;
    const bool wantsToPay = customer && customer->CurrentAction() == TM_Customer::Action::Checkout;
    const bool goesToDesk = desk && desk->operativeRole == operativeRole && !isDirty && wantsToPay && !TakesMoney();
    return goesToDesk ? static_cast<OperativeTarget*>(desk) : this;
}

// A worker has come

void TM_ServicePoint::Interact(Root::ROOT_PathWalker& walker, Callback onFinish) {
    // Without an orderTarget there is no guest to deal with, and the place acts as a plain
    // OperativeTarget.
    if (!orderTarget) {
        if (stageable && !currentInteractableObject) stageable->Interact();  // otherwise the work there changes it
        return OperativeTarget::Interact(walker, std::move(onFinish));
    }
    TM_Operative* const worker = Welcome(walker);
    // Without a worker the visit still has to end through onFinish, or the caller would go on
    // waiting for it.
    if (!worker) return Finish(onFinish);
    // Read anew at each visit, as the guest at the target may have changed since the last one. The
    // branches below and the coroutines they start work with this field.
    customer = orderTarget->Customer;
    using Action = TM_Customer::Action;
    // The order of these tests matters: unmet conditions come before everything, and a missing or
    // already served guest is sorted out before CurrentAction is read, so the later branches can
    // rely on a customer.
    if (!CheckIfConditionsMet()) {
        if (customer && customer->CurrentAction() == Action::Order) customer->patience.GoOnWaiting();
        Refuse(*worker, std::move(onFinish));
    } else if (!customer || orderTarget->Served)
        CleanOrRefuse(*worker, std::move(onFinish));
    else if (customer->CurrentAction() == Action::Checkout)
        TakeMoney(*worker, std::move(onFinish));
    else if (customer->CurrentAction() == Action::Order)
        ServeOrRefuse(*worker, std::move(onFinish));
    else
        Refuse(*worker, std::move(onFinish));
    // Has to come after the branches, because they set interactionType on their way.
    if (giveInARowBonus) worker->CheckInteractionSeries(interactionType);
    worker->SetVirtualItem(nullptr);
}

bool TM_ServicePoint::CheckIfConditionsMet() const {
    // A place without any ServiceCondition passes, since all_of is true for an empty list.
    return std::ranges::all_of(object->GetAll<ServiceCondition>(), &ServiceCondition::CheckIfMet);
}

// Needs a customer with an order, as both are used unchecked; Interact comes here only for a guest
// whose action is Order.
void TM_ServicePoint::ServeOrRefuse(TM_Operative& worker, Callback onFinish) {
    TM_Order& order = *customer->Order();
    if (!order.CanBeServed(worker)) {
        customer->patience.GoOnWaiting();
        if (!noAnimationDisabler) order.HandleServiceResult();
        return Refuse(worker, std::move(onFinish));
    }
    // BeginService comes before the coroutine starts; Serving calls EndService if the worker is
    // gone after the wait.
    customer->BeginService(worker);
    interactionType = InteractionType::Service;
    if (!IsServedFromAfar()) PlayInteractionAnimation(worker, workAnimation);
    Root::Managers::AudioManager()->OnPlayLevelSound(GameSoundMarker::CustomerServe, object);
    Root::GameplayRoutines::StartGameplayCoroutine(*this, Serving(&worker, std::move(onFinish)));
}

void TM_ServicePoint::TakeMoney(TM_Operative& worker, Callback onFinish) {
    // A guest who pays at the desk makes this visit count as a NoNo for the series of
    // interactions, though no head is shaken: the worker is just sent on.
    if (!TakesMoney()) {
        interactionType = InteractionType::NoNo;
        Root::GameplayRoutines::StartGameplayCoroutine(*this, GoToCheckout(&worker, std::move(onFinish)));
        return;
    }
    interactionType = InteractionType::Checkout;
    customer->Pay(true);
    Finish(onFinish);
}

void TM_ServicePoint::CleanOrRefuse(TM_Operative& worker, Callback onFinish) {
    if (!NeedsCleaning() || !IsValidOperativeForCleaning(worker)) return Refuse(worker, std::move(onFinish));
    // Cleaning that involves a CleaningItem counts as Service, other cleaning as Cleaning;
    // CheckInteractionSeries gets this value afterwards.
    interactionType = orderTarget->CleaningItem ? InteractionType::Service : InteractionType::Cleaning;
    StartCleaning(worker, std::move(onFinish));
}

/// Where nobody shakes the head, the visit is simply over.
void TM_ServicePoint::Refuse(TM_Operative& worker, Callback onFinish) {
    if (noAnimationDisabler) return Finish(onFinish);
    interactionType = InteractionType::NoNo;
    Root::GameplayRoutines::StartGameplayCoroutine(*this, NoNo(&worker, std::move(onFinish)));
}

Routine TM_ServicePoint::NoNo(Ref<TM_Operative> worker, Callback onFinish) {
    co_await worker->NoRoutine();
    HandlePostInteractionTarget(InteractionType::NoNo, false);
    Finish(onFinish);
}

Routine TM_ServicePoint::GoToCheckout(Ref<TM_Operative> worker, Callback onFinish) {
    // The desk is put at the head of the worker's targets before Finish ends this visit, so it is
    // already in place when the worker looks for what comes next. Without a desk the visit simply
    // ends.
    if (TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister())
        worker->AddTarget(*desk, {.addAsFirst = true});
    Finish(onFinish);
    co_return;
}

// Serving

namespace {

/// The place's game is about the whole order: a wish's own is never played there.
void ReportGamesOfWishes(const Object& place, const TM_Order& order) {
    for (const Ref<Item>& wish : order.itemsLeft)
        if (wish && wish->IsMinigame() && wish->object->Get<Root::MinigameLauncher>())
            Root::Report::InspectorError(
                "Item: {0} has a MinigameLauncher connected. TM_ServicePoint: {1} has a MinigameLauncher connected "
                "too. In this case Item should not have a MinigameLauncher connected!",
                wish->object->Name(), place.Name());
}

}  // namespace

// Does the work in two parts: first the wait, with working set and the objects hidden, then the
// outcome. Both flags are turned back right after the wait, before any early return, so a vanished
// worker can't leave the place busy or its objects hidden.
Routine TM_ServicePoint::Serving(Ref<TM_Operative> worker, Callback onFinish) {
    working = true;
    orderTarget->GroupPlay(customerBeingServedAnimation);
    if (hideObjectsWhileWorking || hideBubbleImmediately)
        Root::BubbleSpeaker::HideBubble(customer->object->Get<Root::BubbleSpeaker>());
    ToggleObjectsToHide(false);
    // A dialogue replaces the work time: the visit then lasts as long as the lines take. Without
    // one, customWorkTime is used if it is switched on, else SERVE_TIME from the balance.
    if (Dialogue* const dialogue = ChooseDialogue())
        co_await Talk(worker, *dialogue);
    else
        co_await Seconds(useCustomWorkTime ? customWorkTime
                                           : Root::Managers::BalanceManager()->GetValueForObject(
                                                 TM_MasterValuesNames::SERVE_TIME, *object));
    working = false;
    ToggleObjectsToHide(true);
    if (!worker) {  // it has left the level meanwhile
        if (customer) customer->EndService();
        co_return;
    }
    worker->HideBubble();
    // Held apart from customer, so that the wait for the minigame below still looks at the same
    // order if somebody else sits down meanwhile.
    const Ref<TM_Order> order = customer ? customer->Order() : nullptr;
    auto* const minigame = object->Get<Root::MinigameLauncher>();
    if (minigame && order) {
        ReportGamesOfWishes(*object, *order);
        order->PlayMinigame(*minigame, nullptr, *worker);
    } else {
        Serve(*worker);
    }
    // Remembered before the wait, because OrderHasMinigame is no longer set once the loop has
    // ended normally.
    const bool isPlayed = order && order->OrderHasMinigame;
    while (order && order->OrderHasMinigame) co_await NextFrame();
    // With a minigame played, the stage is not moved on from here.
    if (stageable && !isPlayed) stageable->Interact();
    HandlePostInteractionTarget(InteractionType::Default, false);
    co_await NextFrame();
    Finish(onFinish);
}

// The event goes out before ServeRoutine takes goods from the inventory. The routine isn't
// awaited, so Serving goes on, and may finish the visit, while goods are still in the air.
void TM_ServicePoint::Serve(TM_Operative& worker) {
    TM_Managers::EventManager()->StartOrderService.Raise(&worker);
    Root::GameplayRoutines::StartGameplayCoroutine(*this, ServeRoutine(&worker));
}

std::string TM_ServicePoint::TextOf(const std::string& line) const {
    return Root::Managers::LangManager()->Item(line);
}

// An index of 0 or more picks that dialogue, even a used one, and gives null if it is past the
// end. A negative index with useAutoDialog takes the first unused one: with three dialogues and
// the first used, that is the second. On null, Serving falls back to a timed wait.
TM_ServicePoint::Dialogue* TM_ServicePoint::ChooseDialogue() {
    const int chosen = customer->dialogueOptionIndex;
    if (chosen >= 0) return std::cmp_less(chosen, dialogues.size()) ? &dialogues[chosen] : nullptr;
    if (!customer->useAutoDialog) return nullptr;
    const auto fresh = std::ranges::find(dialogues, false, &Dialogue::wasUsed);
    return fresh == dialogues.end() ? nullptr : &*fresh;
}

/// In turns. Who has nothing more to say lets the other's last words stand.
Routine TM_ServicePoint::Talk(Ref<TM_Operative> worker, Dialogue& dialogue) {
    // Marked before the first pause, so that an automatic choice made meanwhile takes the next
    // dialogue.
    dialogue.wasUsed = true;
    const std::vector<std::string>* const texts[] = {&dialogue.operativeTexts, &dialogue.customerTexts};
    const Ref<Root::BubbleSpeaker> speakers[] = {worker->BubbleSpeaker(),
                                                 customer->object->Get<Root::BubbleSpeaker>()};
    std::size_t said[] = {0, 0};
    const float seconds = Balance(TM_MasterValuesNames::SERVE_WITH_TEXT_TIME);
    const auto hasMore = [&](int who) { return said[who] < texts[who]->size(); };
    // Turns alternate even when one side has run out, and a silent turn lasts as long as a spoken
    // one. With three worker lines, one guest line and the worker first, it goes worker, guest,
    // worker, silence, worker: five pauses.
    for (int turn = dialogue.operativeFirst ? 0 : 1; hasMore(0) || hasMore(1); turn = 1 - turn) {
        if (hasMore(turn)) {
            Root::BubbleSpeaker::HideBubble(speakers[1 - turn]);
            Root::ROOT_BubbleShowData line;
            line.BubbleSpeaker = speakers[turn];
            line.Argument = TextOf((*texts[turn])[said[turn]++]);
            Root::Managers::UIManager()->BubbleCanvas()->ShowBubble(line);
        }
        co_await Seconds(seconds);
    }
}

/// Goods fly from the tray into the guest's bubble, one after another.
Routine TM_ServicePoint::ServeRoutine(Ref<TM_Operative> worker) {
    // The pause is shorter than the flight, so goods overlap in the air: three of them leave at
    // about 0, 0.05 and 0.1 seconds, and the last lands at about 0.4.
    constexpr float flight = 0.3F;
    constexpr float pause = 0.05F;
    _customerItemsServed = false;
    // Kept to compare with customer when goods land, as another guest may sit here by then.
    const Ref<TM_Customer> guest = customer;
    if (!guest || !guest->Order()) co_return;
    const std::vector<Ref<Item>> items = customer->Order()->GetItemsToServe(*worker);
    orderTarget->ActivateObjectsByItems(items);
    const auto isDeed = [](const Ref<Item>& item) { return item->IsDoneOnTheSpot(); };
    // With nothing to carry, or with a deed among the items, no flight takes place: the items
    // leave the inventory and the order is served at once, without ServiceAnimating being set.
    if (items.empty() || std::ranges::any_of(items, isDeed)) {  // the player may have thrown them away
        for (const Ref<Item>& item : items) worker->RemoveInventoryItem(item, -1);
        ServeCustomer(*worker, items);
        co_return;
    }
    ServiceAnimating = true;
    // A guest who pays here and has no further order is served before the goods fly.
    // _customerItemsServed then stops the last landing from serving the order a second time.
    if (orderTarget->paymentType == TM_OrderTarget::PaymentType::Here && customer->Orders().size() <= 1) {
        _customerItemsServed = true;
        ServeCustomer(*worker, items);
    }
    const Root::Bubble* const bubble = customer->Bubble();
    const Vector3 fallback = (bubble ? bubble->object : object)->transform.WorldPosition();
    const InventoryView* const inventory = InventoryView::Shown();
    for (std::size_t i = 0; i < items.size(); ++i) {
        const Ref<Item> item = items[i];
        // The flight starts at the item's slot if the inventory is shown and holds it, else at the
        // worker.
        const ItemView* const slot = inventory ? inventory->GetSlotWithItem(item) : nullptr;
        const Vector3 from = (slot ? slot->object : worker->object)->transform.WorldPosition();
        TM_Managers::OrderManager()->currentlyDeliveringItems.push_back(item);
        // Everything is captured by value, since the routine and its locals may be gone when the
        // last good lands. isLast goes by position and not by item, because the same item can
        // occur twice: of three goods, only i = 2 counts as last.
        const auto land = [this, self = Ref(this), worker, guest, item, items, isLast = (i + 1 == items.size())] {
            if (!self || !worker) return;
            if (customer != guest) {  // who has lost patience, and somebody else sits here by now
                // The goods still have to be reported as delivered, but the new guest's bubble and
                // order must not be touched.
                if (item) TM_Managers::OrderManager()->OnItemDelivered(*item);
                return StopServiceAnimation();
            }
            if (item) OnItemDelivered(*item);
            if (!isLast) return;
            // Serving comes before AnimateService, and both wait for the last good unless the
            // order was served up front.
            if (!_customerItemsServed) ServeCustomer(*worker, items);
            AnimateService(*worker, items);
        };
        FlyGood(*item, from, PlaceInBubble(*item, fallback), Root::FadeType::None, land,
                Root::FlyingAnimationType::NONE, flight);
        // Removed only after the slot's position was read above, as the slot might not be found by
        // this item afterwards.
        worker->RemoveInventoryItem(item, -1);
        co_await Seconds(pause);
    }
    if (customer && customer->Bubble()) customer->Bubble()->RefreshTemporaryBusyItems();
}

// Tries the wish with the item's picture first, then the bubble itself, then the given place.
// Wishes are matched by sprite, so two items that share a picture lead to the same wish.
Vector3 TM_ServicePoint::PlaceInBubble(const Item& item, const Vector3& otherwise) const {
    Root::Bubble* const bubble = customer ? customer->Bubble() : nullptr;
    if (!bubble) return otherwise;
    const auto* const wish = bubble->GetBubbleItemBySprite(item.InventorySprite());
    return wish ? wish->object->transform.WorldPosition() : bubble->object->transform.WorldPosition();
}

// Ticks the picture off in the guest's bubble and in the place's own, where they exist, and then
// tells the OrderManager, which must hear of it even if no bubble is open.
void TM_ServicePoint::OnItemDelivered(Item& item) {
    Sprite* const picture = item.InventorySprite();
    if (customer && customer->Bubble()) customer->Bubble()->CheckItem(picture);
    if (_bubbleSpeaker && _bubbleSpeaker->bubble) _bubbleSpeaker->bubble->CheckItem(picture);
    TM_Managers::OrderManager()->OnItemDelivered(item);
}

void TM_ServicePoint::ServeCustomer(TM_Operative& worker, const std::vector<Ref<Item>>& items) {
    // The order's Serve is a routine of its own, started on this place and not awaited; without a
    // guest or an order nothing happens.
    if (customer && customer->Order())
        Root::GameplayRoutines::StartGameplayCoroutine(*this, customer->Order()->Serve(&worker, items));
}

void TM_ServicePoint::AnimateService(TM_Operative& worker, const std::vector<Ref<Item>>& items) {
    if (customer && customer->Order()) customer->Order()->AnimateService(items, worker);
}

void TM_ServicePoint::StopServiceAnimation() {
    auto* const speaker = customer ? customer->object->Get<Root::BubbleSpeaker>() : nullptr;
    // Only a bubble that is on checkout is hidden, so one with open wishes stays. The flag below
    // is cleared in either case, even without a guest.
    if (speaker && speaker->bubble && speaker->bubble->IsOnCheckout) Root::BubbleSpeaker::HideBubble(speaker);
    ServiceAnimating = false;
}

}  // namespace TimeManagement
