#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/Drawable.h"

namespace engine {

/// Triangles with a colour at each corner, for what no picture shows: a traced path, a beam, a rope. The lists
/// may be rewritten at any time.
class MeshRenderer : public Drawable {
    DESCRIBED(MeshRenderer, Drawable)
public:
    std::vector<Vector2> points;           ///< around the object's place
    std::vector<Color> colors;             ///< of the points; missing ones are white
    std::vector<std::uint16_t> triangles;  ///< three points each

    /// Makes the lists anew: a line of this width, in one colour.
    void SetLine(std::span<const Vector2> line, float width, bool isClosed = false);

    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;
};

}  // namespace engine
