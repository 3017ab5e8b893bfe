#pragma once

#include <string>
#include <string_view>

#include <fmt/core.h>

namespace engine {

std::string FormatWith(std::string_view pattern, fmt::format_args args);

/// Fills "{0}" and "{1}" in a pattern. Patterns come from tables and translations too, so a bad one
/// is logged and returned as it is.
template <class... Args>
std::string Format(std::string_view pattern, const Args&... args) {
    return FormatWith(pattern, fmt::make_format_args(args...));
}

}  // namespace engine
