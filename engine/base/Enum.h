#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/base/Text.h"

namespace engine {

/// Up to this number every enumerator is known by its name. Enumerations that go further say how far.
template <class E>
inline constexpr long long LastEnumerator = 97;

namespace enums {

/// The compiler's own spelling of an enumerator; empty for a number without one.
template <class E, E value>
constexpr std::string_view Spelling() {
    const std::string_view text = __PRETTY_FUNCTION__;
    const std::size_t start = text.rfind("value = ") + 8;
    std::string_view name = text.substr(start, text.size() - start - 1);
    if (name.starts_with('(')) return {};
    const std::size_t scope = name.rfind("::");
    return scope == std::string_view::npos ? name : name.substr(scope + 2);
}

/// Each on its own, since a compiler gives up on large sums of work.
template <class E, E value>
constexpr std::string_view spelling = Spelling<E, value>();

template <class E>
constexpr long long single = LastEnumerator<E> + 3;  ///< so many numbers from -2 on are tried one by one
template <class E>
constexpr int firstBit = std::bit_width(static_cast<unsigned long long>(LastEnumerator<E>));

template <class E, long long... numbers>
constexpr auto Candidates(std::integer_sequence<long long, numbers...>) {
    constexpr auto bit = [](long long number) {
        return number < single<E> ? number - 2 : 1LL << (number - single<E> + firstBit<E>);
    };
    using Number = std::underlying_type_t<E>;
    constexpr auto fits = [](long long value) { return std::in_range<Number>(value); };
    return std::array<std::pair<E, std::string_view>, sizeof...(numbers)>{
        {{static_cast<E>(fits(bit(numbers)) ? bit(numbers) : 0),
          fits(bit(numbers)) ? spelling<E, static_cast<E>(fits(bit(numbers)) ? bit(numbers) : 0)>
                             : std::string_view()}...}};
}

/// Every enumerator from -2 to the last number, and every single bit above, up to the 31st.
template <class E>
constexpr auto candidates = Candidates<E>(std::make_integer_sequence<long long, single<E> + 32 - firstBit<E>>());

}  // namespace enums

/// The enumerator's name as written in the code; empty for a number that has none.
template <class E>
constexpr std::string_view NameOf(E value) {
    for (const auto& [candidate, name] : enums::candidates<E>)
        if (candidate == value && !name.empty()) return name;
    return {};
}

template <class E>
std::optional<E> EnumFrom(std::string_view name, bool ignoreCase = false) {
    for (const auto& [candidate, known] : enums::candidates<E>)
        if (!known.empty() && (known == name || (ignoreCase && text::EqualIgnoringCase(known, name))))
            return candidate;
    return std::nullopt;
}

/// All names in the order of their numbers, for lists to choose from.
template <class E>
std::vector<std::string_view> EnumNames() {
    std::vector<std::string_view> names;
    for (const auto& [candidate, name] : enums::candidates<E>)
        if (!name.empty() && NameOf(candidate) == name) names.push_back(name);
    return names;
}

}  // namespace engine
