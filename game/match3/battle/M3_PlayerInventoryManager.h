#pragma once

#include "engine/base/OrderedMap.h"
#include "game/mechanics/BasePlayerInventoryManager.h"
#include "game/ui/skins/SkinTypes.h"

namespace Match3 {

struct M3_InventoryItemsSheetData;

/// What players carry into duels: the table of items says where each belongs and whom it suits.
class M3_PlayerInventoryManager : public Mechanics::BasePlayerInventoryManager {
    DESCRIBED(M3_PlayerInventoryManager, Mechanics::BasePlayerInventoryManager)
public:
    // The tabs of the bag
    Root::ImageSkinType weaponImageSkinType = Root::ImageSkinType::InventoryWeaponTabBG;
    Root::ImageSkinType armorImageSkinType = Root::ImageSkinType::InventoryArmorTabBG;
    Root::ImageSkinType artefactImageSkinType = Root::ImageSkinType::InventoryArtefactBG;
    Root::ButtonSkinType weaponButtonSkinType = Root::ButtonSkinType::WeaponTabButton;
    Root::ButtonSkinType armorButtonSkinType = Root::ButtonSkinType::ArmorTabButton;
    Root::ButtonSkinType artefactButtonSkinType = Root::ButtonSkinType::ArtefactButton;
    Root::ButtonSkinType weaponButtonSkinTypeActive = Root::ButtonSkinType::WeaponTabButtonActive;
    Root::ButtonSkinType armorButtonSkinTypeActive = Root::ButtonSkinType::ArmorTabButtonActive;
    Root::ButtonSkinType artefactButtonSkinTypeActive = Root::ButtonSkinType::ArtefactButtonActive;

    void Started() override;

    const std::vector<std::string>& TabKeys() const override;
    Root::ImageSkinType GetTabImageSkinType(const std::string& tabKey) const override;
    Root::ButtonSkinType GetTabButtonSkinType(const std::string& tabKey, bool active) const override;
    int GetTabSiblingIndex(const std::string& tabKey) const override;

    /// None for what isn't in the table.
    const M3_InventoryItemsSheetData* GetInventoryItemSheetData(const std::string& itemName) const;
    std::string GetItemTypeByItemName(const std::string& itemName) const override;
    bool IsItemTwoHanded(const std::string& itemName) const override;
    bool IsItemStaff(const std::string& itemName) const;
    /// It has a spell that is cast.
    bool IsItemToggleable(const std::string& itemName) const override;
    bool IsItemTypeToggleable(const std::string& itemType) const override;
    std::pair<Root::SlotVisibilityType, std::vector<std::string>> GetToggleItemsForItem(
        const std::string& itemName) const override;
    bool IsItemCompatibleWithClass(const std::string& characterClass, const std::string& itemName) const override;
    bool TryGetItemToGainOnLevel(const std::string& levelId, std::string& itemToGain,
                                 bool& isCompatible) const override;
    void OpenItemDescriptionPanel(const std::string& itemName, Root::BaseInventoryItemDescriptionPanel& panel,
                                  bool showActionButtons) override;

    /// Each once, in the order of the slots; without slots it is what the player has packed.
    std::vector<const M3_InventoryItemsSheetData*> GetEquippedItemsData(
        const OrderedMap<int, std::string>* equippedSlots = nullptr) const;
    /// Whether this much experience has just lifted the player's character to a new level. It says so, too.
    bool CheckLevelUp(std::uint32_t expEarned) const;

private:
    void OnSummaryPopupOpen() const;
};

}  // namespace Match3
