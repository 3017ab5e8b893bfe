#pragma once

#include <string>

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
    static constexpr Vector2 CORNER{-15.6F, 23.4F};  ///< the upper left one

    // Columns and rows count from 1
    static constexpr Vector2 MiddleOf(int column, int row) {
        return CORNER + Vector2{static_cast<float>(column) - 0.5F, 0.5F - static_cast<float>(row)} * FIELD_SIZE;
    }
    /// As scripts call it: "M12".
    static std::string NameOf(int column, int row);

    /// Where a place of a script lies in the world. On a floor, what is further up is further away; depths of grid
    /// and place are added to that.
    Vector3 ToWorld(const Vector3& place) const;
};

}  // namespace Root
