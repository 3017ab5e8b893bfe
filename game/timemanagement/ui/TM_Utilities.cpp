/*
 * Finds the next place to tap for a guest, along with the checks this needs. One method picks the
 * guest with the least patience, another turns what that guest is doing into a target: a seat to
 * free, a step of the order, or the register. For an order, each wished good is followed back
 * through its recipes to the first step that can be done now, while an Urgency collects the score
 * by which the wishes are compared. Cleaning uses the same search for its cloth. The results
 * depend on the floor at the moment of the call, so they should be asked for afresh.
 */
#include "game/timemanagement/ui/TM_Utilities.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/collide/Collider.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/CompoundHelper.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_OperativeActionManager.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/ui/input/ROOT_PlayerController.h"

namespace TimeManagement {
namespace {

using Items = std::vector<Ref<Item>>;
using State = ItemCooker::State;

constexpr int HINT_SCORE_COOKER_DONE = 50;
constexpr int HINT_SCORE_COOKER_TIME_SCALER = 1;  ///< for each second until it is done
// Twice the score of a finished cooker, so using what is already in hand outweighs fetching what
// is done.
constexpr int virtualInputScore = 100;

/// Of a way to a good. One that begins where the player has never been comes first.
struct Urgency {
    int priority = 0;
    bool isTop = false;
};

const TM_Operative& WorkerAt(const OperativeTarget* place) {
    const TM_Operative* const own = place ? Floor::Now()->GetOperativeByRole(place->Role()) : nullptr;
    // No place, or a role nobody fills, falls back to the main operative. That one is dereferenced
    // untested and has to exist.
    return own ? *own : *Floor::Now()->GetMainOperative();
}

// Guests

bool HasSimpleSatisfaction(const TM_Customer& guest) {
    // Story guests are measured by their ordinary satisfaction even when they have a simple one.
    return guest.patience.SimpleServiceSatisfaction() > 0 && !dynamic_cast<const TM_StoryCustomer*>(&guest);
}

float PatienceOf(const TM_Customer& guest) {
    return HasSimpleSatisfaction(guest) ? guest.patience.SimpleServiceSatisfaction()
                                        : guest.patience.Satisfaction();
}

// Recipes

bool IsMade(const Item* item) {
    return item && (Floor::Now()->ItemCatalogue().TryGetItemMakersFor(item) ||
                    Floor::Now()->ItemCatalogue().TryGetItemCookersFor(item));
}

/// With what the way to a good begins, which may be a mere step of something compound.
const Item* FirstIngredient(const Item* item) {
    // The list of goods already seen ends the walk when recipes lead in a circle. If A needs B,
    // and B needs C, which has no input, the result is C; if B needs A again, it is A.
    for (std::vector<const Item*> way; item && std::ranges::find(way, item) == way.end();) {
        way.push_back(item);
        const auto steps = CompoundHelper::GetAllItemsForOutputItem(item, false);
        if (steps.empty() || !steps.front().recipe->input) break;
        item = steps.front().recipe->input;
    }
    return item;
}

/// The first one, unless nobody can begin it: then the next.
const TM_Recipe* RecipeFor(const ItemMaker& maker, const Item& item) {
    bool isNext = false;
    for (const TM_Recipe& recipe : maker.recipes) {
        if (recipe.output != &item) continue;
        // The second match is returned without this test. If there is only one match and its first
        // ingredient is made nowhere, the result is null.
        if (isNext || !recipe.input || IsMade(FirstIngredient(recipe.input))) return &recipe;
        isNext = true;
    }
    return nullptr;
}

/// One with a stock, if there is any; else one that doesn't need its own good.
ItemMaker* MakerOf(const Item& item) {
    const auto* const makers = Floor::Now()->ItemCatalogue().TryGetItemMakersFor(&item);
    if (!makers || makers->empty()) return nullptr;
    const auto hasStock = [](const Ref<ItemMaker>& maker) {
        return maker && maker->IsStocker() && maker->object->IsActive();
    };
    const auto isOther = [](const Ref<ItemMaker>& maker) {
        return maker && !maker->ContainsItemInOutput(maker->Item());
    };
    // Only stocked makers are tested for being active. If neither search finds one, the first
    // maker in the catalogue has to do.
    auto found = std::ranges::find_if(*makers, hasStock);
    if (found == makers->end()) found = std::ranges::find_if(*makers, isOther);
    return found == makers->end() ? makers->front() : *found;
}

bool IsNewToPlayer(const ItemMaker& maker) {
    const auto visited =
        TM_Managers::OperativeActionManager()->GetVisitedOperativeTargetNames(Root::PlayedContent::Now().LevelID);
    // Stations are told apart by object name within the level, so two of the same name count as
    // one.
    return std::ranges::find(visited, maker.object->Name()) == visited.end();
}

bool IsKey(const Item& item) {
    return std::ranges::any_of(TM_Managers::OrderManager()->orderPoints,
                               [&item](const Ref<TM_OrderTarget>& place) { return place && place->key == &item; });
}

/// Once for each good, though hints ask in every frame.
void ReportOnce(const Item& item, const char* problem) {
    static Ref<const Item> reported;
    if (reported == &item) return;
    reported = item;
    Root::Report::CodeWarning(problem, item.object->Name());
}

/// Where the way to a good begins. Recipes may lead in a circle: nobody can begin one.
class FirstStep {
public:
    FirstStep(Urgency& urgency) : urgency(urgency) {}

