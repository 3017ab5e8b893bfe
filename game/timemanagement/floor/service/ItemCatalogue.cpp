/*
 * Turns the recipes of the stations round, so that a good leads to those that make it. The adding
 * calls only append, so Clear comes before the same stations are entered anew, or they would stand
 * there again. Cookers go into both tables, by their cooking recipes and by their ordinary ones.
 */
#include "game/timemanagement/floor/service/ItemCatalogue.h"

#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/ItemMaker.h"

namespace TimeManagement {
namespace {

template <class Maker, class Recipes>
void Enter(std::unordered_map<const Item*, std::vector<Ref<Maker>>>& catalogue, Maker& maker,
           const Recipes& recipes) {
    for (const TM_Recipe& recipe : recipes)
        if (recipe.output) catalogue[recipe.output].emplace_back(&maker);
}

template <class Maker>
const std::vector<Ref<Maker>>* Look(const std::unordered_map<const Item*, std::vector<Ref<Maker>>>& catalogue,
                                    const Item* item) {
    // Uses find, so asking for an unknown good adds no empty list. The list that is found still
    // belongs to the catalogue, and Clear ends it.
    const auto found = catalogue.find(item);
    return found == catalogue.end() ? nullptr : &found->second;
}

}  // namespace

void ItemCatalogue::Clear() {
    _itemToItemMakerDictionary.clear();
    _itemToItemCookerDictionary.clear();
}

void ItemCatalogue::AddItemMakers(const std::vector<Ref<ItemMaker>>& makers) {
    // The references must be set, since they are followed without a check.
    for (const Ref<ItemMaker>& maker : makers) Enter(_itemToItemMakerDictionary, *maker, maker->Recipes());
}

void ItemCatalogue::AddItemCookers(const std::vector<Ref<ItemCooker>>& cookers) {
    for (const Ref<ItemCooker>& cooker : cookers) {
        Enter(_itemToItemCookerDictionary, *cooker, cooker->CookerRecipes());
        // The type is named because this table holds ItemMaker, while *cooker alone would be taken
        // for an ItemCooker.
        Enter<ItemMaker>(_itemToItemMakerDictionary, *cooker, cooker->Recipes());
    }
}

const std::vector<Ref<ItemMaker>>* ItemCatalogue::TryGetItemMakersFor(const Item* item) const {
    return Look(_itemToItemMakerDictionary, item);
}

const std::vector<Ref<ItemCooker>>* ItemCatalogue::TryGetItemCookersFor(const Item* item) const {
    return Look(_itemToItemCookerDictionary, item);
}

}  // namespace TimeManagement
