/*
 * Names the theme's fields for the engine's data descriptions.
 */
#include "game/platform/Theme.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(Theme) {
    FIELDS(type, fadeType, musicList);
}

}  // namespace Root
