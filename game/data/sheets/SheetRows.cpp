/*
 * Holds a table's cells as views and reads them as words and numbers. TryReadPlain walks the JSON
 * once, pointing cells straight into it and copying only texts with escapes; at any other shape it
 * clears everything and returns false, so that the caller can use a full parser. All rows share
 * one flat list of cells and ends marks where each stops, so a row's cells have to be added before
 * its EndRow.
 */
#include "game/data/sheets/SheetRows.h"

#include <utility>

#include "engine/base/Text.h"

namespace Root {
namespace {

/// The length of the blank at the start of a text, 0 when there is none. Tables are written in office programs,
/// which like to leave blanks that don't break, so those of Unicode count too.
std::size_t BlankLength(std::string_view text) {
    const auto byte = [text](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0U; };
    const unsigned first = byte(0);
    if (first < 0x80) return first == ' ' || (first >= '\t' && first <= '\r') ? 1 : 0;
    if (first == 0xC2) return byte(1) == 0x85 || byte(1) == 0xA0 ? 2 : 0;
    if (first < 0xE1 || first > 0xE3) return 0;
    // Puts the payload bits of three bytes together: E3 80 80 gives 3 << 12, which is 0x3000.
    const unsigned character = (first & 0x0FU) << 12U | (byte(1) & 0x3FU) << 6U | (byte(2) & 0x3FU);
    const bool isBlank = character == 0x1680 || (character >= 0x2000 && character <= 0x200A) ||
                         character == 0x2028 || character == 0x2029 || character == 0x202F || character == 0x205F ||
                         character == 0x3000;
    return isBlank ? 3 : 0;
}

/// Calls for each word, in its order.
template <class Use>
void ForEachWord(std::string_view text, const Use& use) {
    std::size_t start = 0;
    // The loop also visits text.size(), where the end acts as a blank and hands over the last
    // word. For "a  b", use gets "a" at 1, nothing at 2, and "b" at 4.
    for (std::size_t at = 0; at <= text.size();) {
        const std::size_t blank = BlankLength(text.substr(at));
        if (blank == 0 && at < text.size()) {
            ++at;
            continue;
        }
        if (at > start) use(text.substr(start, at - start));
        // At the end blank is 0, and the step of at least 1 is what ends the loop.
        at += std::max<std::size_t>(blank, 1);
        start = at;
    }
}

template <class Number>
std::optional<Number> NumberFrom(std::string_view cell) {
    const std::optional<std::int64_t> number = engine::text::ToInteger(cell);
    // A number outside the type's range gives none instead of wrapping: 3000000000 fits uint32_t
    // but not int32_t.
    return number && std::in_range<Number>(*number) ? std::optional(static_cast<Number>(*number)) : std::nullopt;
}

}  // namespace

std::string SheetCellAccessor::Trimmed() const {
    std::string trimmed;
    trimmed.reserve(cell.size());
    ForEachWord(cell, [&trimmed](std::string_view word) {
        if (!trimmed.empty()) trimmed += ' ';
        trimmed += word;
    });
    return trimmed;
}

bool SheetCellAccessor::IsBlank() const {
    bool isBlank = true;
    ForEachWord(cell, [&isBlank](std::string_view) { isBlank = false; });
    return isBlank;
}

std::vector<std::string> SheetCellAccessor::AsArrayOfStrings() const {
    std::vector<std::string> words;
    ForEachWord(cell, [&words](std::string_view word) { words.emplace_back(word); });
    return words;
}

std::optional<std::int32_t> SheetCellAccessor::Int() const {
    return NumberFrom<std::int32_t>(cell);
}

std::optional<std::uint32_t> SheetCellAccessor::UnsignedInt() const {
    return NumberFrom<std::uint32_t>(cell);
}

SheetRowAccessor SheetRows::operator[](int row) const {
    const auto index = static_cast<std::size_t>(row);
    // The ends are running totals: rows of 2 and 3 cells give 2 and 5, so row 1 starts at 2 and
    // has 3 cells. The argument has to be from 0 to Count() - 1.
    const std::size_t start = index == 0 ? 0 : ends[index - 1];
    return SheetRowAccessor(std::span(cells).subspan(start, ends[index] - start));
}

void SheetRows::Clear() {
    cells.clear();
    ends.clear();
    written.clear();
}

void SheetRows::AddCell(std::string text) {
    // A deque leaves its elements in place when it grows at the end, so earlier views stay valid;
    // a growing vector would move short strings and their characters with them.
    cells.push_back(written.emplace_back(std::move(text)));
}

namespace {

/// Walks through the usual shape of a table's text.
class PlainReader {
public:
    explicit PlainReader(std::string_view text) : at(text.data()), end(at + text.size()) {}

