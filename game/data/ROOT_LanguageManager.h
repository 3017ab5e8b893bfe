#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace Root {

class ROOT_LanguageFontHandler;

/// Chooses the language at the start, and sees to it that the letters follow when it changes. The texts are the
/// business of ROOT_LangManager.
class ROOT_LanguageManager : public Component {
    DESCRIBED(ROOT_LanguageManager, Component)
public:
    std::string LanguageFont;  ///< of the present language; empty for the one that all texts have
    bool Initialized = false;

    /// The language that the player chose last, else the default one.
    void Init();
    void RegisterFontHandler(ROOT_LanguageFontHandler* handler);

private:
    void OnLanguageChanged(CONSTANTS::SupportedLanguages oldLanguage, CONSTANTS::SupportedLanguages newLanguage);
    Routine LoadAssets(CONSTANTS::SupportedLanguages language);

    std::vector<Ref<ROOT_LanguageFontHandler>> fontHandlers;
    Running loading;
};

}  // namespace Root
