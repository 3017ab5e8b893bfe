/*
 * Describes a marker component, which has no fields to list.
 */
#include "game/data/ServicesConfig.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ServicesConfig) {}

}  // namespace Root
