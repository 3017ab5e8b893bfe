#pragma once

#include "game/match3/battle/M3_Character.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class M3_CharactersManager;
class MatchedGroup;
class Piece;

/// What pieces do in a duel, always for the side whose turn it is: some hurt the other side when they match, fire
/// and ice also burn and freeze it, and others give mana. Large groups are worth more.
class DuelTiles : public engine::Referable {
public:
    explicit DuelTiles(const M3_CharactersManager& duel);

private:
    struct Elemental;
    static const Elemental fire;
    static const Elemental ice;

    M3_Character& Current() const;
    void OnDamageGroupMatched(MatchedGroup* group);
    void OnFirePieceDestroyed(Piece* piece) { Strike(*piece, fire); }
    void OnIcePieceDestroyed(Piece* piece) { Strike(*piece, ice); }
    void OnFirePieceGroupMatched(MatchedGroup* group);
    void OnIcePieceGroupMatched(MatchedGroup* group);
    void OnManaPieceDestroyed(Piece* piece);

    void Hurt(float damage, const SourceTags& sources) const;
    void Strike(const Piece& piece, const Elemental& element) const;
    void GainMana(const Piece& piece, const Ref<ManaConfig>& mana) const;
    /// More mana of one kind, for some turns of the side whose turn it is.
    void ApplyManaGainBonus(const MatchedGroup& group, const Elemental& element, const Ref<ManaConfig>& mana,
                            float usualMultiplier) const;

    const M3_CharactersManager& duel;
};

}  // namespace Match3
