/*
 * Decides what a simulated player taps next. A covered floor and a peeping animal come first;
 * otherwise each free worker gathers ideas with a worth, Decide weighs them against the seconds of
 * their way, and TapsFor turns the best one into taps. The traits in kind bend these steps, from
 * the pause between plans to the errors in the taps. All chance comes from one seeded generator,
 * so a changed order of draws changes the whole evening, while nextLook and hasSeenAnimal carry
 * over from call to call.
 */
#include "game/timemanagement/autoplay/FloorJudgement.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/elements/MinigameElementButton.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/floor/things/Critter.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/ui/input/InputHold.h"

namespace TimeManagement {

using Root::Managers;

namespace {

using Action = TM_Customer::Action;

bool IsAnybody(std::initializer_list<Action> steps) {
    return std::ranges::any_of(TM_Managers::OrderManager()->customers, [steps](const Ref<TM_Customer>& guest) {
        return guest && std::ranges::find(steps, guest->CurrentAction()) != steps.end();
    });
}

/// Whoever is at a long task can be called away.
bool IsAtLongTask(const TM_Operative& worker) {
    // The pointer from the cast is the answer: null, and so false, when the worker is at something
    // else or at nothing.
    return dynamic_cast<const TM_ProgressPoint*>(worker.CurrentInteractionTarget.Get());
}

// Somebody busy at a long task still counts as free, as long as nothing else is on the schedule.
bool IsFree(const TM_Operative& worker) {
    return !worker.HasyAnyTargetInSchedule() && (!worker.IsBusy || IsAtLongTask(worker));
}

/// Around 0, mostly from -1 to 1.
float Bell(engine::Random& chance) {
    // Twelve draws from 0 to 1 add up to 6 on average with a variance of 1, so starting at -6
    // gives nearly a normal distribution around 0 that can't leave the range from -6 to 6.
    float sum = -6;
    for (int i = 0; i < 12; ++i) sum += chance.Between(0.0F, 1.0F);
    return sum;
}

}  // namespace

/// People differ, and so do evenings.
FloorJudgement::FloorJudgement(const Kind& usual, std::uint64_t seed) : chance(seed), kind(usual) {
    // The exponential keeps the factor above 0: a Bell of 1 gives about 1.42, one of -1 about
    // 0.70. One factor serves all four traits, so whoever is slow tonight also errs more. A trait
    // of 0 stays 0, and round, notices and ahead aren't touched.
    const float form = std::exp(0.35F * Bell(chance));
    for (float* const trait : {&kind.pause, &kind.blur, &kind.wrong, &kind.forgets}) *trait *= form;
}

FloorJudgement::Things FloorJudgement::Decide() {
    // Clues and animals are looked for before nextLook is tested, so the pause between plans
    // doesn't hold them back.
    if (Floor::IsCovered()) return LookForClues();
    if (Object* const animal = LookForAnimal()) return {animal};
    const TM_Operative* const main = Floor::Now()->GetMainOperative();
    const double now = engine::Time::Now();
    if (Root::InputHold::InLevel() || !main || IsServing() || now < nextLook) return {};
    float most = 0;
    FloorWay best;
    const TM_Operative* sent = nullptr;
    // All free workers compete, but only one way is planned in a call. The others get their chance
    // after the pause.
    for (const Ref<TM_Operative>& worker : Floor::Now()->operatives) {
        if (!worker || !IsFree(*worker)) continue;
        for (Idea& idea : Ideas(*worker)) {
            // Worth per second, with half a second added so that a very short way doesn't outweigh
            // everything. A worth of 2 over 1.5 seconds gives 1, and a worth of 3 over 5.5 seconds
            // gives 0.5. The blur multiplies this: at 0.4 a Bell of 1 makes it about 1.5 times as
            // much.
            const float worth =
                idea.worth / (idea.way.SecondsFor(*worker) + 0.5F) * std::exp(kind.blur * Bell(chance));
            // Since most begins at 0, an idea needs a positive worth to be taken. Of equals the
            // earlier one stays.
            if (worth <= most) continue;
            most = worth;
            best = std::move(idea.way);
            sent = worker;
        }
    }
    Things things;
    // A good that nobody wants goes before the best way, which is then dropped and planned anew
    // after the pause.
    if (Object* const useless = FindUselessGood(*main)) {
        things = {useless};
        nextLook = now + kind.pause;
    } else if (sent) {
        things = TapsFor(std::move(best), *sent);
        // A pause of 0.9 becomes 0.54 to 1.35 seconds. When nothing was found nextLook stays as it
        // is, so the next call looks again at once.
        nextLook = now + kind.pause * chance.Between(0.6F, 1.5F);
    }
    return things;
}

// What there is to do

std::vector<FloorJudgement::Idea> FloorJudgement::Ideas(const TM_Operative& worker) {
    std::vector<Idea> ideas;
    ThinkOfChores(worker, ideas);
    ThinkOfCooking(worker, ideas);
    ThinkOfPayments(worker, ideas);
    ThinkOfVisitors(worker, ideas);
    ThinkOfLongTasks(worker, ideas);
    // Helpers don't serve guests; they get the other kinds of ideas only.
    if (&worker == Floor::Now()->GetMainOperative()) ThinkOfGuests(worker, ideas);
    return ideas;
}

void FloorJudgement::ThinkOfGuests(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    Guests waiting = Waiting();
    // The least patient come first, so RoundsFrom also offers them the free room on a way before
    // the others.
    std::ranges::sort(waiting, {}, [](const TM_Customer* guest) { return Patience(*guest); });
    const Goods carried = Carried(worker);
    const bool isFull = !worker.HasRoom();
    for (TM_Customer* const first : waiting) {
        // Each waiting guest begins rounds of his own, so the same group can turn up in a
        // different order with a different length of way.
        const auto rounds = FloorWay::RoundsFrom(first, waiting, worker, kind.round);
        ideas.insert(ideas.end(), rounds.begin(), rounds.end());
        // At least a part of it
        const Goods own = WishesOf(*first);
        // Who serves one guest at a time brings a part right away. Who plans rounds does so only
        // for a guest whose satisfaction has sunk below 1.5.
        const bool isPartWelcome = kind.round == 1 || first->patience.Satisfaction() < 1.5F;
        // Only where the whole order can't be had and consists of several goods. The first wish
        // that can be had makes the idea, and the others wait for a later plan.
        for (Item* const wish : own)
            if (const auto part = FloorWay::To({first}, {wish}, worker);
                rounds.empty() && own.size() > 1 && isPartWelcome && part) {
                ideas.push_back({0.8F, *part});
                break;
            }
        // With full hands nothing more can be fetched, so a guest who wants something of what is
        // carried is visited directly, which makes room again.
        const auto isCarried = [&](Item* wish) { return std::ranges::find(carried, wish) != carried.end(); };
        if (isFull && std::ranges::any_of(own, isCarried))
            ideas.push_back({2.5F, FloorWay(first->OrderTarget()->ServicePoint())});
    }
    // Where everybody wants the same, it can be carried about.
    const auto& stations = Floor::Now()->ItemMakers;
    // Of the three kinds only the good one passes, as the average one has exactly 0.5. Somebody
    // must be choosing already while nobody waits yet.
    const bool isFetchedAhead = stations.size() == 1 && kind.ahead > 0.5F && waiting.empty() && !isFull &&
                                IsAnybody({Action::Occupy, Action::Think});
    if (isFetchedAhead) ideas.push_back({0.9F, FloorWay(stations.front()->OperativeTarget())});
}

void FloorJudgement::ThinkOfVisitors(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    for (OperativeTarget* const place : WantedByVisitors())
        if (BelongsTo(worker, *place)) ideas.push_back({3, FloorWay(place)});
}

/// The more at once, the better: who plans waits for those who will come soon.
void FloorJudgement::ThinkOfPayments(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    if (!desk || !BelongsTo(worker, *desk)) return;
    const auto paying = desk->CustomersToCheckout();
    if (paying.empty()) return;
    float worth = 0;
    float least = Patience::maxSatisfaction;
    for (const Ref<TM_Customer>& guest : paying) {
        // Each guest brings 1.3 and what is lacking to a satisfaction of 3: one at 2 adds 2.3, one
        // at 4 adds 1.3, together 3.6.
        worth += 1.3F + std::max(0.0F, 3 - guest->patience.Satisfaction());
        least = std::min(least, guest->patience.Satisfaction());
    }
    // More will come to pay, fewer than five stand there, and the least patient of them is still
    // above 2.
    const bool isWorthWaiting =
        IsAnybody({Action::Consume, Action::ProceedToCheckout}) && paying.size() < 5 && least > 2;
    const auto& places = TM_Managers::OrderManager()->orderPoints;
    // When as many pay as there are guests at all, nobody is left to be served, and a dirty place
    // can be cleaned before.
    const bool cleansFirst = paying.size() == TM_Managers::OrderManager()->customers.size() &&
                             std::ranges::any_of(places, [](const Ref<TM_OrderTarget>& place) {
                                 return place && place->NeedsCleaning();
                             });
    // Waiting lowers the worth to 0.2 and doesn't drop the idea, so the desk is still visited when
    // nothing better is found. Who plans no rounds never waits.
    ideas.push_back({kind.round > 1 && (isWorthWaiting || cleansFirst) ? 0.2F : worth, FloorWay(desk)});
}

void FloorJudgement::ThinkOfCooking(const TM_Operative& worker, std::vector<Idea>& ideas) {
    for (const Ref<ItemCooker>& cooker : Floor::Now()->ItemCookers) {
        OperativeTarget* const place = cooker ? cooker->OperativeTarget() : nullptr;
        if (!place || !BelongsTo(worker, *place) || IsPlanned(*place)) continue;
        // Looked up without an input item. Where there is no such recipe, an idle cooker isn't put
        // on from here.
        const TM_Recipe* const recipe = cooker->GetRecipeForInputItem(nullptr);
        if (cooker->CurrentState() == ItemCooker::State::Idle && recipe) {
            // Nothing is left in stock to put on.
            if (cooker->Stocker() && cooker->Stocker()->Count() == 0) continue;
            float worth = 0.8F;
            // The most valuable guest who wants the output sets the worth, never below 0.8. A
            // guest worth 4 gives 4.8 at an ahead of 1, but 3 at an ahead of 0.1.
            for (const TM_Customer* const guest : Waiting())
                if (guest->Order()->GetItemCount(recipe->output) > 0)
                    worth = std::max(worth, FloorWay::Worth(*guest) * (0.7F + 0.5F * kind.ahead));
            // Put on when it is missing, or else now and then on a guess: at an ahead of 0.5 in 15
            // of 100 looks. The draw is made only if nothing is missing.
            if (Missing(recipe->output, worker) > 0 || chance.Chance(0.3F * kind.ahead))
                ideas.push_back({worth, FloorWay(place)});
        } else if (const Item* const done = cooker->GetCookedItem(); done && worker.HasRoom()) {
            // What is about to burn is taken off even if nobody wants it, and its 5 is the highest
            // flat worth given here. It still needs a free hand.
            const bool burnsSoon = cooker->CurrentState() == ItemCooker::State::BeforeBurned;
            if (Missing(done, worker) > 0 || burnsSoon) ideas.push_back({burnsSoon ? 5.0F : 2.0F, FloorWay(place)});
        }
    }
}

/// Cleaning, filling up, and for a helper fetching.
void FloorJudgement::ThinkOfChores(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    for (const Ref<TM_OrderTarget>& table : TM_Managers::OrderManager()->orderPoints) {
        TM_ServicePoint* const place = table ? table->ServicePoint() : nullptr;
        // A dirty place keeps new guests from sitting down, so it counts three times as much while
        // the floor is crowded.
        if (place && table->NeedsCleaning() && !IsPlanned(*place) && BelongsTo(worker, *place))
            ideas.push_back({IsCrowded() ? 3.0F : 1.0F, FloorWay(place)});
    }
    for (const Ref<ItemMaker>& station : Floor::Now()->ItemMakers) {
        OperativeTarget* const place = station ? station->OperativeTarget() : nullptr;
        // The test for empty recipes has to come before front() is called on them.
        if (!place || station->recipes.empty() || IsPlanned(*place) || !BelongsTo(worker, *place)) continue;
        Item* const output = station->recipes.front().output;
        if (station->IsRestocker()) {
            // An empty stock weighs 3, one that merely runs low 1.2. How early it counts as low
            // depends on ahead.
            if (IsRunningLow(*output, kind.ahead))
                ideas.push_back({output->object->Get<TM_Stocker>()->Count() == 0 ? 3.0F : 1.2F, FloorWay(place)});
        } else if (&worker != Floor::Now()->GetMainOperative() && worker.HasRoom() && Missing(output, worker) > 0) {
            // Fetching by itself is a helper's work. For the main worker such stations come in
            // through ThinkOfGuests.
            ideas.push_back({3.0F, FloorWay(place)});
        }
    }
}

/// They are for quiet moments.
void FloorJudgement::ThinkOfLongTasks(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    // IsFree lets a worker at a long task through, so without this test he would be sent from one
    // long task to the next.
    if (!seeksSideGoal || IsAtLongTask(worker)) return;
    // A worth of 0.4 loses against nearly everything else unless the way there is much shorter.
    for (const Ref<TM_ProgressPoint>& place : Floor::Now()->ProgressPoints)
        if (place && place->object->IsActive() && place->Progress() < 1 && !IsPlanned(*place) &&
            BelongsTo(worker, *place))
            ideas.push_back({0.4F, FloorWay(place.Get())});
}

// What is tapped for it

/// Nobody is perfect.
FloorJudgement::Things FloorJudgement::TapsFor(FloorWay way, const TM_Operative& worker) {
    const auto& stations = Floor::Now()->ItemMakers;
    auto& steps = way.steps;
    const auto isStation = [](const FloorWay::Step& step) { return step.place->object->Get<ItemMaker>(); };
    const bool isForMain = &worker == Floor::Now()->GetMainOperative();
    // Searched from the end, so it is the last station of the way that may be forgotten.
    const auto forgotten = std::ranges::find_if(steps.rbegin(), steps.rend(), isStation);
    // With more than one station the search has surely found something, and one station is left
    // after the erasing. The base of a reverse iterator lies one behind its element, hence the -1.
    if (std::ranges::count_if(steps, isStation) > 1 && chance.Chance(kind.forgets))
        steps.erase(forgotten.base() - 1);
    Things things;
    // The wrong good is tapped before the way itself and takes up a slot, so it needs room.
    // Helpers don't make this mistake.
    if (isForMain && worker.HasRoom() && chance.Chance(kind.wrong))
        things.emplace_back(stations.front()->OperativeTarget()->object);
    for (const FloorWay::Step& step : steps) things.emplace_back(step.place->object);
    return things;
}

Object* FloorJudgement::FindUselessGood(const TM_Operative& worker) {
    const Goods carried = Carried(worker);
    // One free slot or none: with three slots, from two carried goods on.
    const bool isNearlyFull = static_cast<int>(carried.size()) + 1 >= worker.InventorySize;
    // With a single station goods may be fetched before anybody asks, and they must not be thrown
    // away again here.
    if (Floor::Now()->ItemMakers.size() == 1 || !isNearlyFull || worker.IsBusy) return nullptr;
    // While nobody waits, each carried good counts as useless, and the first one is taken.
    const auto useless = std::ranges::find_if(carried, [](const Item* good) {
        return std::ranges::none_of(
            Waiting(), [good](const TM_Customer* guest) { return guest->Order()->GetItemCount(good) > 0; });
    });
    const InventoryView* const tray = InventoryView::Shown();
    // The tap goes to the slot on the tray, so without a shown tray, or without a slot for the
    // good, there is nothing to tap.
    const ItemView* const slot = useless != carried.end() && tray ? tray->GetSlotWithItem(*useless) : nullptr;
    return slot ? slot->object : nullptr;
}

Object* FloorJudgement::LookForAnimal() {
    const std::vector<Critter*> animals = engine::FindAll<Critter>();
    const auto peeping = std::ranges::find_if(animals, &Critter::Visible);
    if (peeping == animals.end()) {
        // The visit is over, so the next one gets a draw of its own.
        hasSeenAnimal = false;
        return nullptr;
    }
    // One draw for each visit: the exchange marks the animal as seen whether it was noticed or
    // missed, and later calls during the same visit return null without drawing.
    const bool notices = !std::exchange(hasSeenAnimal, true) && chance.Chance(kind.notices);
    return notices ? (*peeping)->object : nullptr;
}

/// What a guest has asked for, while the evening waits.
FloorJudgement::Things FloorJudgement::LookForClues() {
    const auto* const popup = engine::Find<Root::ROOT_MinigamePopup>();
    const Root::ROOT_Minigame* const game = popup ? popup->CurrentMinigame() : nullptr;
    const auto clues = engine::FindAll<Root::MinigameElementButton>();
    const bool isBusy = (game && game->IsInPicture()) || Floor::Now()->GetMainOperative()->targetLock;
    // One clue at a time, as the next call looks at the popup afresh.
    return isBusy || clues.empty() ? Things{} : Things{clues.front()->object};
}

}  // namespace TimeManagement
