#pragma once

#include <string>
#include <vector>

namespace Root {
class BaseInventoryItemDescriptionPanel;
}

namespace Mechanics {

/// What a genre knows of the items that a character carries.
class IPlayerInventoryManager {
public:
    virtual ~IPlayerInventoryManager() = default;
    /// Of the inventory's pages: the tag of the resources on each.
    virtual const std::vector<std::string>& TabKeys() const = 0;
    /// Blank for what it doesn't know.
    virtual std::string GetItemTypeByItemName(const std::string& itemName) const = 0;
    virtual bool IsItemTwoHanded(const std::string& itemName) const = 0;
    virtual bool IsItemCompatibleWithClass(const std::string& characterClass,
                                           const std::string& itemName) const = 0;
    virtual void OpenItemDescriptionPanel(const std::string& itemName,
                                          Root::BaseInventoryItemDescriptionPanel& panel,
                                          bool showActionButtons) = 0;
};

}  // namespace Mechanics
