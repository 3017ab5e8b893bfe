#include "game/match3/battle/M3_Character.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_Character) {
    FIELDS(IsAIcontrolled);
}

}  // namespace Match3
