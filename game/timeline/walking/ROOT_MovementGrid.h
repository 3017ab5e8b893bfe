#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Stands where a scene's floor is: scripts name the places of the scene by the cells of this grid.
class ROOT_MovementGrid : public Component {
    DESCRIBED(ROOT_MovementGrid, Component)
public:
    static constexpr float FIELD_SIZE = 1.2F;
    static constexpr int BASE_GRID_SIZE = 26;
    static constexpr int GRID_SIZE_MULTIPLIED = 52;  ///< columns
    static constexpr int GRID_SIZE_IN_Y = 31;        ///< rows

    /// Where a place of a script lies in the world; its depth is added to the grid's.
    Vector3 ToWorld(const Vector3& place) const;
};

}  // namespace Root
