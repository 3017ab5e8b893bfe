#pragma once

#include <vector>

#include "engine/scene/Object.h"
#include "game/timemanagement/floor/service/ItemMaker.h"

namespace TimeManagement {

/// Walks along the recipes of a level, from station to station: what something is made of, what becomes of it, and
/// where a worker has to go for it. Upgrades, hints and the game's own player ask.
class CompoundHelper {
public:
    struct Step {
        ItemMaker* maker;
        const TM_Recipe* recipe;
    };
    using Steps = std::vector<Step>;
    using Items = std::vector<Item*>;
    using Makers = std::vector<ItemMaker*>;
    using Objects = std::vector<Object*>;

    // One step
    /// A cooker also makes what it shows on the way, when every stage counts.
    static Steps GetAllItemsForOutputItem(const Item* item, bool checkEveryStage);
    static Steps GetAllItemsForInputItem(const Item* item);
    static bool IsRestocker(const ItemMaker& maker);
    static Items GetCookerRecipeItems(const ItemCooker& cooker);

    // The whole way. None where there is no way at all
    /// With what it begins; a good that nobody makes is its own beginning.
    static Item* GetAnyFirstItemInCompound(Item* item);
    static Items GetItemsForFinalCompound(Item* finalItem);
    /// The stations where the ways from here end.
    static Items GetProductionItemsForAnyCompound(const Item* item);
    /// What guests may get in the end of what was tapped.
    static Objects GetFinalServedItems(Object& tapped);
    static Objects GetFinalServedItemsForFirstItem(Object* first);

    // What belongs to what was tapped
    static Objects GetAllItemsInCompoundFromUpgradeData(Object& tapped);
    static Objects GetAllItemsInCompoundByCompoundItem(Object& tapped);
    static Object* TryGetEmptyStockerObject(const Object& station);
    static Object* GetStockerForEmptyStockerObject(const Object& emptyStocker);

    // Where to go for it
    static Makers GetOperativeTargetItemMakers(Item& item);
    static ItemCooker* TryGetCookerSingleClick(const Item& item);
    static ItemMaker* TryGetSingleClickItemMaker(const Item& item);
    static ItemMaker* TryFindItemMakerContainsCompoundFinalItem(const Item& item);
    /// The first one on any of the stations.
    template <class T>
    static T* TryGetComponentFromCompoundItems(const Makers& makers) {
        for (const ItemMaker* const maker : makers)
            if (T* const found = maker->object->template Get<T>()) return found;
        return nullptr;
    }

private:
    static void FindServedItemsInRecipes(Object& station, const Items& outputs, Objects& served);
};

}  // namespace TimeManagement
