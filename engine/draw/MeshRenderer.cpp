/*
 * Turns lists of points, colours and triangles into corners in the world and hands them to the
 * painter. SetLine fills the lists from a path, with two points for each of its own. Draw adds a
 * soft rim on the way: FindRim looks for the outer sides and keeps them until the triangles
 * change, and AddRim lays fading quads along them, in copies that leave the lists as they were.
 */
#include "engine/draw/MeshRenderer.h"

#include <algorithm>
#include <limits>

#include "engine/data/Describe.h"

namespace engine {

DESCRIBE(MeshRenderer) {
    FIELDS(points, colors, triangles, softness);
}

namespace {

/// From a corner outwards, for an edge that moves out by 1 on both sides of it. It reaches further than that,
/// though not as far as a sharp corner would like to.
Vector2 Miter(Vector2 before, Vector2 after) {
    // For unit vectors, dividing by the squared length makes the result longer the sharper the
    // corner is: a right angle gives (0.5, 0.5) / 0.5 = (1, 1), which moves both sides by 1. The
    // bound of 0.25 keeps the reach at 2 or less, and two opposite vectors give zero instead of a
    // division by it.
    const Vector2 middle = (before + after) * 0.5F;
    return middle / std::max(middle.LengthSquared(), 0.25F);
}

}  // namespace

// The line must not be a view of this mesh's own points, which are emptied first. Fewer than two
// points leave an empty mesh.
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
        // An open line has no stretch before its first point or after its last, so its ends use
        // the one stretch they have and are cut off straight.
        const Vector2 before = i > 0 || isClosed ? side(i + count - 1) : side(i);
        const Vector2 after = i + 1 < count || isClosed ? side(i) : before;
        const Vector2 reach = Miter(before, after) * (width / 2);
        points.push_back(line[i] + reach);
        points.push_back(line[i] - reach);
    }
    // Point i of the line owns corners 2i on the left and 2i + 1 on the right. The remainder leads
    // a closed line back to its start: with 4 points, the last stretch joins corners 6 and 7 to 0
    // and 1.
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
        corners[i] = {toWorld.Point(points[i]), {}, color.ToBytes()};
    }
    if (softness <= 0) return painter.Draw(nullptr, corners, triangles, paint);
    FindRim();
    std::vector<std::uint16_t> all = triangles;
    // The corners are in the world by now, so the width must be too: at 100 pixels per unit, a
    // softness of 1 becomes 0.01.
    AddRim(softness / painter.PixelsPerUnit(), corners, all);
    painter.Draw(nullptr, corners, all, paint);
}

void MeshRenderer::FindRim() {
    if (rimOf == triangles) return;
    rimOf = triangles;
    rim.clear();
    for (std::size_t i = 0; i + 2 < triangles.size(); i += 3)
        for (std::size_t side = 0; side < 3; ++side)
            rim.push_back({triangles[i + side], triangles[i + (side + 1) % 3], triangles[i + (side + 2) % 3]});
    // The ends are compared without their direction, as neighbouring triangles may run along a
    // common side in opposite ways. Sorting brings equal sides together, so a look at both
    // neighbours is enough.
    const auto ends = [](const Side& side) { return std::minmax({side.from, side.to}); };
    std::ranges::sort(rim, {}, ends);
    std::vector<Side> single;
    for (std::size_t i = 0; i < rim.size(); ++i) {
        const bool isShared =
            (i > 0 && ends(rim[i]) == ends(rim[i - 1])) || (i + 1 < rim.size() && ends(rim[i]) == ends(rim[i + 1]));
        if (!isShared) single.push_back(rim[i]);
    }
    rim = std::move(single);
}

void MeshRenderer::AddRim(float width, std::vector<Vertex>& corners, std::vector<std::uint16_t>& all) const {
    const std::size_t count = corners.size();
    // The rim doubles the corners, and 16 bits must still number them; larger meshes are drawn
    // without it.
    if (2 * count > std::numeric_limits<std::uint16_t>::max()) return;
    std::vector<std::array<Vector2, 2>> outwards(count);  // of the sides that end there
    for (const Side& side : rim) {
        const Vector2 from = corners[side.from].position;
        const Vector2 way = (corners[side.to].position - from).Normalized();
        // The third point tells which side is inside, so triangles may turn either way and the
        // object may be mirrored.
        const bool isInsideLeft = Cross(way, corners[side.inside].position - from) > 0;
        const Vector2 outward = isInsideLeft ? Vector2{way.y, -way.x} : Vector2{-way.y, way.x};
        for (const std::uint16_t end : {side.from, side.to})
            outwards[end][outwards[end][0] == Vector2{} ? 0 : 1] = outward;
    }
    for (std::size_t i = 0; i < count; ++i) {
        Vertex faded = corners[i];
        faded.position += Miter(outwards[i][0], outwards[i][1]) * width;
        faded.tint &= 0xFFFFFFU;
        corners.push_back(faded);
    }
    const auto beyond = [count](std::uint16_t corner) { return static_cast<std::uint16_t>(count + corner); };
    for (const Side& side : rim)
        all.insert(all.end(), {side.from, side.to, beyond(side.from), side.to, beyond(side.to), beyond(side.from)});
}

Rect MeshRenderer::WorldBounds() const {
    return points.empty() ? Rect() : BoundsOf(BoundsOf(points), object->transform.ToWorld());
}

}  // namespace engine
