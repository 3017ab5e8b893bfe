#pragma once

#include <vector>

#include "game/Forward.h"

namespace Root {
class ROOT_NewItemText;
}

namespace TimeManagement {

class Item;

/// Points at the goods that a level brings for the first time.
class NewItemNotices {
public:
    /// `goods` are all that stand on the floor, by their names.
    void Show(const OrderedMap<std::string, Ref<Item>>& goods);
    void Clear();

private:
    std::vector<Ref<Root::ROOT_NewItemText>> shown;  ///< each goes by itself too
};

}  // namespace TimeManagement
