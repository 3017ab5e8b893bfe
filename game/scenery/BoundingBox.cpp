/*
 * Places a corner by adding the offset to the object's world position, without rotation or scale.
 */
#include "game/scenery/BoundingBox.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(BoundingBox) {
    FIELDS(left, right, top, bottom);
}

Vector3 BoundingBox::Corner(float x, float y) const {
    return object->transform.WorldPosition() + Vector3{x, y, 0};
}

}  // namespace Root
