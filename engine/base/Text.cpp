/*
 * Measures, cuts, converts and compares UTF-8 text with the help of GLib. Positions are given in
 * characters and turned into bytes by ByteOf, which recognizes the bytes that continue a
 * character. Functions that hand text to GLib's converters pass it through Valid first, since
 * those expect proper UTF-8. Numbers are read with from_chars, which ignores the locale.
 */
#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <memory>

#include <fmt/format.h>
#include <glib.h>

namespace engine::text {
namespace {

// Takes over a string that GLib allocated: it is copied, then released with g_free even if the
// copying throws. Null becomes an empty text.
std::string Take(gchar* made) {
    const std::unique_ptr<gchar, decltype(&g_free)> owner(made, g_free);
    return made ? std::string(made) : std::string();
}

bool IsContinuation(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0U) == 0x80U;
}

// Counts the bytes before the given character, and stops at the end of a shorter text. In "äb",
// character 1 starts at byte 2, because ä takes two bytes. Continuation bytes without a leading
// byte are skipped uncounted.
std::size_t ByteOf(std::string_view text, std::size_t character) {
    std::size_t at = 0;
    while (at < text.size() && (character > 0 || IsContinuation(text[at]))) {
        if (!IsContinuation(text[at])) --character;
        ++at;
        while (at < text.size() && IsContinuation(text[at])) ++at;
    }
    return at;
}

template <class Number>
std::optional<Number> Parse(std::string_view text) {
    text = Trim(text);
    // from_chars accepts a minus but no plus, so one plus is dropped. In "+-5" it stays, which
    // makes the parsing fail instead of giving -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Number value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Parsing must reach the end: "12px" stops after the 2 and gives none, as do an empty text and
    // a number out of range.
    if (error != std::errc{} || end != text.data() + text.size()) return std::nullopt;
    return value;
}

}  // namespace

std::size_t Length(std::string_view text) {
    return static_cast<std::size_t>(
        std::count_if(text.begin(), text.end(), [](char byte) { return !IsContinuation(byte); }));
}

std::string Part(std::string_view text, std::size_t first, std::size_t count) {
    const std::string_view rest = text.substr(ByteOf(text, first));
    return std::string(rest.substr(0, count == std::string::npos ? count : ByteOf(rest, count)));
}

std::u32string Decode(std::string_view text) {
    const std::string valid = Valid(text);
    glong length = 0;
    // The fast conversion doesn't check its input, so it must get the valid copy.
    const std::unique_ptr<gunichar, decltype(&g_free)> characters(
        g_utf8_to_ucs4_fast(valid.data(), static_cast<glong>(valid.size()), &length), g_free);
    return {characters.get(), characters.get() + length};
}

std::string Encode(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters) {
        gchar bytes[6];
        // Surrogates and values above 0x10FFFF are no characters and become U+FFFD.
        const bool known = g_unichar_validate(character);
        text.append(bytes, static_cast<std::size_t>(g_unichar_to_utf8(known ? character : 0xFFFD, bytes)));
    }
    return text;
}

std::string Upper(std::string_view text) {
    const std::string valid = Valid(text);
    return Take(g_utf8_strup(valid.data(), static_cast<gssize>(valid.size())));
}

std::string Lower(std::string_view text) {
    const std::string valid = Valid(text);
    return Take(g_utf8_strdown(valid.data(), static_cast<gssize>(valid.size())));
}

bool IsValid(std::string_view text) {
    return g_utf8_validate_len(text.data(), text.size(), nullptr);
}

bool IsWord(std::string_view text) {
    // Marks count too, so a letter written as a base and a combining accent still belongs to a
    // word. The test for empty is needed because all_of is true of nothing.
    return !text.empty() && std::ranges::all_of(Decode(text), [](char32_t character) {
        return g_unichar_isalnum(character) || g_unichar_ismark(character) || character == '_';
    });
}

std::string Valid(std::string_view text) {
    if (IsValid(text)) return std::string(text);
    return Take(g_utf8_make_valid(text.data(), static_cast<gssize>(text.size())));
}

std::string Excerpt(std::string_view text, std::size_t most) {
    // The cut may break a character, but in valid text only one past the limit: for 200 characters
    // it keeps 800 bytes, and the 797 or more before a broken one already hold 200.
    std::string line = Part(Valid(text.substr(0, 4 * most)), 0, most);  // a character takes four bytes at most
    std::ranges::replace_if(
        line, [](char byte) { return static_cast<unsigned char>(byte) < ' '; }, ' ');
    if (Length(text) > most) line += "...";
    return line;
}

std::string_view Trim(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n\f\v";
    const std::size_t first = text.find_first_not_of(blanks);
    // A text of blanks alone has to end here, as substr throws for a start beyond the end.
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    // There is one piece more than there are separators: "a,,b" gives "a", "" and "b", and an
    // empty text gives one empty piece. The pieces are views into the caller's text and must not
    // outlive it.
    for (;;) {
        const std::size_t end = text.find(separator);
        pieces.push_back(text.substr(0, end));
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

bool Contains(std::string_view list, char separator, std::string_view piece) {
    const auto pieces = Split(list, separator);
    return std::ranges::find(pieces, piece) != pieces.end();
}

std::string Replace(std::string text, std::string_view piece, std::string_view other) {
    // The search goes on behind what was put in, so replacing "a" with "aa" ends instead of
    // finding its own result again.
    for (std::size_t at = 0; !piece.empty() && (at = text.find(piece, at)) != std::string::npos; at += other.size())
        text.replace(at, piece.size(), other);
    return text;
}

bool EqualIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, g_ascii_tolower, g_ascii_tolower);
}

std::optional<float> ToFloat(std::string_view text) {
    const std::optional<float> value = Parse<float>(text);
    // from_chars also reads "inf" and "nan", which are turned away here.
    return value && std::isfinite(*value) ? value : std::nullopt;
}

std::optional<std::int64_t> ToInteger(std::string_view text) {
    return Parse<std::int64_t>(text);
}

std::string FromFloat(float value) {
    return fmt::format("{}", value);
}

}  // namespace engine::text
