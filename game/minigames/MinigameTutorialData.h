#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "game/Forward.h"

namespace Root {

/// What tells a player how a minigame goes: a picture without words, and one line.
struct MinigameTutorialData {
    RECORD(MinigameTutorialData)
    Ref<Sprite> sprite;
    std::string tutorialTextId;

    bool IsComplete() const { return sprite && HasText(); }
    bool HasText() const { return tutorialTextId.find_first_not_of(" \t\n") != std::string::npos; }
};

}  // namespace Root
