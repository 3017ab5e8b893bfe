/*
 * Turns text into colours and back. Parse looks a name up in the table and calls itself with the
 * code found there, so names and codes are read the same way. ToText goes through ToBytes, which
 * clamps and rounds each part.
 */
#include "engine/base/Color.h"

#include <array>
#include <charconv>
#include <utility>

#include <fmt/core.h>

namespace engine {
namespace {

constexpr std::array<std::pair<std::string_view, std::string_view>, 16> names{{
    {"black", "#000000"},
    {"white", "#FFFFFF"},
    {"red", "#FF0000"},
    {"green", "#008000"},
    {"blue", "#0000FF"},
    {"yellow", "#FFFF00"},
    {"orange", "#FFA500"},
    {"purple", "#800080"},
    {"grey", "#808080"},
    {"gray", "#808080"},
    {"cyan", "#00FFFF"},
    {"magenta", "#FF00FF"},
    {"lime", "#00FF00"},
    {"brown", "#A52A2A"},
    {"teal", "#008080"},
    {"clear", "#00000000"},
}};

}  // namespace

std::optional<Color> Color::Parse(std::string_view text) {
    for (const auto& [name, code] : names)
        if (text == name) return Parse(code);
    if (!text.starts_with('#')) return std::nullopt;

    const std::string_view digits = text.substr(1);
    std::uint32_t bits = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), bits, 16);
    // Reading stops at the first character that is no hex digit, so all of them must be used up;
    // no digits, or a number beyond 32 bits, fail as well.
    if (error != std::errc{} || end != digits.data() + digits.size()) return std::nullopt;

    const auto byte = [&](unsigned shift) { return static_cast<float>(bits >> shift & 0xFFU) / 255; };
    // One digit stands for a doubled one: the 8 in "#F80" gives 8 / 15, the same as 0x88 / 255.
    const auto nibble = [&](unsigned shift) { return static_cast<float>(bits >> shift & 0xFU) / 15; };
    switch (digits.size()) {
        case 3: return Color{nibble(8), nibble(4), nibble(0), 1};
        case 6: return Color{byte(16), byte(8), byte(0), 1};
        case 8: return Color{byte(24), byte(16), byte(8), byte(0)};
        default: return std::nullopt;
    }
}

std::string Color::ToText() const {
    const std::uint32_t bytes = ToBytes();
    // ToBytes keeps red in the lowest byte, so the shifts run opposite to those in Parse.
    const auto part = [&](unsigned shift) { return bytes >> shift & 0xFFU; };
    const std::string opaque = fmt::format("#{:02X}{:02X}{:02X}", part(0), part(8), part(16));
    return part(24) == 0xFF ? opaque : fmt::format("{}{:02X}", opaque, part(24));
}

}  // namespace engine
