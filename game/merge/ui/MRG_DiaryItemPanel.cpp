/*
 * Draws one thing of the collection, in one of three states. The panel keeps no record of its own:
 * SetDiaryItemPanel stores the piece's id as the object's name, and the other methods look the
 * record up in the diary manager by that name. So SetDiaryItemPanel has to come before the rest. A
 * click only asks the manager for a new state; the pictures follow when SetImageByState is called
 * again.
 */
#include "game/merge/ui/MRG_DiaryItemPanel.h"

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/merge/core/MRG_IOManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_ObjectTypeEnum.h"
#include "game/merge/level/MRG_DiaryManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Merge {

DESCRIBE(MRG_DiaryItemPanel) {
    NEEDS(ItemName, ItemDescription, LockedImage, UnlockedImage, VisibleImage, ItemImage, ArrowImage, Button);
    NEEDS(Background);
    FIELDS(silhouette);
}

const MRG_DiaryData& MRG_DiaryItemPanel::DiaryData() const {
    return MRG_Managers::DiaryManager()->DiaryItems.At(object->Name());
}

void MRG_DiaryItemPanel::SetDiaryItemPanel(const MRG_DiaryData& data) {
    const MRG_PiecesSheetData& piece = data.mergePiecesSheetData;
    // The name goes first, because ShowTexts and SetImageByState find their data through it.
    object->SetName(piece.id);
    ShowTexts();
    MRG_IOManager::GetBoardItemTextureByName(piece.id, ItemImage);
    // Connected without dropping earlier connections, so this is meant to run once for each panel.
    Button->clicked.Connect(this, &MRG_DiaryItemPanel::OnClick);
    SetImageByState();
}

void MRG_DiaryItemPanel::ShowTexts() const {
    const MRG_PiecesSheetData& piece = DiaryData().mergePiecesSheetData;
    const Root::ROOT_LangManager& texts = *Root::Managers::LangManager();
    ItemName->Set(texts[piece.name]);
    ItemDescription->Set(texts[piece.description]);
}

void MRG_DiaryItemPanel::SetImageByState() {
    const MRG_DiaryItemState state = DiaryData().state;
    LockedImage->alpha = state == MRG_DiaryItemState::LOCK ? 1 : 0;
    UnlockedImage->alpha = state == MRG_DiaryItemState::UNLOCK ? 1 : 0;
    VisibleImage->alpha = state == MRG_DiaryItemState::VISIBLE ? 1 : 0;
    // The silhouette colour has full alpha over a locked thing and none in the other states.
    ItemImage->fill = silhouette.WithAlpha(state == MRG_DiaryItemState::LOCK ? 1 : 0);
    Button->SetInteractable(state == MRG_DiaryItemState::UNLOCK);
    // The last two skin names are easily mixed up: F2PDiaryItemBGUnlock goes with UNLOCK, and
    // F2PDiaryItemBGUnocked with what is neither LOCK nor UNLOCK.
    Background->SetSkin(state == MRG_DiaryItemState::LOCK     ? Root::ImageSkinType::F2PDiaryItemBGLocked
                        : state == MRG_DiaryItemState::UNLOCK ? Root::ImageSkinType::F2PDiaryItemBGUnlock
                                                              : Root::ImageSkinType::F2PDiaryItemBGUnocked);
}

void MRG_DiaryItemPanel::OnClick() {
    if (DiaryData().state == MRG_DiaryItemState::UNLOCK)
        MRG_Managers::DiaryManager()->SetDiaryItem(object->Name(), MRG_DiaryItemState::VISIBLE);
}

void MRG_DiaryItemPanel::SetArrow(const MRG_DiaryItemPanel* next) {
    ArrowImage->alpha = next && LeadsTo(*next) ? 1 : 0;
}

bool MRG_DiaryItemPanel::LeadsTo(const MRG_DiaryItemPanel& next) const {
    const MRG_PiecesSheetData& piece = DiaryData().mergePiecesSheetData;
    // A piece with an exceptional merge gets an arrow only if the neighbour is that very piece:
    // with "b" as its exceptionalMerge, it has none before "c". An empty one leaves the choice to
    // the type.
    if (!piece.exceptionalMerge.empty() && piece.exceptionalMerge != next.object->Name()) return false;
    const auto isOfType = [&piece](MRG_ObjectTypeEnum type) {
        return engine::text::EqualIgnoringCase(piece.type, engine::NameOf(type));
    };
    // The type is text in the sheet, so it is compared with the names of the enum's values, in any
    // case of letters.
    return !isOfType(MRG_ObjectTypeEnum::Pile) && !isOfType(MRG_ObjectTypeEnum::Flying) &&
           !isOfType(MRG_ObjectTypeEnum::Abyss);
}

}  // namespace Merge
