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
#include "game/platform/ROOT_InputManager.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timemanagement/content/InventoryView.h"
#include "game/timemanagement/content/ItemView.h"
#include "game/timemanagement/core/Critter.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetSimple.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/TM_KeySetter.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/ui/ROOT_UIManager.h"

namespace TimeManagement {

using Root::Managers;

namespace {

using Action = TM_Customer::Action;
using Goods = std::vector<Item*>;

TM_LevelManager& Level() {
    return *TM_Managers::LevelManager();
}

// What is seen on the floor

/// Those whose wishes stand in their bubbles, and aren't on their way yet.
std::vector<TM_Customer*> Waiting() {
    std::vector<TM_Customer*> waiting;
    for (const Ref<TM_Customer>& guest : TM_Managers::OrderManager()->customers)
        if (guest && guest->OrderTarget && guest->CurrentAction() == Action::Order && guest->Order &&
            !guest->Order->itemsLeft.empty() && !guest->HasItemNeededForOrder)
            waiting.push_back(guest);
    return waiting;
}

bool IsAnybody(std::initializer_list<Action> steps) {
    return std::ranges::any_of(TM_Managers::OrderManager()->customers, [steps](const Ref<TM_Customer>& guest) {
        return guest && std::ranges::find(steps, guest->CurrentAction()) != steps.end();
    });
}

float Patience(const TM_Customer& guest) {
    return FloorJudgement::IsInHurry(guest) ? guest.SimpleServiceSatisfaction : guest.Satisfaction;
}

float Worth(const TM_Customer& guest) {
    constexpr float quick = 5;
    return 2 + 0.8F * (TM_Customer::maxSatisfaction - Patience(guest)) + (guest.Order->Timer < quick ? 0.7F : 0);
}

Goods Carried(const TM_Operative& worker) {
    const OperativeInventory& tray = worker.Carrier();
    Goods goods;
    for (int slot = 0; slot < tray.InventoryCount(); ++slot) goods.push_back(tray.GetItemData(slot).item);
    return goods;
}

Goods WishesOf(const TM_Customer& guest) {
    return {guest.Order->itemsLeft.begin(), guest.Order->itemsLeft.end()};
}

/// How many are wished for and not carried yet.
int Missing(const Item* good, const TM_Operative& worker) {
    int missing = -worker.Carrier().GetItemCount(good);
    for (const TM_Customer* const guest : Waiting()) missing += guest->Order->GetItemCount(good);
    return missing;
}

/// Who thinks ahead sees it sooner.
bool IsRunningLow(const Item& stocked, float ahead) {
    return static_cast<float>(stocked.object->Get<TM_Stocker>()->Count()) < 1 + 2 * ahead;
}

/// Whose tap it would be.
bool BelongsTo(const TM_Operative& worker, const OperativeTarget& place) {
    const TM_Operative* const own = Level().GetOperativeByRole(place.Role());
    return &worker == (own ? own : Level().GetMainOperative());
}

/// Whoever is at a long task can be called away.
bool IsAtLongTask(const TM_Operative& worker) {
    return dynamic_cast<const TM_ProgressPoint*>(worker.CurrentInteractionTarget.Get());
}

bool IsFree(const TM_Operative& worker) {
    return !worker.HasyAnyTargetInSchedule() && (!worker.IsBusy || IsAtLongTask(worker));
}

// Judging by eye

Vector2 StandingPlace(const OperativeTarget& place) {
    return place.node->object->transform.WorldPosition();
}

template <class Way>
float SecondsFor(const Way& way, const TM_Operative& worker) {
    constexpr float speed = 3.6F;
    constexpr float work = 0.5F;
    Vector2 at = worker.object->transform.WorldPosition();
    float seconds = 0;
    for (const auto& step : way) {
        const Vector2 next = StandingPlace(*step.place);
        seconds += (std::abs(next.x - at.x) + std::abs(next.y - at.y)) / speed + work;
        at = next;
    }
    return seconds;
}

/// Around 0, mostly from -1 to 1.
float Bell(engine::Random& chance) {
    float sum = -6;
    for (int i = 0; i < 12; ++i) sum += chance.Between(0.0F, 1.0F);
    return sum;
}

}  // namespace

/// People differ, and so do evenings.
FloorJudgement::FloorJudgement(const Kind& usual, std::uint64_t seed) : chance(seed), kind(usual) {
    const float form = std::exp(0.35F * Bell(chance));
    for (float* const trait : {&kind.pause, &kind.blur, &kind.wrong, &kind.forgets}) *trait *= form;
}

FloorJudgement::Things FloorJudgement::Decide() {
    if (Level().MinigameNested()) return LookForClues();
    if (Object* const animal = LookForAnimal()) return {animal};
    const TM_Operative* const main = Level().GetMainOperative();
    const double now = engine::Time::Now();
    const bool canTap = Managers::InputManager()->ControlAllowed && !Managers::UIManager()->IsCurtainActive();
    if (!canTap || !main || IsServing() || now < nextLook) return {};
    float most = 0;
    Way best;
    const TM_Operative* sent = nullptr;
    for (const Ref<TM_Operative>& worker : Level().operatives) {
        if (!worker || !IsFree(*worker)) continue;
        for (Idea& idea : Ideas(*worker)) {
            const float worth =
                idea.worth / (SecondsFor(idea.way, *worker) + 0.5F) * std::exp(kind.blur * Bell(chance));
            if (worth <= most) continue;
            most = worth;
            best = std::move(idea.way);
            sent = worker;
        }
    }
    Things things;
    if (Object* const useless = FindUselessGood(*main)) {
        things = {useless};
        nextLook = now + kind.pause;
    } else if (sent) {
        things = TapsFor(std::move(best), *sent);
        nextLook = now + kind.pause * chance.Between(0.6F, 1.5F);
    }
    return things;
}

// What is seen at a glance

bool FloorJudgement::IsPlanned(const OperativeTarget& place) {
    return place.IsWorking() || std::ranges::any_of(Level().operatives, [&place](const Ref<TM_Operative>& worker) {
               return worker && (worker->HasTargetInSchedule(&place) || worker->CurrentInteractionTarget == &place);
           });
}

bool FloorJudgement::IsServing() {
    return std::ranges::any_of(TM_Managers::OrderManager()->customers,
                               [](const Ref<TM_Customer>& guest) { return guest && guest->HasItemNeededForOrder; });
}

bool FloorJudgement::IsCrowded() {
    return std::ranges::any_of(TM_Managers::OrderManager()->customers, [](const Ref<TM_Customer>& guest) {
        return guest && !guest->OrderTarget && guest->CurrentTarget;
    });
}

bool FloorJudgement::IsInHurry(const TM_Customer& guest) {
    return guest.Order->bubbleType == Root::BubbleType::Fill;
}

bool FloorJudgement::IsBeingMade(const Item* good) {
    using State = ItemCooker::State;
    const ItemCatalogue& catalogue = Level().ItemCatalogue();
    if (const auto* const cookers = catalogue.TryGetItemCookersFor(good))
        return cookers->front()->CurrentState() == State::Cooking ||
               cookers->front()->CurrentState() == State::Burned;
    const auto* const makers = catalogue.TryGetItemMakersFor(good);
    const OperativeTarget* const place = makers ? makers->front()->OperativeTarget() : nullptr;
    return place && IsPlanned(*place) && !BelongsTo(*Level().GetMainOperative(), *place);
}

std::vector<OperativeTarget*> FloorJudgement::WantedAhead() {
    const TM_Operative& main = *Level().GetMainOperative();
    const auto isMissing = [&main](const TM_Recipe* recipe) { return recipe && Missing(recipe->output, main) > 0; };
    std::vector<OperativeTarget*> wanted;
    for (const Ref<ItemCooker>& cooker : Level().ItemCookers) {
        const bool isIdle = cooker && cooker->CurrentState() == ItemCooker::State::Idle;
        const bool isOut = cooker && cooker->Stocker() && cooker->Stocker()->Count() == 0;
        if (isIdle && !isOut && isMissing(cooker->GetRecipeForInputItem(nullptr)))
            wanted.push_back(cooker->OperativeTarget());
    }
    for (const Ref<ItemMaker>& station : Level().ItemMakers) {
        if (!station || !station->OperativeTarget() || station->recipes.empty()) continue;
        const TM_Recipe& recipe = station->recipes.front();
        const bool isWanted = station->IsRestocker() ? IsRunningLow(*recipe.output, good.ahead)
                                                     : main.HasRoom() && isMissing(&recipe);
        if (isWanted && !BelongsTo(main, *station->OperativeTarget())) wanted.push_back(station->OperativeTarget());
    }
    std::erase_if(wanted, [](const OperativeTarget* place) { return !place || IsPlanned(*place); });
    return wanted;
}

std::vector<OperativeTarget*> FloorJudgement::RoundFor(TM_Customer& guest, const TM_Operative& worker) {
    std::vector<Idea> rounds = RoundsFrom(&guest, Waiting(), worker, good.round);
    constexpr float patience = 1.5F;
    if (rounds.empty() && guest.Satisfaction < patience)  // at least a part of it
        for (Item* const wish : WishesOf(guest))
            if (const auto part = WayTo({&guest}, {wish}, worker)) rounds.push_back({1, *part});
    const auto best = std::ranges::max_element(
        rounds, {}, [&worker](const Idea& idea) { return idea.worth / (SecondsFor(idea.way, worker) + 0.5F); });
    std::vector<OperativeTarget*> places;
    if (best == rounds.end()) return places;
    for (const Step& step : best->way) places.push_back(step.place);
    return places;
}

std::vector<OperativeTarget*> FloorJudgement::WantedByVisitors() {
    std::vector<OperativeTarget*> wanted;
    for (const TM_OrderTargetSimple* const service : engine::FindAll<TM_OrderTargetSimple>()) {
        const TM_Customer* const guest = service->Customer;
        if (guest && guest->CurrentAction() == Action::Order && !service->Served)
            wanted.push_back(service->ServicePoint());
    }
    for (const TM_KeySetter* const hook : engine::FindAll<TM_KeySetter>()) {
        const auto waitsForIt = [hook](const Ref<TM_Customer>& guest) {
            return guest && !guest->OrderTarget && guest->Key == hook->Key() && guest->Bubble();
        };
        if (hook->SuccessAvailable() && std::ranges::any_of(TM_Managers::OrderManager()->customers, waitsForIt))
            wanted.push_back(hook->object->Get<OperativeTarget>());
    }
    std::erase_if(wanted, [](const OperativeTarget* place) { return IsPlanned(*place); });
    return wanted;
}

bool FloorJudgement::IsWanted(OperativeTarget& place) {
    const auto isAmong = [&place](const std::vector<OperativeTarget*>& wanted) {
        return std::ranges::find(wanted, &place) != wanted.end();
    };
    return isAmong(WantedByVisitors()) || isAmong(WantedAhead());
}

// What there is to do

std::vector<FloorJudgement::Idea> FloorJudgement::Ideas(const TM_Operative& worker) {
    std::vector<Idea> ideas;
    ThinkOfChores(worker, ideas);
    ThinkOfCooking(worker, ideas);
    ThinkOfPayments(worker, ideas);
    ThinkOfVisitors(worker, ideas);
    ThinkOfLongTasks(worker, ideas);
    if (&worker == Level().GetMainOperative()) ThinkOfGuests(worker, ideas);
    return ideas;
}

void FloorJudgement::ThinkOfGuests(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    Guests waiting = Waiting();
    std::ranges::sort(waiting, {}, [](const TM_Customer* guest) { return Patience(*guest); });
    const Goods carried = Carried(worker);
    const bool isFull = !worker.HasRoom();
    for (TM_Customer* const first : waiting) {
        const auto rounds = RoundsFrom(first, waiting, worker, kind.round);
        ideas.insert(ideas.end(), rounds.begin(), rounds.end());
        // At least a part of it
        const Goods own = WishesOf(*first);
        const bool isPartWelcome = kind.round == 1 || first->Satisfaction < 1.5F;
        for (Item* const wish : own)
            if (const auto part = WayTo({first}, {wish}, worker);
                rounds.empty() && own.size() > 1 && isPartWelcome && part) {
                ideas.push_back({0.8F, *part});
                break;
            }
        const auto isCarried = [&](Item* wish) { return std::ranges::find(carried, wish) != carried.end(); };
        if (isFull && std::ranges::any_of(own, isCarried))
            ideas.push_back({2.5F, {{first->OrderTarget->ServicePoint()}}});
    }
    // Where everybody wants the same, it can be carried about.
    const auto& stations = Level().ItemMakers;
    const bool isFetchedAhead = stations.size() == 1 && kind.ahead > 0.5F && waiting.empty() && !isFull &&
                                IsAnybody({Action::Occupy, Action::Think});
    if (isFetchedAhead) ideas.push_back({0.9F, {{stations.front()->OperativeTarget()}}});
}

std::vector<FloorJudgement::Idea> FloorJudgement::RoundsFrom(TM_Customer* first, const Guests& waiting,
                                                             const TM_Operative& worker, std::size_t most) {
    Guests group{first};
    Goods wishes = WishesOf(*first);
    float worth = Worth(*first);
    const auto way = WayTo(group, wishes, worker);
    if (!way) return {};
    std::vector<Idea> rounds{{worth, *way}};
    for (TM_Customer* const other : waiting) {
        if (other == first || group.size() >= most) continue;
        Guests more = group;
        more.push_back(other);
        Goods all = wishes;
        for (Item* const wish : WishesOf(*other)) all.push_back(wish);
        const auto longer = WayTo(more, all, worker);
        if (!longer) continue;
        group = more;
        wishes = all;
        worth += Worth(*other);
        rounds.push_back({worth * 1.1F, *longer});
    }
    return rounds;
}

std::optional<FloorJudgement::Way> FloorJudgement::WayTo(const Guests& guests, const Goods& wishes,
                                                         const TM_Operative& worker) {
    Goods carried = Carried(worker);
    const auto room = static_cast<std::size_t>(worker.Carrier().InventorySize) - carried.size();
    std::size_t fetched = 0;
    Way way;
    for (Item* const wish : wishes) {
        if (wish->IsDoneOnTheSpot()) continue;
        if (const auto held = std::ranges::find(carried, wish); held != carried.end()) {
            carried.erase(held);
            continue;
        }
        if (++fetched > room || !AddSource(wish, worker, way)) return {};
    }
    Straighten(way, worker);
    for (const TM_Customer* const guest : guests) way.push_back({guest->OrderTarget->ServicePoint()});
    return way;
}

bool FloorJudgement::AddSource(Item* wish, const TM_Operative& worker, Way& way) {
    const auto& catalogue = Level().ItemCatalogue();
    const auto isOnWay = [&way](const OperativeTarget* place) {
        return std::ranges::find(way, place, &Step::place) != way.end();
    };
    if (const auto* const cookers = catalogue.TryGetItemCookersFor(wish)) {
        for (const Ref<ItemCooker>& cooker : *cookers) {
            if (!cooker || cooker->GetCookedItem() != wish || isOnWay(cooker->OperativeTarget())) continue;
            way.push_back({cooker->OperativeTarget()});
            return true;
        }
        return false;
    }
    const auto* const makers = catalogue.TryGetItemMakersFor(wish);
    if (!makers) return false;
    for (const Ref<ItemMaker>& maker : *makers) {
        OperativeTarget* const place = maker ? maker->OperativeTarget() : nullptr;
        if (!place || !BelongsTo(worker, *place)) continue;
        if (maker->Stocker() && maker->Stocker()->Count() == 0) continue;
        Item* const input = maker->GetRecipeForOutputItem(wish, false)->input;
        if (input && !AddSource(input, worker, way)) continue;
        way.push_back({place, input ? way.back().place : nullptr});
        return true;
    }
    return false;
}

/// From one end of the counter to the other, as far as what is made of something comes after it.
void FloorJudgement::Straighten(Way& way, const TM_Operative& worker) {
    std::optional<Way> best;
    for (const float direction : {1.0F, -1.0F}) {
        const auto place = [direction](const Step& step) { return direction * StandingPlace(*step.place).x; };
        const bool isPossible = std::ranges::all_of(way, [&](const Step& step) {
            return !step.after || direction * StandingPlace(*step.after).x < place(step);
        });
        if (!isPossible) continue;
        Way sorted = way;
        std::ranges::stable_sort(sorted, {}, place);
        if (!best || SecondsFor(sorted, worker) < SecondsFor(*best, worker)) best = sorted;
    }
    if (best) way = *best;
}

void FloorJudgement::ThinkOfVisitors(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    for (OperativeTarget* const place : WantedByVisitors())
        if (BelongsTo(worker, *place)) ideas.push_back({3, {{place}}});
}

/// The more at once, the better: who plans waits for those who will come soon.
void FloorJudgement::ThinkOfPayments(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    TM_CheckoutRegister* const desk = Level().CheckoutRegister();
    if (!desk || !BelongsTo(worker, *desk)) return;
    const auto paying = desk->CustomersToCheckout();
    if (paying.empty()) return;
    float worth = 0;
    float least = TM_Customer::maxSatisfaction;
    for (const Ref<TM_Customer>& guest : paying) {
        worth += 1.3F + std::max(0.0F, 3 - guest->Satisfaction);
        least = std::min(least, guest->Satisfaction);
    }
    const bool isWorthWaiting =
        IsAnybody({Action::Consume, Action::ProceedToCheckout}) && paying.size() < 5 && least > 2;
    const auto& places = TM_Managers::OrderManager()->orderPoints;
    const bool cleansFirst = paying.size() == TM_Managers::OrderManager()->customers.size() &&
                             std::ranges::any_of(places, [](const Ref<TM_OrderTarget>& place) {
                                 return place && place->NeedsCleaning();
                             });
    ideas.push_back({kind.round > 1 && (isWorthWaiting || cleansFirst) ? 0.2F : worth, {{desk}}});
}

void FloorJudgement::ThinkOfCooking(const TM_Operative& worker, std::vector<Idea>& ideas) {
    for (const Ref<ItemCooker>& cooker : Level().ItemCookers) {
        OperativeTarget* const place = cooker ? cooker->OperativeTarget() : nullptr;
        if (!place || !BelongsTo(worker, *place) || IsPlanned(*place)) continue;
        const TM_Recipe* const recipe = cooker->GetRecipeForInputItem(nullptr);
        if (cooker->CurrentState() == ItemCooker::State::Idle && recipe) {
            if (cooker->Stocker() && cooker->Stocker()->Count() == 0) continue;
            float worth = 0.8F;
            for (const TM_Customer* const guest : Waiting())
                if (guest->Order->GetItemCount(recipe->output) > 0)
                    worth = std::max(worth, Worth(*guest) * (0.7F + 0.5F * kind.ahead));
            if (Missing(recipe->output, worker) > 0 || chance.Chance(0.3F * kind.ahead))
                ideas.push_back({worth, {{place}}});
        } else if (const Item* const done = cooker->GetCookedItem(); done && worker.HasRoom()) {
            const bool burnsSoon = cooker->CurrentState() == ItemCooker::State::BeforeBurned;
            if (Missing(done, worker) > 0 || burnsSoon) ideas.push_back({burnsSoon ? 5.0F : 2.0F, {{place}}});
        }
    }
}

/// Cleaning, filling up, and for a helper fetching.
void FloorJudgement::ThinkOfChores(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    for (const Ref<TM_OrderTarget>& table : TM_Managers::OrderManager()->orderPoints) {
        TM_ServicePoint* const place = table ? table->ServicePoint() : nullptr;
        if (place && table->NeedsCleaning() && !IsPlanned(*place) && BelongsTo(worker, *place))
            ideas.push_back({IsCrowded() ? 3.0F : 1.0F, {{place}}});
    }
    for (const Ref<ItemMaker>& station : Level().ItemMakers) {
        OperativeTarget* const place = station ? station->OperativeTarget() : nullptr;
        if (!place || station->recipes.empty() || IsPlanned(*place) || !BelongsTo(worker, *place)) continue;
        Item* const output = station->recipes.front().output;
        if (station->IsRestocker()) {
            if (IsRunningLow(*output, kind.ahead))
                ideas.push_back({output->object->Get<TM_Stocker>()->Count() == 0 ? 3.0F : 1.2F, {{place}}});
        } else if (&worker != Level().GetMainOperative() && worker.HasRoom() && Missing(output, worker) > 0) {
            ideas.push_back({3.0F, {{place}}});
        }
    }
}

/// They are for quiet moments.
void FloorJudgement::ThinkOfLongTasks(const TM_Operative& worker, std::vector<Idea>& ideas) const {
    if (!seeksSideGoal || IsAtLongTask(worker)) return;
    for (const Ref<TM_ProgressPoint>& place : Level().ProgressPoints)
        if (place && place->object->IsActive() && place->Progress() < 1 && !IsPlanned(*place) &&
            BelongsTo(worker, *place))
            ideas.push_back({0.4F, {{place.Get()}}});
}

// What is tapped for it

/// Nobody is perfect.
FloorJudgement::Things FloorJudgement::TapsFor(Way way, const TM_Operative& worker) {
    const auto& stations = Level().ItemMakers;
    const auto isStation = [](const Step& step) { return step.place->object->Get<ItemMaker>(); };
    const bool isForMain = &worker == Level().GetMainOperative();
    const auto forgotten = std::ranges::find_if(way.rbegin(), way.rend(), isStation);
    if (std::ranges::count_if(way, isStation) > 1 && chance.Chance(kind.forgets)) way.erase(forgotten.base() - 1);
    Things things;
    if (isForMain && worker.HasRoom() && chance.Chance(kind.wrong))
        things.emplace_back(stations.front()->OperativeTarget()->object);
    for (const Step& step : way) things.emplace_back(step.place->object);
    return things;
}

Object* FloorJudgement::FindUselessGood(const TM_Operative& worker) {
    const Goods carried = Carried(worker);
    const bool isNearlyFull = static_cast<int>(carried.size()) + 1 >= worker.InventorySize;
    if (Level().ItemMakers.size() == 1 || !isNearlyFull || worker.IsBusy) return nullptr;
    const auto useless = std::ranges::find_if(carried, [](const Item* good) {
        return std::ranges::none_of(
            Waiting(), [good](const TM_Customer* guest) { return guest->Order->GetItemCount(good) > 0; });
    });
    const InventoryView* const tray = InventoryView::Shown();
    const ItemView* const slot = useless != carried.end() && tray ? tray->GetSlotWithItem(*useless) : nullptr;
    return slot ? slot->object : nullptr;
}

Object* FloorJudgement::LookForAnimal() {
    const std::vector<Critter*> animals = engine::FindAll<Critter>();
    const auto peeping = std::ranges::find_if(animals, &Critter::Visible);
    if (peeping == animals.end()) {
        hasSeenAnimal = false;
        return nullptr;
    }
    const bool notices = !std::exchange(hasSeenAnimal, true) && chance.Chance(kind.notices);
    return notices ? (*peeping)->object : nullptr;
}

/// What a guest has asked for, while the evening waits.
FloorJudgement::Things FloorJudgement::LookForClues() {
    const auto* const popup = engine::Find<Root::ROOT_MinigamePopup>();
    const Root::ROOT_Minigame* const game = popup ? popup->CurrentMinigame() : nullptr;
    const auto clues = engine::FindAll<Root::MinigameElementButton>();
    const bool isBusy = (game && game->IsInPicture()) || Level().GetMainOperative()->targetLock;
    return isBusy || clues.empty() ? Things{} : Things{clues.front()->object};
}

}  // namespace TimeManagement
