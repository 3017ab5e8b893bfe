/*
 * Plans ways on which one worker fetches goods and takes them to guests, and tells how long they
 * last and what they are worth. To finds a source for each wish through AddSource, lets Straighten
 * order the sources and puts the guests at the end. RoundsFrom repeats this with one guest more at
 * a time, and RoundFor picks the round with the most worth per second. A way is a snapshot: it
 * holds bare pointers to places and goes by stocks and cooked goods as they were when it was
 * built.
 */
#include "game/timemanagement/autoplay/FloorWay.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Object.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {
namespace {

// Where the worker stands, which is the node of the place and not the thing itself. The place must
// have a node.
Vector2 StandingPlace(const OperativeTarget& place) {
    return place.node->object->transform.WorldPosition();
}

}  // namespace

float FloorWay::SecondsFor(const TM_Operative& worker) const {
    constexpr float speed = 3.6F;
    constexpr float work = 0.5F;
    Vector2 at = worker.object->transform.WorldPosition();
    float seconds = 0;
    for (const Step& step : steps) {
        const Vector2 next = StandingPlace(*step.place);
        // Sideways and upward distances are added, not taken as a diagonal. From (0, 0) to (3.6,
        // 1.8) it takes 5.4 / 3.6 = 1.5 seconds, and with the work 2. An empty way takes 0.
        seconds += (std::abs(next.x - at.x) + std::abs(next.y - at.y)) / speed + work;
        at = next;
    }
    return seconds;
}

std::optional<FloorWay> FloorWay::To(const Guests& guests, const Goods& wishes, const TM_Operative& worker) {
    Goods carried = FloorEyes::Carried(worker);
    // Both numbers are unsigned, so no more may be carried than there are slots.
    const auto room = static_cast<std::size_t>(worker.Carrier().InventorySize) - carried.size();
    std::size_t fetched = 0;
    FloorWay way;
    for (Item* const wish : wishes) {
        if (wish->IsDoneOnTheSpot()) continue;
        // A held good is struck off once it covers a wish: with one in hand, a second wish for the
        // same still has to be fetched.
        if (const auto held = std::ranges::find(carried, wish); held != carried.end()) {
            carried.erase(held);
            continue;
        }
        // Held goods keep their slots, as room was counted before. With three slots and one good
        // in hand two more fit, and a third makes the whole way impossible. Inputs that AddSource
        // fetches on its own aren't counted.
        if (++fetched > room || !way.AddSource(wish, worker)) return {};
    }
    // Only the sources are sorted. The guests are added afterwards, so they stay last and in the
    // given order.
    way.Straighten(worker);
    for (const TM_Customer* const guest : guests) way.steps.push_back({guest->OrderTarget()->ServicePoint()});
    return way;
}

// Adds the place for one wish, and before it the places for what it is made of. When it returns
// false the steps are as they were, so the caller can go on with another maker.
bool FloorWay::AddSource(Item* wish, const TM_Operative& worker) {
    const auto& catalogue = Floor::Now()->ItemCatalogue();
    const auto isOnWay = [this](const OperativeTarget* place) {
        return std::ranges::find(steps, place, &Step::place) != steps.end();
    };
    if (const auto* const cookers = catalogue.TryGetItemCookersFor(wish)) {
        for (const Ref<ItemCooker>& cooker : *cookers) {
            // A cooker serves once on a way, so two wishes for the same cooked good need two
            // cookers that have it done.
            if (!cooker || cooker->GetCookedItem() != wish || isOnWay(cooker->OperativeTarget())) continue;
            steps.push_back({cooker->OperativeTarget()});
            return true;
        }
        // A good that is cooked isn't looked for at the makers, so while none is done it can't be
        // had.
        return false;
    }
    const auto* const makers = catalogue.TryGetItemMakersFor(wish);
    if (!makers) return false;
    for (const Ref<ItemMaker>& maker : *makers) {
        OperativeTarget* const place = maker ? maker->OperativeTarget() : nullptr;
        if (!place || !FloorEyes::BelongsTo(worker, *place)) continue;
        if (maker->Stocker() && maker->Stocker()->Count() == 0) continue;
        Item* const input = maker->GetRecipeForOutputItem(wish, false)->input;
        // The call puts the source of the input on the way first, so steps.back() below is the
        // place that this step has to come after.
        if (input && !AddSource(input, worker)) continue;
        steps.push_back({place, input ? steps.back().place : nullptr});
        return true;
    }
    return false;
}

