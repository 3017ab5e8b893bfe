/*
 * Answers questions about a level's recipes by walking from station to station, each leading from
 * an input to an output. Single steps come from asking the stations of GameplayCore; the longer
 * walks repeat them backwards to a beginning or forwards to the last stations, and remember what
 * they passed, so that recipes leading round come to an end. Finding what is served joins both:
 * back from the tapped station to the first item, then forwards from there.
 */
#include "game/timemanagement/floor/service/CompoundHelper.h"

#include <algorithm>
#include <deque>

#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {
namespace {

using Step = CompoundHelper::Step;

// Keeps the order of first arrival and drops null, so callers may hand over the result of a lookup
// that failed.
template <class T>
void AddOnce(std::vector<T*>& list, T* thing) {
    if (thing && std::ranges::find(list, thing) == list.end()) list.push_back(thing);
}

template <class T>
void AddAll(std::vector<T*>& list, const std::vector<T*>& more) {
    for (T* const thing : more) AddOnce(list, thing);
}

void AddObjects(CompoundHelper::Objects& list, const CompoundHelper::Items& items) {
    for (const Item* const item : items) AddOnce(list, item ? item->object : nullptr);
}

/// A station with what it shows while it works, or when it is empty.
void AddWithLooks(CompoundHelper::Objects& list, Object& station) {
    AddOnce(list, &station);
    if (const auto* const cooker = station.Get<ItemCooker>())
        AddObjects(list, CompoundHelper::GetCookerRecipeItems(*cooker));
    AddOnce(list, CompoundHelper::TryGetEmptyStockerObject(station));
}

// A station gives at most one step, and the steps stand in the order of ItemMakers(). The backward
// walks follow only the front one, so that order decides which way they take.
template <class Find>
CompoundHelper::Steps StepsOf(const Find& find) {
    CompoundHelper::Steps steps;
    for (const Ref<ItemMaker>& maker : TM_Managers::GameplayCore()->ItemMakers())
        if (const TM_Recipe* const recipe = maker ? find(*maker) : nullptr) steps.push_back({maker, recipe});
    return steps;
}

}  // namespace

// One step

CompoundHelper::Steps CompoundHelper::GetAllItemsForOutputItem(const Item* item, bool checkEveryStage) {
    return StepsOf([&](const ItemMaker& maker) {
        // Stations without an item of their own are left out, so the backward walks can hand on
        // maker->Item() without a check.
        return maker.Item() ? maker.GetRecipeForOutputItem(item, checkEveryStage) : nullptr;
    });
}

CompoundHelper::Steps CompoundHelper::GetAllItemsForInputItem(const Item* item) {
    return StepsOf([&](const ItemMaker& maker) { return maker.GetRecipeForInputItem(item); });
}

// One such recipe is enough: a station that fills a stock is not searched for served goods unless
// it is a cooker.
bool CompoundHelper::IsRestocker(const ItemMaker& maker) {
    return std::ranges::any_of(maker.Recipes(), [](const TM_Recipe& recipe) {
        return recipe.output && recipe.output->object->Get<TM_Stocker>();
    });
}

CompoundHelper::Items CompoundHelper::GetCookerRecipeItems(const ItemCooker& cooker) {
    Items looks;
    for (const TM_CookerRecipe& recipe : cooker.CookerRecipes()) {
        AddOnce(looks, recipe.raw.Get());
        AddOnce(looks, recipe.burned.Get());
        for (const Ref<Item>& stage : recipe.stages) AddOnce(looks, stage.Get());
    }
    return looks;
}

// The whole way

Item* CompoundHelper::GetAnyFirstItemInCompound(Item* item) {
    // Takes the first way back at every step. If C is made of B, and B by a station without input,
    // the result is that station's item; if nobody makes B, it is B. A way that leads round stops
    // at the first item met again.
    for (Items before; item && std::ranges::find(before, item) == before.end();) {
        before.push_back(item);
        const Steps steps = GetAllItemsForOutputItem(item, false);
        if (steps.empty()) return item;
        if (!steps.front().recipe->input) return steps.front().maker->Item();
        item = steps.front().recipe->input;
    }
    return item;
}

