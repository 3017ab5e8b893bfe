#pragma once

#include <ostream>
#include <vector>

#include "tests/play/minigames/MinigamePlayer.h"

namespace Root {

/// A minigame, and how it is won.
struct Played {
    const char* name;
    void (*win)(MinigamePlayer& player, ROOT_Minigame& minigame);
    bool hasTime = true;  ///< that takes stars

    friend std::ostream& operator<<(std::ostream& stream, const Played& played) { return stream << played.name; }
};

/// Those in which something is found out, looked for or put right.
std::vector<Played> Puzzles();

}  // namespace Root
