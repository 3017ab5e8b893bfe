#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "game/mechanics/Cell.h"
#include "game/merge/items/MRG_NodeData.h"

namespace engine {
class World;
}

namespace Merge {

/// Plays a board with the pointer as somebody would who knows the rules: merges what can be merged, takes coins
/// when there is no room, opens what can be opened.
class MergePlayer {
public:
    MergePlayer(engine::World& world, std::uint64_t seed) : world(world), chance(seed) {}

    /// Does one thing, and waits until it is done. False when there is nothing to do.
    bool Act();
    int Actions() const { return actions; }

    void Drag(const MRG_NodeData& item, Mechanics::Cell to);
    void Tap(const MRG_NodeData& item, int times = 1);
    void Wait(int frames);

private:
    using Cell = Mechanics::Cell;
    struct Move {
        Cell from;
        Cell to;
    };

    std::vector<MRG_NodeData*> Items(const std::function<bool(const MRG_NodeData&)>& test) const;
    /// The cells that hold the same as this one, side by side, if it held the given thing.
    std::vector<Cell> Group(Cell start, const std::string& id, std::optional<Cell> without = {}) const;
    std::optional<Move> Gather(const std::string& id) const;
    bool MergeSomething();
    bool TapSomething();

    engine::World& world;
    engine::Random chance;
    int actions = 0;
};

}  // namespace Merge