// For C made of B at S2, and B out of nothing at S1, the list runs S2's item, B, C, S1's item. The
// final item enters only as the output of a recipe with an input, so a good made from nothing
// yields just its station, and one that nobody makes yields an empty list.
CompoundHelper::Items CompoundHelper::GetItemsForFinalCompound(Item* finalItem) {
    Items needed;
    Steps steps = finalItem ? GetAllItemsForOutputItem(finalItem, false) : Steps();
    while (!steps.empty()) {
        const Step step = steps.front();
        Item* const input = step.recipe->input;
        if (input && std::ranges::find(needed, input) != needed.end()) break;  // it leads round
        AddOnce(needed, step.maker->Item());
        if (!input) break;
        AddOnce(needed, input);
        AddOnce(needed, step.recipe->output.Get());
        steps = GetAllItemsForOutputItem(input, false);
    }
    return needed;
}

// Goes forward breadth first through the stations that take the item. When A becomes B at S1, and
// B becomes C at S2, only S2's item is returned, since no station takes C. The list is empty when
// nobody takes the item, or when the ways only lead round.
CompoundHelper::Items CompoundHelper::GetProductionItemsForAnyCompound(const Item* item) {
    Items ends;
    std::vector<const TM_Recipe*> seen;  // several ways may lead over one station
    const Steps first = item ? GetAllItemsForInputItem(item) : Steps();
    for (std::deque<Step> open(first.begin(), first.end()); !open.empty(); open.pop_front()) {
        const Step step = open.front();
        if (std::ranges::find(seen, step.recipe) != seen.end()) continue;
        seen.push_back(step.recipe);
        const Steps next = GetAllItemsForInputItem(step.recipe->output);
        if (next.empty()) AddOnce(ends, step.maker->Item());
        open.insert(open.end(), next.begin(), next.end());
    }
    return ends;
}

// Something tapped without a maker borrows the first one in its upgrade group. A stocker is its
// own starting point; for other stations the last output is followed back to its beginning, so
// tapping a station halfway also finds what else that beginning leads to.
CompoundHelper::Objects CompoundHelper::GetFinalServedItems(Object& tapped) {
    const auto* maker = tapped.Get<ItemMaker>();
    if (!maker)
        for (const Object* const related : GetAllItemsInCompoundFromUpgradeData(tapped))
            if (!maker) maker = related->Get<ItemMaker>();
    if (!maker) return {};
    if (tapped.Get<TM_Stocker>()) return GetFinalServedItemsForFirstItem(&tapped);
    const Items outputs = maker->GetAllOutputs();
    const Item* const first = outputs.empty() ? nullptr : GetAnyFirstItemInCompound(outputs.back());
    return GetFinalServedItemsForFirstItem(first ? first->object : &tapped);
}

// An object without a maker, or a restocker that is no cooker, counts as served itself; so does
// one whose search finds nothing.
CompoundHelper::Objects CompoundHelper::GetFinalServedItemsForFirstItem(Object* first) {
    if (!first) return {};
    Objects served;
    const auto* const maker = first->Get<ItemMaker>();
    const bool isCooker = dynamic_cast<const ItemCooker*>(maker);
    if (maker && (isCooker || (first->Get<Item>() && !IsRestocker(*maker))))
        FindServedItemsInRecipes(*first, maker->GetAllOutputs(), served);
    return served.empty() ? Objects{first} : served;
}

void CompoundHelper::FindServedItemsInRecipes(Object& station, const Items& outputs, Objects& served) {
    for (const Item* const output : outputs) {
        const Items ends = GetProductionItemsForAnyCompound(output);
        const bool endsHere = std::ranges::any_of(ends, [&](const Item* end) { return end->object == &station; });
        // With no further station, or with a way ending at this one, the station's whole output
        // list is served. The second test also keeps the search from calling itself again for the
        // same station.
        if (ends.empty() || endsHere)
            AddObjects(served, outputs);
        else
            for (const Item* const end : ends) AddAll(served, GetFinalServedItemsForFirstItem(end->object));
    }
}