    // Works backwards: a good leads to its cooker or maker, and By either stops there or calls
    // this again for the input. Null means that there is no station to tap for this good, for
    // instance because it is already in hand or still cooking. Cookers are asked before makers. An
    // object serves for one search, since the goods it has passed stay in the list.
    ItemMaker* Towards(Item& item, int wanted) {
        if (item.IsDoneOnTheSpot() || std::ranges::find(way, &item) != way.end()) return nullptr;
        way.push_back(&item);
        if (const auto* const cookers = Floor::Now()->ItemCatalogue().TryGetItemCookersFor(&item);
            cookers && !cookers->empty() && cookers->front())
            return AtCooker(*cookers->front(), item, wanted);
        ItemMaker* const maker = MakerOf(item);
        const TM_Recipe* const recipe = maker ? RecipeFor(*maker, item) : nullptr;
        if (recipe) return By(*recipe, *maker, wanted, 0);
        ReportOnce(item, maker ? "Could not get recipe for Item: {0}" : "Could not get ItemMaker for Item: {0}");
        return nullptr;
    }

private:
    ItemMaker* AtCooker(ItemCooker& cooker, Item& item, int wanted) {
        const State state = cooker.CurrentState();
        // A tap for this good can't begin here while the cooker is busy or its content is burned.
        if (state == State::Cooking || state == State::Burned) return nullptr;
        if (state == State::Done) {
            urgency.priority += HINT_SCORE_COOKER_DONE;
            return &cooker;
        }
        // Stands for a good that the cooker already holds: it has no input, so By takes it as
        // ready to fetch. By uses the recipe only during the call, so a local one is enough.
        TM_Recipe ready;
        ready.output = item;
        const bool isCooked = cooker.GetCookedItem() == &item;
        const TM_Recipe* const recipe = isCooked ? &ready : cooker.GetRecipeForOutputItem(&item, false);
        // A recipe that the cooker is already working on needs no further step.
        if (!recipe || recipe == cooker.CurrentCookerRecipe()) return nullptr;
        if (state == State::Idle && recipe->input && recipe->input->Type == Item::ItemType::Virtual) return nullptr;
        return By(*recipe, cooker, wanted, static_cast<int>(cooker.RawTime()));
    }

    // Decides whether the search ends at this station or goes on to its input. The score grows
    // with each station on the way, so a longer way counts as more urgent.
    ItemMaker* By(const TM_Recipe& recipe, ItemMaker& maker, int wanted, int seconds) {
        const OperativeTarget* const place = maker.OperativeTarget();
        const TM_Operative& worker = WorkerAt(place);
        Item* const input = recipe.input;
        const bool isInHand = input && (input == worker.VirtualItem() || worker.IsGettingItem(input));
        // An input of this type in the worker's hand puts the way on top, unless it is meant for
        // another place. This is scored before the checks below, so it counts even if they return
        // null.
        if (isInHand && input->Type == Item::ItemType::Virtual && !worker.IsGonnaUseItemElsewhere(input, place)) {
            urgency.priority += virtualInputScore;
            urgency.isTop = true;
        }
        Item& output = *recipe.output;
        // Nothing to fetch: the output is a key, is carried in the wanted number, is in hand or is
        // already on its way.
        if (IsKey(output) || worker.Carrier().GetItemCount(&output) >= wanted || &output == worker.VirtualItem() ||
            worker.IsGettingItem(&output))
            return nullptr;
        const bool isReady = !input || isInHand || worker.Carrier().HasInventoryItem(input);
        // A stock that runs short is refilled first, and this adds nothing to the score.
        if (isReady && TM_Utilities::RestocksRequired(maker, output) > 0) return &maker;
        urgency.isTop |= IsNewToPlayer(maker);
        ++urgency.priority;
        if (isReady) return &maker;
        // A cooker that takes 10 seconds adds 1 and 10. If its input then comes from a plain maker
        // without a stock or an input, that adds 1 more: 12 in all, well below the 50 of a
        // finished cooker.
        urgency.priority += HINT_SCORE_COOKER_TIME_SCALER * seconds;
        return Towards(*input, 1);
    }

