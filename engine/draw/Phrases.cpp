/*
 * Splits a text into the pieces that a line break must not tear apart. ICU proposes the borders;
 * in a text with kana each one but the last must also pass EndsPhrase, and a refused border lets
 * the piece grow up to the next. The pieces are views into the caller's text, follow one another
 * without gaps, and live only as long as it does.
 */
#include "engine/draw/Phrases.h"

#include <memory>

#include <unicode/brkiter.h>
#include <unicode/utext.h>

namespace engine {
namespace {

/// None where the system lacks its data.
icu::BreakIterator* Borders() {
    // Made at the first call and kept, so all calls share one iterator and each must set its own
    // text first.
    static const std::unique_ptr<icu::BreakIterator> borders = [] {
        UErrorCode error = U_ZERO_ERROR;
        const icu::Locale byPhrase = icu::Locale::forLanguageTag("ja-u-lw-phrase", error);
        return std::unique_ptr<icu::BreakIterator>(icu::BreakIterator::createLineInstance(byPhrase, error));
    }();
    return borders.get();
}

constexpr std::int64_t kana = 3;  // bytes

char32_t LetterAt(UText* text, std::int64_t byte) {
    return static_cast<char32_t>(utext_char32At(text, byte));
}
bool IsHiragana(char32_t letter) {
    return letter >= U'ぁ' && letter <= U'ゖ';
}
bool IsOneOf(std::u32string_view letters, char32_t letter) {
    return letters.find(letter) < letters.size();
}

/// As お茶 does.
bool BeginsPolitely(UText* text, std::int64_t at) {
    // Hiragana take three bytes in UTF-8, so the second letter starts at that distance.
    return IsOneOf(U"おご", LetterAt(text, at)) && !IsHiragana(LetterAt(text, at + kana));
}

/// ICU also cuts numbers, endings, and words that it doesn't know. A Japanese phrase ends with a mark or in
/// hiragana; where the next one begins in hiragana too, only after a particle.
bool EndsPhrase(UText* text, std::int64_t end) {
    // The byte before the border may be the last of several; ICU returns the whole letter around
    // it.
    const char32_t last = LetterAt(text, end - 1);
    const char32_t next = LetterAt(text, end);
    // An opening bracket stays with what follows, and a closing one with the hiragana behind it,
    // as in 」と.
    if (!u_isalnum(static_cast<UChar32>(last))) return last != U'「' && (last != U'」' || !IsHiragana(next));
    if (!IsHiragana(last)) return false;
    if (last == U'の' && IsOneOf(U"こそあど", LetterAt(text, end - 2 * kana))) return false;  // この人
    if (!IsHiragana(next)) return !IsOneOf(U"きぎけげしびみり", last);                        // 巻き上げ機
    return IsOneOf(U"をはがにともへの", last) || BeginsPolitely(text, end);
}

}  // namespace

std::vector<std::string_view> Phrases(std::string_view text) {
    icu::BreakIterator* const borders = Borders();
    UErrorCode error = U_ZERO_ERROR;
    UText* const source = utext_openUTF8(nullptr, text.data(), static_cast<std::int64_t>(text.size()), &error);
    if (borders) borders->setText(source, error);
    std::vector<std::string_view> phrases;
    if (!borders || U_FAILURE(error)) {
        phrases.push_back(text);
    } else {
        const bool isJapanese = IsJapanese(text);
        std::size_t begin = 0;
        for (int border = borders->next(); border != icu::BreakIterator::DONE; border = borders->next()) {
            auto end = static_cast<std::size_t>(border);
            if (isJapanese && end < text.size()) {
                // A border between お and 茶 moves back three bytes, so that the お goes with its
                // word. If nothing is left before it, the border is skipped.
                if (BeginsPolitely(source, border - kana)) end -= kana;
                if (end == begin || !EndsPhrase(source, static_cast<std::int64_t>(end))) continue;
            }
            phrases.push_back(text.substr(begin, end - begin));
            begin = end;
        }
    }
    utext_close(source);
    return phrases;
}

// In UTF-8 these letters start with E3 and a second byte from 81 to 83. A text of kanji alone
// gives false.
bool IsJapanese(std::string_view text) {
    // Hiragana and katakana: U+3040 to U+30FF
    for (std::size_t at = text.find('\xE3'); at < text.size(); at = text.find('\xE3', at + 1))
        if (at + 1 < text.size() && text[at + 1] >= '\x81' && text[at + 1] <= '\x83') return true;
    return false;
}

}  // namespace engine
