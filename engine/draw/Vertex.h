#pragma once

#include <cstdint>

#include "engine/base/Vector.h"

namespace engine {

/// One corner of what is drawn. Everything has this form, so that everything goes in one batch.
struct Vertex {
    Vector2 position;  ///< in the world
    Vector2 texel;     ///< in shares of the texture
    std::uint32_t tint = 0xFFFFFFFF;
    std::uint32_t fill = 0;
    std::uint8_t greyness = 0;
    std::uint8_t texture = 0;  ///< filled in by the painter
    std::uint16_t unused = 0;
};

}  // namespace engine
