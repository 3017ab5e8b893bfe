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
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/ui/MRG_GrowthRow.h"
#include "game/merge/ui/MRG_UIManager.h"

namespace Merge {

DESCRIBE(MRG_ItemDescription) {
    NEEDS(DescriptionText, RemoveButton, RemoveButtonCanvasGroup);
    FIELDS(ArrowButton, Animator, Growth);
}

namespace {

/// The hidden layout tells of the same, since the window may get another shape.
std::vector<MRG_ItemDescription*> OnHUDs() {
    const Ref<MRG_UIManager> ui = MRG_Managers::UIManager();
    const MRG_IngameMenu* const menu = ui ? ui->InGameMenu() : nullptr;
    std::vector<MRG_ItemDescription*> panels;
    for (const Ref<MRG_HUD>& hud : menu ? menu->Huds() : std::vector<Ref<MRG_HUD>>())
        if (hud) panels.push_back(hud->ItemDescription());
    return panels;
}

}  // namespace

void MRG_ItemDescription::Show(MRG_NodeData& item) {
    for (MRG_ItemDescription* const panel : OnHUDs()) panel->SetItemDescription(&item);
    ShowGrowth(item.MergePieceData());
}
void MRG_ItemDescription::ShowGrowth(const MRG_PiecesSheetData* piece) {
    for (const MRG_ItemDescription* const panel : OnHUDs())
        if (piece && panel->Growth) panel->Growth->Show(*piece);
}
void MRG_ItemDescription::Forget(const MRG_NodeData* item) {
    for (MRG_ItemDescription* const panel : OnHUDs()) panel->ResetDescription(item);
}

void MRG_ItemDescription::Init() {
    toggle = true;
    const auto listen = [this](const Ref<engine::Button>& button, void (MRG_ItemDescription::*operation)()) {
        if (!button) return;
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

void MRG_ItemDescription::ToggleItemDescription() {
    if (Animator) Animator->SetFlag("Toggle", toggle);
    toggle = !toggle;
}

void MRG_ItemDescription::ToggleRemoveButton(bool on) const {
    const bool isUsable = on && canRemoveItems();
    RemoveButtonCanvasGroup->alpha = isUsable ? 1 : 0;
    RemoveButtonCanvasGroup->isInteractable = RemoveButtonCanvasGroup->isHit = isUsable;
}

bool MRG_ItemDescription::canRemoveItems() {
    const Ref<MRG_LevelManager> level = MRG_Managers::LevelManager();
    const Root::ROOT_LevelSettings* const settings = level ? level->LevelSettingsSheet() : nullptr;
    const std::string* const value =
        settings ? settings->Rows.Find(MRG_CONSTANTS::LEVEL_SETTINGS_CAN_REMOVE_ITEMS) : nullptr;
    return value && !engine::text::Trim(*value).empty();
}

void MRG_ItemDescription::RemoveItem() {
    if (const Ref<MRG_NodeData> item = std::exchange(actualNodeData, nullptr)) {
        ResetDescription(nullptr);
        item->clickableNode->ShrinkAway();
        MRG_Managers::BoardManager()->DestroyPiece(*item);
    }
}

}  // namespace Merge
