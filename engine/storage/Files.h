#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// The whole content; none when there is no such file or it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

}  // namespace engine
