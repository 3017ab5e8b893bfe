#pragma once

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"

namespace Root {

/// Shows something in the popup until it is closed.
class ROOT_MinigameDummy : public ROOT_Minigame {
    DESCRIBED(ROOT_MinigameDummy, ROOT_Minigame)
public:
    std::string Name() const override { return "MinigameDummy"; }
};

}  // namespace Root
