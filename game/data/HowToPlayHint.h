#pragma once

#include <string>

#include "engine/data/Described.h"

namespace Root {

/// One page of the panel that explains the game.
struct HowToPlayHint {
    RECORD(HowToPlayHint)
    std::string text;    ///< a text id
    std::string sprite;  ///< the picture's path: the start doesn't wait for what is looked at later
};

}  // namespace Root
