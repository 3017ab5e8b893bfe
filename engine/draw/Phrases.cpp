#include "engine/draw/Phrases.h"

#include <memory>

#include <unicode/brkiter.h>
#include <unicode/utext.h>

namespace engine {
namespace {

/// None where the system lacks its data.
icu::BreakIterator* Borders() {
    static const std::unique_ptr<icu::BreakIterator> borders = [] {
        UErrorCode error = U_ZERO_ERROR;
        const icu::Locale byPhrase = icu::Locale::forLanguageTag("ja-u-lw-phrase", error);
        return std::unique_ptr<icu::BreakIterator>(icu::BreakIterator::createLineInstance(byPhrase, error));
    }();
    return borders.get();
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
        std::size_t begin = 0;
        for (int end = borders->next(); end != icu::BreakIterator::DONE; end = borders->next()) {
            phrases.push_back(text.substr(begin, static_cast<std::size_t>(end) - begin));
            begin = static_cast<std::size_t>(end);
        }
    }
    utext_close(source);
    return phrases;
}

bool IsJapanese(std::string_view text) {
    // Hiragana and katakana: U+3040 to U+30FF
    for (std::size_t at = text.find('\xE3'); at < text.size(); at = text.find('\xE3', at + 1))
        if (at + 1 < text.size() && text[at + 1] >= '\x81' && text[at + 1] <= '\x83') return true;
    return false;
}

}  // namespace engine
