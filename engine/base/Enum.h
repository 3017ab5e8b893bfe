#pragma once

#include <algorithm>
#include <bit>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Text.h"

namespace engine {

/// Up to this number every enumerator is known by its name. Enumerations that go further say how far.
template <class E>
inline constexpr long long LastEnumerator = 97;

namespace enums {

/// As the compiler writes them: "[E = Colour, values = <Colour::Red, (Colour)1, Colour::Blue>]".
template <class E, E... values>
std::string_view Spelling() {
    return __PRETTY_FUNCTION__;
}
/// The names, one after another, without their scopes; empty for a number that has none.
std::vector<std::string_view> Split(std::string_view spelling);

template <class E>
constexpr long long single = LastEnumerator<E> + 4;  ///< so many numbers from -3 on are tried one by one
template <class E>
constexpr int firstBit = std::bit_width(static_cast<unsigned long long>(LastEnumerator<E>));

/// Every number from -3 to the last one, and every single bit above, up to the 31st.
template <class E>
constexpr long long Candidate(long long place) {
    return place < single<E> ? place - 3 : 1LL << (place - single<E> + firstBit<E>);
}

template <class E, long long... places>
std::vector<std::pair<E, std::string_view>> Find(std::integer_sequence<long long, places...>) {
    const std::vector<std::string_view> names = Split(Spelling<E, static_cast<E>(Candidate<E>(places))...>());
    std::vector<std::pair<E, std::string_view>> named;
    for (std::size_t i = 0; i < names.size(); ++i) {
        const long long number = Candidate<E>(static_cast<long long>(i));
        const bool fits = std::in_range<std::underlying_type_t<E>>(number);
        if (fits && !names[i].empty()) named.emplace_back(static_cast<E>(number), names[i]);
    }
    return named;
}

/// All that have a name, by their numbers.
template <class E>
const std::vector<std::pair<E, std::string_view>>& Known() {
    static const auto& known =
        *new auto(Find<E>(std::make_integer_sequence<long long, single<E> + 32 - firstBit<E>>()));
    return known;
}

}  // namespace enums

/// The enumerator's name as written in the code; empty for a number that has none.
template <class E>
std::string_view NameOf(E value) {
    const auto& known = enums::Known<E>();
    const auto found = std::ranges::lower_bound(known, value, {}, &std::pair<E, std::string_view>::first);
    return found != known.end() && found->first == value ? found->second : std::string_view();
}

/// For tables by enumerator: one more than the greatest number.
template <class E>
std::size_t EnumCount() {
    return static_cast<std::size_t>(enums::Known<E>().back().first) + 1;
}

template <class E>
std::optional<E> EnumFrom(std::string_view name, bool ignoreCase = false) {
    for (const auto& [value, known] : enums::Known<E>())
        if (known == name || (ignoreCase && text::EqualIgnoringCase(known, name))) return value;
    return std::nullopt;
}

/// All names in the order of their numbers, for lists to choose from.
template <class E>
std::vector<std::string_view> EnumNames() {
    std::vector<std::string_view> names;
    for (const auto& [value, name] : enums::Known<E>()) names.push_back(name);
    return names;
}

}  // namespace engine
