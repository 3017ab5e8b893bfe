/*
 * Describes the actor type, which has no fields or calls to list.
 */
#include "game/timeline/ROOT_Actor.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_Actor) {}

}  // namespace Root
