/*
 * Shows one item of the bag with its spells and their costs, and lets the player equip it or swap
 * it for experience. Open remembers the item's id, type and price, and the button handlers work
 * with these later, so they act on the item that was opened last. Equipping happens at once, while
 * swapping first asks for confirmation. Either way the panel closes, and the bag is brought up to
 * date if there is one.
 */
#include "game/match3/battle/M3_InventoryItemDescriptionPanel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/battle/M3_PlayerInventoryManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/duel/ManaWidgets.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryPopup.h"
#include "game/meta/inventory/ROOT_SlotsPanel.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(M3_SpellForItemDescriptionTemplate) {
    NEEDS(SpellName, SpellDescription, CostsParent, CostTemplate);
}
DESCRIBE(M3_InventoryItemDescriptionPanel) {
    NEEDS(itemImage, itemNameText, spellDescriptionParent, spellDescriptionTemplate, equipButton, equipText,
          disenchantButton);
    FIELDS(backgroundImage);
}

namespace {

constexpr float costScale = 2;  // of an icon that is made for the small buttons of a duel

// Null when there is no such popup, so callers check the result before they use it.
Root::ROOT_PlayerInventoryPopup* BagPopup() {
    Root::ROOT_PlayerInventoryPopup* bag = nullptr;
    Managers::UIManager()->TryGetUIElement(bag);
    return bag;
}

}  // namespace

void M3_SpellForItemDescriptionTemplate::Show(const M3_SpellsSheetData& spell) const {
    const Root::ROOT_LangManager& texts = *Managers::LangManager();
    SpellName->Set(texts[spell.name]);
    // The arguments in the text are replaced by values worked out for this spell. Where that gives
    // no result, the translated text is shown as it is.
    const auto description = M3_SpellsManager::TryReplaceArgsWithCalculatedValues(
        texts[spell.description], M3_SpellsManager::GetSpellByID(spell.id).get());
    SpellDescription->Set(description.value_or(texts[spell.description]));
    for (const auto& [mana, cost] : spell.cost) {
        // The icon is the sprite of the piece that brings this mana, so mana without such a piece
        // gets no icon and its cost isn't listed.
        if (!mana->gainPiece) continue;
        const M3_ManaCostUI& icon = *Ref(CostTemplate.Copy(CostsParent));
        icon.Init(mana->gainPiece->piecePrefab->Sprite(), cost);
        icon.object->transform.SetScale(costScale);
    }
}

void M3_InventoryItemDescriptionPanel::Started() {
    BaseInventoryItemDescriptionPanel::Started();
    equipButton->clicked.Connect(this, &M3_InventoryItemDescriptionPanel::OnEquipButtonClick);
    disenchantButton->clicked.Connect(this, &M3_InventoryItemDescriptionPanel::OnDisenchantButtonClick);
}

void M3_InventoryItemDescriptionPanel::Open(const std::string& itemId, const M3_InventoryItemsSheetData& itemData,
                                            bool isActionButtonsVisible) {
    const Root::ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    // These three are kept for the time after Open: the handlers get no arguments, and ShowActions
    // and HasSlot below already read the id and the type.
    _itemId = itemId;
    _itemType = itemData.itemType;
    _incompatibleItemPrice = itemData.incompatibleItemPrice;
    if (const Ref<Sprite> sprite = inventory.GetItemSprite(itemId)) itemImage->sprite = sprite;
    itemNameText->Set(Managers::LangManager()->Item(itemId));
    ShowSpells(itemData);
    if (backgroundImage)
        backgroundImage->SetSkin(M3_Managers::PlayerInventoryManager()->GetTabImageSkinType(_itemType));
    Control = inventory.SelectedPlayersControl();
    equipButton->object->SetActive(isActionButtonsVisible);
    disenchantButton->object->SetActive(isActionButtonsVisible);
    // Without action buttons there is nothing to work out about equipping, so ShowActions is
    // skipped and the cursors are toggled instead.
    if (isActionButtonsVisible)
        ShowActions(inventory.IsItemCompatible(itemId));
    else
        Managers::InputManager()->ToggleAllCursors(false, true);
    // This is the overload without arguments from the base class, which the using declaration in
    // the header keeps visible beside this one. It comes last, when the texts, spells, buttons and
    // start slot are set.
    Open();
}

