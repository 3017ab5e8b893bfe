/*
 * Turns the names that lesson tables use into functions that make a trigger listen to one event of
 * the floor. FindFloorTutorialTrigger only looks such a function up; the subscription happens when
 * it is called with a trigger. Some events are passed on unfiltered, others go through a test that
 * compares them with the lesson's parameters and lights and returns whether this is the awaited
 * moment. Where the trigger wants an object, the test also has to find a guest's bubble and assign
 * it, or the moment doesn't count.
 */
#include "game/timemanagement/lessons/FloorTutorialTriggers.h"

#include <algorithm>
#include <map>

#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {
namespace {

using Trigger = Root::ROOT_TutorialTriggerEvent;

// The event manager has to exist by the time a trigger subscribes, as it is dereferenced without a
// check.
TM_EventManager& Events() {
    return *TM_Managers::EventManager();
}

// The event is a member pointer given as template argument, so each use in the map below is a
// function of the same shape as the handwritten ones.
template <auto event>
void Each(Trigger& trigger) {
    trigger.Hear(Events().*event);
}

/// The thing is one that the lesson points at.
template <class Thing>
bool IsMeant(const Trigger& trigger, const Thing* thing) {
    return thing && trigger.Data().PointsAt(thing->object->Name());
}

std::string FirstLight(const Trigger& trigger) {
    const auto& objects = trigger.Data().ObjectsToSpotlight;
    return objects.empty() ? "" : objects.front().ObjectToSelect;
}

/// Hands the bubble over under the name that the lesson has for it.
bool Assign(const Trigger& trigger, const Root::Bubble* bubble) {
    // Without a bubble nothing is assigned and the result is false, so the test that called this
    // fails as well.
    if (bubble) trigger.Assign(FirstLight(trigger), *bubble->object);
    return bubble;
}

/// The first who still waits for such a good.
template <class Test>
bool AssignWaiting(const Trigger& trigger, const Test& isWanted) {
    // The first order that matches and still has its customer decides. If that guest has no
    // speaker or no bubble, the result is false, even when a later order would match too.
    for (const TM_Order* const order : TM_Managers::OrderManager()->GetActiveOrders()) {
        if (!std::ranges::any_of(order->itemsLeft, isWanted) || !order->Customer) continue;
        const auto* const speaker = order->Customer->object->Get<Root::BubbleSpeaker>();
        return Assign(trigger, speaker ? speaker->bubble.Get() : nullptr);
    }
    return false;
}

// The name is copied into the test, because callers pass the temporary that FirstLight returns.
auto IsNamed(const std::string& name) {
    return [name](const Ref<Item>& item) { return item && item->object->Name() == name; };
}

void OnOrderShown(Trigger& trigger) {
    trigger.Hear(Events().OrderShown, [&trigger](const TM_Order* order, const Root::Bubble* bubble) {
        const std::string good = trigger.Param("value");
        // An empty "value" lets every order through. Otherwise the order must contain that good,
        // and the first light may still name a different one that it must hold as well.
        if (!good.empty() && !order->ContainsItemName(good)) return false;
        if (!trigger.WantsObject()) return true;
        // Assign comes last, so a bubble is handed over only once the order has passed all the
        // tests.
        return std::ranges::any_of(order->AllItems, IsNamed(FirstLight(trigger))) && Assign(trigger, bubble);
    });
}

void OnItemPicked(Trigger& trigger) {
    trigger.Hear(Events().ItemPicked, [&trigger](const TM_Operative* worker, const Item* item) {
        // The check for null comes first, or a missing worker would equal a missing main
        // operative.
        const bool isMain = worker && worker == Floor::Now()->GetMainOperative();
        if (!isMain || !item || item->object->Name() != trigger.Param("value")) return false;
        return !trigger.WantsObject() ||
               AssignWaiting(trigger, [item](const Ref<Item>& wanted) { return wanted == item; });
    });
}

void OnOrderServed(Trigger& trigger) {
    trigger.Hear(Events().OrderComplete, [&trigger](const TM_Order* order, bool isSuccess) {
        const std::string good = trigger.Param("value");
        // With a good named, the order must have succeeded and contain it. Without one, a failed
        // order counts too.
        if (!good.empty() && !(isSuccess && order->ContainsItemName(good))) return false;
        return !trigger.WantsObject() || AssignWaiting(trigger, IsNamed(FirstLight(trigger)));
    });
}

void OnCookerDone(Trigger& trigger) {
    trigger.Hear(Events().CookerChangeState,
                 [&trigger](const ItemCooker* cooker, ItemCooker::State state, const TM_CookerRecipe*) {
                     return state == ItemCooker::State::Done && IsMeant(trigger, cooker);
                 });
}

// Shares its event with OnCookerDone and is told apart by the state. The station is named by
// "value" here, not by what the lesson points at.
void OnCookerStartCooking(Trigger& trigger) {
    trigger.Hear(Events().CookerChangeState,
                 [&trigger](const ItemCooker* cooker, ItemCooker::State state, const TM_CookerRecipe*) {
                     return state == ItemCooker::State::Cooking && cooker->object->Name() == trigger.Param("value");
                 });
}

/// Three who wait have less patience than that, and some.
void OnCustomersSatisfactionBelow(Trigger& trigger) {
    // The event only says that some guest's hearts changed, so its arguments are ignored and all
    // hintable guests are counted anew.
    trigger.Hear(Events().CustomerHeartsChange, [&trigger](const TM_Customer*, int) {
        const auto threshold = engine::text::ToFloat(trigger.Param("param"));
        const auto isImpatient = [&threshold](const TM_Customer* guest) {
            // Guests at zero are left out. With a threshold of 0.5, guests at 0.2, 0.3 and 0.4
            // make three, while one at 0 or at exactly 0.5 adds nothing.
            return guest->patience.Satisfaction() > 0 && guest->patience.Satisfaction() < *threshold;
        };
        // A parameter that is no number gives no threshold, and then the count, which dereferences
        // it, is never reached.
        return threshold &&
               std::ranges::count_if(TM_Managers::OrderManager()->HintableCustomers(), isImpatient) >= 3;
    });
}

using Hub = TM_EventManager;

const std::map<std::string_view, Trigger::Listen> triggers{
    {"NoGameplayLevelTransitionAnimationEnded", Each<&Hub::NoGameplayLevelTransitionAnimationEnded>},
    {"OnCookerDone", OnCookerDone},
    {"StockerChangedCount", Each<&Hub::StockerDecrement>},
    {"OnCookerStartCooking", OnCookerStartCooking},
    {"CritterShowed", Each<&Hub::CritterShowed>},
    {"OnCustomerCheckout", Each<&Hub::CustomerCheckout>},
    {"CustomerPaid", Each<&Hub::CustomerPaid>},
    {"CleanEvent",
     [](Trigger& trigger) {
         trigger.Hear(Events().CleanEvent,
                      [&trigger](const Root::BubbleSpeaker* place) { return IsMeant(trigger, place); });
     }},
    {"OrderShown", OnOrderShown},
    {"NewItemShown",
     [](Trigger& trigger) {
         trigger.Hear(Events().NewItemShown, [&trigger](const Item* item) { return IsMeant(trigger, item); });
     }},
    {"InventoryFull", Each<&Hub::InventoryFull>},
    {"ItemPicked", OnItemPicked},
    {"CustomersSatisfactionBelow", OnCustomersSatisfactionBelow},
    {"OnOrderServed", OnOrderServed}};

}  // namespace

// The name must match a key exactly. For an unknown one the result is empty, so callers have to
// check it before the call.
Trigger::Listen FindFloorTutorialTrigger(std::string_view name) {
    const auto found = triggers.find(name);
    return found == triggers.end() ? nullptr : found->second;
}

}  // namespace TimeManagement
