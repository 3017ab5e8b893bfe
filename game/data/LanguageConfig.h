#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace Root {

/// The letters of a language that needs its own.
struct LanguageFont {
    RECORD(LanguageFont)
    CONSTANTS::SupportedLanguages language = CONSTANTS::SupportedLanguages::en;
    std::string fontName;
};

/// The languages that the game offers, and the documents of their texts. Each document has a table for each
/// language: "en", "zh-Hant".
class LanguageConfig : public Component {
    DESCRIBED(LanguageConfig, Component)
public:
    std::string langDocument;        ///< this game's texts
    std::string commonLangDocument;  ///< those that it shares with others
    std::vector<CONSTANTS::SupportedLanguages> supportedLanguages;
    bool useSystemLangOnMobile = true;
    CONSTANTS::SupportedLanguages defaultLanguage = CONSTANTS::SupportedLanguages::en;
    std::vector<LanguageFont> languageFonts;

    /// On a phone the device's own, when it is offered.
    CONSTANTS::SupportedLanguages DefaultLanguage() const;
    /// Empty for the font that all texts have.
    std::string GetFontNameByLanguage(CONSTANTS::SupportedLanguages language) const;
};

}  // namespace Root
