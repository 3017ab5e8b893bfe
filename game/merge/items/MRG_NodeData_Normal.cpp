/*
 * Merges and moves just as MRG_NodeData does, describing no fields.
 */
#include "game/merge/items/MRG_NodeData_Normal.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_NodeData_Normal) {}

}  // namespace Merge
