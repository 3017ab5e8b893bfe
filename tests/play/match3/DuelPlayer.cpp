/*
 * Decides and carries out a duellist's turns: which spells to cast, and what a swap is worth in a
 * fight. The inherited Act calls Prepare once the board is quiet; Prepare casts the spells that
 * WouldCast approves, and Act goes on to score swaps through Worth only if the turn is still open.
 * Health and mana are read from the managers at the moment of asking, so a decision reflects what
 * the last cast left.
 */
#include "tests/play/match3/DuelPlayer.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/battle/spells/M3_SpellAction.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/ui/duel/M3_CharacterStatsUI.h"
#include "game/match3/ui/duel/M3_SpellButtonUI.h"
#include "game/ui/widgets/Button.h"

namespace Match3 {
namespace {

M3_Character& Own() {
    return *M3_Managers::CharactersManager()->CurrentCharacter();
}

bool IsInTurn() {
    return !M3_Managers::GameplayCore()->BlockPlayerGameplayInput() &&
           !M3_Managers::PieceMovementManager()->IsBoardMoving;
}

}  // namespace

// Three damage pieces add 10.8 and three ice pieces 6, so the random 0 to 4 mostly tips close
// choices.
double DuelPlayer::Worth(const CharacterMove& move) {
    const M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    constexpr float whim = 4;
    double worth = chance.Between(0.0F, whim);
    for (const auto& [type, count] : move.MatchedTypesAndCount) {
        if (type == duel.DamagePieceTypeId()) worth += 3.6 * count;
        if (type == duel.IcePieceTypeId()) worth += 2 * count;
        Ref<ManaConfig> mana;
        if (!M3_Managers::SpellsManager()->TryGetManaFromManaPieceType(type, mana)) continue;
        for (const auto& spell : Own().SpellsForThisCharacter) {
            // Mana beyond a spell's remaining cost earns nothing: with 2 needed and 3 matched,
            // this adds 1.4 * 2 = 2.8. Mana that two spells lack counts for both.
            const double needed = spell->GetCostForMana(mana) - Own().GetManaCountByType(mana);
            if (needed > 0) worth += 1.4 * std::min<double>(needed, count);
        }
    }
    return worth;
}

bool DuelPlayer::WouldCast(M3_Spell& spell) {
    constexpr float overlooked = 0.15F;
    const M3_Character& own = Own();
    // The draw comes last, so passive or uncastable spells use up no random number; another order
    // would change the rest of a seeded game.
    if (spell.IsPassive || !spell.CanBeCasted() || chance.Chance(overlooked)) return false;
    double ready = 0;
    switch (spell.SpellType) {
        // With 20 health at most, this heals at 14 but not at 15.
        case M3_SpellTypeEnum::HEAL: return own.MaxHp() - own.CurrentHp() >= 6;
        case M3_SpellTypeEnum::DESTROY_MANA:
        case M3_SpellTypeEnum::REPLACE_MANA:
            for (const Ref<ManaConfig>& mana : spell.SpellAction()->ManasConfigs())
                ready += own.Opponent->GetManaCountByType(mana);
            return ready >= 2;
        default: return true;
    }
}

/// By its button, and a piece if it asks for one.
void DuelPlayer::Cast(M3_Spell& spell) {
    for (const Ref<M3_SpellButtonUI>& button : Own().CharacterStatsUI->ActiveSpellButtons())
        if (button->VisualizedSpell() == &spell) button->Button()->Click();
    // These frames let the click take effect before the selection mode is asked about.
    hand.Wait(10);
    if (M3_Managers::GameplayCore()->InSelectionMode) {
        const auto pieces = M3_Managers::BoardManager()->GetPiecesOfType();
        hand.Tap(engine::Hand::PixelOf(*chance.Pick(pieces)->object));
    }
    constexpr int untilItHits = 90;  // frames
    hand.Wait(untilItHits);
}

bool DuelPlayer::Prepare() {
    const M3_Character::Spells spells = Own().SpellsForThisCharacter;
    for (const auto& spell : spells) {
        // A cast can set the board moving or block input. False then makes Act wait a frame and
        // come back here, starting again from the first spell.
        if (!IsInTurn()) return false;
        if (WouldCast(*spell)) Cast(*spell);
    }
    return IsInTurn();
}

}  // namespace Match3
