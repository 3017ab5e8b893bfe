/*
 * Turns the visits of a worker into a timed process: a good goes in, time passes, and the result
 * is taken out or lost. OnActionEnd chooses by currentState: an idle station goes through
 * ChooseRecipe and PutIn into the coroutine Cook, a finished one goes through TakeOut and back to
 * ResetCooker. Cook adds up floor time, lets StateAt turn the sum into a state, and announces
 * changes through EnterState. The Show methods merely draw what currentState and the elapsed time
 * say. The base Init has to run before the rest, as it finds the stocker and the target used here.
 */
#include "game/timemanagement/floor/service/ItemCooker.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Enum.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/scenery/VFXManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

using Good = ItemCooker::Good;

namespace {

// A whole of zero or less gives 0 instead of a division by zero. The upper end is capped, the
// lower isn't: 3 of 4 gives 0.75, 5 of 4 gives 1, and a negative part stays negative.
float Share(float part, float whole) {
    return whole > 0 ? std::min(part / whole, 1.0F) : 0;
}

void Toggle(const Object* thing) {
    auto* const area = thing ? thing->Get<engine::Collider>() : nullptr;
    if (area) area->SetEnabled(!area->IsEnabled());
}

}  // namespace

DESCRIBE(ItemCooker) {
    FIELDS(cookerRecipes, unburnable, showRawItem, vibrationStrength, items, useTimerDisplay, timerDisplay,
           timerRing, timeSlider, hideTriggerOnCook, useColliderSwap, holdOperativeForCooking,
           useItemGhostWhileCooking);
}

// ResetCooker comes last because it hides the dial that FindDial may just have found.
void ItemCooker::Init() {
    ItemMaker::Init();
    FindDial();
    RemoveMakersOfLooks();
    ResetCooker();
}

void ItemCooker::FindDial() {
    const auto& parts = object->Children();
    // A first child that bears a good is one of the pictures, so it isn't taken for the dial.
    if (useTimerDisplay && !timerDisplay && !parts.empty() && !parts.front()->Get<Good>())
        timerDisplay = parts.front();
    // The arrow is looked for only when no ring is named.
    if (timerDisplay && !timerRing && !timerDisplay->Children().empty())
        timerArrow = timerDisplay->Children().front();
}

/// What is only seen on the way can't be fetched.
void ItemCooker::RemoveMakersOfLooks() const {
    const auto check = [](const Ref<Good>& look) {
        auto* const maker = look ? look->object->Get<ItemMaker>() : nullptr;
        if (!maker) return;
        Root::Report::InspectorWarning("Remove component ItemMaker from item {0}", look->object->Name());
        maker->Destroy();
    };
    // The output is left out on purpose of the check: TakeOut hands it over through the ItemMaker
    // on it, if there is one.
    for (const TM_CookerRecipe& recipe : cookerRecipes) {
        check(recipe.raw);
        check(recipe.burned);
        std::ranges::for_each(recipe.stages, check);
    }
}

// Brings the station back to idle from whatever state it is in. It raises no event itself; Cook
// and TakeOut do that around their calls.
void ItemCooker::ResetCooker() {
    cooking.Stop();
    currentState = State::Idle;
    currentRecipe = nullptr;
    stopped = false;
    if (timerDisplay) timerDisplay->SetActive(false);
    // SwapColliders flips, so it may be called here only when a swap is pending. Without the test
    // the first reset in Init would leave the colliders the wrong way round.
    if (areCollidersSwapped) SwapColliders();
    ToggleTrigger(true);
    // A full share hides the bar, see ShowSlider.
    ShowSlider(1);
    ShowItem(nullptr);
    ShowState();
}

// Switches the sprite and the collider but leaves the object active. Until a feeding station is
// known there is nothing to switch.
void ItemCooker::ToggleTrigger(bool value) const {
    if (!hideTriggerOnCook || !TriggerOfCurrentCooker) return;
    if (auto* const picture = TriggerOfCurrentCooker->Get<engine::SpriteRenderer>()) picture->SetEnabled(value);
    if (auto* const area = TriggerOfCurrentCooker->Get<engine::Collider>()) area->SetEnabled(value);
}

