#pragma once

#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

/// A gap in the board: nothing can lie there.
class MRG_NodeData_Abyss : public MRG_NodeData {
    DESCRIBED(MRG_NodeData_Abyss, MRG_NodeData)
public:
    void SetNode(const MRG_NodeData& baseNode, const MRG_PiecesSheetData* pieceData,
                 const MergeLevelDataSheetObjectData& objectData, MRG_ObjectTypeEnum kind) override;

protected:
    void SetDefaultValues() override;
    void SetSpriteForItem(const MergeLevelDataSheetObjectData& objectData) const override;
};

}  // namespace Merge