/// From one end of the counter to the other, as far as what is made of something comes after it.
void FloorWay::Straighten(const TM_Operative& worker) {
    std::optional<FloorWay> best;
    for (const float direction : {1.0F, -1.0F}) {
        const auto place = [direction](const Step& step) { return direction * StandingPlace(*step.place).x; };
        // A direction works only if each product lies strictly farther on than its input. With the
        // input at x 4 and the product at x 2 only -1 is possible, as -4 is less than -2.
        const bool isPossible = std::ranges::all_of(steps, [&](const Step& step) {
            return !step.after || direction * StandingPlace(*step.after).x < place(step);
        });
        if (!isPossible) continue;
        FloorWay sorted = *this;
        std::ranges::stable_sort(sorted.steps, {}, place);
        if (!best || sorted.SecondsFor(worker) < best->SecondsFor(worker)) best = sorted;
    }
    // If neither direction works, the order from AddSource stays, in which inputs already come
    // first.
    if (best) *this = *best;
}

// Rounds

float FloorWay::Worth(const TM_Customer& guest) {
    constexpr float quick = 5;
    // A guest 1 below full patience is worth 2.8, and 3.5 if the order's Timer is below 5 as well.
    return 2 + 0.8F * (Patience::maxSatisfaction - FloorEyes::Patience(guest)) +
           (guest.Order()->Timer < quick ? 0.7F : 0);
}

std::vector<FloorWay::Round> FloorWay::RoundsFrom(TM_Customer* first, const Guests& waiting,
                                                  const TM_Operative& worker, std::size_t most) {
    Guests group{first};
    Goods wishes = FloorEyes::WishesOf(*first);
    float worth = Worth(*first);
    const auto way = To(group, wishes, worker);
    // Who can't be served completely begins no round at all.
    if (!way) return {};
    std::vector<Round> rounds{{worth, *way}};
    for (TM_Customer* const other : waiting) {
        // A guest who doesn't fit is passed over and the next one is tried. The result is one
        // round for each size the group reached.
        if (other == first || group.size() >= most) continue;
        Guests more = group;
        more.push_back(other);
        Goods all = wishes;
        for (Item* const wish : FloorEyes::WishesOf(*other)) all.push_back(wish);
        // Planned anew and not extended, since the room and the order along the counter depend on
        // all wishes together.
        const auto longer = To(more, all, worker);
        if (!longer) continue;
        group = more;
        wishes = all;
        worth += Worth(*other);
        // The tenth on top favours serving several at once, and it isn't kept in the sum: worths
        // of 3 and 2 give 5.5, and another 2 gives 7.7.
        rounds.push_back({worth * 1.1F, *longer});
    }
    return rounds;
}

FloorEyes::Places FloorWay::RoundFor(TM_Customer& guest, const TM_Operative& worker) {
    constexpr std::size_t most = 3;
    constexpr float patience = 1.5F;
    std::vector<Round> rounds = RoundsFrom(&guest, FloorEyes::Waiting(), worker, most);
    // Each wish that can be had becomes a round of its own with the same worth, so the quickest
    // one wins below.
    if (rounds.empty() && guest.patience.Satisfaction() < patience)  // at least a part of it
        for (Item* const wish : FloorEyes::WishesOf(guest))
            if (const auto part = To({&guest}, {wish}, worker)) rounds.push_back({1, *part});
    // The same weighing as in FloorJudgement, but without blur. Of equals the first stays, which
    // is the smaller group.
    const auto best = std::ranges::max_element(
        rounds, {}, [&worker](const Round& round) { return round.worth / (round.way.SecondsFor(worker) + 0.5F); });
    FloorEyes::Places places;
    if (best == rounds.end()) return places;
    for (const Step& step : best->way.steps) places.push_back(step.place);
    return places;
}

}  // namespace TimeManagement
