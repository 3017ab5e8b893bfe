/*
 * Splits a combined number into languages, trying the largest values first.
 */
#include "game/data/SupportedLanguagesExtention.h"

namespace Root {

std::vector<CONSTANTS::SupportedLanguages> SupportedLanguagesExtention::GetFlags(int combined) {
    std::vector<CONSTANTS::SupportedLanguages> languages;
    for (int value = static_cast<int>(CONSTANTS::SupportedLanguages::tr); value > 0; --value) {
        // All bits of the value must still be present. Taking it clears them below, so no smaller
        // value can use them again.
        if ((value & ~combined) != 0) continue;
        languages.push_back(static_cast<CONSTANTS::SupportedLanguages>(value));
        combined ^= value;
    }
    return languages;
}

}  // namespace Root
