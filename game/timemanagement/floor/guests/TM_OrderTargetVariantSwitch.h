#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace TimeManagement {

class Item;
class OrderTargetSlot;
class TM_OrderTarget;

/// Makes the place that somebody with a key waits for, once the player fetches that key: a corner becomes a card
/// table, or warm. The place beside it serves nobody itself: guests wait in its queue for what will be made.
class TM_OrderTargetVariantSwitch : public Component {
    DESCRIBED(TM_OrderTargetVariantSwitch, Component)
public:
    std::vector<Ref<Item>> keys;
    std::vector<Template<TM_OrderTarget>> orderTargetTemplates;  ///< one for each key
    std::vector<Ref<OrderTargetSlot>> orderTargetSlots;

    /// Room for one more; none when all is taken.
    OrderTargetSlot* GetSlot() const;
    /// The key flies from where it hung.
    void SetKey(const Vector3& setterPosition, Item& key, OrderTargetSlot& slot);

private:
    static void AddServicePoint(Object& place, const OrderTargetSlot& slot);
    void TakeCleaningItems(TM_OrderTarget& place) const;
    static void Appear(const Vector3& setterPosition, const Item& key, OrderTargetSlot& slot);
};

}  // namespace TimeManagement
