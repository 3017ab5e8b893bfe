#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Root {

/// Texts that are kept or shown: dates, decimal numbers as designers type them, and marked words.
class StringExtension {
public:
    using DateTime = std::chrono::local_seconds;

    /// "12/24/2026 18:30:00": month first, the same on every device, so that saves can move.
    static std::string ConvertToSlotString(DateTime dt);
    /// As the device's region writes it.
    static std::string ConvertToUIString(DateTime dt);
    /// Now, when the text is no date, or one that can't have come yet.
    static DateTime TryExtractingDateFromSlotString(std::string_view date, bool mustBeFromPast = true);

    /// With a comma or a point before the fraction: "1.234,5" and "1,234.5" are the same. 0 for what is no number.
    static float TryExtractingFloatFromString(std::string_view str);
    /// "12 480", as amounts are shown: a thin space before each three digits.
    static std::string FromAmount(std::uint32_t amount);
    /// The same back again, also without spaces. None for what is no amount.
    static std::optional<std::uint32_t> ToAmount(std::string_view text);
    static std::string ToFirstUppercase(std::string_view text);

    static std::string Color(std::string_view input, std::string_view color);
    static std::string Bold(std::string_view input);
    static std::string Italic(std::string_view input);
};

}  // namespace Root