// Both colliders are flipped from what they are now, not set to a fixed value, so two calls cancel
// each other out and areCollidersSwapped records which half of the pair is due.
void ItemCooker::SwapColliders() {
    if (!useColliderSwap) return;
    areCollidersSwapped = !areCollidersSwapped;
    Toggle(object);
    Toggle(TriggerOfCurrentCooker);
}

// Null while it cooks and once it is burned. The warning phase before burning still yields the
// good output.
Good* ItemCooker::GetCookedItem() const {
    const bool isDone = currentState == State::Done || currentState == State::BeforeBurned;
    return isDone && currentRecipe ? currentRecipe->output.Get() : nullptr;
}

bool ItemCooker::IsHalfStage(const Good* item) const {
    return std::ranges::any_of(cookerRecipes, [item](const TM_CookerRecipe& recipe) {
        return recipe.raw == item || recipe.burned == item ||
               std::ranges::find(recipe.stages, item) != recipe.stages.end();
    });
}

// While a worker works here

void ItemCooker::OnActionStart(Object& source, Action, Action) {
    // SuccessAvailable has no worker passed to it and relies on the one stored here.
    operative = source.Get<TM_Operative>();
}

bool ItemCooker::SuccessAvailable() const {
    if (!operative) return false;
    const bool hasStock = !stocker || stocker->Count() > 0;
    // Idle asks whether something can be put in, any other state whether something can be taken
    // out. While cooking or burned the answer is therefore no.
    return currentState == State::Idle ? hasStock && ChooseRecipe(*operative) : GetCookedItem() && HasRoom();
}

void ItemCooker::OnActionEnd(Object& source) {
    if (auto* const worker = source.Get<TM_Operative>()) OnActionEnd(*worker);
}

/// A step of something compound stays in hand once it is taken out.
void ItemCooker::OnActionEnd(TM_Operative& worker) {
    operative = &worker;
    // Read before anything is taken out, since TakeOut resets the station and GetCookedItem would
    // then give null.
    const Good* const cooked = GetCookedItem();
    if (currentState == State::Idle)
        PutIn(worker);
    else if (cooked)
        HasRoom() ? TakeOut(worker) : ReportFullInventory();
    // Idle after a finished good means that TakeOut went through. If it gave up, the good is still
    // in the station and the worker's virtual item is cleared.
    const bool isStepTakenOut = IsVirtual(cooked) && currentState == State::Idle;
    if (!isStepTakenOut) worker.SetVirtualItem(nullptr);
}

/// What was handed over, else what the worker has begun, else what lies first in the tray; else what needs nothing.
const TM_CookerRecipe* ItemCooker::ChooseRecipe(const TM_Operative& worker) const {
    const auto with = [this](const Good* input) {
        const auto found =
            std::ranges::find(cookerRecipes, input, [](const auto& recipe) { return recipe.input.Get(); });
        return found == cookerRecipes.end() ? nullptr : &*found;
    };
    // A handed-over good that fits no recipe doesn't end the search; the worker's own goods are
    // tried next.
    if (receivedItem)
        if (const auto* const recipe = with(receivedItem)) return recipe;
    if (worker.VirtualItem())
        if (const auto* const recipe = with(worker.VirtualItem())) return recipe;
    const TM_CookerRecipe* first = nullptr;
    // Starts one past the last slot, so that any slot found is smaller. With inputs lying in slots
    // 2 and 0, the recipe for slot 2 is kept first and then gives way to the one for slot 0.
    int firstSlot = worker.Carrier().InventorySize;
    for (const TM_CookerRecipe& recipe : cookerRecipes) {
        const int slot = worker.GetItemIndexInInventory(recipe.input);
        if (slot < 0 || slot >= firstSlot) continue;
        first = &recipe;
        firstSlot = slot;
    }
    return first ? first : with(nullptr);
}

