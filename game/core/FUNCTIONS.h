#pragma once

#include <chrono>
#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"
#include "game/core/CONSTANTS.h"

namespace engine {
class Object;
class Referable;
}  // namespace engine

namespace Root {

struct Resource;

/// Small rules that many parts of the game share. First among them: the formats in which cells of tables hold more
/// than one value. Their readers never fail on what a designer wrote; they say what they could read.
class FUNCTIONS {
public:
    /// Keys with their values; a key without a value, such as "flp", has an empty one.
    using Params = engine::OrderedMap<std::string, std::string>;

    /// "Walk(speed=2, flp)", the first part under the main name. False when it stands alone. A key that comes twice
    /// keeps its first value.
    static bool TryGetParams(std::string_view argString, std::string_view mainParamName, Params& ret);
    /// The same for rows of timelines, which may still be written as "Walk@speed:2@flp".
    static Params GetTimelineParams(std::string_view argString, std::string_view mainParamName);

    /// "5*coins 2*gems". What isn't an amount with a name is left out; false only for a blank text.
    static bool TryParseResourcesAmounts(std::string_view toParse, std::vector<Resource>& resources);
    /// The same, but always true: nothing written means that it is free.
    static bool TryParseCost(std::string_view toParse, std::vector<Resource>& resources) {
        TryParseResourcesAmounts(toParse, resources);
        return true;
    }
    static bool TryParseRewards(std::string_view toParse, std::vector<Resource>& resources) {
        return TryParseResourcesAmounts(toParse, resources);
    }

    /// "1:30:00"; a fraction of the seconds is dropped.
    static bool TryParseTimeSpan(std::string_view timeText, std::chrono::seconds& timeSpan);

    /// A name in any case, a number, or for flags a list of names: "Story, Side".
    template <class T>
    static bool TryParseStringToEnum(std::string_view value, T& result);

    /// As tables and preferences write it: "en", "zh-Hant".
    static std::string GetLanguageName(CONSTANTS::SupportedLanguages language);
    /// The default language for a name that is none.
    static CONSTANTS::SupportedLanguages GetLanguageByName(std::string_view languageName);

    /// Tells an object or a component from all others, in names and in logs; empty for none.
    static std::string GetID(const engine::Referable* target);
    /// Appends its id, so that copies of one template have names of their own.
    static void CustomizeName(engine::Object& go, std::string_view name = {});
    static std::string GetDecustomisedName(const engine::Object& go);
    /// "Anna" for the actor "Anna_happy".
    static bool TryGetActorPrefabName(std::string_view name, std::string& prefabName);
};

template <class T>
bool FUNCTIONS::TryParseStringToEnum(std::string_view value, T& result) {
    value = engine::text::Trim(value);
    const auto number = engine::text::ToInteger(value);
    const auto known = engine::EnumFrom<T>(value, true);
    const bool isNumber = number && std::in_range<std::underlying_type_t<T>>(*number);
    result = known ? *known : isNumber ? static_cast<T>(*number) : T{};
    if (known || isNumber) return true;
    if constexpr (requires(T flag) {
                      { flag | flag } -> std::same_as<T>;
                  }) {
        const std::size_t comma = value.find(',');
        T first{};
        T others{};
        if (comma == std::string_view::npos || !TryParseStringToEnum(value.substr(0, comma), first) ||
            !TryParseStringToEnum(value.substr(comma + 1), others))
            return false;
        result = first | others;
        return true;
    }
    return false;
}

}  // namespace Root
