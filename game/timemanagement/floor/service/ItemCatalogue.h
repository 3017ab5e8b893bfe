#pragma once

#include <unordered_map>
#include <vector>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace TimeManagement {

class Item;
class ItemCooker;
class ItemMaker;

/// Which stations of the level make a good. One that makes it by two recipes stands there twice.
class ItemCatalogue {
public:
    void Clear();
    void AddItemMakers(const std::vector<Ref<ItemMaker>>& makers);
    /// They may also have recipes as any other station.
    void AddItemCookers(const std::vector<Ref<ItemCooker>>& cookers);
    /// None for a good that nobody makes.
    const std::vector<Ref<ItemMaker>>* TryGetItemMakersFor(const Item* item) const;
    const std::vector<Ref<ItemCooker>>* TryGetItemCookersFor(const Item* item) const;

private:
    std::unordered_map<const Item*, std::vector<Ref<ItemMaker>>> _itemToItemMakerDictionary;
    std::unordered_map<const Item*, std::vector<Ref<ItemCooker>>> _itemToItemCookerDictionary;
};

}  // namespace TimeManagement
