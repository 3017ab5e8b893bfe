#pragma once

#include "game/merge/items/MRG_ProductablePieceNodeData.h"

namespace Merge {

/// A heap to take from. It never merges.
class MRG_NodeData_Pile : public MRG_ProductablePieceNodeData {
    DESCRIBED(MRG_NodeData_Pile, MRG_ProductablePieceNodeData)
protected:
    void SetDefaultValues() override;
};

}  // namespace Merge
