#pragma once

#include <cstdint>

#include "engine/base/Vector.h"

namespace engine {

/// One corner of what is drawn. Everything has this form, so that all that shares a texture goes together.
struct Vertex {
    Vector2 position;  ///< in the world
    Vector2 texel;     ///< in shares of the texture
    std::uint32_t tint = 0xFFFFFFFF;
};

}  // namespace engine
