#include "game/merge/board/MRG_PlayerController.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_PlayerController) {}

}  // namespace Merge
