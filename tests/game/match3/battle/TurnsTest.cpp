/*
 * Plays whole duels through the game's own managers and checks the order of turns, the hearts and
 * the mana that come out. The fixture listens to two events and writes a word into a shared list
 * for each, so a test reads the story of a duel as a list of strings. Begin comes first in nearly
 * every test, then a move, an effect or a raised event, then waiting until the player may act
 * again or the game is ending. Tests that care only about later turns empty the list in between.
 */
#include <algorithm>

#include "engine/base/Format.h"
#include "engine/scene/Search.h"
#include "engine/ui/Text.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_OpponentsSheet.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/duel/M3_CharacterStatsUI.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "tests/game/match3/Match3Game.h"

namespace Match3 {
namespace {

using Root::Managers;
using testing::ElementsAre;

/// The first duel of the story, told as its turns: "player", "opponent".
class TurnsTest : public Match3Game {
protected:
    TurnsTest() {
        // A fixed seed comes before any board is dealt, so the moves and the exact lists expected
        // below stay the same from run to run.
        engine::Random::Shared().Seed(7);
        M3_EventManager& events = *M3_Managers::EventManager();
        events.TurnStarted.Connect(&events, [this](M3_Character* character) {
            turns.emplace_back(character->IsAIcontrolled() ? "opponent" : "player");
        });
        // Raised for either side's move, so "moves" has no owner of its own: it belongs to the
        // last "player" or "opponent" before it in the list.
        events.PlayerPerformedAction.Connect(&events, [this] { turns.emplace_back("moves"); });
    }

    static M3_CharactersManager& Duel() { return *M3_Managers::CharactersManager(); }
    static M3_Character& Own() { return *Duel().LeftCharacter(); }
    static M3_Character& Other() { return *Duel().RightCharacter(); }
    static bool IsOver() { return M3_Managers::LevelFinishManager()->IsGameEndInProgress(); }
    // Takes the first move the search finds, so the board must have at least one; front() of an
    // empty list is undefined.
    static void Move() { M3_Managers::GameplayCore()->FindAllPossibleMoves().front().Move(); }
    /// Until the player can move again, or never can.
    void PlayOn() {
        // One step goes by before the question is first asked, so the wait can't be over on the
        // state the caller left behind.
        Step();
        Await([] { return IsOver() || !M3_Managers::GameplayCore()->BlockPlayerGameplayInput(); });
    }
    static M3_Spell& Spell(M3_Character& character, M3_SpellTypeEnum type) {
        for (const auto& spell : character.SpellsForThisCharacter)
            if (spell->SpellType == type) return *spell;
        throw std::invalid_argument("nobody taught this spell");
    }

    /// So many of one kind, as if they lay there.
    static void Match(const PieceTypeId& type, int count) {
        // Cells fill rows of seven: number 6 lies at 6,0 and number 7 at 0,1. Only the event is
        // raised, so the pieces really lying there are not looked at. The group is a local, valid
        // for the length of that call.
        Cells cells;
        for (int i = 0; i < count; ++i) cells.Add({i % 7, i / 7});
        MatchedGroup group(type, cells);
        M3_Managers::EventManager()->OnGroupMatched(&group);
    }
    /// Of the player's, in shells.
    static float GainByShell() {
        Ref<ManaConfig> shell;
        M3_Managers::SpellsManager()->TryGetManaConfig("shell", shell);
        // The gain is a difference, so mana collected earlier in the test doesn't matter and the
        // helper can be asked again and again.
        const float before = Own().GetManaCountByType(shell);
        Piece* piece = nullptr;
        M3_Managers::BoardManager()->TryGetAnyPieceOfType(shell->gainPiece->TypeId, piece);
        M3_Managers::EventManager()->OnPieceDestroyed(Ref(piece).Get());
        return Own().GetManaCountByType(shell) - before;
    }

