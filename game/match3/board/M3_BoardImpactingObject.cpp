/*
 * Describes the component to the engine, without fields of its own.
 */
#include "game/match3/board/M3_BoardImpactingObject.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_BoardImpactingObject) {}

}  // namespace Match3
