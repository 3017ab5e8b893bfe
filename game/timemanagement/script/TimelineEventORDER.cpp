/*
 * Brings a guest with company to a place and gives them orders, or sets free orders that wait for
 * a guest of an earlier row. Init reads the places and gathers the later rows that belong to this
 * one, so that the orders are complete before anything plays. TryPrepareForPlay finds or makes the
 * customer, chooses the target and makes the orders, and Play sends the guest off. The event is
 * still needed afterwards: the customer points to it through orderEvent, successCount decides
 * which place and order come next, and OnUpdate brings further guests.
 */
#include "game/timemanagement/script/TimelineEventORDER.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timemanagement/core/TM_BalanceManager.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetOccupiable.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/script/Casting.h"
#include "game/timemanagement/script/OrderTargetChoice.h"
#include "game/timemanagement/script/TM_Timeline.h"
#include "game/timemanagement/script/TimelineEventSIMPLESERVICE.h"

namespace TimeManagement {
namespace {

// A string, because OrderSequence compares it with whole words; inside a longer word it doesn't
// split anything.
const std::string separator(1, TM_CONSTANTS::ORDER_SEQUENCE_SEPARATOR);

/// Drawn when it is a group of the level's guests, which may be marked by "@", else as it is written.
std::string DrawnFrom(std::string name) {
    if (name.starts_with('@')) name.erase(0, 1);
    // If nothing is drawn, the name itself is used. The constructor draws once, so all guests that
    // a row brings one after the other are the same actor.
    const std::string drawn = name.empty() ? "" : Floor::Now()->GetCustomerName(name);
    return drawn.empty() ? name : drawn;
}

float RenewDelay() {
    return Balance(TM_MasterValuesNames::SIMPLE_SERVICE_RENEW_DELAY);
}

}  // namespace

bool TimelineEventORDER::IsOrder(std::string_view eventName) {
    return eventName == NAME || eventName == TABLE_NAME || eventName == TimelineEventSIMPLESERVICE::NAME;
}

TimelineEventORDER::TimelineEventORDER(Row row)
    : CustomerTimelineId(std::move(row.customerTimelineId)),
      actor(DrawnFrom(std::move(row.customer))),
      placeText(std::move(row.places)),
      order(std::move(row.order)) {
    for (const std::string& follower : row.followers) followers.push_back(DrawnFrom(follower));
    TM_Managers::EventManager()->SideObjectiveOrderFailed.Connect(
        this, &TimelineEventORDER::CheckSideObjectiveOrderFailed);
}

void TimelineEventORDER::Init(std::string name, Root::ROOT_Timeline& timeline, float delay, int sourceRow) {
    TimelineEvent::Init(std::move(name), timeline, delay, sourceRow);
    // A queued row has no actor of its own, so there is nothing to check.
    if (!IsQueuedOrder() && !Root::Managers::LevelLauncher()->IsActorPrefab(actor))
        LogTimelineError("Bad actor name for action", actor);
    places = OrderPlaces(placeText, Timeline);
    HasMultiplePlaces = places.AreMultiple();
    renewable = places.renewable;
    factoryTimer = RenewDelay();
    TakeLaterRows();
    // Has to come after TakeLaterRows, which can still add places and orders.
    if (places.AreRepeated()) visits = places.Visits(OrderSequence());
}

/// Rows below without an event go on with the one above them. Those for a guest of this row add orders to it, which
/// wait until it is their turn.
void TimelineEventORDER::TakeLaterRows() {
    const auto& rows = Timeline->SheetWorkingCopy()->Rows;
    const bool hasName = !CustomerTimelineId.empty() && !IsQueuedOrder();
    bool isMine = true;
    bool isQueued = false;
    // Rows without an event right below belong to this one and aren't queued. The first event ends
    // that, unless it is an ORDER whose only actor is this row's timeline id. Below a row with the
    // id g1, for example, come a row without event, a row with another event, and an ORDER for g1:
    // the first is taken as it is, the second is passed over, and the third is taken as queued.
    for (auto i = static_cast<std::size_t>(SourceRow) + 1; i < rows.size(); ++i) {
        if (const std::string_view event = rows[i].EventName(); !event.empty())
            isMine = isQueued = hasName && event == NAME && rows[i].actors == std::vector{CustomerTimelineId};
        if (isMine) Extend(rows[i], isQueued);
    }
}

void TimelineEventORDER::Extend(const Root::TimelineSheetData& row, bool isQueued) {
    const std::size_t before = OrderSequence().size();
    // The separator makes the new row begin an order of its own. If there was one order before and
    // the row holds two, the sequence grows to three, and a queued row adds the indexes 1 and 2.
    order.push_back(separator);
    order.insert(order.end(), row.args.begin(), row.args.end());
    places.Add(row.places);
    for (std::size_t i = before; isQueued && i < OrderSequence().size(); ++i)
        queuedOrdersIndexes.push_back(static_cast<int>(i));
}

std::vector<TimelineEventORDER::Words> TimelineEventORDER::OrderSequence() const {
    // Begins with one empty order, so the result is never empty, which MakeOrders and
    // GetItemsQueueFromOrderSequence rely on. Two separators give three orders, and an order
    // between two adjacent ones is empty.
    std::vector<Words> sequence(1);
    for (const std::string& word : order) {
        if (word == separator)
            sequence.emplace_back();
        else
            sequence.back().push_back(word);
    }
    return sequence;
}

// Playing

bool TimelineEventORDER::TryPrepareForPlay() {
    if (IsQueuedOrder()) return PrepareQueuedOrder();
    if (PrepareCustomer()) return true;
    GiveUpCustomer();
    return false;
}

/// Sets free what this row has added to the orders of its guest.
bool TimelineEventORDER::PrepareQueuedOrder() {
    // This becomes the index of the last order set free, hence the start at -1. If the guest's own
    // row has three orders, two of them queued, it adds 1 and gives 0. The first queued row with
    // one order then gives 1, and the second gives 2.
    int last = -1;
    for (const auto& event : Timeline->Events()) {
        const auto* const other = dynamic_cast<const TimelineEventORDER*>(event.get());
        if (!other || other->CustomerTimelineId != CustomerTimelineId) continue;
        last += static_cast<int>(other->OrderSequence().size() - other->queuedOrdersIndexes.size());
        if (other == this) break;
    }
    TM_Managers::Timeline()->CustomerQueuedOrderPlayed[CustomerTimelineId] = last;
    return true;
}

bool TimelineEventORDER::PrepareCustomer() {
    customer = FindCustomer();
    if (!customer) return false;
    // Entered before the checks below; if one of them fails, GiveUpCustomer takes the guest off
    // the list again.
    TM_Managers::Timeline()->TryAddActiveCustomer(*customer);
    const std::string category = NextPlaceName();
    if (category.empty()) {
        LogTimelineError("Order target category not specified in #place");
        return false;
    }
    TM_OrderTarget* target = nullptr;
    // The guest counts too: two followers need a place for three.
    if (!TryGetOrderTarget(category, static_cast<int>(followers.size()) + 1, target)) {
        LogTimelineError("There are no orderTargets for this category", category);
        return false;
    }
    // Set only after NextPlaceName, which takes an empty orderTarget to mean the first visit, and
    // before SpawnPoint, which asks the target for its own spawn point.
    orderTarget = target;
    target->ClearIfFilled(*customer);
    // A place that needs cleaning turns the guest away only if it has exactly the wanted name or a
    // Depth of 0, and then only if it has no free queue target.
    const bool isMeant = target->object->Name() == category || target->Depth == 0;
    if (isMeant && target->NeedsCleaning() && !target->GetFreeQueueTarget(true)) return false;

    const bool isFirst = TM_Managers::OrderManager()->orderCount == 0;
    customer->thinkingTime = isFirst ? Balance(TM_MasterValuesNames::FIRST_CUSTOMER_THINK_TIME)
                                     : TM_Managers::BalanceManager()->GetThinkingTime(actor, *customer->object);
    const TM_CustomerTarget* const door = SpawnPoint();
    const bool isHere = Casting::StoryCustomer(actor);  // if only beside the ways
    // Only a new guest without a next node is put at the door; a story customer stays where they
    // are.
    if (door && !isHere && !customer->NextNode()) Casting::Put(*customer, door->node);
    Casting::BringCompany(*customer, followers, door);
    const bool hasSeats = dynamic_cast<TM_OrderTargetOccupiable*>(target);
    customer->Init(
        Balance(hasSeats ? TM_MasterValuesNames::SATISFACTION_TABLE : TM_MasterValuesNames::SATISFACTION_CASH));
    MakeOrders();
    return true;
}

/// Somebody of the story who takes orders, or somebody new.
TM_Customer* TimelineEventORDER::FindCustomer() {
    TM_Customer* guest = Casting::StoryCustomer(actor);
    // A guest has one orderEvent at a time, so the former one takes them off the active list
    // before this one takes over. PrepareCustomer then enters them again.
    if (guest && guest->orderEvent) {
        LogTimelineWarning("Customer: " + actor + " got new Order event before previous one was finished");
        guest->orderEvent->RemoveCustomerFromActiveList();
    }
    if (!guest) guest = SpawnCustomer();
    if (!guest) return nullptr;
    guest->orderEvent = this;
    guest->GenericName = actor;
    guest->ignoreHint = places.params.Contains(TM_CONSTANTS::HINT_MANAGER_IGNORE);
    guest->queuedOrders.SetTimelineId(CustomerTimelineId);
    return guest;
}

/// None for somebody whom nobody knows, which was said when the script was read.
TM_Customer* TimelineEventORDER::SpawnCustomer() const {
    Object* person = Casting::IdleInScene(actor);
    if (!person) person = Casting::Make(actor);
    if (!person) return nullptr;
    TM_Customer& guest = Casting::Give<TM_Customer>(*person, Floor::Now()->customersParent, nullptr);
    TM_Managers::Timeline()->SpawnedCustomers.push_back(&guest);
    return &guest;
}

void TimelineEventORDER::MakeOrders() {
    std::vector<Words> sequence = OrderSequence();
    // Who comes again gets only one order now, and GetItemsQueueFromOrderSequence chooses it by
    // successCount. At a single place with queued orders all are made at once, because the queued
    // indexes count through the whole sequence.
    const bool comesAgain = places.AreRepeated() && (HasMultiplePlaces || queuedOrdersIndexes.empty());
    if (comesAgain) sequence.resize(1);
    customer->queuedOrders.SetQueuedOrdersIndexes(comesAgain ? std::vector<int>() : queuedOrdersIndexes);
    // Each place needs an order, so the last one is repeated: with two orders and four places, the
    // second is copied twice.
    while (HasMultiplePlaces && !comesAgain && sequence.size() < places.places.size())
        sequence.push_back(Words(sequence.back()));
    for (std::size_t i = 0; i < sequence.size(); ++i) {
        const Params& params = places.ParamsOf(i);
        const auto value = [&params](const char* key) {
            const std::string* const found = params.Find(key);
            return found ? *found : std::string();
        };
        if (params.Contains(TM_CONSTANTS::DIALOG_ID)) {
            // If the value isn't a whole number, the index becomes -1 and the automatic dialog is
            // turned on.
            const auto option = engine::text::ToInteger(value(TM_CONSTANTS::DIALOG_ID));
            customer->dialogueOptionIndex = static_cast<int>(option.value_or(-1));
            customer->useAutoDialog = !option;
        }
        std::string place = i < places.names.size() ? places.names[i] : "";
        // An order without a place name of its own goes to one of the row's places by chance.
        if (place.empty() && !places.names.empty()) place = engine::Random::Shared().Pick(places.names);
        const auto bubbleType = Root::Bubble::GetBubbleTypeFromString(value(TM_CONSTANTS::ORDER_BUBBLE_TYPE_ID),
                                                                      Root::BubbleType::Hearts);
        const auto made = std::make_shared<TM_Order>(*customer, place, value(TM_CONSTANTS::KEY_ID), bubbleType);
        customer->AddOrder(made);
        if (comesAgain)
            made->Populate(GetItemsQueueFromOrderSequence());
        else
            made->Populate(sequence[i]);
    }
    customer->GetConsumeAnimations(customer->Order());
    SetCustomerKey(customer->Order()->orderKeyName);
}

/// Who can't be served doesn't stay: the level would wait for them for ever.
void TimelineEventORDER::GiveUpCustomer() {
    if (customer) customer->InstantLeave();
    // Tested again in case the guest is gone after InstantLeave.
    if (customer) RemoveCustomerFromActiveList();
}

void TimelineEventORDER::Play() {
    // A queued row never sets a customer, so it must not reach the other branch.
    if (IsQueuedOrder())
        Timeline->onQueuedEventPlayed.Raise();
    else
        customer->GoToOrderPoint(orderTarget);
    Finish();
}

/// Who was waiting in the scene for this row goes too.
void TimelineEventORDER::Skip() {
    if (customer && customer->IsActive) customer->InstantLeave();
    // Once there is a customer, nobody is left to look for. Otherwise the actor and the followers
    // are removed if they stand idle in the scene.
    Words waiting = customer ? Words() : followers;
    if (!customer) waiting.push_back(actor);
    for (const std::string& name : waiting)
        if (Object* const person = Casting::IdleInScene(name)) person->Destroy();
    TimelineEvent::Skip();
}

/// The next guest, once the one before has gone.
void TimelineEventORDER::OnUpdate() {
    const bool isOver = !Timeline || Timeline->AllEventsFinished || successCount >= places.successLimit;
    // The timer only runs while no guest of this row is active, so the delay counts from the time
    // the last one has gone. RespawnRenewable lets a row that is no factory through once.
    if (!Started || isOver || !(places.factory || singleRespawn) || (customer && customer->IsActive)) return;
    factoryTimer -= engine::Time::Delta();
    if (factoryTimer >= 0) return;
    singleRespawn = false;
    // Reset before the attempt, so a factory whose guest can't be prepared waits a whole delay
    // before it tries again.
    factoryTimer = RenewDelay();
    if (TryPrepareForPlay()) Play();
}

void TimelineEventORDER::CheckSideObjectiveOrderFailed(TM_Order* failed) {
    const TM_Customer* const other = failed ? failed->Customer.Get() : nullptr;
    // Also counts a failed order of another guest at the same target. Without a target only the
    // row's own guest counts, as two missing targets would otherwise be equal.
    if (other && (other == customer || (orderTarget && other->OrderTarget() == orderTarget)))
        RelatedSideObjectiveFailed = true;
}

// For its guest

TM_CustomerTarget* TimelineEventORDER::SpawnPoint() const {
    TM_CustomerTarget* const own = orderTarget ? orderTarget->spawnPoint.Get() : nullptr;
    return own ? own : Floor::Now()->GlobalSpawn();
}

bool TimelineEventORDER::TryGetOrderTarget(const std::string& place, int groupSize, TM_OrderTarget*& target) const {
    // Written in any case, so the caller gets null when nothing suits.
    target = OrderTargetChoice::Find(place, customer, groupSize);
    return target;
}

bool TimelineEventORDER::TryGetPlaceWithParamsByPlace(const std::string& place, Params& params) const {
    const auto found = std::ranges::find(places.places, place, &OrderPlaces::Place::name);
    // Left untouched if there is no such place; OrdersAgain then goes on with its empty
    // parameters.
    if (found != places.places.end()) params = found->params;
    return found != places.places.end();
}

void TimelineEventORDER::SetCustomerKey(const std::string& keyName) const {
    // An empty name means that the order brings no key, so nothing is logged.
    if (keyName.empty() || !customer) return;
    const Object* const found = engine::FindObject(keyName);
    Item* const key = found ? found->Get<Item>() : nullptr;
    if (key)
        customer->BringKey(key);
    else
        Root::Report::InspectorWarning("Could not set key: {0}. The object is not {1}.", keyName,
                                       found ? "an Item" : "in the scene");
}

void TimelineEventORDER::RemoveCustomerFromActiveList() const {
    if (TM_Timeline* const script = TM_Managers::Timeline()) script->RemoveActiveCustomer(customer);
}

bool TimelineEventORDER::Renewable() const {
    return renewable && Timeline && !Timeline->AllEventsFinished;
}

void TimelineEventORDER::Success() {
    ++successCount;
    // With a limit of 3, the third success ends it. Once false it stays false, even if the limit
    // is raised later.
    renewable = renewable && successCount < places.successLimit;
}

/// After the first one it can be left to chance.
std::string TimelineEventORDER::NextPlaceName() const {
    const auto success = static_cast<std::size_t>(successCount);
    // Planned visits come first: after two successes it is visits[2]. Beyond the plan, or if
    // places are chosen randomly, the first visit goes to the first name and later ones to any
    // name.
    if (!places.randomly && success < visits.size()) return visits[success].place;
    if (places.names.empty()) return "";
    return orderTarget ? engine::Random::Shared().Pick(places.names) : places.names.front();
}

TM_OrderTarget* TimelineEventORDER::GetOrderTargetBySuccessCount() const {
    const std::string place = NextPlaceName();
    TM_OrderTarget* target = nullptr;
    if (!TryGetOrderTarget(place, customer ? customer->GroupSize() : 1, target))
        LogTimelineError("There are no orderTargets named " + place);
    return target;
}

bool TimelineEventORDER::OrdersAgain(const TM_OrderTarget* place, TM_OrderTarget*& newPlace) const {
    if (!place) return false;  // tired of queueing for one
    // Null unless the guest goes round. It is set before the answer is known, so the caller can
    // get a new place together with false.
    newPlace = GoesRound() ? GetOrderTargetBySuccessCount() : nullptr;
    Params parameters;
    TryGetPlaceWithParamsByPlace(place->object->Name(), parameters);
    // A renewable row allows another order except at a place marked as factory. A factory row
    // allows it only at a place marked as renewable, and only if the next place is the same one.
    if (Renewable()) return !parameters.Contains(TM_CONSTANTS::FACTORY_ID);
    return IsFactory() && parameters.Contains(TM_CONSTANTS::RENEWABLE_ID) && place == newPlace;
}

TimelineEventORDER::Words TimelineEventORDER::GetItemsQueueFromOrderSequence() const {
    const std::vector<Words> sequence = OrderSequence();
    const auto success = static_cast<std::size_t>(successCount);
    // The plan's orders are used only if there are more orders than places; otherwise orders go by
    // place.
    if (sequence.size() > places.names.size() && success < visits.size()) return visits[success].order;
    const std::size_t turn = places.names.empty() ? success : success % places.names.size();
    // With three places and two orders, success 4 gives turn 1 and so the second order. Success 5
    // gives turn 2, which has no order, so the index falls back to 5 and is cut to the last one,
    // 1.
    return sequence[std::min(turn < sequence.size() ? turn : success, sequence.size() - 1)];
}

}  // namespace TimeManagement
