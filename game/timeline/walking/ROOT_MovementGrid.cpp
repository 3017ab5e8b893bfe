/*
 * Translates between grid cells, the names scripts use and places in the world.
 */
#include "game/timeline/walking/ROOT_MovementGrid.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_MovementGrid) {}

std::string ROOT_MovementGrid::NameOf(int column, int row) {
    const int place = column - 1;
    std::string name;
    // Past Z a second letter comes first: column 27 has place 26 and becomes "AA", column 52 "AZ".
    if (place >= BASE_GRID_SIZE) name += static_cast<char>('A' + place / BASE_GRID_SIZE - 1);
    name += static_cast<char>('A' + place % BASE_GRID_SIZE);
    return name + std::to_string(row);
}

Vector3 ROOT_MovementGrid::ToWorld(const Vector3& place) const {
    const Vector2 there = object->transform.ToWorld(place);
    // Height counts as depth, so whoever stands higher is drawn behind.
    return {there, object->transform.WorldPosition().z + there.y + place.z};
}

}  // namespace Root
