#pragma once

#include <map>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class SpriteRenderer;
}

namespace TimeManagement {

class Item;

/// What a guest has been served stands here: each good on the next spot, until the guest leaves the place.
class ServedGoods : public Component {
    DESCRIBED(ServedGoods, Component)
public:
    std::vector<Ref<engine::SpriteRenderer>> spots;

    /// From the tray. Those for whom there is no more room aren't shown.
    void Add(const std::vector<Ref<Item>>& items);
    void Clear();

private:
    void TakeFromTray(const Item& item, Object& spot);

    std::map<const Object*, Vector2> places;  ///< of the spots, since goods move there
};

}  // namespace TimeManagement
