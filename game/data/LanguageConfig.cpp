/*
 * Picks the language to start with and the font that goes with a language. On a mobile platform
 * the device's locale is turned into one of the supported languages, and counts only if the
 * configuration offers it. Otherwise the configured default stands.
 */
#include "game/data/LanguageConfig.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "game/core/FUNCTIONS.h"
#include "game/data/ROOT_ExternalLinksConfig.h"

namespace Root {

DESCRIBE(LanguageFont) {
    FIELDS(language, fontName);
}
DESCRIBE(LanguageConfig) {
    FIELDS(langDocument, commonLangDocument, supportedLanguages, useSystemLangOnMobile, defaultLanguage,
           languageFonts);
}

namespace {

/// From "pt_BR". Chinese needs to say in which letters.
std::optional<CONSTANTS::SupportedLanguages> LanguageFrom(std::string_view device) {
    using enum CONSTANTS::SupportedLanguages;
    // Without an underscore the whole text is kept: "pt_BR" gives "pt", and "en" stays "en".
    const std::string_view language = device.substr(0, device.find('_'));
    if (language != "zh") return engine::EnumFrom<CONSTANTS::SupportedLanguages>(language);
    if (device == "zh_TW" || device == "zh_HK" || device == "zh_MO" || device == "zh_Hant") return zhHant;
    if (device == "zh_CN" || device == "zh_SG" || device == "zh_Hans") return zhHans;
    // A bare "zh" or a longer form such as "zh_Hant_HK" ends here, and DefaultLanguage falls back
    // to the configured one.
    return std::nullopt;
}

}  // namespace

CONSTANTS::SupportedLanguages LanguageConfig::DefaultLanguage() const {
    if (!useSystemLangOnMobile || FUNCTIONS::GetPlatformType() != PlatformTypeEnum::Mobile) return defaultLanguage;
    const std::optional<CONSTANTS::SupportedLanguages> own = LanguageFrom(engine::App::Language());
    const bool isOffered = own && std::ranges::find(supportedLanguages, *own) != supportedLanguages.end();
    return isOffered ? *own : defaultLanguage;
}

std::string LanguageConfig::GetFontNameByLanguage(CONSTANTS::SupportedLanguages language) const {
    const auto found = std::ranges::find(languageFonts, language, &LanguageFont::language);
    return found == languageFonts.end() ? "" : found->fontName;
}

}  // namespace Root
