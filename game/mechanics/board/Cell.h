#pragma once

#include "engine/data/Described.h"

namespace Mechanics {

/// A place on a board, counted from its upper left corner.
struct Cell {
    RECORD(Cell)
    int x = 0;  ///< column
    int y = 0;  ///< row, growing downwards

    friend constexpr bool operator==(const Cell&, const Cell&) = default;
    constexpr Cell operator+(const Cell& other) const { return {x + other.x, y + other.y}; }
    constexpr Cell operator-(const Cell& other) const { return {x - other.x, y - other.y}; }
};

}  // namespace Mechanics
