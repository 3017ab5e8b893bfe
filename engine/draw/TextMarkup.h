#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A text taken apart into what is read and what its tags say.
struct TextMarkup {
    enum class Tag { Color, Size, Bold, Italic, Link, NoBreak };
    struct Span {
        Tag tag;
        std::string value;
        std::size_t begin;  ///< in bytes of the plain text
        std::size_t end;
    };

    std::string plain;
    std::vector<Span> spans;  ///< outer ones before inner ones

    explicit TextMarkup(std::string_view text);
};

}  // namespace engine
