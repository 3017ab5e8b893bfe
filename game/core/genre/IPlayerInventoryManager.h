#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Root {
class BaseInventoryItemDescriptionPanel;
enum class ButtonSkinType;
enum class ImageSkinType;
/// In which hand an item is seen.
enum class SlotVisibilityType { INVISIBLE = 0, LEFT_HAND = 1, RIGHT_HAND = 2 };
}  // namespace Root

namespace Mechanics {

/// What a genre knows of the items that a character carries.
class IPlayerInventoryManager {
public:
    virtual ~IPlayerInventoryManager() = default;
    /// Of the inventory's pages: the tag of the resources on each.
    virtual const std::vector<std::string>& TabKeys() const = 0;
    virtual Root::ImageSkinType GetTabImageSkinType(const std::string& tabKey) const = 0;
    virtual Root::ButtonSkinType GetTabButtonSkinType(const std::string& tabKey, bool active) const = 0;
    virtual int GetTabSiblingIndex(const std::string& tabKey) const = 0;

    /// Blank for what it doesn't know.
    virtual std::string GetItemTypeByItemName(const std::string& itemName) const = 0;
    virtual bool IsItemTwoHanded(const std::string& itemName) const = 0;
    virtual bool IsItemToggleable(const std::string& itemName) const = 0;
    virtual bool IsItemTypeToggleable(const std::string& itemType) const = 0;
    virtual std::pair<Root::SlotVisibilityType, std::vector<std::string>> GetToggleItemsForItem(
        const std::string& itemName) const = 0;
    virtual bool IsItemCompatibleWithClass(const std::string& characterClass,
                                           const std::string& itemName) const = 0;
    virtual bool TryGetItemToGainOnLevel(const std::string& levelId, std::string& itemToGain,
                                         bool& isCompatible) const = 0;
    virtual void OpenItemDescriptionPanel(const std::string& itemName,
                                          Root::BaseInventoryItemDescriptionPanel& panel,
                                          bool showActionButtons) = 0;
};

}  // namespace Mechanics