    bool IsAtEnd() {
        while (at < end && (*at == ' ' || *at == '\n' || *at == '\r' || *at == '\t')) ++at;
        return at == end;
    }
    // A mismatch uses up only blanks, so the caller may try another character next.
    bool Take(char expected) {
        if (IsAtEnd() || *at != expected) return false;
        ++at;
        return true;
    }

    /// What stands between two quotes, as it stands there.
    bool TakeText(std::string_view& text, bool& hasEscapes) {
        if (!Take('"')) return false;
        const char* const start = at;
        hasEscapes = false;
        for (; at < end && *at != '"'; ++at) {
            const auto byte = static_cast<unsigned char>(*at);
            if (byte < 0x20) return false;
            if (byte >= 0x80) isPlain = false;
            if (byte == '\\') {
                hasEscapes = true;
                // Steps over the escaped character, so that an escaped quote doesn't end the text.
                // A text therefore can't end in a lone backslash, and TryUnescape finds a
                // character after each one.
                if (++at == end) return false;
            }
        }
        if (at == end) return false;
        text = {start, at++};
        return true;
    }

    bool isPlain = true;  ///< nothing but ASCII so far

private:
    const char* at;
    const char* const end;
};

/// False for the rare ways to write a character.
bool TryUnescape(std::string_view text, std::string& result) {
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '\\') {
            result += text[i];
            continue;
        }
        constexpr std::string_view escaped = "\"\\/nt";
        const std::size_t which = escaped.find(text[++i]);
        if (which == std::string_view::npos) return false;
        result += "\"\\/\n\t"[which];
    }
    return true;
}

}  // namespace

bool SheetRows::TryReadPlain(std::string_view json) {
    Clear();
    PlainReader reader(json);
    const auto takeCell = [&] {
        std::string_view text;
        bool hasEscapes = false;
        if (!reader.TakeText(text, hasEscapes)) return false;
        if (!hasEscapes) {
            cells.push_back(text);
            return true;
        }
        std::string unescaped;
        if (!TryUnescape(text, unescaped)) return false;
        AddCell(std::move(unescaped));
        return true;
    };
    /// Items between brackets.
    const auto takeList = [&reader](const auto& takeItem) {
        if (!reader.Take('[')) return false;
        if (reader.Take(']')) return true;
        // After a comma another item has to follow, so a trailing comma is refused.
        do {
            if (!takeItem()) return false;
        } while (reader.Take(','));
        return reader.Take(']');
    };
    const auto takeRow = [&] {
        if (!takeList(takeCell)) return false;
        EndRow();
        return true;
    };
    std::string_view name;
    bool hasEscapes = false;
    // The first mismatch ends the chain. The check of the whole text comes last, and only if a
    // byte outside ASCII turned up.
    const bool isRead = reader.Take('{') && reader.TakeText(name, hasEscapes) && name == "values" &&
                        reader.Take(':') && takeList(takeRow) && reader.Take('}') && reader.IsAtEnd() &&
                        (reader.isPlain || engine::text::IsValid(json));
    if (!isRead) Clear();
    return isRead;
}

}  // namespace Root
