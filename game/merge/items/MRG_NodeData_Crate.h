#pragma once

#include "game/merge/items/MRG_ProductablePieceNodeData.h"

namespace Merge {

/// A box with things in it. Opening it counts for goals.
class MRG_NodeData_Crate : public MRG_ProductablePieceNodeData {
    DESCRIBED(MRG_NodeData_Crate, MRG_ProductablePieceNodeData)
};

}  // namespace Merge
