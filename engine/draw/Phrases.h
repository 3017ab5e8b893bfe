#pragma once

#include <string_view>
#include <vector>

namespace engine {

/// The parts of a text that its lines keep whole, each with the blanks and marks behind it: words, and in Japanese,
/// which has no blanks and could be broken anywhere, phrases.
std::vector<std::string_view> Phrases(std::string_view text);

/// Whether it has letters that only Japanese has.
bool IsJapanese(std::string_view text);

}  // namespace engine
