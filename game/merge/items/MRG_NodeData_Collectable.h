#pragma once

#include "game/merge/items/MRG_ProductablePieceNodeData.h"

namespace Merge {

/// A thing that merges, and gives others as well.
class MRG_NodeData_Collectable : public MRG_ProductablePieceNodeData {
    DESCRIBED(MRG_NodeData_Collectable, MRG_ProductablePieceNodeData)
};

}  // namespace Merge
