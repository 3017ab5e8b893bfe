#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Vector.h"

namespace engine {

constexpr float DegreesToRadians = std::numbers::pi_v<float> / 180;

/// 0 for what is no number.
constexpr float Clamp01(float value) {
    return std::min(std::max(0.0F, value), 1.0F);
}

/// Without its fraction, and brought into the range, both of which rulers and divisions can leave; the least for
/// what is no number.
constexpr int WholeBetween(int least, int most, float value) {
    if (!(value > static_cast<float>(least))) return least;
    return value < static_cast<float>(most) ? static_cast<int>(value) : most;
}

/// The way from a to b: 0 gives a, 1 gives b, and what lies beyond goes on along the line.
template <class T>
constexpr T Lerp(const T& a, const T& b, float share) {
    return a + (b - a) * share;
}

/// Where the value lies between a and b, from 0 to 1; 0 when they are equal.
constexpr float InverseLerp(float a, float b, float value) {
    return a == b ? 0 : Clamp01((value - a) / (b - a));
}

/// The value brought into [0, length), also from below.
inline float Repeat(float value, float length) {
    const float rest = value - std::floor(value / length) * length;
    return rest < length ? rest : 0;  // just below 0 rounds to the whole length
}

/// The shortest turn from one angle to another, in degrees from -180 to 180.
inline float AngleBetween(float from, float to) {
    return Repeat(to - from + 180, 360) - 180;
}

inline float MoveTowards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + std::copysign(step, to - from);
}

inline Vector2 MoveTowards(Vector2 from, Vector2 to, float step) {
    const Vector2 way = to - from;
    return way.Length() <= step ? to : from + way.Normalized() * step;
}

inline Vector2 Rotated(Vector2 v, float degrees) {
    const float s = std::sin(degrees * DegreesToRadians);
    const float c = std::cos(degrees * DegreesToRadians);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

}  // namespace engine
