/*
 * Builds the collection from the tables of pieces and hierarchies, then lays the states from the
 * player's slot over it. DiaryItems is the shared state: changes go there and into the profile
 * first, and the popup and its badges follow. Building waits for the popup, and selecting another
 * profile reads the states again.
 */
#include "game/merge/level/MRG_DiaryManager.h"

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/ui/MRG_DiaryPopup.h"
#include "game/merge/ui/MRG_TabContent.h"
#include "game/merge/ui/MRG_TabToggle.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_DiaryManager) {}
MRG_LOCATED_AS(DiaryManager, MRG_DiaryManager)

void MRG_DiaryManager::Init() {
    // Without a config spreadsheet nothing is built, and DiaryItems stays as it is.
    if (MRG_ConfigSpreadsheet::Now()) Start(BuildDiary());
}

Routine MRG_DiaryManager::BuildDiary() {
    CreateAllDiaryItemsData();
    const auto isPopupThere = [] { return MRG_Managers::UIManager()->DiaryPopup() != nullptr; };
    // The steps below use the popup without a check, so they must come after this wait.
    if (!isPopupThere()) co_await Until(isPopupThere);
    // States are read before the tabs are made from them, and the badges come last because they
    // are set tab by tab.
    GetDiaryItemsDataFromSave();
    MRG_Managers::UIManager()->DiaryPopup()->CreateTabs(DiaryItems);
    SetNotifications();
    // Connected at the end, so that a change of profile can't reach OnProfileSelected before the
    // popup is there.
    Managers::EventManager()->PlayerProfileSelected.Connect(this, [this](const auto&) { OnProfileSelected(); });
}

/// A thing of no family has no place to be shown in.
void MRG_DiaryManager::CreateAllDiaryItemsData() {
    const MRG_ConfigSpreadsheet& tables = *MRG_ConfigSpreadsheet::Now();
    DiaryItems = {};
    if (!tables.PiecesSheet || !tables.HierarchiesSheet) return;
    for (const auto& [id, piece] : tables.PiecesSheet->Rows) {
        const MRG_HierarchiesSheetData* const family =
            tables.HierarchiesSheet->GetPieceByHierarchy(piece.hierarchy);
        if (family)
            DiaryItems[id] = {piece, *family};
        else
            Root::Report::SheetWarning(tables.PiecesSheet->SheetName, "There is no such hierarchy",
                                       piece.hierarchy);
    }
}

/// Others keep what was seen there too.
void MRG_DiaryManager::GetDiaryItemsDataFromSave() {
    const auto& seen = Managers::PlayerProfile()->SelectedSlot().seenItems;
    for (auto& [id, item] : DiaryItems) {
        // A thing the slot has no entry for counts as LOCK, and so does one whose saved text names
        // no state.
        const std::string* const state = seen.Find(id);
        item.state =
            engine::EnumFrom<MRG_DiaryItemState>(state ? *state : "", true).value_or(MRG_DiaryItemState::LOCK);
    }
}

// The states must be read first, since both the popup and the badges are to show the new player's.
void MRG_DiaryManager::OnProfileSelected() {
    GetDiaryItemsDataFromSave();
    MRG_Managers::UIManager()->DiaryPopup()->ShowStates();
    SetNotifications();
}

// Only LOCK gives way to UNLOCK. A thing already looked at therefore doesn't become new again when
// it next lies on a board.
void MRG_DiaryManager::UnlockDiaryItem(const std::string& id) {
    const MRG_DiaryData* const item = DiaryItems.Find(id);
    if (item && item->state == MRG_DiaryItemState::LOCK) SetDiaryItem(id, MRG_DiaryItemState::UNLOCK);
}

// Sets whatever state it is given, even an earlier one; the check for a first meeting is in
// UnlockDiaryItem. Unknown ids are not saved.
void MRG_DiaryManager::SetDiaryItem(const std::string& id, MRG_DiaryItemState state) {
    MRG_DiaryData* const item = DiaryItems.Find(id);
    if (!item) return;
    item->state = state;
    Managers::PlayerProfile()->AddSeenItem(id, std::string(engine::NameOf(state)));
    MRG_DiaryPopup* const popup = MRG_Managers::UIManager()->DiaryPopup();
    // The state is already in the profile by now, so without a popup only the display is left out.
    if (!popup) return;
    popup->UpdateDiaryItemPanelState(id, item->hierarchiesSheetData.hierarchy);
    SetNotifications();
}

// Needs the popup to exist. The loop doesn't stop at the first new thing, because each tab has its
// own badge to switch on or off: with tabs giving false, true, false, the second gets one and so
// does the menu's button.
void MRG_DiaryManager::SetNotifications() {
    bool isAnythingNew = false;
    for (const auto& [family, tab] : MRG_Managers::UIManager()->DiaryPopup()->Tabs) {
        const bool isNew = tab->tabContent->HasUnseenItem();
        tab->HandleNotification(isNew);
        isAnythingNew |= isNew;
    }
    if (MRG_IngameMenu* const menu = MRG_Managers::UIManager()->InGameMenu())
        menu->HandleDiaryButtonNotification(isAnythingNew);
}

}  // namespace Merge
