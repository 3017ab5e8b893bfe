#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Random.h"
#include "game/match3/core/CharacterMove.h"
#include "tests/Hand.h"

namespace Match3 {

/// Plays a board with the pointer, as well as most people do. It chooses among the moves that the game itself
/// lists, overlooks some, and likes those best that hit what the goals want or leave a power-up.
class Match3Player {
public:
    Match3Player(engine::World& world, std::uint64_t seed) : hand(world), chance(seed) {}
    virtual ~Match3Player() = default;

    /// Makes one move and waits until the board rests. False when the level is decided.
    bool Act();
    void Play(const CharacterMove& move);
    void Drag(const Cell& from, const Cell& to);
    int Moves() const { return moves; }

protected:
    virtual double Worth(const CharacterMove& move);
    /// What comes before a move. False when there is none to make any more.
    virtual bool Prepare() { return true; }

    engine::Hand hand;
    engine::Random chance;

private:
    const CharacterMove& Choose(const std::vector<CharacterMove>& all);

    int moves = 0;
};

}  // namespace Match3
