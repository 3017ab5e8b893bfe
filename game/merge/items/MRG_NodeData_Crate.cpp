/*
 * Adds no behaviour; the producer base counts its openings by objectType.
 */
#include "game/merge/items/MRG_NodeData_Crate.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_NodeData_Crate) {}

}  // namespace Merge
