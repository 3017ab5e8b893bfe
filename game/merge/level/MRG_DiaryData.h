#pragma once

#include <string>

namespace Merge {

struct MRG_HierarchiesSheetData;
struct MRG_PiecesSheetData;

/// Not met yet, met, and looked at. Saves have the names.
enum class MRG_DiaryItemState { LOCK, UNLOCK, VISIBLE };

/// One thing in the collection.
struct MRG_DiaryData {
    std::string id;
    const MRG_PiecesSheetData* mergePiecesSheetData = nullptr;  // both of the genre's tables, which stay
    const MRG_HierarchiesSheetData* hierarchiesSheetData = nullptr;
    MRG_DiaryItemState state = MRG_DiaryItemState::LOCK;
};

}  // namespace Merge
