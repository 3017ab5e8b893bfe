#pragma once

#include <vector>

#include "game/core/CONSTANTS.h"

namespace Root {

/// For data that names several languages by one number.
class SupportedLanguagesExtention {
public:
    /// The languages whose numbers, put together bit by bit, give the combined one: 18 is zhHans (16) and de (2).
    /// Bits that belong to no language are left out.
    static std::vector<CONSTANTS::SupportedLanguages> GetFlags(int combined);
};

}  // namespace Root
