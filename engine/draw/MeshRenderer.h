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
    float softness = 1;                    ///< pixels over which the outer edge fades; 0 for meshes that meet

    /// Makes the lists anew: a line of this width, in one colour.
    void SetLine(std::span<const Vector2> line, float width, bool isClosed = false);

    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;

private:
    /// A side that belongs to one triangle only, and so to the mesh's outer edge.
    struct Side {
        std::uint16_t from;
        std::uint16_t to;
        std::uint16_t inside;  ///< the triangle's third point
    };
    void FindRim();
    /// Continues the corners and their triangles beyond the outer edge, where they fade.
    void AddRim(float width, std::vector<Vertex>& corners, std::vector<std::uint16_t>& all) const;

    std::vector<Side> rim;
    std::vector<std::uint16_t> rimOf;  ///< the triangles that it was found for
};

}  // namespace engine
