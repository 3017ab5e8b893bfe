#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/core/CONSTANTS.h"

namespace Root {

/// Turns text ids into the texts of the player's language.
class ROOT_LangManager : public engine::Component {
    DESCRIBED(ROOT_LangManager, engine::Component)
public:
    bool isReloadingLanguage = false;  ///< from the choice of a language until its texts are there

    void ChangeLanguage(CONSTANTS::SupportedLanguages oldLanguage, CONSTANTS::SupportedLanguages newLanguage);
};

}  // namespace Root
