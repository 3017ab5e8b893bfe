#pragma once

#include <algorithm>
#include <chrono>
#include <concepts>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_set>
#include <utility>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace Root {

enum class PlatformTypeEnum;
struct Resource;

/// Small rules that many parts of the game share.
class FUNCTIONS {
public:
    // How cells of tables hold more than one value. These never fail on what a designer wrote: they say what they
    // could read.

    /// Keys with their values; a key without a value, such as "flp", has an empty one.
    using Params = OrderedMap<std::string, std::string>;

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
    static void CustomizeName(Object& go, std::string_view name = {});
    static std::string GetDecustomisedName(const Object& go);
    /// "Anna" for the actor "Anna_happy".
    static bool TryGetActorPrefabName(std::string_view name, std::string& prefabName);

    // Scenes, in place of all others. One that is loaded stays as it is.
    static void OpenSceneInGame(std::string_view sceneName);
    static void OpenBaseScene() { OpenSceneInGame(CONSTANTS::BASE_SCENE_NAME); }

    // Objects, and lists of objects or components, which may have gone meanwhile
    /// The object's first T that is switched on.
    template <class T>
    static T* GetEnabledComponent(const Object& go);
    template <class T>
    static T* FindActiveListElement(std::vector<Ref<T>>& list, bool clearNulls = false);
    template <class T>
    static T* FindListElementByName(const std::vector<Ref<T>>& list, std::string_view name);
    template <class T>
    static T* FindActiveListElementByName(const std::vector<Ref<T>>& list, std::string_view name);

    // Work that must not end with whoever asked for it: it runs on the start-up object, as long as the game does.
    static Running StartCoroutine(Routine toRun);
    /// Runs only during gameplay, and ends with it.
    static Running StartGameplayCoroutine(Routine toRun);
    /// In seconds of game time; 0 is the next frame.
    static Running DoActionWithDelay(std::function<void()> action, float delay);
    /// Tells the time that is left, now and at every second on the clock, and calls back when it is over.
    static Routine CountDownCoroutine(std::chrono::milliseconds timeSpan,
                                      std::function<void(std::chrono::milliseconds)> onUpdate,
                                      std::function<void()> callback);

    // Lists and dictionaries
    /// A default-made one from an empty list, and a line in the log.
    template <class T>
    static T GetRandomElement(const std::vector<T>& objects);
    /// Whether the first list has all that stands in the second one, and what it lacks.
    template <class T>
    static bool ValidateOneListAgainstAnother(const std::vector<T>& firstList, const std::vector<T>& secondList,
                                              std::vector<T>& wrongElements);
    /// Nothing changes when the new key is taken.
    template <class Key, class Value>
    static void ChangeKey(OrderedMap<Key, Value>& dic, const Key& fromKey, const Key& toKey);

    /// Points on the way between two others, both included.
    struct Paths {
        using Points = std::vector<Vector3>;
        static Points PathAlongLine(const Vector3& source, const Vector3& destination, std::uint32_t sampling);
        /// Rises so many times the way's length: to the left above 0, to the right below, half a circle at most.
        static Points PathAlongArch(const Vector3& source, const Vector3& destination, std::uint32_t sampling,
                                    float ratio);
    };

    /// The Back key, whoever pressed it. Tutorials don't let it through.
    static void EscapeContent(int controllerToCallEscape = 0);
    static PlatformTypeEnum GetPlatformType();

private:
    template <class T>
    static const Object& ObjectOf(const T& element) {
        if constexpr (std::is_same_v<T, Object>)
            return element;
        else
            return *element.object;
    }
    static void LogCodeError(const std::string& message);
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

template <class T>
T* FUNCTIONS::GetEnabledComponent(const Object& go) {
    for (Component* const component : go.Components())
        if (T* const found = component->IsEnabled() ? engine::As<T>(*component) : nullptr) return found;
    return nullptr;
}

template <class T>
T* FUNCTIONS::FindActiveListElement(std::vector<Ref<T>>& list, bool clearNulls) {
    if (clearNulls) std::erase(list, nullptr);
    for (const Ref<T>& element : list)
        if (element && ObjectOf(*element).IsActive()) return element;
    return nullptr;
}

template <class T>
T* FUNCTIONS::FindListElementByName(const std::vector<Ref<T>>& list, std::string_view name) {
    for (const Ref<T>& element : list)
        if (element && ObjectOf(*element).Name() == name) return element;
    return nullptr;
}

template <class T>
T* FUNCTIONS::FindActiveListElementByName(const std::vector<Ref<T>>& list, std::string_view name) {
    for (const Ref<T>& element : list)
        if (element && ObjectOf(*element).Name() == name && ObjectOf(*element).IsActive()) return element;
    return nullptr;
}

template <class T>
T FUNCTIONS::GetRandomElement(const std::vector<T>& objects) {
    if (!objects.empty()) return engine::Random::Shared().Pick(objects);
    LogCodeError("List is empty!");
    return {};
}

template <class T>
bool FUNCTIONS::ValidateOneListAgainstAnother(const std::vector<T>& firstList, const std::vector<T>& secondList,
                                              std::vector<T>& wrongElements) {
    const std::unordered_set<T> known(firstList.begin(), firstList.end());
    wrongElements.clear();
    std::ranges::copy_if(secondList, std::back_inserter(wrongElements),
                         [&known](const T& element) { return !known.contains(element); });
    return wrongElements.empty();
}

template <class Key, class Value>
void FUNCTIONS::ChangeKey(OrderedMap<Key, Value>& dic, const Key& fromKey, const Key& toKey) {
    Value* const value = dic.Contains(toKey) ? nullptr : dic.Find(fromKey);
    if (!value) return;
    Value moved = std::move(*value);
    dic.Remove(fromKey);
    dic[toKey] = std::move(moved);
}

}  // namespace Root
