#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace engine {
class Image;
}

namespace TimeManagement {

class Item;
class ItemView;
class TM_Operative;

/// The tray in the HUD: what a worker carries, and after it, half seen, what the planned visits will bring.
class InventoryView : public Component {
    DESCRIBED(InventoryView, Component)
public:
    OperativeRole operativeRole = OperativeRole::Main;
    Ref<Object> critterParent;  ///< the place of the hidden animal, in levels with one and where there is room
    Ref<Object> itemsParentObject;
    std::vector<Ref<ItemView>> itemViews;

    // Behind the slots that are used, with a cap at both ends
    bool useSlotsBackground = false;
    Ref<engine::Image> aboveFirstSlotBackgroundImage;
    Ref<engine::Image> belowLastSlotBackgroundImage;
    Ref<Sprite> edgeSlotBackgroundSprite;
    Ref<Sprite> middleSlotBackgroundSprite;

    /// The one of the level that is played; none without a HUD.
    static InventoryView* Shown();

    /// Empty, until a worker is there.
    void Init();
    /// Once it is known how much the worker can carry.
    void Activate();
    /// Beside the screen it moves another way than at its edge.
    void SetOrientation(bool vertical) { inventoryVertical = vertical; }

    /// In a window of another shape another tray takes over.
    void Enabled() override { SetUp(); }
    void Update() override;

    /// Where a good would land: where it was promised, or else where nothing lies.
    ItemView* GetFreeSlotForItem(const Item* item) const;
    ItemView* GetSlotWithItem(const Item* item) const;
    ItemView* GetItemViewIsRemovingItem() const;

private:
    void SetUp();
    void SetUpSlotsBackground() const;
    void PlayActivateAnimations() const;
    void Refresh();
    int ShownSlots() const;
    void StopRemoving() const;
    template <class Test>
    ItemView* FindSlot(Test fits) const;

    Ref<TM_Operative> operative;
    bool inventoryVertical = false;
};

}  // namespace TimeManagement
