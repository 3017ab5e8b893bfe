#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Routine.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/core/CharacterMove.h"

namespace Match3 {

/// Plays one side of a duel by itself. A minion only casts its most urgent spell; a boss casts as long as something
/// is urgent, and then moves a piece. Whether it thinks ahead then, the duel's difficulty decides.
///
/// M3_CharactersManager stops it when its turn is over, so it never has to ask whose turn it is.
class OpponentAI : public engine::Referable {
public:
    using Moves = std::vector<CharacterMove>;

    explicit OpponentAI(M3_Character& character);

    Routine ProcessAIMinionTurn();
    Routine ProcessAIBossTurn();

    // Thinking
    /// None when nothing is urgent, or there is no mana.
    M3_Spell* FindBestSpellToUse() const;
    /// The one that is still best when the other side takes the best of what it leaves, and the next move is its
    /// own again. The board isn't played through: each takes from the moves that are there now.
    const CharacterMove& FindBestMove(const Moves& moves) const;
    float GetPriorityFromMatchedPieces(const CharacterMove& move) const;

private:
    Routine Cast(M3_Spell& spell);
    void Move() const;
    float GetPriorityForNodeType(const PieceTypeId& type) const;
    float GetManaPriorityFromSpells(const Ref<ManaConfig>& mana) const;

    M3_Character& character;
    bool hasCast = false;  ///< the latest spell had an effect
};

}  // namespace Match3
