#pragma once

#include <filesystem>
#include <optional>
#include <string_view>

#include <nlohmann/json.hpp>

namespace engine {

/// JSON whose members keep the order in which they were written: first and last decide much here.
using Json = nlohmann::ordered_json;

/// Reads a text, comments allowed. None for broken text, with one log line that names the source and
/// the place in it.
std::optional<Json> ParseJson(std::string_view text, std::string_view source);
std::optional<Json> ParseJsonFile(const std::filesystem::path& file);

}  // namespace engine
