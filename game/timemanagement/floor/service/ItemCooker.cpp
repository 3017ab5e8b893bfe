#include "game/timemanagement/floor/service/ItemCooker.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

using Good = ItemCooker::Good;

namespace {

float Share(float part, float whole) {
    return whole > 0 ? std::min(part / whole, 1.0F) : 0;
}

}  // namespace

DESCRIBE(ItemCooker) {
    FIELDS(cookerRecipes, unburnable, showRawItem, vibrationStrength, items, timerDisplay, timerRing,
           holdOperativeForCooking, useItemGhostWhileCooking);
}

void ItemCooker::Init() {
    ItemMaker::Init();
    ResetCooker();
}

void ItemCooker::ResetCooker() {
    cooking.Stop();
    currentState = State::Idle;
    currentRecipe = nullptr;
    stopped = false;
    if (timerDisplay) timerDisplay->SetActive(false);
    ShowItem(nullptr);
}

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
    operative = source.Get<TM_Operative>();
}

bool ItemCooker::SuccessAvailable() const {
    if (!operative) return false;
    const bool hasStock = !stocker || stocker->Count() > 0;
    return currentState == State::Idle ? hasStock && ChooseRecipe(*operative) : GetCookedItem() && HasRoom();
}

void ItemCooker::OnActionEnd(Object& source) {
    if (auto* const worker = source.Get<TM_Operative>()) OnActionEnd(*worker);
}

void ItemCooker::OnActionEnd(TM_Operative& worker) {
    operative = &worker;
    if (currentState == State::Idle)
        PutIn(worker);
    else if (GetCookedItem())
        HasRoom() ? TakeOut(worker) : ReportFullInventory();
    worker.SetVirtualItem(nullptr);
}

/// What was handed over, else what the worker has begun, else what lies first in the tray; else what needs nothing.
const TM_CookerRecipe* ItemCooker::ChooseRecipe(const TM_Operative& worker) const {
    const auto with = [this](const Good* input) {
        const auto found =
            std::ranges::find(cookerRecipes, input, [](const auto& recipe) { return recipe.input.Get(); });
        return found == cookerRecipes.end() ? nullptr : &*found;
    };
    if (receivedItem)
        if (const auto* const recipe = with(receivedItem)) return recipe;
    if (worker.VirtualItem())
        if (const auto* const recipe = with(worker.VirtualItem())) return recipe;
    const TM_CookerRecipe* first = nullptr;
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
    if (stocker && stocker->Count() == 0) return PlayAnimationForEmptyStocker();
    if (stocker) stocker->Decrement(1, false);
    if (std::exchange(receivedItem, nullptr) != recipe->input) worker.RemoveInventoryItem(recipe->input, -1);
    stopped = false;
    Extensions::TryStartGameplayCoroutine(*this, Cook(&worker, *recipe), cooking);
    if (useItemGhostWhileCooking && operativeTarget)
        worker.AddTarget(*operativeTarget,
                         {.addAsFirst = true, .breakLock = true, .insertGhostItem = true, .checkTargets = false});
}

/// The good itself knows how it is handed out.
void ItemCooker::TakeOut(TM_Operative& worker) {
    Good& cooked = *GetCookedItem();
    cooking.Stop();
    if (auto* const station = cooked.object->Get<ItemMaker>()) {
        station->SetActions(&worker, nullptr, nullptr);
        station->PerformMakerActions();
    } else {
        AddItemToInventory(cooked, nullptr);
    }
    ResetCooker();
    TM_Managers::EventManager()->CookerItemPicked.Raise(this, &cooked);
}

// Cooking

float ItemCooker::Balance(const char* name) const {
    return Root::Managers::BalanceManager()->GetValueForObject(name, *object);
}

ItemCooker::State ItemCooker::StateAt(float time, const Times& times) const {
    if (time <= times.raw) return State::Cooking;
    if (unburnable || time < times.Warning()) return State::Done;
    if (time <= times.raw + times.done) return State::BeforeBurned;
    return time <= times.raw + times.done + times.burned ? State::Burned : State::Idle;
}

