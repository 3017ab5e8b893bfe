#pragma once

#include <filesystem>
#include <memory>
#include <vector>

#include "bench/Bench.h"
#include "engine/scene/World.h"

namespace bench {

/// The game itself with a new player, without a window.
class Game {
public:
    using Folders = std::vector<std::filesystem::path>;

    /// In the middle of a level whose story was left out, or without one in the menus. Further content goes over
    /// the shipped one.
    explicit Game(const char* level = nullptr, const Folders& moreContent = {});
    ~Game();

    void Step() const { world->Step(); }
    /// How much processor time passes until the test holds.
    template <class Test>
    double Until(const Test& test) const {
        const double start = Time();
        while (!test()) Step();
        return Time() - start;
    }

private:
    void Play(const char* level) const;

    std::filesystem::path player;
    std::unique_ptr<engine::World> world;
};

}  // namespace bench
