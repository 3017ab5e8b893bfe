#include "engine/draw/MeshRenderer.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace engine {

DESCRIBE(MeshRenderer) {
    FIELDS(points, colors, triangles);
}

void MeshRenderer::SetLine(std::span<const Vector2> line, float width, bool isClosed) {
    points.clear();
    colors.clear();
    triangles.clear();
    const std::size_t count = line.size();
    if (count < 2) return;
    const auto side = [&](std::size_t from) {  // to the left of the stretch that begins there
        const Vector2 way = (line[(from + 1) % count] - line[from % count]).Normalized();
        return Vector2{-way.y, way.x};
    };
    for (std::size_t i = 0; i < count; ++i) {
        const Vector2 before = i > 0 || isClosed ? side(i + count - 1) : side(i);
        const Vector2 after = i + 1 < count || isClosed ? side(i) : before;
        // A corner reaches further out than the line is wide, though not as far as a sharp one would like to.
        const Vector2 middle = (before + after) * 0.5F;
        const Vector2 reach = middle / std::max(middle.LengthSquared(), 0.25F) * (width / 2);
        points.push_back(line[i] + reach);
        points.push_back(line[i] - reach);
    }
    for (std::size_t i = 0; i < (isClosed ? count : count - 1); ++i)
        for (const std::size_t corner : {0, 1, 2, 1, 3, 2})
            triangles.push_back(static_cast<std::uint16_t>((2 * i + corner) % points.size()));
}

void MeshRenderer::Draw(Painter& painter) {
    const auto isMissing = [this](std::uint16_t point) { return point >= points.size(); };
    if (std::ranges::any_of(triangles, isMissing)) return;  // half rewritten
    const Affine& toWorld = object->transform.ToWorld();
    const Paint paint = GetPaint();
    std::vector<Vertex> corners(points.size());
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Color color = i < colors.size() ? colors[i] * paint.tint : paint.tint;
        corners[i] = {toWorld.Point(points[i]), {}, color.ToBytes(), paint.fill.ToBytes(), paint.GreynessByte()};
    }
    painter.Draw(nullptr, corners, triangles);
}

Rect MeshRenderer::WorldBounds() const {
    if (points.empty()) return {};
    Rect bounds{points[0], points[0]};
    for (const Vector2 point : points) bounds = bounds.Union({point, point});
    return BoundsOf(bounds, object->transform.ToWorld());
}

}  // namespace engine
