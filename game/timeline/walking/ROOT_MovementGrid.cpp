#include "game/timeline/walking/ROOT_MovementGrid.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(ROOT_MovementGrid) {}

Vector3 ROOT_MovementGrid::ToWorld(const Vector3& place) const {
    return {object->transform.ToWorld(place), object->transform.WorldPosition().z + place.z};
}

}  // namespace Root
