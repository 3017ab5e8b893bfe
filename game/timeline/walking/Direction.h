#pragma once

#include <array>

#include "engine/base/Vector.h"

namespace Root {

/// Eight ways to look and to walk: N is up the screen, E to the right.
enum class Direction { None = -1, N = 0, NE = 1, E = 2, SE = 3, S = 4, SW = 5, W = 6, NW = 7 };

constexpr int DIR_COUNT = 8;
constexpr std::array<Direction, DIR_COUNT> Directions{Direction::N, Direction::NE, Direction::E, Direction::SE,
                                                      Direction::S, Direction::SW, Direction::W, Direction::NW};

constexpr Direction Opposite(Direction direction) {
    return direction == Direction::None ? direction
                                        : static_cast<Direction>((static_cast<int>(direction) + 4) % DIR_COUNT);
}

/// Aside or up and down, whichever is the longer part of the way; S for none.
constexpr Direction DirectionOf(engine::Vector2 way) {
    const engine::Vector2 length{way.x < 0 ? -way.x : way.x, way.y < 0 ? -way.y : way.y};
    if (length.x > length.y) return way.x > 0 ? Direction::E : Direction::W;
    return way.y > 0 ? Direction::N : Direction::S;
}

}  // namespace Root
