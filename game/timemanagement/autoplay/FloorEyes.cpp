/*
 * Answers questions about the floor from its live objects and keeps nothing between calls. Guests
 * who can be served now come from Waiting, Missing sets their wishes against a worker's tray, and
 * WantedAhead turns what is missing into places to go to. WantedByVisitors adds places where
 * somebody waits for an action rather than for goods. Both lists leave out places that IsPlanned
 * finds already taken care of.
 */
#include "game/timemanagement/autoplay/FloorEyes.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetSimple.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/TM_KeySetter.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {
namespace {

using Action = TM_Customer::Action;

}  // namespace

// Guests

FloorEyes::Guests FloorEyes::Waiting() {
    Guests waiting;
    for (const Ref<TM_Customer>& guest : TM_Managers::OrderManager()->customers)
        if (guest && guest->OrderTarget() && guest->OrderTarget()->ServicePoint() &&
            guest->CurrentAction() == Action::Order && guest->Order() && !guest->Order()->itemsLeft.empty() &&
            !guest->HasItemNeededForOrder())
            waiting.push_back(guest);
    return waiting;
}

FloorEyes::Goods FloorEyes::WishesOf(const TM_Customer& guest) {
    // The guest must have an order, which those from Waiting do; Patience and IsInHurry need one
    // as well.
    return {guest.Order()->itemsLeft.begin(), guest.Order()->itemsLeft.end()};
}

float FloorEyes::Patience(const TM_Customer& guest) {
    return IsInHurry(guest) ? guest.patience.SimpleServiceSatisfaction() : guest.patience.Satisfaction();
}

bool FloorEyes::IsInHurry(const TM_Customer& guest) {
    return guest.Order()->bubbleType == Root::BubbleType::Fill;
}

bool FloorEyes::IsCrowded() {
    return std::ranges::any_of(TM_Managers::OrderManager()->customers, [](const Ref<TM_Customer>& guest) {
        return guest && !guest->OrderTarget() && guest->CurrentTarget();
    });
}

// Workers

FloorEyes::Goods FloorEyes::Carried(const TM_Operative& worker) {
    const OperativeInventory& tray = worker.Carrier();
    Goods goods;
    for (int slot = 0; slot < tray.InventoryCount(); ++slot) goods.push_back(tray.GetItemData(slot).item);
    return goods;
}

bool FloorEyes::BelongsTo(const TM_Operative& worker, const OperativeTarget& place) {
    const TM_Operative* const own = Floor::Now()->GetOperativeByRole(place.Role());
    // A place whose role nobody holds falls to the main operative.
    return &worker == (own ? own : Floor::Now()->GetMainOperative());
}

bool FloorEyes::IsPlanned(const OperativeTarget& place) {
    return place.IsWorking() ||
           std::ranges::any_of(Floor::Now()->operatives, [&place](const Ref<TM_Operative>& worker) {
               return worker && (worker->HasTargetInSchedule(&place) || worker->CurrentInteractionTarget == &place);
           });
}

bool FloorEyes::IsServing() {
    return std::ranges::any_of(TM_Managers::OrderManager()->customers, [](const Ref<TM_Customer>& guest) {
        return guest && guest->HasItemNeededForOrder();
    });
}

// Goods

int FloorEyes::Missing(const Item* good, const TM_Operative& worker) {
    // Two guests who want one and two of a good, with one on the tray, give -1 + 1 + 2 = 2. The
    // result is negative if more is carried than wished for.
    int missing = -worker.Carrier().GetItemCount(good);
    for (const TM_Customer* const guest : Waiting()) missing += guest->Order()->GetItemCount(good);
    return missing;
}

bool FloorEyes::IsRunningLow(const Item& stocked, float ahead) {
    // With ahead at 0 it is low when nothing is left, at 0.5 with one left and at 1 with two left.
    // The good's object must have a stocker.
    return static_cast<float>(stocked.object->Get<TM_Stocker>()->Count()) < 1 + 2 * ahead;
}