// What belongs to what was tapped

CompoundHelper::Objects CompoundHelper::GetAllItemsInCompoundFromUpgradeData(Object& tapped) {
    // Without a manager the group is empty, whereas a name without upgrade data stands for itself.
    if (!Root::Managers::UpgradesManager()) return {};
    Root::ROOT_UpgradesManager::Upgrades stages;
    if (!Root::ROOT_UpgradesManager::TryGetItemUpgradesDataByItemName(tapped.Name(), stages)) return {&tapped};
    Objects group;
    // Only the first entry of the upgrade data is read, and parts that the level does not have are
    // left out.
    for (const Root::ItemUpgradeData& part : stages.front()->itemUpgradeData)
        if (Item* item = nullptr; TM_Managers::GameplayCore()->TryGetItem(part.itemName, item))
            AddOnce(group, item->object);
    return group;
}

CompoundHelper::Objects CompoundHelper::GetAllItemsInCompoundByCompoundItem(Object& tapped) {
    Objects all;
    if (tapped.Get<ItemCooker>()) AddWithLooks(all, tapped);
    const Objects served = tapped.Get<Item>() ? GetFinalServedItems(tapped) : Objects();
    AddAll(all, served);
    const auto* const maker = tapped.Get<ItemMaker>();
    if (!served.empty() && maker) {
        for (const Object* const final : served) {
            const Items needed = GetItemsForFinalCompound(final->Get<Item>());
            // A single entry means the good comes out of a station from nothing, so there is no
            // compound to add.
            if (needed.size() >= 2)
                for (const Item* const item : needed) AddWithLooks(all, *item->object);
        }
        for (const Item* const output : maker->GetAllOutputs())
            for (const Step& next : GetAllItemsForInputItem(output)) AddWithLooks(all, *next.maker->object);
    }
    return all.empty() ? Objects{&tapped} : all;
}

Object* CompoundHelper::TryGetEmptyStockerObject(const Object& station) {
    const auto* const stocker = station.Get<TM_Stocker>();
    const Item* const empty = stocker ? stocker->EmptyStockerItem() : nullptr;
    return empty ? empty->object : nullptr;
}

Object* CompoundHelper::GetStockerForEmptyStockerObject(const Object& emptyStocker) {
    const auto* const item = emptyStocker.Get<Item>();
    // Without the test of item, a stocker that has no empty item would match an object that is no
    // item, null being equal to null.
    for (const TM_Stocker* const stocker : engine::FindAll<TM_Stocker>(engine::Seek::All))
        if (item && stocker->EmptyStockerItem() == item) return stocker->object;
    return nullptr;
}

// Where to go for it

CompoundHelper::Makers CompoundHelper::GetOperativeTargetItemMakers(Item& item) {
    // The most direct answer wins: a single-click cooker, then a single-click station on the item
    // itself, and only then the stations on the way to it.
    if (ItemCooker* const cooker = TryGetCookerSingleClick(item)) return {cooker};
    if (ItemMaker* const maker = TryGetSingleClickItemMaker(item)) return {maker};
    Makers makers;
    if (TryFindItemMakerContainsCompoundFinalItem(item))
        for (const Item* const needed : GetItemsForFinalCompound(&item))
            AddOnce(makers, needed->object->Get<ItemMaker>());
    return makers;
}

ItemCooker* CompoundHelper::TryGetCookerSingleClick(const Item& item) {
    auto* const cooker = item.object->GetAbove<ItemCooker>();
    return cooker && cooker->IsSingleClick(&item) ? cooker : nullptr;
}

ItemMaker* CompoundHelper::TryGetSingleClickItemMaker(const Item& item) {
    auto* const maker = item.object->Get<ItemMaker>();
    return maker && maker->IsSingleClick(&item) ? maker : nullptr;
}

ItemMaker* CompoundHelper::TryFindItemMakerContainsCompoundFinalItem(const Item& item) {
    for (ItemMaker* const maker : engine::FindAll<ItemMaker>())
        if (maker->ContainsItemInOutput(&item)) return maker;
    return nullptr;
}

}  // namespace TimeManagement
