#pragma once

#include <string_view>

#include "game/merge/items/MRG_ObjectTypeEnum.h"

namespace Merge {

class MRG_NodeData;
struct MergeLevelDataSheetObjectData;

/// Makes things of the right class for their names.
class MRG_PiecesFactory {
public:
    /// Puts a thing in the place of another one, with its cell and its looks. It needs its Init next.
    static MRG_NodeData& CreatePiece(const MergeLevelDataSheetObjectData& objectData, MRG_NodeData& baseNode);
    /// The kind that a table names; one that doesn't exist is reported, and is a heap.
    static MRG_ObjectTypeEnum GetObjectTypeEnum(std::string_view type);
};

}  // namespace Merge
