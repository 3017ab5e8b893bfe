#pragma once

#include <cmath>
#include <concepts>
#include <cstdint>
#include <filesystem>
#include <limits>
#include <optional>
#include <string_view>
#include <utility>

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
/// The same for whoever tells the mistake, if there is one, otherwise or not at all.
std::optional<Json> TryParseJson(std::string_view text, std::string* mistake = nullptr);
std::optional<Json> ParseJsonFile(const std::filesystem::path& file);

/// A number that the type can hold; none for anything else.
template <class T>
std::optional<T> NumberFrom(const Json& json) {
    const auto in = [](auto number) {
        return std::in_range<T>(number) ? std::optional(static_cast<T>(number)) : std::nullopt;
    };
    if constexpr (std::floating_point<T>) {
        const double number = json.is_number() ? json.get<double>() : std::numeric_limits<double>::infinity();
        if (std::abs(number) <= std::numeric_limits<T>::max()) return static_cast<T>(number);
    } else if (json.is_number_unsigned()) {
        return in(json.get<std::uint64_t>());
    } else if (json.is_number_integer()) {
        return in(json.get<std::int64_t>());
    }
    return std::nullopt;
}

}  // namespace engine
