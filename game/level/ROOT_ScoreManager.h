#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

namespace Root {

/// Counts the score of the level that is played. No level can be played yet.
class ROOT_ScoreManager : public engine::Component {
    DESCRIBED(ROOT_ScoreManager, engine::Component)
public:
    std::uint32_t score = 0;
};

}  // namespace Root
