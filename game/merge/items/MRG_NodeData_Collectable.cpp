/*
 * Adds no behaviour and no described fields to the producer it derives from.
 */
#include "game/merge/items/MRG_NodeData_Collectable.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_NodeData_Collectable) {}

}  // namespace Merge
