/*
 * Gives things like other producers, but switches merging off after the base defaults.
 */
#include "game/merge/items/MRG_NodeData_Pile.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_NodeData_Pile) {}

void MRG_NodeData_Pile::SetDefaultValues() {
    MRG_ProductablePieceNodeData::SetDefaultValues();
    isMergable = false;
}

}  // namespace Merge
