/*
 * Describes the input map and its bindings, field by field, to the data layer.
 */
#include "engine/input/InputMap.h"

#include "engine/data/Describe.h"

namespace engine {

DESCRIBE(ActionBinding) {
    FIELDS(keys, negativeKeys, pad, negativePad, sticks);
}
DESCRIBE(InputMap) {
    FIELDS(actions);
}

}  // namespace engine
