/*
 * Gives the slot its description, which names no fields or needs.
 */
#include "game/meta/ROOT_SlotsObject.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_SlotsObject) {}

}  // namespace Root