void ItemCooker::PutIn(TM_Operative& worker) {
    const TM_CookerRecipe* const recipe = ChooseRecipe(worker);
    if (!recipe) return Root::Report::Log("There is no cooker recipe that can be made from possessed ingredients");
    // Leaves before anything is removed, so the worker keeps the ingredient.
    if (stocker && stocker->Count() == 0) return PlayAnimationForEmptyStocker();
    if (stocker) stocker->Decrement(1, false);
    // The exchange forgets the handed-over good in any case. The tray loses the input only if it
    // didn't come that way; a recipe without input, with nothing handed over, compares null to
    // null and removes nothing.
    if (std::exchange(receivedItem, nullptr) != recipe->input) worker.RemoveInventoryItem(recipe->input, -1);
    // Must be cleared before Cook starts, because its loop tests it before the first frame.
    stopped = false;
    Root::GameplayRoutines::TryStartGameplayCoroutine(*this, Cook(&worker, *recipe), cooking);
    if (useItemGhostWhileCooking && operativeTarget)
        worker.AddTarget(*operativeTarget,
                         {.addAsFirst = true, .breakLock = true, .insertGhostItem = true, .checkTargets = false});
}

/// The good itself knows how it is handed out.
void ItemCooker::TakeOut(TM_Operative& worker) {
    // Needs a finished good: both callers, OnActionEnd and FlyOut by way of Cook, have tested
    // GetCookedItem before.
    Good& cooked = *GetCookedItem();
    if (auto* const station = cooked.object->Get<ItemMaker>()) {
        // Has to be in the worker's hand before SetActions, which compares recipe inputs with the
        // virtual item.
        if (cooked.Type == Good::ItemType::Virtual) worker.SetVirtualItem(&cooked);
        station->SetActions(&worker, nullptr, nullptr);
        // The state stays as it is, by which FlyOut and OnActionEnd see that nothing was taken.
        if (!station->SuccessAvailable()) return;  // nobody wants it yet
        station->PerformMakerActions();
    } else {
        AddItemToInventory(cooked, nullptr);
    }
    cooking.Stop();
    ResetCooker();
    // Raised after the reset, so listeners find the station idle; the good is passed along because
    // currentRecipe is gone by now.
    TM_Managers::EventManager()->CookerItemPicked.Raise(this, &cooked);
}

// Cooking

float ItemCooker::Balance(const char* name) const {
    return Root::Managers::BalanceManager()->GetValueForObject(name, *object);
}

float ItemCooker::RawTime() const {
    return Balance(timeSlider ? TM_MasterValuesNames::COOKER_PROGRESS_BAR_TIME
                              : TM_MasterValuesNames::COOKER_RAW_TIME);
}

// With raw 5, done 10 and burned 5 the warning starts at 8.3: 5 is still Cooking, 8 is Done, 9 and
// 15 are BeforeBurned, 16 and 20 are Burned, and anything later is Idle. An unburnable good stays
// Done without end.
ItemCooker::State ItemCooker::StateAt(float time, const Times& times) const {
    if (time <= times.raw) return State::Cooking;
    if (unburnable || time < times.Warning()) return State::Done;
    if (time <= times.raw + times.done) return State::BeforeBurned;
    return time <= times.raw + times.done + times.burned ? State::Burned : State::Idle;
}

Routine ItemCooker::Cook(Ref<TM_Operative> worker, const TM_CookerRecipe& recipe) {
    // Read once, so a balance value that changes meanwhile counts from the next cooking on.
    const Times times{RawTime(), Balance(TM_MasterValuesNames::COOKER_DONE_TIME),
                      Balance(TM_MasterValuesNames::COOKER_BURNED_TIME)};
    currentRecipe = &recipe;
    if (!worker) worker = WorkerOfRole();
    ToggleTrigger(false);
    SwapColliders();
    if (timerDisplay) timerDisplay->SetActive(true);
    EnterState(State::Cooking, recipe, times);
    if (worker && holdOperativeForCooking) worker->targetLock = true;  // before the next place of the plan
    // Setting stopped ends the loop without a reset: the state remains, and a finished good waits
    // to be fetched without burning.
    for (float time = 0; !stopped;) {
        ShowCooking(time, times, recipe);
        co_await NextFrame();
        time += Floor::Delta();
        // Derived from the whole time and not from the last state, so a long frame may skip a
        // state, whose event is then not raised.
        const State now = StateAt(time, times);
        if (worker && holdOperativeForCooking) worker->targetLock = now == State::Cooking;
        if (currentState == State::Done) Call();
        // Uses the state of the frame before, as EnterState comes further down; the first try is
        // thus one frame after it is done. TakeOut has already reset the station when this
        // succeeds.
        if (GetCookedItem() && FlyOut(worker)) co_return;
        if (now == currentState) continue;
        EnterState(now, recipe, times);
        // Nobody came for the burned good. The event for Idle has been raised just before, while
        // currentRecipe was still set.
        if (now == State::Idle) co_return ResetCooker();
        if (now == State::Done && worker && holdOperativeForCooking) ReleaseWorker(*worker);
    }
}

