#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/meta/inventory/BaseInventoryItemDescriptionPanel.h"

namespace engine {
class Image;
}

namespace Root {
class SkinableImage;
}

namespace Match3 {

class M3_ManaCostUI;
struct M3_InventoryItemsSheetData;
struct M3_SpellsSheetData;

/// In the description of an item: something that it lets its owner do, and what that costs.
class M3_SpellForItemDescriptionTemplate : public Component {
    DESCRIBED(M3_SpellForItemDescriptionTemplate, Component)
public:
    Ref<engine::Text> SpellName;
    Ref<engine::Text> SpellDescription;
    Ref<Object> CostsParent;
    Template<M3_ManaCostUI> CostTemplate;

    void Show(const M3_SpellsSheetData& spell) const;
};

/// What an item is good for in a duel. It is packed here, or given away for experience by whom it doesn't suit.
class M3_InventoryItemDescriptionPanel : public Root::BaseInventoryItemDescriptionPanel {
    DESCRIBED(M3_InventoryItemDescriptionPanel, Root::BaseInventoryItemDescriptionPanel)
public:
    Ref<engine::Image> itemImage;
    Ref<Root::SkinableImage> backgroundImage;  ///< looks like the items' tab in the bag; may be missing
    Ref<engine::Text> itemNameText;
    Ref<Object> spellDescriptionParent;
    Template<M3_SpellForItemDescriptionTemplate> spellDescriptionTemplate;
    Ref<engine::Button> equipButton;
    Ref<engine::Text> equipText;
    Ref<engine::Button> disenchantButton;

    void Started() override;
    using BaseInventoryItemDescriptionPanel::Open;
    void Open(const std::string& itemId, const M3_InventoryItemsSheetData& itemData, bool isActionButtonsVisible);

private:
    void ShowSpells(const M3_InventoryItemsSheetData& itemData) const;
    void ShowActions(bool isCompatible);
    bool HasSlot() const;
    void OnEquipButtonClick();
    void OnDisenchantButtonClick();
    void OnDisenchantConfirm();

    std::string _itemId;
    std::string _itemType;
    std::uint32_t _incompatibleItemPrice = 0;
};

}  // namespace Match3
