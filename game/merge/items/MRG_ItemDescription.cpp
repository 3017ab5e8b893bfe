/*
 * Keeps the HUD's panel in step with the piece touched last. The static calls go through the
 * in-game menu, which remembers the touched item and the growing thing, so that Show can fill the
 * panel again from them. The panel itself holds the piece that its remove button acts on.
 * SetItemDescription and ResetDescription change text, piece and button together.
 */
#include "game/merge/items/MRG_ItemDescription.h"

#include <utility>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/ui/MRG_GrowthRow.h"
#include "game/merge/ui/MRG_UIManager.h"

namespace Merge {

DESCRIBE(MRG_ItemDescription) {
    NEEDS(DescriptionText, RemoveButton, RemoveButtonCanvasGroup);
    FIELDS(ArrowButton, Animator, Growth);
}

namespace {

// None unless there is a UI manager, a menu and a HUD, so whoever gets a menu may use CurrentHUD()
// without asking again.
MRG_IngameMenu* Menu() {
    const Ref<MRG_UIManager> ui = MRG_Managers::UIManager();
    MRG_IngameMenu* const menu = ui ? ui->InGameMenu() : nullptr;
    return menu && menu->CurrentHUD() ? menu : nullptr;
}

}  // namespace

void MRG_ItemDescription::TellOf(MRG_NodeData& item) {
    MRG_IngameMenu* const menu = Menu();
    if (!menu) return;
    menu->TouchedItem = item;
    menu->CurrentHUD()->ItemDescription()->SetItemDescription(&item);
    TellGrowth(item.MergePieceData());
}

void MRG_ItemDescription::TellGrowth(const MRG_PiecesSheetData* piece) {
    MRG_IngameMenu* const menu = Menu();
    if (!menu || !piece) return;
    // Keeps the id and not the pointer; Show looks the row up afresh.
    menu->GrowingThing = piece->id;
    const MRG_ItemDescription& panel = *menu->CurrentHUD()->ItemDescription();
    if (panel.Growth) panel.Growth->Show(*piece);
}

void MRG_ItemDescription::Forget(const MRG_NodeData* item) {
    MRG_IngameMenu* const menu = Menu();
    // A piece that is not the touched one leaves the panel alone, so destroying some other piece
    // does not wipe the text.
    if (!menu || (item && menu->TouchedItem != item)) return;
    menu->TouchedItem = nullptr;
    menu->CurrentHUD()->ItemDescription()->ResetDescription(nullptr);
}

void MRG_ItemDescription::Show() {
    const MRG_IngameMenu* const menu = Menu();
    if (!menu) return;
    // The growth row is filled separately below, because it may tell of something other than the
    // touched item.
    menu->TouchedItem ? SetItemDescription(menu->TouchedItem) : ResetDescription(nullptr);
    const MRG_ConfigSpreadsheet* const tables = MRG_ConfigSpreadsheet::Now();
    TellGrowth(tables ? tables->PiecesSheet->GetMergePiecesSheetDataById(menu->GrowingThing) : nullptr);
}

void MRG_ItemDescription::Init() {
    toggle = true;
    const auto listen = [this](const Ref<engine::Button>& button, void (MRG_ItemDescription::*operation)()) {
        if (!button) return;
        // Drops earlier connections, so that a second Init does not make one click count twice.
        button->clicked.DisconnectAll();
        button->clicked.Connect(this, operation);
    };
    listen(ArrowButton, &MRG_ItemDescription::ToggleItemDescription);
    listen(RemoveButton, &MRG_ItemDescription::RemoveItem);
    ResetDescription(nullptr);
}

void MRG_ItemDescription::SetItemDescription(MRG_NodeData* item) {
    DescriptionText->Set(item->PieceDescription());
    actualNodeData = item;
    ToggleRemoveButton(true);
}

void MRG_ItemDescription::ResetDescription(const MRG_NodeData* item) {
    if (item && actualNodeData != item) return;
    DescriptionText->Set(Root::Managers::LangManager()->Item("merge_how_things_grow"));
    actualNodeData = nullptr;
    ToggleRemoveButton(false);
}

// The toggle holds the value for the next press, not the present state: the first press sends
// true, the second false.
void MRG_ItemDescription::ToggleItemDescription() {
    if (Animator) Animator->SetFlag("Toggle", toggle);
    toggle = !toggle;
}

// Even when asked for, the button shows only in levels whose settings allow removing.
void MRG_ItemDescription::ToggleRemoveButton(bool on) const {
    const bool isUsable = on && canRemoveItems();
    RemoveButton->object->SetActive(isUsable);  // keys and gamepads would find it, too
    RemoveButtonCanvasGroup->alpha = isUsable ? 1 : 0;
    RemoveButtonCanvasGroup->isInteractable = RemoveButtonCanvasGroup->isHit = isUsable;
}

bool MRG_ItemDescription::canRemoveItems() {
    const Ref<MRG_LevelManager> level = MRG_Managers::LevelManager();
    const Root::ROOT_LevelSettings* const settings = level ? level->LevelSettingsSheet() : nullptr;
    const std::string* const value =
        settings ? settings->Rows.Find(MRG_CONSTANTS::LEVEL_SETTINGS_CAN_REMOVE_ITEMS) : nullptr;
    // What the value says does not matter, only that it isn't blank: "0" allows removing just as
    // "1" does, while a missing entry or spaces forbid it.
    return value && !engine::text::Trim(*value).empty();
}

void MRG_ItemDescription::RemoveItem() {
    // Takes the piece out of the panel first. The local reference still leads to it after the
    // reset, and a second click finds nothing to remove.
    if (const Ref<MRG_NodeData> item = std::exchange(actualNodeData, nullptr)) {
        ResetDescription(nullptr);
        item->clickableNode->ShrinkAway();
        MRG_Managers::BoardManager()->DestroyPiece(*item);
    }
}

}  // namespace Merge
