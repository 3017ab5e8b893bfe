#pragma once

#include <string>

#include "game/core/CONSTANTS.h"

namespace Root {

/// Small rules that many parts of the game share.
class FUNCTIONS {
public:
    /// As tables and preferences write it: "en", "zh-Hant".
    static std::string GetLanguageName(CONSTANTS::SupportedLanguages language);
};

}  // namespace Root
