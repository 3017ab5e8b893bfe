#pragma once

#include <cstdint>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Counts the score of the level that is played. No level can be played yet.
class ROOT_ScoreManager : public Component {
    DESCRIBED(ROOT_ScoreManager, Component)
public:
    std::uint32_t score = 0;
};

}  // namespace Root
