#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "game/mechanics/Cell.h"
#include "game/merge/items/MRG_NodeData.h"
#include "tests/Hand.h"

namespace Merge {

/// Plays a board with the pointer, as somebody would who knows the rules: waits for a fifth while there is room,
/// opens and catches what there is, and takes coins when nothing else is left.
class MergePlayer {
public:
    MergePlayer(engine::World& world, std::uint64_t seed) : hand(world), chance(seed) {}

    /// Does one thing, and waits until it is done. False when there is nothing to do.
    bool Act();
    int Actions() const { return actions; }

    void Drag(const MRG_NodeData& item, Mechanics::Cell to);
    void Tap(const MRG_NodeData& item, int times = 1);

private:
    using Cell = Mechanics::Cell;
    using Cells = std::vector<Cell>;
    struct Move {
        Cell from;
        Cell to;
    };

    /// The next step towards so many things of this kind around one cell; none when there is no way to.
    static std::optional<Move> Gather(const std::string& id, std::size_t wanted);
    bool Merge(std::size_t wanted);
    bool Take(bool coins);
    bool Catch();
    bool WaitForSomething();

    engine::Hand hand;
    engine::Random chance;
    int actions = 0;
};

}  // namespace Merge
