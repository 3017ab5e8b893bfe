/*
 * Casts the active spells of the loaded tables in a running duel and checks that the game comes
 * back to the player after each of them. For one spell both sides are restored, taught that spell
 * and given power-ups on the board; then the player's side casts it, makes an ordinary move and
 * waits for the next turn. A second test makes sure that a spell which moves the board uses up the
 * turn and keeps input blocked meanwhile.
 */
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "tests/game/match3/Match3Game.h"

namespace Match3 {
namespace {

/// All spells of the tables, cast by both sides in a duel of the story.
class CastsTest : public Match3Game {
protected:
    static M3_CharactersManager& Duel() { return *M3_Managers::CharactersManager(); }
    static M3_Character& Own() { return *Duel().LeftCharacter(); }
    static M3_Character& Other() { return *Duel().RightCharacter(); }
    static bool IsOver() { return M3_Managers::LevelFinishManager()->IsGameEndInProgress(); }

    /// Too well to lose in this turn, and with mana for anything.
    static void Restore(M3_Character& character) {
        character.SetMaxHp(10'000);
        character.SetCurrentHp(character.MaxHp());
        for (const Ref<ManaConfig>& mana : M3_Managers::SpellsManager()->ManasConfigs())
            character.IncreaseManaValue(mana, 100, true);
    }
    // A failed assertion leaves just this helper and not the test; the loop over the spells
    // notices it through HasFailure.
    static void Put(const Cell& cell, const char* kind) {
        PieceTypeId type;
        ASSERT_TRUE(M3_Managers::PiecesManager()->IsPieceSheetIdValid(kind, type));
        M3_Managers::BoardManager()->Spawning().ForceChangeValueAtPoint(cell, type);
    }
    // The old spells are kept in unlearnt instead of being dropped, so that they live on while
    // their buttons exist.
    std::shared_ptr<M3_Spell> Teach(M3_Character& character, const std::string& id) {
        auto spell = M3_SpellsManager::GetSpellByID(id);
        spell->AttachCharacterToCast(character);
        unlearnt.insert(unlearnt.end(), character.SpellsForThisCharacter.begin(),
                        character.SpellsForThisCharacter.end());  // whose buttons are still there
        character.SpellsForThisCharacter = {spell};
        return spell;
    }
    M3_Character::Spells unlearnt;
    /// Until the player can move again. A spell that waits for a piece gets one.
    void PlayOn() {
        Step(2);
        if (M3_Managers::GameplayCore()->InSelectionMode) {
            Piece* piece = nullptr;
            M3_Managers::BoardManager()->NodeAt({3, 3})->TryGetPiece(piece);
            M3_Managers::GameplayCore()->SelectBoardPiece(*piece);
        }
        Step(2);
        Await([] { return IsOver() || !M3_Managers::GameplayCore()->BlockPlayerGameplayInput(); });
    }
};

/// With power-ups where it strikes, and with one side frozen.
TEST_F(CastsTest, NoneHoldsATurnUp) {
    Begin("2_10");
    bool isOwnFrozen = false;
    for (const auto& [id, row] : M3_ConfigSpreadSheet::Loaded()->SpellsSheet->Rows) {
        // Passive spells are not cast by hand, so they have no place in this loop.
        if (row.passive) continue;
        SCOPED_TRACE(id);
        Restore(Own());
        Restore(Other());
        const auto own = Teach(Own(), id);
        const auto other = Teach(Other(), id);
        ((isOwnFrozen = !isOwnFrozen) ? Own() : Other()).ApplyIceEffect(1000);
        // The bomb lies at {3, 3}, the same cell PlayOn picks when a spell asks for a piece.
        Put({3, 3}, "power_bomb");
        Put({2, 3}, "power_prism");
        own->CastActiveSpell();
        PlayOn();
        ASSERT_FALSE(IsOver());
        // Relies on there being at least one possible move after the spell; front() of an empty
        // list would be undefined.
        M3_Managers::GameplayCore()->FindAllPossibleMoves().front().Move();
        PlayOn();
        // The duel is shared by the whole loop, so a failure with one spell stops it before the
        // next ones start from a broken state.
        ASSERT_FALSE(IsOver() || HasFailure());
    }
}

TEST_F(CastsTest, WhatMovesTheBoardIsTheWholeTurnForQuickHandsToo) {
    Begin("2_10");
    const auto tray = Teach(Own(), "drop_tray");
    Restore(Own());
    tray->CastActiveSpell();
    Await([] { return M3_Managers::PieceMovementManager()->IsBoardMoving; });
    Step();
    EXPECT_TRUE(M3_Managers::GameplayCore()->BlockPlayerGameplayInput()) << "while the pieces still fall";
    // The player has made no move, so it is the spell itself that hands the turn over.
    Await([] { return !Duel().IsPlayerTurn(); });
}

}  // namespace
}  // namespace Match3