bool ItemCooker::IsAutoServed() const {
    return currentRecipe && currentRecipe->output && currentRecipe->output->Type == Good::ItemType::AutoServe;
}

/// It flies to whoever wants it, unless somebody comes for it.
bool ItemCooker::FlyOut(TM_Operative* worker) {
    // A worker who already has this station in the schedule will fetch it in person.
    if (!IsAutoServed() || !worker || worker->HasTargetInSchedule(operativeTarget)) return false;
    operative = worker;
    TakeOut(*worker);
    // TakeOut reports nothing; an idle station is the sign that the good is gone. Otherwise Cook
    // goes on and tries again next frame.
    return currentState == State::Idle;
}

TM_Operative* ItemCooker::WorkerOfRole() const {
    const Floor& floor = *Floor::Now();
    TM_Operative* const own = operativeTarget ? floor.GetOperativeByRole(operativeTarget->operativeRole) : nullptr;
    return own ? own : floor.GetMainOperative();
}

void ItemCooker::EnterState(State state, const TM_CookerRecipe& recipe, const Times& times) {
    currentState = state;
    ShowState();
    TM_Managers::EventManager()->CookerChangeState.Raise(this, state, &recipe);
    // Makes the first Call of a new state sound at once.
    untilCall = 0;
    // Lasts exactly from Warning() to the moment it burns: with raw 5 and done 10 that is 6.7
    // seconds, from 8.3 to 15.
    if (state == State::BeforeBurned) Root::VFXManager::DoPulse(object, 0.67F * times.done, vibrationStrength);
}

/// So that nobody forgets it.
void ItemCooker::Call() {
    constexpr float leastPause = 1;
    untilCall -= Floor::Delta();
    if (untilCall > 0) return;
    // The value returned by PlaySound sets the pause, but at least a second: 0.4 becomes 1, 2.5
    // stays.
    untilCall =
        std::max(leastPause, Root::Managers::AudioManager()->PlaySound(GameSoundMarker::CookerDoneLoop, object));
}

/// The worker who waited here takes it out next, unless it flies out by itself.
void ItemCooker::ReleaseWorker(TM_Operative& worker) {
    // Leaves stopped unset, because FlyOut is called from the loop of Cook.
    if (IsAutoServed()) return worker.CheckTargets();
    stopped = true;
    // PutIn has already added this station as a target in that case, so a second one isn't needed.
    if (useItemGhostWhileCooking)
        worker.CheckTargets();
    else if (operativeTarget)
        worker.AddTarget(*operativeTarget, {.addAsFirst = true, .breakLock = true});
}

void ItemCooker::ShowCooking(float time, const Times& times, const TM_CookerRecipe& recipe) const {
    ShowTime(time, times);
    if (currentState == State::Burned) return ShowItem(recipe.burned);
    if (currentState != State::Cooking) return ShowItem(recipe.output);
    // The raw look takes one slice and every stage another. With two stages and 9 seconds there
    // are three slices: second 2 shows raw, second 4 gives 1.33 and so the first stage. Second 9
    // gives 3, which is capped to 2, the last stage.
    const auto slices = static_cast<float>(recipe.stages.size() + 1);
    const auto stage = std::min(static_cast<std::size_t>(Share(time, times.raw) * slices), recipe.stages.size());
    const Ref<Good> raw = showRawItem ? recipe.raw : nullptr;
    ShowItem(stage == 0 ? raw : recipe.stages[stage - 1]);
}

/// For its animation.
void ItemCooker::ShowState() const {
    auto* const animator = object->Get<Animator>();
    if (!animator) return;
    // The flags bear the names of the State values, so renaming one of these means renaming the
    // flag in the animator too. One flag is on at a time.
    for (const std::string_view name : engine::EnumNames<State>())
        animator->SetFlag(std::string(name), name == engine::NameOf(currentState));
}