bool FloorEyes::IsBeingMade(const Item* good) {
    using State = ItemCooker::State;
    const ItemCatalogue& catalogue = Floor::Now()->ItemCatalogue();
    // If a good has cookers, the first of them decides and makers aren't asked. Burned counts as
    // well, since the cooker is still occupied.
    if (const auto* const cookers = catalogue.TryGetItemCookersFor(good))
        return cookers->front()->CurrentState() == State::Cooking ||
               cookers->front()->CurrentState() == State::Burned;
    const auto* const makers = catalogue.TryGetItemMakersFor(good);
    const OperativeTarget* const place = makers ? makers->front()->OperativeTarget() : nullptr;
    // A place of the main operative doesn't count even when planned: it is about helpers' work.
    return place && IsPlanned(*place) && !BelongsTo(*Floor::Now()->GetMainOperative(), *place);
}

// Places that want a worker

FloorEyes::Places FloorEyes::WantedAhead() {
    const TM_Operative& main = *Floor::Now()->GetMainOperative();
    const auto isMissing = [&main](const TM_Recipe* recipe) { return recipe && Missing(recipe->output, main) > 0; };
    Places wanted;
    for (const Ref<ItemCooker>& cooker : Floor::Now()->ItemCookers) {
        const bool isIdle = cooker && cooker->CurrentState() == ItemCooker::State::Idle;
        // A cooker without a stocker is never out.
        const bool isOut = cooker && cooker->Stocker() && cooker->Stocker()->Count() == 0;
        if (isIdle && !isOut && isMissing(cooker->GetRecipeForInputItem(nullptr)))
            wanted.push_back(cooker->OperativeTarget());
    }
    for (const Ref<ItemMaker>& station : Floor::Now()->ItemMakers) {
        if (!station || !station->OperativeTarget() || station->recipes.empty()) continue;
        const TM_Recipe& recipe = station->recipes.front();
        // Restockers go by their own stock, wanted at two left or fewer, whatever guests wish for.
        // Other stations need a missing good and room on the main operative's tray.
        const bool isWanted =
            station->IsRestocker() ? IsRunningLow(*recipe.output, 1) : main.HasRoom() && isMissing(&recipe);
        if (isWanted && !BelongsTo(main, *station->OperativeTarget())) wanted.push_back(station->OperativeTarget());
    }
    // The null test must come first, as IsPlanned takes a reference.
    std::erase_if(wanted, [](const OperativeTarget* place) { return !place || IsPlanned(*place); });
    return wanted;
}

FloorEyes::Places FloorEyes::WantedByVisitors() {
    Places wanted;
    for (const TM_OrderTargetSimple* const service : engine::FindAll<TM_OrderTargetSimple>()) {
        const TM_Customer* const guest = service->Customer;
        if (guest && guest->CurrentAction() == Action::Order && !service->Served)
            wanted.push_back(service->ServicePoint());
    }
    for (const TM_KeySetter* const hook : engine::FindAll<TM_KeySetter>()) {
        const auto waitsForIt = [hook](const Ref<TM_Customer>& guest) {
            // Such a guest has no order target yet, shows a bubble and has the same key as the
            // hook; one is enough to make the hook wanted.
            return guest && !guest->OrderTarget() && guest->Key() == hook->Key() && guest->Bubble();
        };
        if (hook->SuccessAvailable() && std::ranges::any_of(TM_Managers::OrderManager()->customers, waitsForIt))
            wanted.push_back(hook->object->Get<OperativeTarget>());
    }
    std::erase_if(wanted, [](const OperativeTarget* place) { return IsPlanned(*place); });
    return wanted;
}

bool FloorEyes::IsWanted(OperativeTarget& place) {
    const auto isAmong = [&place](const Places& wanted) {
        return std::ranges::find(wanted, &place) != wanted.end();
    };
    // Both lists are worked out anew at each call, the first with searches for services and hooks,
    // so the answer is current but not cheap.
    return isAmong(WantedByVisitors()) || isAmong(WantedAhead());
}

}  // namespace TimeManagement
