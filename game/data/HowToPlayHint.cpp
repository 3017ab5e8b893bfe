/*
 * Describes a hint's two fields, both plain strings, by name.
 */
#include "game/data/HowToPlayHint.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(HowToPlayHint) {
    FIELDS(text, sprite);
}

}  // namespace Root
