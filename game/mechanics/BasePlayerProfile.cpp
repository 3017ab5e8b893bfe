#include "game/mechanics/BasePlayerProfile.h"

#include "engine/data/Describe.h"

namespace Mechanics {

DESCRIBE(BasePlayerProfile) {}

}  // namespace Mechanics
