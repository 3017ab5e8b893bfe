#include "engine/draw/TextMarkup.h"

#include <optional>

#include "engine/base/Color.h"
#include "engine/base/Text.h"

namespace engine {
namespace {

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

}  // namespace

TextMarkup::TextMarkup(std::string_view text) {
    const std::string valid = text::Valid(text);
    std::string_view rest = valid;
    std::vector<std::size_t> open;  // spans that wait for their closing tag

    const auto take = [&](std::string_view inside) {
        if (inside.starts_with('/')) {
            const auto tag = TagNamed(inside.substr(1));
            if (!tag || open.empty() || spans[open.back()].tag != *tag) return false;
            spans[open.back()].end = plain.size();
            open.pop_back();
            return true;
        }
        const std::size_t equals = inside.find('=');
        const auto tag = TagNamed(inside.substr(0, equals));
        std::string_view value = equals == std::string_view::npos ? "" : inside.substr(equals + 1);
        if (value.size() > 1 && value.front() == '"' && value.back() == '"')
            value = value.substr(1, value.size() - 2);
        if (!tag || !IsGood(*tag, value)) return false;
        open.push_back(spans.size());
        spans.push_back({*tag, std::string(value), plain.size(), std::string::npos});
        return true;
    };

    while (!rest.empty()) {
        const std::size_t start = rest.find('<');
        plain += rest.substr(0, start);
        if (start == std::string_view::npos) break;
        rest.remove_prefix(start);
        const std::size_t end = rest.find('>');
        if (end != std::string_view::npos && take(rest.substr(1, end - 1))) {
            rest.remove_prefix(end + 1);
        } else {
            plain += '<';
            rest.remove_prefix(1);
        }
    }
    for (const std::size_t span : open) spans[span].end = plain.size();
}

}  // namespace engine
