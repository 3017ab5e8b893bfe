#pragma once

#include "game/meta/inventory/SlotUI.h"

namespace Root {

/// An item in the player's bag: whether it is packed, whether it suits, and more about it upon a click.
class ROOT_PlayerInventorySlotUI : public SlotUI {
    DESCRIBED(ROOT_PlayerInventorySlotUI, SlotUI)
public:
    // Each may be missing
    Ref<SkinableImage> notEarnedForeground;
    Ref<SkinableImage> notCompatibleMark;
    Ref<SkinableImage> equippedMark;

    void Started() override;
    void SetEquippedMark();
    void ToggleEarnedForeground(bool isItemNotEarned);
    void ToggleIncompatibleItemMark(bool isItemNotCompatible);

protected:
    void Init() override;

private:
    void OnSlotClick();
};

}  // namespace Root
