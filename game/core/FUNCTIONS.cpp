#include "game/core/FUNCTIONS.h"

#include "engine/base/Enum.h"

namespace Root {

std::string FUNCTIONS::GetLanguageName(CONSTANTS::SupportedLanguages language) {
    using enum CONSTANTS::SupportedLanguages;
    if (language == zhHant) return "zh-Hant";
    if (language == zhHans) return "zh-Hans";
    return std::string(engine::NameOf(language));
}

}  // namespace Root
