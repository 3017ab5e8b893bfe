/*
 * Registers the connector's description, which names no fields of its own.
 */
#include "game/match3/level/M3_LocationConnector.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_LocationConnector) {}

}  // namespace Match3
