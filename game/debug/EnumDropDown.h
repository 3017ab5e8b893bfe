/*
 * Fills a drop-down with an enum's names and reads the chosen name back as an enumerator.
 */
#pragma once

#include "engine/ui/DropDown.h"
#include "game/core/FUNCTIONS.h"

namespace Root {

/// A drop-down of the tools that chooses an enumerator.
class EnumDropDown {
public:
    template <class T>
    static void FillWithEnum(engine::DropDown& dropdown) {
        // The names follow the options already there: one option and three names make four, and
        // index 0 is still the old one.
        std::vector<std::string> options = dropdown.options;
        const auto names = engine::EnumNames<T>();
        options.insert(options.end(), names.begin(), names.end());
        dropdown.SetOptions(std::move(options));
        dropdown.Set(0);
    }
    template <class T>
    static bool TryParseEnumValue(const engine::DropDown& dropdown, T& enumValue) {
        return FUNCTIONS::TryParseStringToEnum(dropdown.Chosen(), enumValue);
    }
};

}  // namespace Root
