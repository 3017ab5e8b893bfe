/*
 * Splits a text into what is shown and the spans that its tags cover. FindTags gathers what reads
 * as a tag and pairs openings with closings; the constructor then copies everything but the paired
 * tags, noting where in the copy each pair begins and ends. The found tags hold views and places
 * in the validated text, which must outlive them.
 */
#include "engine/draw/TextMarkup.h"

#include <optional>

#include "engine/base/Color.h"
#include "engine/base/Text.h"

namespace engine {
namespace {

constexpr std::size_t none = std::string::npos;

/// What looks like a tag. It is one if it also has a partner.
struct FoundTag {
    std::size_t begin;
    std::size_t end;
    TextMarkup::Tag tag;
    std::string_view value;
    bool isClosing;
    std::size_t partner = none;
    std::size_t span = none;
};

std::optional<TextMarkup::Tag> TagNamed(std::string_view name) {
    using enum TextMarkup::Tag;
    if (name == "color") return Color;
    if (name == "size") return Size;
    if (name == "b") return Bold;
    if (name == "i") return Italic;
    if (name == "link") return Link;
    if (name == "nobr") return NoBreak;
    return std::nullopt;
}

bool IsGood(TextMarkup::Tag tag, std::string_view value) {
    if (tag == TextMarkup::Tag::Color) return Color::Parse(value).has_value();
    if (tag == TextMarkup::Tag::Size) return text::ToFloat(value).value_or(0) > 0;
    return true;
}

std::optional<FoundTag> Read(std::string_view text, std::size_t begin, std::size_t end) {
    std::string_view inside = text.substr(begin + 1, end - begin - 1);
    const bool isClosing = inside.starts_with('/');
    if (isClosing) inside.remove_prefix(1);
    // A closing tag takes no value, so /b=1 is looked up whole as a name and isn't found.
    const std::size_t equals = isClosing ? none : inside.find('=');
    std::string_view value = equals == none ? "" : inside.substr(equals + 1);
    if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
    const auto tag = TagNamed(inside.substr(0, equals));
    if (!tag || !(isClosing || IsGood(*tag, value))) return std::nullopt;
    return FoundTag{begin, end + 1, *tag, value, isClosing};
}

std::vector<FoundTag> FindTags(std::string_view text) {
    std::vector<FoundTag> all;
    for (std::size_t begin = text.find('<'); begin != none;) {
        // A second opening bracket before the closing one ends the attempt, and the search goes on
        // from that second one.
        const std::size_t end = text.find_first_of("<>", begin + 1);
        if (end == none) break;
        if (text[end] == '>')
            if (const auto found = Read(text, begin, end)) all.push_back(*found);
        begin = text.find('<', end);
    }
    std::vector<std::size_t> open[6];  // of each kind
    for (std::size_t i = 0; i < all.size(); ++i) {
        std::vector<std::size_t>& waiting = open[static_cast<std::size_t>(all[i].tag)];
        if (!all[i].isClosing) {
            waiting.push_back(i);
        } else if (!waiting.empty()) {
            // The latest opening of the same kind is the partner, whatever other kinds stand
            // between, so spans of different kinds may overlap.
            all[i].partner = waiting.back();
            all[waiting.back()].partner = i;
            waiting.pop_back();
        }
    }
    return all;
}

}  // namespace

TextMarkup::TextMarkup(std::string_view text) {
    const std::string valid = text::Valid(text);
    std::vector<FoundTag> all = FindTags(valid);
    std::size_t next = 0;
    for (FoundTag& found : all) {
        // Since next stays where it was, a tag without a partner is copied along with the text
        // after it.
        if (found.partner == none) continue;
        plain.append(valid, next, found.begin - next);
        next = found.end;
        if (found.isClosing) {
            spans[all[found.partner].span].end = plain.size();
        } else {
            found.span = spans.size();
            // The end is filled in at the closing tag: a, opening b, c, closing b gives the plain
            // text ac and a span from 1 to 2.
            spans.push_back({found.tag, std::string(found.value), plain.size(), none});
        }
    }
    plain.append(valid, next);
}

}  // namespace engine
