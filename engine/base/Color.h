#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Math.h"

namespace engine {

/// A colour with its opacity, each part from 0 to 1, not multiplied by the opacity.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    /// Reads "#RGB", "#RRGGBB", "#RRGGBBAA" and the few names that texts use, such as "red".
    static std::optional<Color> Parse(std::string_view text);
    /// "#RRGGBBAA"; without the last two digits for an opaque colour.
    std::string ToText() const;

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
    constexpr Color operator+(const Color& o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    constexpr Color operator-(const Color& o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
    friend constexpr bool operator==(const Color&, const Color&) = default;

    /// Four bytes, red first in memory, as the graphics card reads them.
    constexpr std::uint32_t ToBytes() const {
        // By way of signed numbers, to which processors turn four at a time.
        const auto part = [](float value) {
            return static_cast<std::uint32_t>(static_cast<std::int32_t>(Clamp01(value) * 255 + 0.5F));
        };
        return part(r) | part(g) << 8U | part(b) << 16U | part(a) << 24U;
    }
};

}  // namespace engine
