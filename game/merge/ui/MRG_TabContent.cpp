/*
 * Holds the panels of one family in the order in which they were added, which is also the order
 * the arrows follow. SetDiaryItemPanelsArrows therefore comes after the last AddDiaryItemPanel.
 */
#include "game/merge/ui/MRG_TabContent.h"

#include "engine/data/Describe.h"
#include "engine/ui/ScrollView.h"
#include "game/core/FUNCTIONS.h"
#include "game/merge/level/MRG_DiaryData.h"
#include "game/merge/ui/MRG_DiaryItemPanel.h"

namespace Merge {

DESCRIBE(MRG_TabContent) {
    NEEDS(ScrollRect, ContentHorizontalLayoutGroup);
    FIELDS(diaryItemPanelTemplate);
}

void MRG_TabContent::AddDiaryItemPanel(const MRG_DiaryData& data) {
    MRG_DiaryItemPanel* const panel = diaryItemPanelTemplate.Copy(ContentHorizontalLayoutGroup);
    // No copy, no entry: the list holds no empty panels, and the loops over it don't check.
    if (!panel) return;
    panel->SetDiaryItemPanel(data);
    DiaryItemPanels.emplace_back(panel);
}

void MRG_TabContent::SetDiaryItemPanelsArrows() {
    for (std::size_t i = 0; i < DiaryItemPanels.size(); ++i)
        DiaryItemPanels[i]->SetArrow(i + 1 < DiaryItemPanels.size() ? DiaryItemPanels[i + 1].Get() : nullptr);
}

// Works because SetDiaryItemPanel has given each panel's object the piece's id for a name.
MRG_DiaryItemPanel* MRG_TabContent::GetDiaryItemPanel(std::string_view id) const {
    return Root::FUNCTIONS::FindListElementByName(DiaryItemPanels, id);
}

bool MRG_TabContent::HasUnseenItem() const {
    return std::ranges::any_of(DiaryItemPanels, [](const Ref<MRG_DiaryItemPanel>& panel) {
        // Asked of the diary's present data, so no flag has to be kept up to date here.
        return panel->DiaryData().state == MRG_DiaryItemState::UNLOCK;
    });
}

void MRG_TabContent::Show() {
    object->SetActive(true);
    // Starts from the beginning each time, wherever it was left before.
    ScrollRect->SetPosition({0, 0});
}

}  // namespace Merge
