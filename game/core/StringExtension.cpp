/*
 * Turns dates, numbers and amounts into text and back, and wraps text in style tags. Dates go
 * through Write and Read, which share a form and a locale: the invariant pair for saved slots, the
 * region's pair for the screen. Reading is forgiving: a date that can't be used becomes the
 * current time, and a number that can't be read becomes 0. Only ToAmount tells its caller that it
 * failed.
 */
#include "game/core/StringExtension.h"

#include <algorithm>
#include <ctime>
#include <optional>

#include <fmt/format.h>

#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_TimeManager.h"

namespace Root {
namespace {

using namespace std::chrono;
using DateTime = StringExtension::DateTime;

constexpr const char* SLOT_FORM = "%m/%d/%Y %H:%M:%S";
constexpr const char* REGION_FORM = "%x %X";
constexpr std::string_view THIN_SPACE = "\u202F";

locale_t Invariant() {
    // Made once on first use and kept for the whole run, so callers must not free it.
    static const locale_t locale = newlocale(LC_ALL_MASK, "C", nullptr);
    return locale;
}

/// The device's own; the invariant one where that isn't installed.
locale_t Region() {
    static const locale_t locale = newlocale(LC_ALL_MASK, "", nullptr);
    return locale ? locale : Invariant();
}

std::string Write(DateTime dt, const char* form, locale_t locale) {
    // Splits the moment into a date and a time of day, because tm wants them as separate fields.
    const auto day = floor<days>(dt);
    const year_month_day date(day);
    const hh_mm_ss time(dt - day);
    std::tm fields{};
    fields.tm_year = static_cast<int>(date.year()) - 1900;
    fields.tm_mon = static_cast<int>(static_cast<unsigned>(date.month())) - 1;
    fields.tm_mday = static_cast<int>(static_cast<unsigned>(date.day()));
    fields.tm_hour = static_cast<int>(time.hours().count());
    fields.tm_min = static_cast<int>(time.minutes().count());
    fields.tm_sec = static_cast<int>(time.seconds().count());
    char text[128] = "";
    strftime_l(text, sizeof text, form, &fields, locale);
    return text;
}

std::optional<DateTime> Read(const std::string& text, const char* form, locale_t locale) {
    std::tm fields{};
    const char* const end = strptime_l(text.c_str(), form, &fields, locale);
    // The form must use up the whole text; anything left over makes it unreadable.
    if (!end || *end) return std::nullopt;
    const year_month_day date = year(fields.tm_year + 1900) / (fields.tm_mon + 1) / fields.tm_mday;
    // Refuses days that the calendar lacks, such as February 30.
    if (!date.ok()) return std::nullopt;
    return local_days(date) + hours(fields.tm_hour) + minutes(fields.tm_min) + seconds(fields.tm_sec);
}

/// Takes a mark off the start or the end of a number, if it stands there.
bool TakeMark(std::string_view& number, std::string_view mark) {
    // The caller's view is trimmed even when no mark is found, so later tests see no outer spaces.
    number = engine::text::Trim(number);
    if (number.starts_with(mark))
        number.remove_prefix(mark.size());
    else if (number.ends_with(mark))
        number.remove_suffix(mark.size());
    else
        return false;
    return true;
}

}  // namespace

std::string StringExtension::ConvertToSlotString(DateTime dt) {
    return Write(dt, SLOT_FORM, Invariant());
}

std::string StringExtension::ConvertToUIString(DateTime dt) {
    return Write(dt, REGION_FORM, Region());
}

DateTime StringExtension::TryExtractingDateFromSlotString(std::string_view date, bool mustBeFromPast) {
    const ROOT_TimeManager* const clock = Managers::TimeManager();
    // Without a time manager, "now" is the start of 1970.
    const DateTime now = clock ? clock->CurrentDateTime() : DateTime();
    const std::string text(engine::text::Trim(date));
    auto read = Read(text, SLOT_FORM, Invariant());
    // The slot form goes first, as its meaning doesn't depend on the device's region.
    if (!read) read = Read(text, REGION_FORM, Region());
    return !read || (mustBeFromPast && *read > now) ? now : *read;
}

float StringExtension::TryExtractingFloatFromString(std::string_view str) {
    std::string text(str);
    std::ranges::replace(text, ',', '.');
    if (const std::size_t point = text.rfind('.'); point != std::string::npos) {
        const auto fraction = text.begin() + static_cast<std::ptrdiff_t>(point);
        // Only the last separator counts as the decimal point: "1.234,56" has become "1.234.56"
        // and now turns into "1234.56". A lone comma is therefore a decimal point too, and "1,234"
        // is read as 1.234.
        text.erase(std::remove(text.begin(), fraction, '.'), fraction);
    }
    std::string_view number = text;
    TakeMark(number, "¤");
    // Brackets mean a negative amount, as in bookkeeping: "(5)" is -5.
    const bool isInBrackets = number.starts_with('(') && TakeMark(number, ")") && TakeMark(number, "(");
    const bool isNegative = isInBrackets || TakeMark(number, "-");
    if (!isNegative) TakeMark(number, "+");
    // Once more, for a currency mark that stood behind the sign, as in "-¤5".
    TakeMark(number, "¤");
    // A second sign makes the number invalid, so "--5" and "(-5)" both give 0.
    if (number.starts_with('+') || number.starts_with('-')) return 0;
    const float value = engine::text::ToFloat(number).value_or(0);
    return isNegative ? -value : value;
}

std::string StringExtension::FromAmount(std::uint32_t amount) {
    std::string text = std::to_string(amount);
    // Goes from right to left so that the places still to come don't shift: 1234567 is split at 4
    // and then at 1, giving 1, 234 and 567. Up to three digits stay whole.
    for (std::size_t place = text.size(); place > 3;) text.insert(place -= 3, THIN_SPACE);
    return text;
}

std::optional<std::uint32_t> StringExtension::ToAmount(std::string_view text) {
    // Takes out the separators that FromAmount puts in, so its texts can be read back.
    const auto number = engine::text::ToInteger(engine::text::Replace(std::string(text), THIN_SPACE, ""));
    // Negative numbers and those above 4294967295 are refused rather than wrapped round.
    return number && std::in_range<std::uint32_t>(*number) ? std::optional(static_cast<std::uint32_t>(*number))
                                                           : std::nullopt;
}

std::string StringExtension::ToFirstUppercase(std::string_view text) {
    // Lowers the rest as well: "hELLO" becomes "Hello".
    return engine::text::Upper(engine::text::Part(text, 0, 1)) + engine::text::Lower(engine::text::Part(text, 1));
}

std::string StringExtension::Color(std::string_view input, std::string_view color) {
    // The input goes in as it is, so text that already has tags can be nested.
    return fmt::format("<color={}>{}</color>", color, input);
}

std::string StringExtension::Bold(std::string_view input) {
    return fmt::format("<b>{}</b>", input);
}

std::string StringExtension::Italic(std::string_view input) {
    return fmt::format("<i>{}</i>", input);
}

}  // namespace Root
