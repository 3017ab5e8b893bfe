/*
 * Describes a box by its distances from the object to each side, and derives corners, centre and
 * size from them on request. Nothing is cached, so the corners follow the object as it moves.
 */
#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The room that an object takes in the world, measured from its place to each side.
class BoundingBox : public Component {
    DESCRIBED(BoundingBox, Component)
public:
    using Vector3 = Vector3;

    // Distances, not coordinates: left 1 and right 3 span x from -1 to 3 round the object, with
    // width 4 and centre at 1.
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    float Left() const { return left; }
    float Right() const { return right; }
    float Top() const { return top; }
    float Bottom() const { return bottom; }
    Vector3 UpperLeft() const { return Corner(-left, top); }
    Vector3 UpperRight() const { return Corner(right, top); }
    Vector3 LowerLeft() const { return Corner(-left, -bottom); }
    Vector3 LowerRight() const { return Corner(right, -bottom); }
    Vector3 Min() const { return LowerLeft(); }
    Vector3 Max() const { return UpperRight(); }
    Vector3 Center() const { return Corner((right - left) / 2, (top - bottom) / 2); }
    Vector2 Size() const { return {left + right, top + bottom}; }
    Vector2 Extents() const { return Size() / 2; }

private:
    Vector3 Corner(float x, float y) const;
};

}  // namespace Root