// With raw 5, done 10 and burned 5 the arrow stands at -120 after 5 seconds, at -180 after 10 and
// at -360 after 20.
float ItemCooker::Times::RotationAt(float time) const {
    constexpr float third = -120;
    if (time <= raw) return third * Share(time, raw);
    if (time <= raw + done) return third * (1 + Share(time - raw, done));
    return third * (2 + Share(time - raw - done, burned));
}

void ItemCooker::ShowSlider(float share) const {
    if (!timeSlider) return;
    timeSlider->object->SetActive(share < 1);
    timeSlider->Set(share);
}

void ItemCooker::ShowTime(float time, const Times& times) const {
    ShowSlider(Share(time, times.raw));
    if (timerArrow) timerArrow->transform.SetRotation(times.RotationAt(time));
    const bool isRunOut = timerRing && currentState == State::Burned;  // an arrow still goes round then
    if (timerDisplay) timerDisplay->SetActive(!isRunOut);
    if (!timerRing) return;
    constexpr Color warning{0.89F, 0.25F, 0.22F};
    constexpr Color none{1, 1, 1, 0};
    const bool cooks = currentState == State::Cooking;
    // With raw 5 and done 10, half of the ring is left at second 10. An unburnable good keeps it
    // full.
    const float left = unburnable ? 1 : 1 - Share(time - times.raw, times.done);
    timerRing->fillAmount = cooks ? Share(time, times.raw) : left;
    timerRing->fill = currentState == State::BeforeBurned ? warning : none;
}

// Null, or a good that isn't among the pictures, hides them all.
void ItemCooker::ShowItem(const Good* item) const {
    for (const Ref<Good>& picture : items)
        if (auto* const sprite = picture ? picture->object->Get<engine::SpriteRenderer>() : nullptr)
            sprite->SetEnabled(picture == item);
}

// What it can do

/// Who only puts something in comes back without anything.
const TM_Recipe* ItemCooker::GetScheduledRecipe(TM_Operative& worker) {
    // Null has two meanings here: something can be put in, or the station is idle and nothing
    // fits. A busy station doesn't touch the worker's ghost items.
    for (const TM_CookerRecipe& recipe : cookerRecipes)
        if (currentState == State::Idle && (!recipe.input || worker.TryUseGhostItem(recipe.input))) return nullptr;
    return currentRecipe;
}

const TM_Recipe* ItemCooker::GetRecipeForOutputItem(const Good* item, bool checkEveryStage) const {
    for (const TM_CookerRecipe& recipe : cookerRecipes)
        if (recipe.output == item ||
            (checkEveryStage && (recipe.raw == item || recipe.burned == item ||
                                 std::ranges::find(recipe.stages, item) != recipe.stages.end())))
            return &recipe;
    return nullptr;
}

const TM_Recipe* ItemCooker::GetRecipeForInputItem(const Good* item) const {
    for (const TM_CookerRecipe& recipe : cookerRecipes)
        if (recipe.input == item) return &recipe;
    return nullptr;
}

std::vector<Good*> ItemCooker::GetAllOutputs() const {
    std::vector<Good*> outputs;
    for (const TM_CookerRecipe& recipe : cookerRecipes) outputs.push_back(recipe.output);
    return outputs;
}

bool ItemCooker::IsSingleClick(const Good* item) const {
    return std::ranges::any_of(cookerRecipes,
                               [item](const auto& recipe) { return !recipe.input && recipe.output == item; });
}

bool ItemCooker::IsRestocker() const {
    // Any recipe will do, whereas the base class looks at the first one. An output on this very
    // object doesn't count.
    return std::ranges::any_of(cookerRecipes, [this](const TM_CookerRecipe& recipe) {
        return recipe.output && recipe.output->object != object && recipe.output->object->Get<TM_Stocker>();
    });
}

bool ItemCooker::IsRestockerFor(const Good& item) const {
    // ContainsItemInOutput reaches the override of GetRecipeForOutputItem above, and so searches
    // cookerRecipes.
    return IsRestocker() && ContainsItemInOutput(&item);
}

}  // namespace TimeManagement
