/*
 * Turns box, circle, capsule and polygon colliders into pieces in world coordinates and answers
 * questions about them. Each shape only supplies AddPieces; bounds, nearest point, containment and
 * overlap are worked out in the base class from the pieces, which are gathered anew for each
 * question and so follow the object's transform. Enabling and disabling a collider enters it in
 * the world's Colliders and takes it out.
 */
#include "engine/collide/Collider.h"

#include <algorithm>

#include "engine/base/Math.h"
#include "engine/collide/Colliders.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace engine {

DESCRIBE(Collider) {
    FIELDS(offset);
}
DESCRIBE(BoxCollider) {
    FIELDS(size);
}
DESCRIBE(CircleCollider) {
    FIELDS(radius);
}
DESCRIBE(CapsuleCollider) {
    FIELDS(size);
}
DESCRIBE(PolygonCollider) {
    FIELDS(paths);
}

void Collider::Enabled() {
    World::Part<Colliders>().Add(*this);
}

void Collider::Disabled() {
    World::Part<Colliders>().Remove(*this);
}

Rect Collider::WorldBounds() const {
    std::vector<Piece> pieces;
    AddPieces(pieces);
    const Vector2 middle = object->transform.ToWorld(offset);
    // A polygon without triangles has no pieces; its bounds shrink to the point where the offset
    // lies in the world.
    if (pieces.empty()) return {middle, middle};
    // Starts from a real piece, because a default Rect would pull the world's origin into the
    // bounds.
    Rect bounds = pieces[0].Bounds();
    for (const Piece& piece : pieces) bounds = bounds.Union(piece.Bounds());
    return bounds;
}

bool Collider::Contains(Vector2 worldPoint) const {
    std::vector<Piece> pieces;
    Colliders::AddPieces(*this, pieces);
    // A point is a circle of radius 0, so the test between pieces serves here too.
    const Piece point = Piece::Circle(worldPoint, 0);
    return Touch(pieces, {&point, 1});
}

Vector2 Collider::Nearest(Vector2 worldPoint) const {
    std::vector<Piece> pieces;
    AddPieces(pieces);
    if (pieces.empty()) return object->transform.ToWorld(offset);
    Vector2 nearest = pieces[0].Nearest(worldPoint);
    for (const Piece& piece : pieces) {
        const Vector2 point = piece.Nearest(worldPoint);
        if (Distance(point, worldPoint) < Distance(nearest, worldPoint)) nearest = point;
    }
    return nearest;
}

bool Collider::Overlaps(const Collider& other) const {
    std::vector<Piece> pieces;
    std::vector<Piece> others;
    Colliders::AddPieces(*this, pieces);
    Colliders::AddPieces(other, others);
    return Touch(pieces, others);
}

void BoxCollider::AddPieces(std::vector<Piece>& pieces) const {
    const Transform& transform = object->transform;
    // A size of zero stands for the transform's own rectangle. Any other is centered: (4, 2)
    // reaches from (-2, -1) to (2, 1).
    const Rect own = size == Vector2{} ? transform.LocalRect() : Rect::Around({}, size);
    const Affine& world = transform.ToWorld();
    // The offset is added before the transform, so it turns and scales with the object. Each
    // corner is mapped by itself, which keeps a turned box turned.
    const auto corner = [&](float x, float y) { return world.Point(offset + Vector2{x, y}); };
    pieces.push_back({{corner(own.min.x, own.min.y), corner(own.max.x, own.min.y), corner(own.max.x, own.max.y),
                       corner(own.min.x, own.max.y)},
                      4});
}

void CircleCollider::AddPieces(std::vector<Piece>& pieces) const {
    const Affine& world = object->transform.ToWorld();
    // The shape stays a circle under uneven scaling, and the longer axis decides: radius 2 with
    // axes of length 1 and 3 becomes 6.
    pieces.push_back(
        Piece::Circle(world.Point(offset), radius * std::max(world.right.Length(), world.up.Length())));
}

void CapsuleCollider::AddPieces(std::vector<Piece>& pieces) const {
    const Affine& world = object->transform.ToWorld();
    const Vector2 across = world.right * (size.x / 2);
    const Vector2 along = world.up * (size.y / 2);
    const bool isUpright = along.Length() >= across.Length();
    const Vector2 longer = isUpright ? along : across;
    const float radius = isUpright ? across.Length() : along.Length();
    const Vector2 middle = world.Point(offset);
    // The round ends belong to the size, so the segment is shorter by the radius on each side. An
    // unscaled size of (2, 6) has radius 1 and ends 2 from the middle: 2 + 2 + 1 + 1 = 6. With
    // equal sides both ends meet, and a circle remains.
    const Vector2 end = longer - longer.Normalized() * radius;
    pieces.push_back({{middle - end, middle + end}, 2, radius});
}

void PolygonCollider::AddPieces(std::vector<Piece>& pieces) const {
    // Cutting is repeated only when the paths differ from those cut last. The triangles are kept
    // in local coordinates, so moving the object needs no new cut. This const method writes to the
    // collider, so two threads must not ask the same one at once.
    if (cutPaths != paths) {
        triangles.clear();
        for (const std::vector<Vector2>& path : paths) Cut(path, triangles);
        cutPaths = paths;
    }
    const Affine& world = object->transform.ToWorld();
    for (const Triangle& triangle : triangles)
        pieces.push_back({{world.Point(offset + triangle[0]), world.Point(offset + triangle[1]),
                           world.Point(offset + triangle[2])},
                          3});
}

/// Cuts off one corner after another that no other part of the outline reaches into.
void PolygonCollider::Cut(std::vector<Vector2> path, std::vector<Triangle>& triangles) {
    float area = 0;
    // Adds up twice the signed area, which is negative for a clockwise outline. Such a path is
    // reversed, because isFree expects counterclockwise corners.
    for (std::size_t i = 0; i < path.size(); ++i) area += Cross(path[i], path[(i + 1) % path.size()]);
    if (area < 0) std::ranges::reverse(path);

    // A corner may go if it doesn't turn right and no other point lies in its triangle or on the
    // edge. Points are compared by value, so a repeated corner point doesn't block it.
    const auto isFree = [&path](const Triangle& corner) {
        const auto [a, b, c] = corner;
        return Cross(b - a, c - b) >= 0 && std::ranges::none_of(path, [&](Vector2 point) {
                   return point != a && point != b && point != c && Cross(b - a, point - a) >= 0 &&
                          Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0;
               });
    };
    std::size_t at = 0;
    // Each cut removes one point, so n points give n - 2 triangles, and fewer than three give
    // none.
    for (std::size_t tried = 0; path.size() > 2;) {
        const std::size_t count = path.size();
        const Triangle corner{path[(at + count - 1) % count], path[at % count], path[(at + 1) % count]};
        ++tried;
        // After a full round without a free corner the next one is cut regardless, so the loop
        // ends: with 4 points, the fifth try.
        if (!isFree(corner) && tried <= count) {  // an outline that crosses itself is cut anywhere in the end
            ++at;
            continue;
        }
        triangles.push_back(corner);
        path.erase(path.begin() + static_cast<std::ptrdiff_t>(at % count));
        tried = 0;
    }
}

}  // namespace engine
