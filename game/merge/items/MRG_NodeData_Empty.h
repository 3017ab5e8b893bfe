#pragma once

#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

/// A free cell.
class MRG_NodeData_Empty : public MRG_NodeData {
    DESCRIBED(MRG_NodeData_Empty, MRG_NodeData)
};

}  // namespace Merge
