#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class SkinableButton;
enum class SlotVisibilityType;

/// A place for one thing that a character takes into a level. The choice is kept in the profile; of two players
/// each has a record of their own. A thing for both hands fills two places: they are connected, and emptied
/// together.
class ROOT_SlotsObject : public Component {
    DESCRIBED(ROOT_SlotsObject, Component)
public:
    Ref<SkinableButton> button;

    std::string SlotType;  ///< which items fit
    std::string ItemName;  ///< empty for none
    int Index = 0;         ///< in its panel, and in the profile
    Root::SlotVisibilityType SlotVisibilityType{};
    Ref<ROOT_SlotsObject> ConnectedSlot;

    void Started() override;
    void Init(const std::string& slotType, int index, Root::SlotVisibilityType hand, int multiplayerPlayerIndex);
    bool IsEquipped() const { return !ItemName.empty(); }
    /// An item for both hands takes the other hand's place too, if that is wanted.
    void EquipSlotWithItem(const std::string& itemName, bool equipConnectedSlot);
    void UnequipSlot();
    /// The player has nothing that fits.
    void SetLockedImage();

private:
    void OnSlotClicked();
    void ShowNoItemsOfThatTypePopup() const;
    void ShowItem(const Ref<Sprite>& sprite);
    void StoreChoice() const;
    void LeaveConnectedSlot();

    int _multiplayerPlayerIndex = 0;
};

}  // namespace Root