    std::vector<std::string> turns;
};

TEST_F(TurnsTest, BothMoveOnceInTurns) {
    Begin("2_7");
    Move();
    EXPECT_TRUE(M3_Managers::GameplayCore()->BlockPlayerGameplayInput()) << "one move a turn";
    PlayOn();
    EXPECT_THAT(turns, ElementsAre("player", "moves", "opponent", "moves", "player"));
    EXPECT_TRUE(Duel().IsPlayerOneTurn());
}

TEST_F(TurnsTest, WhoeverIsFrozenLosesATurn) {
    Begin("2_7");
    Other().AddIceValue(1000);
    Move();
    // The words are awaited before playing on, because PlayOn waits only for input or the end and
    // could run past them unnoticed.
    Await([] {
        const auto texts = engine::FindAll<engine::Text>();
        return std::ranges::any_of(texts, [](const auto* one) { return one->Get() == "Too cold to move!"; });
    });
    PlayOn();
    // "opponent" without "moves" after it is the lost turn: it is announced, then passes straight
    // back.
    EXPECT_THAT(turns, ElementsAre("player", "moves", "opponent", "player"));
    EXPECT_FALSE(Other().IsFrozen());
    turns.clear();
    // The player's turn has already begun, so this ice doesn't stop the move below. It costs the
    // next turn: the second "player" in the list is followed at once by "opponent".
    Own().ApplyIceEffect(1000);
    Move();
    PlayOn();
    EXPECT_THAT(turns, ElementsAre("moves", "opponent", "moves", "player", "opponent", "moves", "player"));
}

TEST_F(TurnsTest, TheLastHeartEndsItWithoutAMove) {
    Begin("2_7");
    Other().TakeDamage(1000, {M3_SourceTag::Ability}, false, 0);
    EXPECT_TRUE(IsOver());
    // Waits for the end screen or the question, whichever comes, which leaves time for a wrongly
    // started turn to show up in the list.
    Await([] { return M3_Managers::LevelManager()->IsLevelCompleted() || Question().IsOpen; });
    EXPECT_THAT(turns, ElementsAre("player"));
}

TEST_F(TurnsTest, WhoFallsWhileTheTurnPassesHasNoMoreOfThem) {
    Begin("2_7");
    Move();
    // Strikes in the gap after the player's move and before the opponent's turn is announced, so
    // "opponent" must not appear at all.
    Await([] { return Duel().IsSwitchingTurn(); });
    Other().TakeDamage(1000, {M3_SourceTag::Ability}, false, 0);  // as by a spell that was cast before the move
    Await([] { return M3_Managers::LevelManager()->IsLevelCompleted() || Question().IsOpen; });
    EXPECT_THAT(turns, ElementsAre("player", "moves"));
}

TEST_F(TurnsTest, WhoHasWonStaysUpWhateverStillBursts) {
    Begin("2_7");
    const float hearts = Own().CurrentHp();
    Other().ApplyFireEffect(50);
    // One heart is left for the fire to take when the turn passes, so the duel ends during the
    // opponent's turn and not the player's.
    Other().SetCurrentHp(1);
    Duel().EndTurn();
    Await(&IsOver);
    EXPECT_FALSE(Duel().IsPlayerTurn()) << "so the last power-ups hit the player";
    // Seven damage pieces cost 42 hearts in a running duel, as LargeGroupsAreWorthMore counts
    // them. After the end neither they nor the ice may change the winner.
    Match(Duel().DamagePieceTypeId(), 7);
    Own().ApplyIceEffect(1000);
    EXPECT_EQ(Own().CurrentHp(), hearts);
    EXPECT_FALSE(Own().IsFrozen());
}

TEST_F(TurnsTest, WhoHasLostTriesAgainWithAllHearts) {
    Begin("2_7");
    Own().TakeDamage(1000, {M3_SourceTag::Ability}, false, 0);
    Answer(true);
    EXPECT_EQ(Question().descriptionText->Get(), "No hearts left. Start this level again?");
    EXPECT_EQ(Own().CurrentHp(), Own().MaxHp());
    EXPECT_TRUE(Own().Actor() && Other().Actor());
    // The restarted duel has already announced the player's turn, so the list starts afresh with
    // the move.
    turns.clear();
    Move();
    PlayOn();
    EXPECT_THAT(turns, ElementsAre("moves", "opponent", "moves", "player"));
}

TEST_F(TurnsTest, FireCanCostTheLastHeartToo) {
    Begin("2_7");
    Other().SetCurrentHp(1);
    Other().ApplyFireEffect(50);
    Duel().EndTurn();
    Await(&IsOver);
    // The fire burns after the turn is announced, hence "opponent" is there, but no "moves"
    // follows.
    EXPECT_THAT(turns, ElementsAre("player", "opponent"));
}

TEST_F(TurnsTest, ASpellThatMovesTheBoardIsTheWholeTurn) {
    Begin("2_10");
    M3_Spell& deal = Spell(Other(), M3_SpellTypeEnum::RESET_BOARD);
    // Leaves the opponent a single spell to choose, and the cleared cost below makes it affordable
    // without any mana.
    for (const auto& spell : Other().SpellsForThisCharacter) spell->ToggleDisabled(spell.get() != &deal);
    deal.ManaCost.Clear();
    Move();
    PlayOn();
    // No "moves" after "opponent": the cast takes the place of the move and hands the turn back.
    EXPECT_THAT(turns, ElementsAre("player", "moves", "opponent", "player"));
}

TEST_F(TurnsTest, WhoStrikesBackWithTheLastHeartHasNotWon) {
    Begin("2_7");
    const auto shield = M3_SpellsManager::GetSpellByID("defense_letters");
    const auto hit = M3_SpellsManager::GetSpellByID("skull_ace");
    shield->AttachCharacterToCast(Own());
    hit->AttachCharacterToCast(Other());
    // The shield must be up before the hit is cast, so that the blow takes the opponent's last
    // three hearts as well as the player's.
    shield->CastActiveSpell();
    Own().SetCurrentHp(3);
    Other().SetCurrentHp(3);
    hit->CastActiveSpell();
    Await(&IsOver);
    EXPECT_EQ(Own().CurrentHp() + Other().CurrentHp(), 0);
    Await([] { return Question().IsOpen; });
    EXPECT_EQ(Question().descriptionText->Get(),
              "Nobody has a heart left, and a draw isn't a win. Start this level again?");
}

TEST_F(TurnsTest, TablesMaySayAnything) {
    Begin("2_7");
    Managers::MainManager()->LoadMap();
    ReachMap();
    // A reference into the loaded table, so the edits below are what the next Begin reads.
    // Negative health is raised to 1, and a lowest difficulty above the highest must not keep the
    // duel from starting.
    M3_OpponentsSheetData& opponent = M3_ConfigSpreadSheet::Loaded()->OpponentsSheet->Rows["fishseller_1"];
    opponent.hp = -5;
    opponent.maxIce = 0;
    M3_MainConfig::Current()->minGameDifficulty = 60;
    M3_MainConfig::Current()->maxGameDifficulty = 40;
    Begin("2_7");
    EXPECT_EQ(Other().CurrentHp(), 1);
    Other().AddIceValue(10);
    EXPECT_FALSE(Other().IsFrozen()) << "without any room for ice";
}

TEST_F(TurnsTest, OnePieceMayGiveTwoKindsOfMana) {
    const auto manas = M3_Managers::SpellsManager()->ManasConfigs();
    // Both manas now come from the piece of the first, and the second's own piece is kept aside to
    // be put back at the end.
    const Ref<PieceConfig> before = std::exchange(manas[1]->gainPiece, manas[0]->gainPiece);
    Begin("2_10");
    Piece* piece = nullptr;
    M3_Managers::BoardManager()->TryGetAnyPieceOfType(before->TypeId, piece);
    // This piece feeds no mana any more. Had it still fed the second, that one would stand at 2
    // below instead of 1.
    M3_Managers::EventManager()->OnPieceDestroyed(piece);
    M3_Managers::BoardManager()->TryGetAnyPieceOfType(manas[0]->gainPiece->TypeId, piece);
    M3_Managers::EventManager()->OnPieceDestroyed(Ref(piece).Get());
    EXPECT_EQ(Own().GetManaCountByType(manas[0]), 1);
    EXPECT_EQ(Own().GetManaCountByType(manas[1]), 1);
    manas[1]->gainPiece = before;
}

TEST_F(TurnsTest, OtherWordsInPlaceOfTheBannerDontStopIt) {
    Begin("2_7");
    Move();
    Await([] { return Duel().IsSwitchingTurn(); });
    Root::ROOT_GameTextInfo* words = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(words));
    // Puts other words up while the turn is passing; the turn must pass all the same, and again
    // after the words' object is gone.
    words->ShowGameplayTextInfo({.Text = "A star!"});
    PlayOn();
    words->object->Destroy();
    turns.clear();
    Move();
    PlayOn();
    EXPECT_THAT(turns, ElementsAre("moves", "opponent", "moves", "player"));
}

TEST_F(TurnsTest, LargeGroupsAreWorthMore) {
    Begin("2_10");
    const float hearts = Other().CurrentHp();
    Match(Duel().DamagePieceTypeId(), 3);
    // Three pieces cost 9, four cost 15 and seven cost 42, so each piece counts 3, then 3.75, then
    // 6.
    EXPECT_EQ(Other().CurrentHp(), hearts - 9);
    Match(Duel().DamagePieceTypeId(), 4);
    EXPECT_EQ(Other().CurrentHp(), hearts - 9 - 15);
    Match(Duel().DamagePieceTypeId(), 7);
    EXPECT_EQ(Other().CurrentHp(), hearts - 9 - 15 - 42);

    EXPECT_EQ(GainByShell(), 1);
    Match(Duel().IcePieceTypeId(), 5);  // for three turns
    Match(Duel().IcePieceTypeId(), 4);  // for two, which doesn't make it shorter
    EXPECT_EQ(GainByShell(), 1.5F);
    // The three turns include the running one: the bonus outlives two starts of the player's turn
    // and is gone at the third. Had the group of four shortened it to two, the second gain would
    // already be 1.
    for (const float gain : {1.5F, 1.5F, 1.0F}) {
        M3_Managers::EventManager()->TurnStarted.Raise(&Own());
        EXPECT_EQ(GainByShell(), gain);
    }
}

TEST_F(TurnsTest, TheSameSeedGivesTheSameDuel) {
    std::vector<std::string> duels;
    for (int i = 0; i < 2; ++i) {
        // Seeded anew in each round, because the first duel has used up numbers of the shared
        // generator.
        engine::Random::Shared().Seed(3);
        Begin("2_7");
        for (int turn = 0; turn < 3; ++turn) {
            Move();
            PlayOn();
        }
        // The reference stays good until the next emplace_back, which comes only in the next
        // round, after the string is complete.
        std::string& told = duels.emplace_back(engine::Format("{0} : {1}", Own().CurrentHp(), Other().CurrentHp()));
        for (const Piece* const piece : M3_Managers::BoardManager()->GetPiecesOfType())
            told += " " + piece->TypeId.ToString();
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
    EXPECT_EQ(duels[0], duels[1]);
}

TEST_F(TurnsTest, ADuelThatIsLeftIsForgotten) {
    Begin("2_7");
    Other().TakeDamage(10, {}, false, 0);
    Move();
    // Leaves in the middle of things, a few steps after the move and without waiting for the turn
    // to pass.
    Step(20);
    Managers::MainManager()->LoadMap();
    ReachMap();
    EXPECT_FALSE(Duel().LeftCharacter());
    EXPECT_EQ(Duel().CurrentPlayerName(), "Marina");
    Begin("2_1");
    EXPECT_FALSE(Duel().LeftCharacter());
    Managers::MainManager()->LoadMap();
    ReachMap();
    Begin("2_7");
    // The 10 damage dealt before leaving must not be carried over into the new duel.
    EXPECT_EQ(Other().CurrentHp(), Other().MaxHp());
    EXPECT_THAT(mistakes.lines, ElementsAre());
}

}  // namespace
}  // namespace Match3
