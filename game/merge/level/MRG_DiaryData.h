#pragma once

#include "game/merge/items/MRG_HierarchiesSheet.h"
#include "game/merge/items/MRG_PiecesSheet.h"

namespace Merge {

/// Not met yet, met, and looked at. Saves have the names.
enum class MRG_DiaryItemState { LOCK, UNLOCK, VISIBLE };

/// One thing in the collection, with its family.
struct MRG_DiaryData {
    MRG_PiecesSheetData mergePiecesSheetData;
    MRG_HierarchiesSheetData hierarchiesSheetData;
    MRG_DiaryItemState state = MRG_DiaryItemState::LOCK;
};

}  // namespace Merge
