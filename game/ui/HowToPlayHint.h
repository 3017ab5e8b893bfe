#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "engine/data/Described.h"

namespace engine {
class Sprite;
}

namespace Root {

/// One page of the panel that explains the game.
struct HowToPlayHint {
    RECORD(HowToPlayHint)
    std::string text;  ///< a text id
    engine::Ref<engine::Sprite> sprite;
};

}  // namespace Root
