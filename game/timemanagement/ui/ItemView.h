#pragma once

#include <functional>

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace TimeManagement {

class Item;

/// One place of the tray. A tap throws away what lies there, after a moment in which a new good may take the place.
class ItemView : public Component {
    DESCRIBED(ItemView, Component)
public:
    Ref<engine::Image> picture;
    Ref<engine::Image> cancelMark;
    Ref<engine::Image> slotBackground;

    void Started() override;

    void Init(int slotNumber, std::function<void()> onItemRemoved);
    /// What is promised, or still flies here, is half seen.
    void Refresh(Item* item, bool isReserved, bool isUnderRemove, float timeLeftToRemove);
    void Clear();
    void SetSlotBackground(Sprite* sprite) const;

    Item* CurrentItem() const;
    bool IsReserved() const { return isReserved; }
    bool InventoryIsRemovingItem() const { return !removing.IsDone(); }
    void RemoveInventoryItem();
    /// At once: its place is needed.
    void ForceRemoveItem();
    void StopRemoving();

private:
    bool IsForbidden() const;
    Routine ContinueRemovingItem(float timeLeft);
    void RemoveCurrentItem();

    Ref<Item> _currentItem;
    bool isReserved = false;
    bool _isUnderRemove = false;
    int _slotNumber = 0;
    std::function<void()> _onItemRemovedAction;
    Running removing;
};

}  // namespace TimeManagement
