/*
 * Describes a component without fields, which serves as a marker.
 */
#include "game/meta/achievements/MessagePlace.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(MessagePlace) {}

}  // namespace Root
