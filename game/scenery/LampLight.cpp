/*
 * Makes a light's reach and strength known by name to the engine's descriptions.
 */
#include "game/scenery/LampLight.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(LampLight) {
    FIELDS(reach, strength);
}

}  // namespace Root
