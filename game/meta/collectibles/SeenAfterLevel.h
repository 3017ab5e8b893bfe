#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Something in a room that the player visits all through the story, and that only a certain level brings about.
class SeenAfterLevel : public Component {
    DESCRIBED(SeenAfterLevel, Component)
public:
    std::string level;

    void Started() override;
};

}  // namespace Root