    Urgency& urgency;
    std::vector<const Item*> way;
};

// Orders

/// For one of its goods: a station, or the guest's place when all is there.
OperativeTarget* GetOperativeTarget(const TM_Order& order, Item& item, Urgency& urgency) {
    // Only the good itself is wanted in the number ordered; the inputs on the way are looked for
    // one at a time.
    if (const ItemMaker* const maker = FirstStep(urgency).Towards(item, order.GetItemCount(&item)))
        return maker->OperativeTarget();
    const TM_Operative& main = *Floor::Now()->GetMainOperative();
    // Service goods are never carried, so they count as present. The rest must be with the main
    // operative in full number.
    const bool isReady = std::ranges::all_of(order.itemsLeft, [&](const Ref<Item>& left) {
        return left->Type == Item::ItemType::Service || main.GetItemCount(left) >= order.GetItemCount(left);
    });
    const TM_OrderTarget* const place = order.Customer->OrderTarget();
    // A minigame leads to the guest at once, even while other goods are missing.
    return place && (isReady || item.Type == Item::ItemType::Minigame) ? place->ServicePoint() : nullptr;
}

/// Another guest who wants what is in the way, or the slot to empty.
Component* GetPlaceToMakeRoom(const Items& wishes, const TM_Operative& worker) {
    const Item* const surplus = worker.Carrier().GetFirstInventoryItemNotInList(wishes);
    if (!surplus) return nullptr;
    if (const TM_Order* const other = TM_Managers::OrderManager()->FindActiveOrderContainingItem(surplus))
        return other->Customer->OrderTarget();
    const InventoryView* const tray = InventoryView::Shown();
    return tray ? tray->GetSlotWithItem(surplus) : nullptr;
}

// Compares the ways to all wishes of the guest and returns where the best one begins. Without
// wishes or a main operative it is simply the guest's order place.
Component* GetOperativeTargetByPriority(const TM_Order& order) {
    const TM_Customer& guest = *order.Customer;
    const TM_CustomerTarget* const place =
        guest.OrderTarget() ? guest.OrderTarget().Get() : guest.CurrentTarget().Get();
    const Items wishes = place ? place->GetOrderItems() : Items();
    const TM_Operative* const main = Floor::Now()->GetMainOperative();
    if (wishes.empty() || !main) return guest.OrderTarget();
    const auto missing =
        std::ranges::find_if(wishes, [main](const Ref<Item>& wish) { return !main->HasInventoryItem(wish); });
    // Below the lowest score, so that a way with 0 can still be chosen.
    int most = -1;
    bool hasTop = false;
    Component* best = nullptr;
    for (const Ref<Item>& wish : wishes) {
        Urgency urgency;
        OperativeTarget* next = GetOperativeTarget(order, *wish, urgency);
        const TM_Operative& worker = WorkerAt(next);
        // This wish is in hand and has no step of its own, so its turn goes to the first wish that
        // isn't carried yet.
        if (!next && main->HasInventoryItem(wish) && missing != wishes.end())
            next = GetOperativeTarget(order, **missing, urgency);
        // A score of at least 1 means that something has to be collected or used. With full hands,
        // making room comes before every comparison and ends the search.
        if (!worker.HasRoom() && urgency.priority >= 1)
            if (Component* const relief = GetPlaceToMakeRoom(wishes, worker)) return relief;
        // The first top way wins whatever its score: with 3, then 50, then a top 1, the last is
        // chosen. Otherwise only a higher score replaces the choice, so the earlier wish keeps a
        // tie.
        const bool isFirstTop = urgency.isTop && !hasTop;
        if (!isFirstTop && urgency.priority <= most) continue;
        hasTop |= isFirstTop;
        most = urgency.priority;
        best = next;
    }
    return best;
}

/// For somebody who waits for a seat: a payment or a cloth makes one free.
Component* GetSeatTarget(const TM_Customer& guest) {
    // Only a guest at a queue place waits for a seat; for others there is nothing to free.
    const auto* const spot = dynamic_cast<const TM_QueueTarget*>(guest.CurrentTarget().Get());
    if (!spot) return nullptr;
    const auto places = TM_Managers::OrderManager()->GetOrderTargetsByQueueTarget(*spot);
    TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    const auto isTaken = [](const TM_OrderTarget* place) { return place->Customer; };
    // The register helps only when no seat is free. If one is, it may merely need cleaning, which
    // is looked for next.
    if (std::ranges::all_of(places, isTaken) && desk && !desk->CustomersToCheckout().empty()) return desk;
    const auto dirty = std::ranges::find_if(
        places, [](const TM_OrderTarget* place) { return !place->Customer && place->IsDirty; });
    return dirty == places.end() ? nullptr : TM_Utilities::GetFirstStepCleaningTarget(**dirty);
}

}  // namespace

bool TM_Utilities::TryGetLowestSatisfactionCustomerToHandle(const Customers& customers, TM_Customer*& customer) {
    customer = nullptr;
    for (TM_Customer* const guest : customers) {
        if (!guest || !guest->OrderTarget() || !guest->CanBeStraightHandled()) continue;
        const float patience = PatienceOf(*guest);
        // One more than the guest's own patience, so that the first suitable guest is taken
        // without a special case.
        const float least = customer ? PatienceOf(*customer) : patience + 1;
        // Hearts come before bars
        const bool winsTie = customer && HasSimpleSatisfaction(*customer) && !HasSimpleSatisfaction(*guest);
        // In a tie, a guest measured by ordinary satisfaction replaces one measured by the simple
        // kind, but not the reverse. Otherwise the earlier guest stays.
        if (patience < least || (patience == least && winsTie)) customer = guest;
    }
    return customer;
}

// Null means that nothing can be tapped for this guest now, as with an order that isn't active yet
// or an action not listed here.
Component* TM_Utilities::GetCustomerRequestTarget(const TM_Customer& customer) {
    switch (customer.CurrentAction()) {
        case TM_Customer::Action::Occupy: return GetSeatTarget(customer);
        case TM_Customer::Action::Order:
            return customer.Order() && customer.Order()->Active ? GetOperativeTargetByPriority(*customer.Order())
                                                                : nullptr;
        case TM_Customer::Action::Checkout: return Floor::Now()->CheckoutRegister();
        default: return nullptr;
    }
}

Component* TM_Utilities::GetFirstStepCleaningTarget(TM_OrderTarget& place) {
    if (!place.IsDirty || place.IsBeingCleaned) return nullptr;
    Item* const cloth = place.CleaningItem;
    // Without a cloth to fetch, or with it in hand, the place itself is the next tap.
    if (!cloth || Floor::Now()->GetMainOperative()->HasInventoryItem(cloth)) return &place;
    // The search needs somewhere to write its score, but there is nothing to compare here, so it
    // is dropped.
    Urgency urgency;
    return FirstStep(urgency).Towards(*cloth, 1);
}

/// One, and one more for each step that it makes into the good itself.
int TM_Utilities::RestocksRequired(const ItemMaker& maker, Item& item) {
    if (!maker.IsStocker()) return 0;
    const auto steps = CompoundHelper::GetItemsForFinalCompound(&item);
    const auto isUsed = [&](const Item* step) {
        return std::ranges::any_of(
            maker.recipes, [&](const TM_Recipe& recipe) { return recipe.input == step && recipe.output == &item; });
    };
    // With two steps made into the good by this maker, 3 are needed: a stock of 1 gives 2, a stock
    // of 5 gives 0 and not -2.
    const auto needed = 1 + static_cast<int>(std::ranges::count_if(steps, isUsed));
    return std::max(0, needed - maker.Stocker()->Count());
}

// Tests whether a tap in the middle of the collider, or at the object's position if it has none,
// reaches this very object. A failure is logged once while the same target keeps failing, so the
// check can be repeated without flooding the log.
bool TM_Utilities::GetObjectIsClickable(const Object& target) {
    static Ref<const Object> reported;
    const auto* const area = target.Get<engine::Collider>();
    const Vector2 middle = area ? area->WorldBounds().Center() : Vector2(target.transform.WorldPosition());
    Object* hit = nullptr;
    if (Root::ROOT_PlayerController::TryGetTargetGameObject(middle, hit) && hit == &target) return true;
    if (reported != &target)
        Root::Managers::DebugManager()->LogErrorAutoplay(
            engine::Format("A tap on {0} reaches {1} instead.", target.Name(), hit ? hit->Name() : "nothing"),
            true);
    reported = target;
    return false;
}

}  // namespace TimeManagement
