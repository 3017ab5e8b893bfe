#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

using Bytes = std::vector<std::uint8_t>;

/// As one zlib stream, as small as it gets; none when the memory is full.
std::optional<Bytes> Compress(std::string_view text);
/// None for damaged bytes, and for a text beyond the largest size: a few bytes could fill the memory.
std::optional<std::string> Decompress(std::span<const std::uint8_t> packed, std::size_t largest);

/// Tells whether bytes are still the same, and nothing about who made them.
using Md5 = std::array<std::uint8_t, 16>;
Md5 Md5Of(std::span<const std::uint8_t> bytes);

}  // namespace engine
