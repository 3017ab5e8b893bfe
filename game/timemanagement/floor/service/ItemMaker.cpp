/*
 * Turns a worker's visit into actions that are prepared first and carried out later. SetActions
 * pairs inputs with outputs, lets GetActionForItems choose what each pair comes to, such as
 * feeding a cooker, refilling a store, serving a guest or filling the tray, and keeps the results
 * in makerActions. PerformMakerActions runs them when the visit ends. Stock is taken while
 * preparing, not while carrying out. The actions reach the worker through the member operative,
 * which must be set by then. The planning and query methods further down leave makerActions alone.
 */
#include "game/timemanagement/floor/service/ItemMaker.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_RestockReward.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/ui/InventoryView.h"

namespace TimeManagement {

using Good = TimeManagement::Item;
using ItemType = Good::ItemType;

DESCRIBE(ItemMaker) {
    FIELDS(recipes, getLastOutputOfOutput);
}

namespace {

bool IsAvailable(const Good* item) {
    return item && Floor::Now()->IsItemAvailable(item->object->Name());
}

}  // namespace

// Init runs before the station is made known to the core, which thus gets one that is already set
// up.
void ItemMaker::Started() {
    Init();
    if (const auto core = TM_Managers::GameplayCore()) core->AddItemMaker(*this);
}

void ItemMaker::Destroyed() {
    if (const auto core = TM_Managers::GameplayCore()) core->RemoveItemMaker(*this);
}

void ItemMaker::Init() {
    stocker = object->Get<TM_Stocker>();
    operativeTarget = object->Get<TimeManagement::OperativeTarget>();
    // The first recipe alone decides whether this is a store for something compound.
    _isStockerInCompound =
        stocker && !recipes.empty() && (IsVirtual(recipes.front().output) || IsVirtual(recipes.front().input));
    if (IsVirtual(Item()))
        Root::Report::InspectorWarning(
            "Object <i>{0}</i> has virtual Item and contains ItemMaker component.Change the Item type from virtual "
            "or remove ItemMaker component or at least make sure that the ItemMaker is working properly!",
            object->Name());
}

// While a worker works here

void ItemMaker::OnActionStart(Object& source, Action, Action) {
    // Without a given pair, SetActions finds the pairs from the recipes itself.
    SetActions(source.Get<TM_Operative>(), nullptr, nullptr);
}

/// A store that is filled by playing gives what was won.
void ItemMaker::OnActionEnd(Object& source) {
    auto* const minigame = RestockReward() ? object->Get<Root::MinigameLauncher>() : nullptr;
    // With nothing prepared there is nothing to win, so no game is started.
    if (!minigame || makerActions.empty()) return PerformMakerActions();
    minigame->OnActionStart(source,
                            [self = Ref(this)] {
                                // The station may be gone by the time the game ends.
                                if (self) self->PerformMakerActions();
                            },
                            {});
}

void ItemMaker::PerformMakerActions() {
    // Done ahead of the actions, so that a virtual item set by one of them isn't wiped.
    if (operative) operative->SetVirtualItem(nullptr);
    // The list is emptied before the first action runs. An action may thus prepare new ones
    // without disturbing this loop, and a second call repeats nothing.
    for (const MakerAction& action : std::exchange(makerActions, {})) action();
}

// Continuing the virtual item in hand comes first; ordinary recipes count only if none of that
// kind matches. A worker who holds a begun compound that fits here is therefore not offered the
// recipes without input as well.
std::vector<TM_Recipe> ItemMaker::GetCurrentRecipes(const TM_Operative& worker) const {
    std::vector<TM_Recipe> current;
    std::ranges::copy_if(recipes, std::back_inserter(current), [&](const TM_Recipe& recipe) {
        return IsVirtual(recipe.input) && recipe.input == worker.VirtualItem() && IsAvailable(recipe.output);
    });
    if (!current.empty()) return current;
    std::ranges::copy_if(recipes, std::back_inserter(current), [&](const TM_Recipe& recipe) {
        return !recipe.input || worker.HasInventoryItem(recipe.input);
    });
    return current;
}

void ItemMaker::SetActions(TM_Operative* worker, Good* input, Good* output) {
    // Null keeps the worker of an earlier call.
    if (worker) operative = worker;
    makerActions.clear();
    if (!operative) return;
    std::vector<TM_Recipe> pairs = GetCurrentRecipes(*operative);
    // A given pair replaces the recipes only when both halves are there.
    if (input && output) pairs = {{.input = input, .output = output}};
    for (const TM_Recipe& pair : pairs) {
        MakerAction action = GetActionForItems(pair.input, pair.output);
        if (!action && stocker && stocker->Count() == 0) {
            FailCompound();
            PlayAnimationForEmptyStocker();
        }
        if (!action) continue;
        // Feeding a cooker and refilling another store are chosen without a look at the stock, so
        // for them an empty store shows up here. With a stock of 1 and two such pairs, the first
        // is kept, the second ends the loop.
        if (!TakeFromStock(pair.output)) return PlayAnimationForEmptyStocker();
        makerActions.push_back(std::move(action));
    }
}

/// A take uses one, except for something compound, which takes its ingredients one by one.
bool ItemMaker::TakeFromStock(const Good* output) {
    // The output can be dereferenced because a pair without one has no action and doesn't get this
    // far. A compound that goes into a cooker is counted like a simple good.
    if (!stocker || (_isStockerInCompound && !GetTargetCooker(*output))) return true;
    if (stocker->Count() == 0) return false;
    stocker->Decrement(1, false);
    return true;
}

void ItemMaker::FailCompound() const {
    operative->CurrentCompound.HandleCompoundStockers(false);
    operative->CurrentCompound.HideBubbleAndClearSelection();
}

/// What one recipe comes to. None when there is nothing to be done.
ItemMaker::MakerAction ItemMaker::GetActionForItems(Good* input, Good* output) {
    // The order of the tests matters. A virtual output goes to a cooker if one takes it, and
    // refilling comes before the stock test.
    if (!output || !OperativeHasInputItem(*operative, input)) return {};
    if (IsVirtual(output))
        if (ItemCooker* const cooker = GetTargetCooker(*output)) return FeedCooker(*cooker, input, *output);
    auto* const filled = output->object->Get<TM_Stocker>();
    // An output that lies on this station has the same stocker; it is handed out below and not
    // refilled.
    if (filled && filled != stocker) return Restock(*filled, input, *output);
    if (stocker && stocker->Count() < 1) return {};
    if (output->Type == ItemType::AutoServe) return ServeByItself(input, *output);
    if (output->IsReal()) return HandOut(input, *output);
    if (!IsVirtual(output) && !IsVirtual(input)) return {};
    return [this, input = Ref(input), output = Ref(output)] {
        if (input)
            AddCompound(Item(), *output, false);
        else
            StartCompound(Item(), *output);
    };
}

ItemMaker::MakerAction ItemMaker::FeedCooker(ItemCooker& cooker, Good* input, Good& output) {
    // Needed before cooking starts, since the cooker hides this object or swaps colliders with it.
    cooker.TriggerOfCurrentCooker = object;
    if (cooker.CurrentState() != ItemCooker::State::Idle) return {};
    return [this, cooker = Ref(&cooker), input = Ref(input), output = Ref(&output)] {
        operative->Carrier().RemoveGhostItemFromCurrentEvent();
        StartCooker(*cooker, *output);
        FinishCooking(Item(), input, *output, nullptr);
    };
}

ItemMaker::MakerAction ItemMaker::Restock(TM_Stocker& filled, Good* input, Good& output) {
    // Noted now, because another action may hide the bubble before this one runs.
    const bool isBubbleShown = operative->CurrentCompound.IsBubbleShown();
    // With 1 of 3 left, a store that is emptied by work isn't refilled yet, while any other is; at
    // 0 both are.
    if (filled.IsEmptiedByWork() ? filled.Count() > 0 : filled.Count() < filled.MaxCount()) {
        Root::Managers::PlayerProfile()->AddItemUsage(object->Name());
        return [this, isBubbleShown, filled = Ref(&filled), input = Ref(input), output = Ref(&output)] {
            if (isBubbleShown) FinishCompound(Item(), input, *output, nullptr, true);
            RestockStocker(*filled, *output);
        };
    }
    // The store needs nothing, but the begun compound is still brought to an end right here,
    // without an action.
    if (isBubbleShown) {
        AddCompound(Item(), output, true);
        operative->CurrentCompound.HideBubbleAndClearSelection();
    }
    return {};
}

ItemMaker::MakerAction ItemMaker::ServeByItself(Good* input, Good& output) {
    TM_Customer* const customer = GetTargetCustomer(output);
    // No guest, no action, and so nothing is taken from the stock either.
    if (!customer) return {};
    return [this, customer = Ref(customer), input = Ref(input), output = Ref(&output)] {
        if (IsVirtual(input)) return FinishCompound(Item(), input, *output, customer, false);
        operative->CurrentCompound.HideCompoundBubble();
        SendAutoServeItem(*output, customer);
    };
}

ItemMaker::MakerAction ItemMaker::HandOut(Good* input, Good& output) {
    // A real input leaves the tray in exchange, so a full tray is no obstacle then. A virtual one
    // takes up no such place.
    const bool replacesInput = input && !IsVirtual(input);
    const InventoryView* const inventory = InventoryView::Shown();
    if (!HasRoom() && !replacesInput && !(inventory && inventory->GetItemViewIsRemovingItem())) {
        ReportFullInventory();
        return {};
    }
    return [this, input = Ref(input), output = Ref(&output)] {
        if (IsVirtual(input)) return FinishCompound(Item(), input, *output, nullptr, false);
        operative->CurrentCompound.HideCompoundBubble();
        AddItemToInventory(*output, input);
    };
}

ItemCooker* ItemMaker::GetTargetCooker(const Good& item) {
    // The first cooker with a fitting recipe is returned even if it is busy; FeedCooker tests its
    // state.
    for (const Ref<ItemCooker>& cooker : Floor::Now()->ItemCookers)
        if (cooker && cooker->GetRecipeForInputItem(&item)) return cooker;
    return nullptr;
}

TM_Customer* ItemMaker::GetTargetCustomer(const Good& item) {
    for (const Ref<TM_Customer>& customer : TM_Managers::OrderManager()->customers) {
        const auto order = customer ? customer->Order() : nullptr;
        // Guests are tried in the order of the list, and those without an active order are passed
        // over.
        if (order && order->Active && order->IsMissing(item)) return customer;
    }
    return nullptr;
}

// Planning ahead

const TM_Recipe* ItemMaker::GetScheduledRecipe(TM_Operative& worker) {
    // A virtual ghost that was planned last is continued first. If no available recipe takes it,
    // the general search below still runs.
    if (const Good* const last = worker.GetLastGhost(); IsVirtual(last))
        for (const TM_Recipe& recipe : recipes)
            if (recipe.input == last && IsAvailable(recipe.output)) return &recipe;
    // Availability is tested first, so a ghost item isn't asked for on behalf of an output that
    // can't be had.
    for (const TM_Recipe& recipe : recipes)
        if (IsAvailable(recipe.output) && (!recipe.input || worker.TryUseGhostItem(recipe.input))) return &recipe;
    return nullptr;
}

// Unless getLastOutputOfOutput is set and there is a recipe, the item comes back as it was. With
// several recipes the answer would be ambiguous, hence null.
Good* ItemMaker::GetOutputOfItem(Good* item) const {
    if (!getLastOutputOfOutput || recipes.empty()) return item;
    if (recipes.size() == 1) return recipes.front().output;
    Root::Report::Log("Method is for use only on chain of one-recipe items");
    return nullptr;
}

// What it can do

const TM_Recipe* ItemMaker::GetRecipeForOutputItem(const Good* item, bool) const {
    const auto found =
        std::ranges::find(recipes, item, [](const TM_Recipe& recipe) { return recipe.output.Get(); });
    // Points into recipes, so it holds as long as that list isn't changed.
    return found == recipes.end() ? nullptr : &*found;
}

const TM_Recipe* ItemMaker::GetRecipeForInputItem(const Good* item) const {
    const auto found = std::ranges::find(recipes, item, [](const TM_Recipe& recipe) { return recipe.input.Get(); });
    return found == recipes.end() ? nullptr : &*found;
}

std::vector<Good*> ItemMaker::GetAllOutputs() const {
    std::vector<Good*> outputs;
    for (const TM_Recipe& recipe : recipes) outputs.push_back(recipe.output);
    return outputs;
}

bool ItemMaker::IsSingleClick(const Good* item) const {
    return std::ranges::any_of(recipes,
                               [item](const TM_Recipe& recipe) { return !recipe.input && recipe.output == item; });
}

bool ItemMaker::ContainsItemInOutput(const Good* item) const {
    // Goes through the virtual method, so a subclass that overrides it answers from its own
    // recipes.
    return GetRecipeForOutputItem(item, false);
}

bool ItemMaker::OperativeHasInputItem(const TM_Operative& worker, const Good* item) const {
    // No input counts as fulfilled; a virtual one is in hand, not in the tray.
    return !item || worker.HasInventoryItem(item) || worker.VirtualItem() == item;
}

bool ItemMaker::IsRestocker() const {
    const Good* const first = recipes.empty() ? nullptr : recipes.front().output.Get();
    return first && first->object != object && first->object->Get<TM_Stocker>();
}

bool ItemMaker::IsRestockerFor(const Good& item) const {
    // IsRestocker has to be asked first: it makes sure that there is a first recipe with an
    // output. Objects are compared here, not goods.
    return IsRestocker() && recipes.front().output->object == item.object;
}

}  // namespace TimeManagement
