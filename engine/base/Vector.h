/*
 * Small value types for positions, directions and sizes, with the arithmetic on them. Operators
 * return new values, and the assigning ones are built on the plain ones. Vector2 and Vector3
 * convert into each other without a cast: going up sets z to 0 unless one is given, going down
 * drops it.
 */
#pragma once

#include <cmath>

namespace engine {

/// A point, a direction or a size in the plane: x to the right, y up.
struct Vector2 {
    float x = 0;
    float y = 0;

    // Compares exactly, without tolerance, so results of different calculations may differ in the
    // last digit.
    friend constexpr bool operator==(const Vector2&, const Vector2&) = default;
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2 operator+(Vector2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vector2 operator-(Vector2 other) const { return {x - other.x, y - other.y}; }
    // Multiplies x with x and y with y, as for scaling a size; Dot gives the single number.
    constexpr Vector2 operator*(Vector2 other) const { return {x * other.x, y * other.y}; }
    constexpr Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vector2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vector2 operator/(Vector2 other) const { return {x / other.x, y / other.y}; }
    constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }

    float Length() const { return std::hypot(x, y); }
    // Spares the root where lengths are only compared: (3, 4) gives 25 here and 5 from Length.
    constexpr float LengthSquared() const { return x * x + y * y; }
    /// The same direction with length 1; nothing stays nothing.
    Vector2 Normalized() const {
        const float length = Length();
        // Without the test, a zero vector would be divided by 0 and turn into NaN.
        return length > 0 ? *this / length : Vector2{};
    }
};

constexpr Vector2 operator*(float factor, Vector2 v) {
    return v * factor;
}
constexpr float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}
// Positive when b lies counterclockwise of a, negative when clockwise, 0 when they are parallel:
// (1, 0) and (0, 1) give 1. Its size is twice the area of the triangle between them.
constexpr float Cross(Vector2 a, Vector2 b) {
    return a.x * b.y - a.y * b.x;
}
inline float Distance(Vector2 a, Vector2 b) {
    return (a - b).Length();
}

/// A place in the world: the plane, and a depth that sorts drawing and picking. Smaller z is nearer.
struct Vector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vector3(Vector2 plane, float z = 0) : x(plane.x), y(plane.y), z(z) {}
    constexpr operator Vector2() const { return {x, y}; }

    // Depth counts as well: two places at the same point of the plane differ when their z does.
    friend constexpr bool operator==(const Vector3&, const Vector3&) = default;
    constexpr Vector3 operator+(const Vector3& other) const { return {x + other.x, y + other.y, z + other.z}; }
    constexpr Vector3 operator-(const Vector3& other) const { return {x - other.x, y - other.y, z - other.z}; }
    constexpr Vector3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    float Length() const { return std::sqrt(x * x + y * y + z * z); }
};

}  // namespace engine
