#pragma once

#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

/// A thing to merge and nothing else.
class MRG_NodeData_Normal : public MRG_NodeData {
    DESCRIBED(MRG_NodeData_Normal, MRG_NodeData)
};

}  // namespace Merge
