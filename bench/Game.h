#pragma once

#include <filesystem>
#include <memory>

#include "engine/scene/World.h"

namespace bench {

/// The game itself with a new player, who is in the middle of a level. There is no window, and the level's story
/// was left out.
class Game {
public:
    explicit Game(const char* level);
    ~Game();

    void Step() const { world->Step(); }
    template <class Test>
    void Until(const Test& test) const {
        while (!test()) Step();
    }

private:
    std::filesystem::path player;
    std::unique_ptr<engine::World> world;
};

}  // namespace bench
