#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Texts are UTF-8, and players count characters, not bytes. Nothing here depends on the machine's
/// language settings.
namespace text {

std::size_t Length(std::string_view text);
/// Characters from the first one on; positions beyond the end are brought into the text.
std::string Part(std::string_view text, std::size_t first, std::size_t count = std::string::npos);
std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view characters);
std::string Upper(std::string_view text);
std::string Lower(std::string_view text);
bool IsValid(std::string_view text);
/// Letters, digits and underscores of any script, and at least one of them.
bool IsWord(std::string_view text);
/// What isn't UTF-8 becomes the replacement character.
std::string Valid(std::string_view text);

/// For messages: what may be long or broken over lines, as a part of one line.
std::string Excerpt(std::string_view text, std::size_t most = 200);

std::string_view Trim(std::string_view text);
/// Pieces between separators, empty ones included.
std::vector<std::string_view> Split(std::string_view text, char separator);
/// Whether one of the pieces is the given one.
bool Contains(std::string_view list, char separator, std::string_view piece);
/// Puts another piece in the place of each one; an empty one is nowhere.
std::string Replace(std::string text, std::string_view piece, std::string_view other);
bool EqualIgnoringCase(std::string_view a, std::string_view b);  ///< for names: a to z only

/// The whole text as a number with a point; none when anything else stands in it.
std::optional<float> ToFloat(std::string_view text);
std::optional<std::int64_t> ToInteger(std::string_view text);
/// As short as it can be read back, with a point before its fraction.
std::string FromFloat(float value);

}  // namespace text
}  // namespace engine
