#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace Root {

enum class PlatformTypeEnum;

/// Small rules that many parts of the game share. What only one of them needs stands there.
class FUNCTIONS {
public:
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
    template <class T>
    static T* FindActiveListElement(std::vector<Ref<T>>& list, bool clearNulls = false);
    template <class T>
    static T* FindListElementByName(const std::vector<Ref<T>>& list, std::string_view name);

    // Work that must not end with whoever asked for it: it runs on the start-up object, as long as the game does.
    static Running StartCoroutine(Routine toRun);
    /// In seconds of game time; 0 is the next frame.
    static Running DoActionWithDelay(std::function<void()> action, float delay);

    static PlatformTypeEnum GetPlatformType();

private:
    template <class T>
    static const Object& ObjectOf(const T& element) {
        if constexpr (std::is_same_v<T, Object>)
            return element;
        else
            return *element.object;
    }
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

}  // namespace Root
