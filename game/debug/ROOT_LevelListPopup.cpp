/*
 * Fills a scrolling popup with one row for each level in the story table. Open builds the rows
 * anew, and OnAnimationFinish destroys them again, so they exist only while the list is in use.
 * The rows live in the scene under layoutGroup, and _rows is kept so that they can be found and
 * destroyed. A genre can supply its own row prefab; the others share levelRow.
 */
#include "game/debug/ROOT_LevelListPopup.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/genre/IUIManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/briefing/ROOT_LevelRow.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/UIElements.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_LevelListPopup) {
    // Both are used below without a check: rows are copied into the first, and the second is the
    // last resort for their prefab.
    NEEDS(layoutGroup, levelRow);
}
const ForbidBaseInstanceReplacement levelListPopup(ROOT_LevelListPopup::ClassType());

/// The tools are made on their own sheet, and a popup belongs among the others.
void ROOT_LevelListPopup::Created() {
    if (const ROOT_CanvasesReferences* const canvases = PersistentReferences::Canvases())
        object->SetParent(canvases->popupsCanvas, engine::Keep::Local);
    ROOT_ScrollRectPopup::Created();
}

void ROOT_LevelListPopup::Open() {
    ROOT_ScrollRectPopup::Open();
    Fill();
    // Comes after Fill, which may have chosen the slot where the selection starts.
    Managers::InputManager()->SetView(*this);
}

/// What was opened in the list is seen behind it.
void ROOT_LevelListPopup::OnAnimationFinish() {
    ROOT_ScrollRectPopup::OnAnimationFinish();
    // Once the rows are gone, a further finished animation ends here and does not open the navbar
    // popup again.
    if (_rows.empty()) return;
    ClearRows();
    ROOT_NavbarPopup* levels = nullptr;
    if (Managers::UIManager()->TryGetUIElement(levels) && levels->IsOpen) levels->Open();
}

void ROOT_LevelListPopup::ClearRows() {
    for (const Ref<ROOT_LevelRow>& row : _rows)
        if (row) row->object->Destroy();
    _rows.clear();
}

void ROOT_LevelListPopup::Fill() {
    ClearRows();
    // Tested after the clearing, so without a table the list is left empty and does not keep old
    // rows.
    if (!tables::StoryLevels()) return;
    for (const auto& [id, level] : tables::StoryLevels()->Rows) {
        const std::string genre = LevelIds::GetLevelType(id, true);
        ROOT_LevelRow& row = *GetRowInstance(genre, level);
        row.Init(id, genre + " " + level.number);
        _rows.emplace_back(&row);
        auto* const buttons = row.buttonsParent ? row.buttonsParent->GetBelow<SelectableObject>() : nullptr;
        if (!buttons) continue;
        // The handler holds a Ref to the row, because ClearRows may destroy the row before the
        // handler goes; a plain reference would then dangle.
        buttons->onHover.Connect(this, [this, shown = Ref(row.object)] {
            if (shown) ChangeScrollRectVerticalValue(*shown);
        });
        // The row has been added already, so a size of 1 marks the first one.
        if (_rows.size() == 1) OverrideStartSlot(buttons);
    }
    ResetScrollRect();
}

ROOT_LevelRow* ROOT_LevelListPopup::GetRowInstance(const std::string& genreKey,
                                                   const StoryLevelSheetData& level) const {
    const MechanicsConnector::Model* const genre =
        MechanicsConnector::PeekMechanicsModel(MechanicsConnector::GetMechanicType(genreKey));
    // Three things can be lacking: the genre, its UI manager, or a prefab in it. In each case the
    // template is empty and levelRow is copied instead.
    const Template<ROOT_LevelRow> own =
        genre && genre->UIManager ? genre->UIManager->LevelRowPrefab() : Template<ROOT_LevelRow>();
    ROOT_LevelRow* const row = (own ? own : levelRow).Copy(layoutGroup);
    row->object->SetName("LevelRow_" + level.number);
    return row;
}

}  // namespace Root
