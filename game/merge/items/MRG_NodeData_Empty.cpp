/*
 * Leaves all behaviour to MRG_NodeData and describes no fields.
 */
#include "game/merge/items/MRG_NodeData_Empty.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_NodeData_Empty) {}

}  // namespace Merge
