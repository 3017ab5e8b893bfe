#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "engine/collide/Piece.h"
#include "engine/scene/Component.h"

namespace engine {

/// An area of the world that can be clicked, searched for and touched by other areas. Its shape follows its
/// object, at this frame's place, mirrored and squashed too. Switched off it isn't found, yet it still knows
/// its bounds.
class Collider : public Component {
    DESCRIBED(Collider, Component)
public:
    Vector2 offset;  ///< of its middle, in the object's space

    Rect WorldBounds() const;
    bool Contains(Vector2 worldPoint) const;
    /// The point of the area that is nearest to the given one.
    Vector2 Nearest(Vector2 worldPoint) const;
    bool Overlaps(const Collider& other) const;

    void Enabled() override;
    void Disabled() override;

private:
    friend class Colliders;

    /// The shape as it lies in the world now.
    virtual void AddPieces(std::vector<Piece>& pieces) const = 0;

    std::uint64_t number = 0;  ///< since it was switched on; later ones have larger numbers
};

class BoxCollider : public Collider {
    DESCRIBED(BoxCollider, Collider)
public:
    Vector2 size{1, 1};  ///< none: as large as the object's rectangle

private:
    void AddPieces(std::vector<Piece>& pieces) const override;
};

/// Stays round when its object is stretched: the larger scale counts.
class CircleCollider : public Collider {
    DESCRIBED(CircleCollider, Collider)
public:
    float radius = 0.5F;

private:
    void AddPieces(std::vector<Piece>& pieces) const override;
};

/// A box with round ends at its two short sides.
class CapsuleCollider : public Collider {
    DESCRIBED(CapsuleCollider, Collider)
public:
    Vector2 size{1, 2};

private:
    void AddPieces(std::vector<Piece>& pieces) const override;
};

/// One or more outlines of any form; each is filled.
class PolygonCollider : public Collider {
    DESCRIBED(PolygonCollider, Collider)
public:
    std::vector<std::vector<Vector2>> paths;

private:
    void AddPieces(std::vector<Piece>& pieces) const override;

    using Triangle = std::array<Vector2, 3>;
    static void Cut(std::vector<Vector2> path, std::vector<Triangle>& triangles);

    mutable std::vector<std::vector<Vector2>> cutPaths;  ///< that the triangles were made from
    mutable std::vector<Triangle> triangles;
};

constexpr std::uint32_t AllLayers = 0xFFFFFFFF;

/// What lies there, nearest to the camera first: what a canvas over the world holds, then what is less deep; of
/// those equally deep, the last in the hierarchy, which is drawn on top. `layers` has a bit for each layer of
/// objects.
std::vector<Collider*> CollidersAt(Vector2 point, std::uint32_t layers = AllLayers);
std::vector<Collider*> CollidersAround(Vector2 center, float radius, std::uint32_t layers = AllLayers);
std::vector<Collider*> CollidersTouching(const Collider& area, std::uint32_t layers = AllLayers);

struct RayHit {
    Collider* collider = nullptr;
    Vector2 point;
    float distance = 0;
};
/// The first one on the way; areas that the ray starts in count at distance 0. Those on the same object as
/// `except` are left out.
RayHit FirstOnRay(Vector2 from, Vector2 direction, float length, std::uint32_t layers = AllLayers,
                  const Component* except = nullptr);

/// A component that implements this hears of every other area that its own object's areas touch, once in
/// each fixed step. A contact also ends, at once, when one of the two is hidden, switched off or destroyed;
/// then the other one hears of it.
class ContactListener {
public:
    virtual ~ContactListener() = default;
    virtual void ContactBegan(Collider& own, Collider& other) { (void)own, (void)other; }
    virtual void ContactGoesOn(Collider& own, Collider& other) { (void)own, (void)other; }
    virtual void ContactEnded(Collider& own, Collider& other) { (void)own, (void)other; }
};

}  // namespace engine
