#pragma once

#include "tests/play/match3/Match3Player.h"

namespace Match3 {

class M3_Spell;

/// Plays a duel as well as most people do: it casts what seems useful, mostly, and then looks for bells, and for
/// what its spells still need.
class DuelPlayer : public Match3Player {
public:
    using Match3Player::Match3Player;

protected:
    double Worth(const CharacterMove& move) override;
    bool Prepare() override;

private:
    bool WouldCast(M3_Spell& spell);
    void Cast(M3_Spell& spell);
};

}  // namespace Match3
