#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/profile/Resource.h"

namespace Mechanics {
class IPlayerInventoryManager;
}

namespace Root {

class ROOT_SlotsPanel;
enum class ControlType;

/// The player's items. They are resources: the amount says how many there are, the tags say of which kind. What is
/// particular to a genre, such as which items need both hands, its own inventory manager answers.
class ROOT_PlayerInventoryManager : public Component {
    DESCRIBED(ROOT_PlayerInventoryManager, Component)
public:
    using Items = std::vector<Resource>;

    // How an item's picture is called in the left and in the right hand
    static constexpr const char* LEFT_HANDED_ITEM_POSTFIX = "_l";
    static constexpr const char* RIGHT_HANDED_ITEM_POSTFIX = "_r";
    // What resources are tagged with that are items of no use to the player's character, or were exchanged
    static constexpr const char* INCOMPATIBLE_ITEM_TAG = "incompatible";
    static constexpr const char* DISENCHANTED_ITEM_TAG = "disenchanted";

    MechanicsEnum CurrentlySelectedMechanicsEnum = MechanicsEnum::NONE;  ///< whose items are meant

    /// In a game for two: whose.
    int CurrentSelectedPlayerIndex() const { return currentSelectedPlayerIndex; }
    void SetCurrentSelectedPlayerIndex(int index) { currentSelectedPlayerIndex = index; }
    /// Whose keys the screens about these items listen to.
    ControlType SelectedPlayersControl() const;
    /// What the genre knows of its items; none for a genre without any.
    Mechanics::IPlayerInventoryManager* GenreInventory() const;

    /// What suits the player's character is packed at once, if there is a free place for it.
    void AddItemToInventory(const std::string& itemName);
    void EarnExperience(std::uint32_t amount);
    // Types are tags in lower case. False when nothing is of the type.
    bool TryGetAllItemsOfType(const std::string& itemType, Items& items) const;
    bool TryGetEarnedItems(const std::string& itemType, Items& items) const;
    bool TryGetNotEarnedItems(const std::string& itemType, Items& items) const;
    bool HasItemOfName(const std::string& itemName) const;
    bool HasItemsOfType(const std::string& itemType) const;
    bool IsItemDisenchanted(const std::string& itemName) const;
    bool IsItemCompatible(const std::string& itemName) const;

    std::vector<std::string> GetEquippedItemsIds() const;
    bool IsItemEquipped(const std::string& itemName) const;
    /// The one of the present briefing.
    ROOT_SlotsPanel* InventorySlotsPanel() const;
    /// Into the place that the player has opened, else into the first free one that fits.
    void EquipItemToProperSlot(const std::string& itemName);
    bool IsItemTwoHanded(const std::string& itemName) const;
    void OpenItemDescriptionPanel(const std::string& itemName, bool showActionButtons);

    static std::string GetItemSpritePath(const std::string& itemType, const std::string& itemName);
    Ref<Sprite> GetItemSprite(const std::string& itemName) const;
    Ref<Sprite> GetDefaultItemSprite(const std::string& itemType) const;

private:
    static bool HasItemWithTag(const std::string& itemName, const std::string& tag);
    void PackIntoFreeSlot(const std::string& itemName) const;
    std::string TypeOf(const std::string& itemName) const;

    int currentSelectedPlayerIndex = 0;
};

}  // namespace Root
