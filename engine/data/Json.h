#pragma once

#include <filesystem>
#include <optional>
#include <string_view>

#include <nlohmann/json.hpp>

namespace engine {

/// JSON whose members keep the order in which they were written: first and last decide much here.
using Json = nlohmann::ordered_json;

/// Builds an object out of members with names of their own. Unlike json[name] = value it doesn't look for the
/// name first, nor moves what is there already.
class JsonMembers {
public:
    explicit JsonMembers(std::size_t count) { Members().reserve(count); }
    void Add(std::string name, Json value) { Members().emplace_back(std::move(name), std::move(value)); }
    Json Take() { return std::move(object); }

private:
    Json::object_t& Members() { return object.get_ref<Json::object_t&>(); }

    Json object = Json::object();
};

/// Reads a text, comments allowed. None for broken text, with one log line that names the source and
/// the place in it.
std::optional<Json> ParseJson(std::string_view text, std::string_view source);
std::optional<Json> ParseJsonFile(const std::filesystem::path& file);

}  // namespace engine
