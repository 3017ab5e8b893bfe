#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Affine.h"
#include "engine/base/Rect.h"

namespace engine {

class Object;

/// Where an object is: place, turn and scale in its parent's space, and a depth beside them that sorts
/// drawing and picking. Smaller depth is nearer.
///
/// A rectangle is a transform that also has a size. It hangs on its parent's rectangle by anchors (shares
/// of the parent, from the lower left) and turns and scales about its pivot, as the interface and the
/// boards need it.
class Transform {
public:
    explicit Transform(Object& object) : object(object) {}
    Transform(const Transform&) = delete;
    Transform& operator=(const Transform&) = delete;

    /// The pivot's place in the parent's space, counted from the parent's pivot.
    Vector3 Position() const;
    void SetPosition(Vector2 position);  ///< keeps the depth
    void SetPosition(const Vector3& position);
    float Depth() const { return depth; }
    void SetDepth(float depth);
    float Rotation() const { return rotation; }  ///< in degrees, against the clock
    void SetRotation(float degrees);
    Vector2 Scale() const { return scale; }
    void SetScale(Vector2 scale);
    void SetScale(float both) { SetScale(Vector2{both, both}); }

    const Affine& ToWorld() const {
        Settle();
        return world;
    }
    Vector2 ToWorld(Vector2 local) const { return ToWorld().Point(local); }
    Vector2 FromWorld(Vector2 world) const { return ToWorld().Inverse().Point(world); }
    Vector3 WorldPosition() const {
        Settle();
        return {world.origin, worldDepth};
    }
    void SetWorldPosition(Vector2 position);  ///< keeps the depth
    void SetWorldPosition(const Vector3& position);
    float WorldRotation() const;
    void SetWorldRotation(float degrees);
    Vector2 WorldScale() const;  ///< lengths of a step along x and y; mirrored x is negative

    bool IsRect() const { return isRect; }
    /// Gives a plain transform a size, hung on the middle of its parent.
    void MakeRect();
    Vector2 Size() const;
    /// Width and height under the present anchors.
    void SetSize(Vector2 size);
    /// Relative to the pivot, as everything that draws or measures inside wants it.
    Rect LocalRect() const;
    /// Lower left, upper left, upper right, lower right.
    std::array<Vector2, 4> WorldCorners() const;
    Rect WorldBounds() const;
    bool ContainsWorldPoint(Vector2 point) const { return LocalRect().Contains(FromWorld(point)); }

    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 pivot);
    /// The pivot's place, counted from the anchors.
    Vector2 AnchoredPosition() const { return isRect ? place : Vector2(Position()); }
    void SetAnchoredPosition(Vector2 position);
    /// How much larger the rectangle is than the span of its anchors.
    Vector2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vector2 delta);
    /// From the lower left anchor to the lower left corner, and the same at the upper right.
    Vector2 OffsetMin() const { return place - sizeDelta * pivot; }
    Vector2 OffsetMax() const { return place + sizeDelta * (Vector2{1, 1} - pivot); }
    void SetOffsets(Vector2 min, Vector2 max);

    /// Grows with every change of the place in the world or of the size, from whatever cause.
    std::uint32_t Version() const;

    void CopyFrom(const Transform& other);

private:
    friend class Object;

    const Transform* Parent() const;
    void Changed();  ///< what was worked out for this object and all below no longer holds
    void Settle() const {
        if (!isSettled) WorkOut();
    }
    void WorkOut() const;
    /// Where the anchors hold the pivot, in the parent's space.
    Vector2 AnchorPoint() const;

    Object& object;

    Vector2 place;  ///< in the parent's space; for a rectangle, from its anchors
    float depth = 0;
    float rotation = 0;
    Vector2 turn{1, 0};  ///< cosine and sine of the rotation
    Vector2 scale{1, 1};
    Vector2 anchorMin{0.5F, 0.5F};
    Vector2 anchorMax{0.5F, 0.5F};
    Vector2 pivot{0.5F, 0.5F};
    Vector2 sizeDelta;
    bool isRect = false;

    // Worked out on demand. While it isn't settled, neither is anything below.
    mutable bool isSettled = false;
    mutable Vector2 position;
    mutable Vector2 size;
    mutable Affine world;
    mutable float worldDepth = 0;
    std::uint32_t version = 1;
};

}  // namespace engine