Routine ItemCooker::Cook(Ref<TM_Operative> worker, const TM_CookerRecipe& recipe) {
    const Times times{Balance(TM_MasterValuesNames::COOKER_RAW_TIME),
                      Balance(TM_MasterValuesNames::COOKER_DONE_TIME),
                      Balance(TM_MasterValuesNames::COOKER_BURNED_TIME)};
    currentRecipe = &recipe;
    if (timerDisplay) timerDisplay->SetActive(true);
    EnterState(State::Cooking, recipe, times);
    if (worker && holdOperativeForCooking) worker->targetLock = true;  // before the next place of the plan
    for (float time = 0; !stopped;) {
        ShowCooking(time, times, recipe);
        co_await NextFrame();
        if (!TM_Managers::LevelManager()->MinigameNested()) time += engine::Time::Delta();
        const State now = StateAt(time, times);
        if (worker && holdOperativeForCooking) worker->targetLock = now == State::Cooking;
        if (currentState == State::Done && !unburnable) Tick();
        if (now == currentState) continue;
        EnterState(now, recipe, times);
        if (now == State::Idle) co_return ResetCooker();
        if (now == State::Done && worker && holdOperativeForCooking) ReleaseWorker(*worker);
    }
}

void ItemCooker::EnterState(State state, const TM_CookerRecipe& recipe, const Times& times) {
    currentState = state;
    TM_Managers::EventManager()->CookerChangeState.Raise(this, state, &recipe);
    untilTick = 0;
    if (state == State::BeforeBurned) Extensions::DoPulse(object, 0.67F * times.done, vibrationStrength);
}

/// So that nobody forgets it.
void ItemCooker::Tick() {
    constexpr float leastPause = 1;
    untilTick -= engine::Time::Delta();
    if (untilTick > 0) return;
    untilTick =
        std::max(leastPause, Root::Managers::AudioManager()->PlaySound(GameSoundMarker::CookerDoneLoop, object));
}

/// The worker who waited here takes it out next.
void ItemCooker::ReleaseWorker(TM_Operative& worker) {
    stopped = true;
    if (useItemGhostWhileCooking)
        worker.CheckTargets();
    else if (operativeTarget)
        worker.AddTarget(*operativeTarget, {.addAsFirst = true, .breakLock = true});
}

void ItemCooker::ShowCooking(float time, const Times& times, const TM_CookerRecipe& recipe) const {
    ShowTime(time, times);
    if (currentState == State::Burned) return ShowItem(recipe.burned);
    if (currentState != State::Cooking) return ShowItem(recipe.output);
    const auto slices = static_cast<float>(recipe.stages.size() + 1);
    const auto stage = std::min(static_cast<std::size_t>(Share(time, times.raw) * slices), recipe.stages.size());
    const Ref<Good> raw = showRawItem ? recipe.raw : nullptr;
    ShowItem(stage == 0 ? raw : recipe.stages[stage - 1]);
}

void ItemCooker::ShowTime(float time, const Times& times) const {
    if (timerDisplay) timerDisplay->SetActive(currentState != State::Burned);
    if (!timerRing) return;
    constexpr Color warning{0.89F, 0.25F, 0.22F};
    constexpr Color none{1, 1, 1, 0};
    const bool cooks = currentState == State::Cooking;
    const float left = unburnable ? 1 : 1 - Share(time - times.raw, times.done);
    timerRing->fillAmount = cooks ? Share(time, times.raw) : left;
    timerRing->fill = currentState == State::BeforeBurned ? warning : none;
}

void ItemCooker::ShowItem(const Good* item) const {
    for (const Ref<Good>& picture : items)
        if (auto* const sprite = picture ? picture->object->Get<engine::SpriteRenderer>() : nullptr)
            sprite->SetEnabled(picture == item);
}

// What it can do

/// Who only puts something in comes back without anything.
const TM_Recipe* ItemCooker::GetScheduledRecipe(TM_Operative& worker) {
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
    return std::ranges::any_of(cookerRecipes, [this](const TM_CookerRecipe& recipe) {
        return recipe.output && recipe.output->object != object && recipe.output->object->Get<TM_Stocker>();
    });
}

bool ItemCooker::IsRestockerFor(const Good& item) const {
    return IsRestocker() && ContainsItemInOutput(&item);
}

}  // namespace TimeManagement
