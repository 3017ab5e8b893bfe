/*
 * Describes the saved side objectives of a level on a board.
 */
#include "game/mechanics/board/BoardLevelData.h"

#include "engine/data/Describe.h"

namespace Mechanics {

DESCRIBE(BoardLevelData) {
    FIELDS(sideObjectives);
}

}  // namespace Mechanics