void M3_InventoryItemDescriptionPanel::ShowSpells(const M3_InventoryItemsSheetData& itemData) const {
    // The children are copied into a list of their own, so that destroying them can't disturb the
    // loop. The old entries go even if the tables turn out to be missing, and then the item shows
    // no spells.
    const std::vector<Object*> before = spellDescriptionParent->Children();
    for (Object* const entry : before) entry->Destroy();
    const M3_ConfigSpreadSheet* const tables = M3_ConfigSpreadSheet::Loaded();
    if (!tables || !tables->SpellsSheet) return;
    // Entries follow the order of the names in the item's row. A name that the spells' sheet
    // doesn't know is passed over.
    for (const std::string& name : itemData.spellsNames)
        if (const M3_SpellsSheetData* const spell = tables->SpellsSheet->Rows.Find(name))
            spellDescriptionTemplate.Copy(spellDescriptionParent)->Show(*spell);
}

// Sets up both buttons and chooses where the selection starts. At most one of them can be pressed:
// equipping needs a compatible item, swapping an incompatible one. Expects _itemId and _itemType
// to be those of the item on show.
void M3_InventoryItemDescriptionPanel::ShowActions(bool isCompatible) {
    const Root::ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    const bool isEquipped = inventory.IsItemEquipped(_itemId);
    equipButton->SetInteractable(isCompatible && !isEquipped && HasSlot());
    disenchantButton->SetInteractable(!isCompatible);
    equipText->Set(Managers::LangManager()->Item(isEquipped ? "ui_already_equipped" : "ui_equip"));
    const engine::Button& use = isCompatible ? *equipButton : *disenchantButton;
    // Reads the state that was set just above, so it has to follow it. A compatible item that is
    // already equipped has a disabled equip button, and the selection then starts on the first
    // close button. If there are no close buttons, it starts on the disabled one after all.
    const engine::Button& first = use.IsInteractable() || closeButtons.empty() ? use : *closeButtons.front();
    OverrideStartSlot(first.object->Get<Root::SelectableObject>());
}

/// The one that the bag was opened for, or any other that it fits into.
bool M3_InventoryItemDescriptionPanel::HasSlot() const {
    const Root::ROOT_SlotsPanel* const panel = Managers::PlayerInventoryManager()->InventorySlotsPanel();
    // A bag that was opened for this very type is enough. Otherwise, or without a bag, the slots
    // panel must have a slot of the type.
    return (BagPopup() && BagPopup()->CurrentSlotType() == _itemType) ||
           (panel && panel->GetFirstSlotByType(_itemType));
}

void M3_InventoryItemDescriptionPanel::OnEquipButtonClick() {
    Managers::PlayerInventoryManager()->EquipItemToProperSlot(_itemId);
    // The item is in its slot by now, so the marks and the unequip button can follow the new
    // state.
    if (Root::ROOT_PlayerInventoryPopup* const bag = BagPopup()) {
        bag->SetEquippedMarks();
        bag->SetUnequipButton();
    }
    Close();
}

void M3_InventoryItemDescriptionPanel::OnDisenchantButtonClick() {
    const Root::ROOT_LangManager& texts = *Managers::LangManager();
    // The price takes the place of "{0}" in the question. Nothing is given away here: that waits
    // for OnDisenchantConfirm, which runs on a yes. The callback captures this panel, so the panel
    // has to exist until the answer comes.
    const std::string question =
        texts.ReplaceInTranslation("ui_swap_for_experience", "{0}", std::to_string(_incompatibleItemPrice));
    Root::ROOT_ConfirmationPopup::AskYesOrNo({.title = texts["ui_are_you_sure"],
                                              .message = question,
                                              .confirm = [this] { OnDisenchantConfirm(); },
                                              .setLast = false});
}

void M3_InventoryItemDescriptionPanel::OnDisenchantConfirm() {
    // Lives until the end of the method and so spans the experience, the tag and the check for a
    // new level.
    const Root::ROOT_PlayerProfile::Together together;
    Managers::PlayerInventoryManager()->EarnExperience(_incompatibleItemPrice);
    // The item isn't taken away here. It is marked as given away by a tag on the resource that has
    // its id.
    Managers::ResourcesManager()->AddTagToResource(Root::ROOT_PlayerInventoryManager::DISENCHANTED_ITEM_TAG,
                                                   _itemId);
    // Must come after EarnExperience, because the check subtracts the price from the present
    // experience to learn what there was before.
    M3_Managers::PlayerInventoryManager()->CheckLevelUp(_incompatibleItemPrice);
    Close();
    if (Root::ROOT_PlayerInventoryPopup* const bag = BagPopup()) bag->RefreshTab(_itemType);
}

}  // namespace Match3
