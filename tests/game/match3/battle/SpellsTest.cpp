/*
 * Casts single spells between two prepared characters and compares what changed on both sides with
 * an expected text. Make builds a spell as a table row would, Cast runs it through ChangesBy, and
 * that takes the values before and after a few steps and writes down the differences. An empty
 * text therefore means that nothing happened and nothing was paid. Turns are not played but
 * announced with StartTurnOf, which is how lasting effects run out. Further tests cover spells
 * that touch the board, the opponent's priorities, the texts shown to players and unreadable
 * cells.
 */
#include <optional>

#include "game/core/Managers.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/battle/DuellistColumns.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/spells/M3_LongLastingSpellAction.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/battle/spells/M3_SpellsFactory.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/ui/duel/M3_AnimationManager.h"
#include "game/match3/ui/duel/M3_CharacterStatsUI.h"
#include "tests/game/match3/board/BoardTest.h"

namespace Match3 {
namespace {

using testing::Contains;
using testing::HasSubstr;

/// Two who are neither well nor done for, at a board. What a spell does is told as the changes on both sides; each
/// spell costs one leaf, so that a paid one is seen.
class SpellsTest : public BoardTest {
protected:
    // The mana kinds and the tables are in place before Meet, since the characters are given mana
    // of these kinds.
    SpellsTest() {
        Manager<Root::ROOT_BalanceManager>();
        Manager<Root::ROOT_LangManager>();
        Manager<M3_AnimationManager>();
        Manager<M3_SpellsManager>();
        Manager<M3_TurnCountDownManager>();
        Manager<M3_CharactersManager>().damagePieceConfig = config->boardPiecesConfig->piecesConfigs.front();
        for (ManaConfig* const mana : {&fish, &shell, &leaf}) manas.manaCostsConfigs.emplace_back(mana);
        fish.id = "fish";
        shell.id = "shell";
        leaf.id = "leaf";
        config->manasConfig = manas;
        tables->SpellsSheet = std::make_shared<M3_SpellsSheet>();
        Root::MechanicsConnector::GetMechanicsModel(Root::MechanicsEnum::MATCH_3)->ConfigSpreadsheet = tables;
        Meet();
        Begin({".....", ".....", ".....", "....."});
    }

    /// Both anew.
    void Meet() {
        own.emplace();
        other.emplace();
        Prepare(*own, M3_CharacterType::PlayerOne, *other, 100, {{&fish, 20}, {&shell, 10}, {&leaf, 9}});
        Prepare(*other, M3_CharacterType::AI_boss, *own, 95, {{&fish, 20}, {&shell, 7}, {&leaf, 9}});
        own->SetCurrentHp(50);
        other->SetCurrentHp(80);
        other->IncreaseManaValue(&fish, 3, true);
        other->IncreaseManaValue(&shell, 6, true);
    }
    // The leaves are filled up to 9, so that spells can be paid for in every case and a cost shows
    // as -1.
    void Prepare(M3_Character& character, M3_CharacterType type, M3_Character& opponent, int hp, Manas most) {
        DuellistSheetData row;
        row.id = "cook_1";
        row.hp = hp;
        row.maxFire = 100;
        row.maxIce = 40;
        row.maxManaValues = std::move(most);
        character.Init(row, {.statsUI = Manager<M3_CharacterStatsUI>(), .type = type, .opponent = &opponent});
        character.IncreaseManaValue(&leaf, 9, true);
    }

    /// As a row of the table has it: "DAMAGE", "10%", "Fire".
    M3_Spell& Make(M3_Character& caster, const std::string& kind, const std::string& args = "",
                   const std::string& tags = "", bool passive = false) {
        const auto words = [](const std::string& cell) { return Root::SheetCellAccessor(cell).AsArrayOfStrings(); };
        M3_SpellsSheetData row{.id = kind, .name = kind, .args = words(args), .tags = words(tags)};
        row.cost = {{&leaf, 1}};
        row.passive = passive;
        M3_SpellTypeEnum type{};
        auto action = M3_SpellsFactory::CreateSpellAction(kind, type);
        M3_Spell& spell = *spells.emplace_back(std::make_shared<M3_Spell>());
        spell.Init(row, type, std::move(action));
        spell.AttachCharacterToCast(caster);
        return spell;
    }

    using Values = std::vector<std::pair<std::string, int>>;
    // The order is fixed: own before other, then points, mana, fire, ice and the two maxima. Two
    // snapshots can so be compared index by index, and the expected texts follow the same order.
    Values Present() {
        Values all;
        for (const M3_Character* const one : {&*own, &*other}) {
            const auto add = [&](const std::string& what, auto value) {
                all.emplace_back((one == &*own ? "own " : "other ") + what, static_cast<int>(value));
            };
            add("hp", one->CurrentHp());
            for (const Ref<ManaConfig>& mana : manas.manaCostsConfigs) add(mana->id, one->GetManaCountByType(mana));
            add("fire", one->FireValue());
            add("ice", one->IceValue());
            add("most fire", one->FireMaxValue());
            add("most ice", one->IceMaxValue());
        }
        return all;
    }
    template <class Deed>
    std::string ChangesBy(const Deed& deed) {
        const Values before = Present();
        deed();
        // Gives effects that do not arrive at once a few steps before the second look.
        Step(5);
        const Values after = Present();
        std::string changes;
        for (std::size_t i = 0; i < after.size(); ++i)
            if (const int change = after[i].second - before[i].second)
                changes += engine::Format("{0}{1} {2}", changes.empty() ? "" : ", ", after[i].first, change);
        return changes;
    }
    std::string Cast(M3_Spell& spell) {
        return ChangesBy([&spell] { spell.CastActiveSpell(); });
    }
    // Plain damage from a tile, without a spell: nothing is paid, and what a shield does shows by
    // itself.
    std::string Hit(M3_Character& target, float points) {
        return ChangesBy([&] { target.TakeDamage(points, {M3_SourceTag::Damage_Tile}, false, 0); });
    }
    void StartTurnOf(M3_Character& character) { events->TurnStarted.Raise(&character); }

    std::shared_ptr<M3_ConfigSpreadSheet> tables = std::make_shared<M3_ConfigSpreadSheet>();
    std::optional<M3_Character> own;
    std::optional<M3_Character> other;
    ManaConfig fish, shell, leaf;
    ManasConfig manas;
    std::vector<std::shared_ptr<M3_Spell>> spells;
};

// Percentages go by the maximum: 10% of 95 is 9.5 and hits for 9, and 50% of 7 shells destroys 3.
// Of 40% of 20 fish, 8 are wanted but just 3 are there. Effects stop at their limits: healing 80
// adds 50, 60 ice fills the meter at 40, and a maximum of 100 lowered by 500 stays at 1. DISPERSE
// and MIRROR find nothing to work on and are not paid.
TEST_F(SpellsTest, EachDoesWhatItsRowSays) {
    struct Case {
        std::string kind, args, tags, changes;
    };
    const std::vector<Case> cases{
        {"HEAL", "12", "", "own hp 12, own leaf -1"},
        {"HEAL", "33%", "", "own hp 33, own leaf -1"},
        {"HEAL", "80", "", "own hp 50, own leaf -1"},
        {"DAMAGE", "10", "", "own leaf -1, other hp -10"},
        {"DAMAGE", "10%", "Fire", "own leaf -1, other hp -9"},
        {"DAMAGE", "200", "", "own leaf -1, other hp -80"},
        {"BURN_DAMAGE", "8 30", "", "own leaf -1, other hp -8, other fire 30"},
        {"FROST_DAMAGE", "8 12", "", "own leaf -1, other hp -8, other ice 12"},
        {"REPLACE_HP", "8", "", "own hp 8, own leaf -1, other hp -8"},
        {"FREEZE", "60", "", "own leaf -1, other ice 40"},
        {"DESTROY_MANA", "50%", "shell", "own leaf -1, other shell -3"},
        {"REPLACE_MANA", "40%", "fish shell",
         "own fish 3, own shell 2, own leaf -1, other fish -3, other shell -2"},
        {"CHANGE_RESISTANCE", "20 self", "ice", "own leaf -1, own most ice 20"},
        {"CHANGE_RESISTANCE", "-500 enemy", "fire", "own leaf -1, other most fire -99"},
        {"DISPERSE", "", "", ""},
        {"MIRROR", "", "", ""},
    };
    for (const auto& [kind, args, tags, changes] : cases) {
        // Each case starts with fresh characters, or the changes of one would shift the results of
        // the next.
        Meet();
        EXPECT_EQ(Cast(Make(*own, kind, args, tags)), changes) << kind << " " << args;
    }
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

// The ice meter goes from 40 down to 1, the least it can have, hence -39. After that the spell
// would change nothing, so it can't be cast and costs nothing.
TEST_F(SpellsTest, AMeterThatIsLeastAlreadyCantBeMadeSmaller) {
    M3_Spell& spell = Make(*own, "CHANGE_RESISTANCE", "-500 enemy", "ice");
    EXPECT_TRUE(spell.CanBeCasted());
    EXPECT_EQ(Cast(spell), "own leaf -1, other most ice -39");
    EXPECT_FALSE(spell.CanBeCasted());
    EXPECT_EQ(Cast(spell), "");
}

// With 50 fire and a maximum lowered from 100 to 10, the fire is cut by 40. The 30 ice still fit
// below 35, but at a maximum of 30 the meter is full and the character freezes without new ice.
TEST_F(SpellsTest, ASmallerMeterHoldsLessAndMayBeFullAtOnce) {
    std::vector<M3_Character*> frozen;
    events->IceMeterFull.Connect(&*own, [&frozen](M3_Character* character) { frozen.push_back(character); });
    other->ApplyFireEffect(50);
    EXPECT_EQ(Cast(Make(*own, "CHANGE_RESISTANCE", "-90 enemy", "fire")),
              "own leaf -1, other fire -40, other most fire -90");
    other->ApplyIceEffect(30);
    EXPECT_EQ(Cast(Make(*own, "CHANGE_RESISTANCE", "-5 enemy", "ice")), "own leaf -1, other most ice -5");
    EXPECT_THAT(frozen, testing::IsEmpty());
    Cast(Make(*own, "CHANGE_RESISTANCE", "-5 enemy", "ice"));
    EXPECT_THAT(frozen, testing::ElementsAre(&*other));
    EXPECT_TRUE(other->IsFrozen());
}

// A shield of two turns halves the damage. Casting it again at once would not lengthen it and is
// refused; after one own turn it is allowed and starts over with two. The opponent's turn is
// announced in between as well, but the counting goes by the owner's turns.
TEST_F(SpellsTest, WhatLastsEndsAfterItsTurnsAndIsNotPaidTwice) {
    M3_Spell& shield = Make(*own, "DEFENSE", "50% 2");
    EXPECT_EQ(Cast(shield), "own leaf -1");
    EXPECT_EQ(Hit(*own, 10), "own hp -5");
    EXPECT_EQ(Cast(shield), "") << "that would make it no longer";
    EXPECT_FALSE(shield.CanBeCasted());
    StartTurnOf(*other);
    StartTurnOf(*own);
    EXPECT_EQ(Cast(shield), "own leaf -1") << "it begins anew";
    StartTurnOf(*own);
    EXPECT_EQ(Hit(*own, 10), "own hp -5");
    StartTurnOf(*own);
    // The second own turn since the recast has started, so the shield is gone and the full 10
    // points count.
    EXPECT_EQ(Hit(*own, 10), "own hp -10");
    EXPECT_EQ(own->BuffsCount(), 0);

    // The bonus of 25% makes 20 into 25, and just for damage tagged Fire; with Ice it stays 20.
    Cast(Make(*own, "INCREASE_DAMAGE", "25 3", "Fire"));
    EXPECT_EQ(Cast(Make(*own, "DAMAGE", "20", "Fire")), "own leaf -1, other hp -25");
    EXPECT_EQ(Cast(Make(*own, "DAMAGE", "20", "Ice")), "own leaf -1, other hp -20");
    Cast(Make(*own, "INCREASE_MANA", "2.5 3", "fish"));
    // Two fish times 2.5 are 5, while shells, which the spell does not name, come in unchanged.
    EXPECT_EQ(ChangesBy([this] {
                  own->IncreaseManaValue(&fish, 2, false);
                  own->IncreaseManaValue(&shell, 2, false);
              }),
              "own fish 5, own shell 2");
}

// Of 10 points, 80% are held off and 2 hurt, while half of the full 10 goes back. Those 5 arrive
// in full and are not sent back again, although the receiver has the same spell; otherwise two
// mirrors could answer each other without end.
TEST_F(SpellsTest, WhatHitsBackDoesSoOnce) {
    Cast(Make(*other, "REFLECT_DAMAGE", "80% 50% 3"));
    Cast(Make(*own, "REFLECT_DAMAGE", "80% 50% 3"));
    EXPECT_EQ(Hit(*other, 10), "own hp -5, other hp -2");
    // The opponent loses 2, which are gained here, and 5 come back: 2 - 5 = -3.
    EXPECT_EQ(Cast(Make(*own, "REPLACE_HP", "10")), "own hp -3, own leaf -1, other hp -2")
        << "5 come back, and 2 are gained";
}

// Passive spells are started with InitPassive instead of being cast and cost no leaf. The ice
// maximum grows from 40 to 60 right away, the healing comes with each turn, and the shield
// outlasts three turns.
TEST_F(SpellsTest, ThePassiveWorkByThemselves) {
    Make(*own, "HEAL", "5", "", true).InitPassive();
    Make(*own, "DEFENSE", "50%", "", true).InitPassive();
    Make(*own, "CHANGE_RESISTANCE", "20 self", "ice", true).InitPassive();
    Make(*own, "RESET_BOARD", "", "", true).InitPassive();
    EXPECT_EQ(own->IceMaxValue(), 60U);
    for (int turn = 0; turn < 3; ++turn) {
        StartTurnOf(*own);
        // The event for passive effects is raised by hand, as no real turn is played here.
        EXPECT_EQ(ChangesBy([this] { own->turnStartPassiveEffects.Raise(); }), "own hp 5");
    }
    EXPECT_EQ(Hit(*own, 10), "own hp -5") << "without an end";
    // DISPERSE worked on nothing in the table of cases; here there is a shield to end, so it is
    // paid.
    EXPECT_EQ(Cast(Make(*other, "DISPERSE")), "other leaf -1");
    EXPECT_EQ(Hit(*own, 10), "own hp -10") << "unless somebody ends it";
}

// The mirror takes the opponent's last spell and turns it around: his 7 damage now hits him. His
// shield becomes one for the caster, and a second try is refused, as it would add nothing.
// DISPERSE then ends the copy, while the original keeps halving damage on the other side.
TEST_F(SpellsTest, AMirrorRepeatsWhatTheOpponentCastLast) {
    M3_Spell& mirror = Make(*own, "MIRROR");
    EXPECT_FALSE(mirror.CanBeCasted());
    Cast(Make(*own, "HEAL", "5"));
    EXPECT_FALSE(mirror.CanBeCasted()) << "its own side's don't count";
    Cast(Make(*other, "DAMAGE", "7"));
    EXPECT_EQ(Cast(mirror), "own leaf -1, other hp -7");
    Cast(Make(*other, "DEFENSE", "50% 3"));
    EXPECT_EQ(Cast(mirror), "own leaf -1");
    EXPECT_EQ(Cast(mirror), "");
    Cast(Make(*other, "DISPERSE"));
    EXPECT_EQ(Hit(*own, 10), "own hp -10");
    EXPECT_EQ(Hit(*other, 10), "other hp -5") << "each has turns of his own";
}

// Unlike the shield, the copied bonus has its own duration and works beside the one already there:
// 1 * 2 * 2 = 4 shells. After one turn the copy has run out, and 1 * 2 = 2 are left.
TEST_F(SpellsTest, WhoRepeatsWhatHeHasHimselfHasBoth) {
    const auto gain = [this] { return ChangesBy([this] { own->IncreaseManaValue(&shell, 1, false); }); };
    M3_Spell& mirror = Make(*own, "MIRROR");
    Cast(Make(*own, "INCREASE_MANA", "2 3", "shell"));
    Cast(Make(*other, "INCREASE_MANA", "2 1", "shell"));
    EXPECT_EQ(Cast(mirror), "own leaf -1");
    EXPECT_EQ(gain(), "own shell 4");
    StartTurnOf(*own);
    EXPECT_EQ(gain(), "own shell 2") << "the one that lasts longer";
}

// Casting just starts the selection; the leaf is paid when a piece really changes. That is why the
// cast and a tap on a piece that is already an a both give an empty text.
TEST_F(SpellsTest, ThePlayerTapsThePieceThatChanges) {
    Begin({"abcde", "bcdea", "cdeab", "aabac"});
    M3_Spell& paint = Make(*own, "SWITCH_ONE_TILE", "", "a");
    const auto tap = [this](const Cell& cell) {
        Piece* piece = nullptr;
        board->NodeAt(cell)->TryGetPiece(piece);
        movements->OnPiecePointerDown(piece);
    };
    EXPECT_EQ(Cast(paint), "") << "not yet";
    EXPECT_EQ(ChangesBy([&] { tap({0, 0}); }), "") << "it is one already";
    Cast(paint);
    // The first number of a cell is the column: {1, 0} is the b in the first row, which then reads
    // aacde.
    EXPECT_EQ(ChangesBy([&] { tap({1, 0}); }), "own leaf -1");
    EXPECT_EQ(Drawn().front(), "aacde");
    Cast(paint);
    core->CancelSelectionMode();
    tap({2, 0});
    EXPECT_EQ(Drawn().front(), "aacde") << "called off";
    // A tap without selection mode starts an ordinary move with the piece, which has to be let go
    // before the next cast.
    movements->ResetFollowingMousePiece();

    // What it makes may match, and then the board moves on.
    Cast(paint);
    int rests = 0;
    events->BoardFinishedMoving.Connect(&*own, [&rests] { ++rests; });
    // The third a in the row completes a match, so the board has to clear it and come to rest
    // exactly once.
    tap({2, 0});
    ASSERT_TRUE(Settle());
    EXPECT_EQ(rests, 1);
    EXPECT_EQ(Mistake(), "");
}

// For a side without a player's hand the spell picks its pieces itself and is paid at once. Here e
// is the most frequent with 5 pieces, against 3 a and 4 each of b, c and d, so 5 become f.
TEST_F(SpellsTest, WhoPlaysByHimselfTapsNothing) {
    Begin({"aabac", "ddeeb", "cbdce", "eecdb"});
    EXPECT_EQ(Cast(Make(*other, "SWITCH_TOKENS_TYPE", "", "f")), "other leaf -1");
    EXPECT_EQ(board->NumberOfPiecesOfType(Type('f')), 5) << "the most frequent";
    EXPECT_EQ(Cast(Make(*other, "SWITCH_ONE_TILE", "", "f")), "other leaf -1");
    // Each kind on the board is named as a target, so no piece is left that could change, and the
    // spell is refused unpaid.
    EXPECT_EQ(Cast(Make(*other, "SWITCH_ONE_TILE", "", "a b c d e f")), "") << "nothing is left to change";
    ASSERT_TRUE(Settle());
}

// While one deal is still running a second is refused, so the test lets the board settle before it
// goes on.
TEST_F(SpellsTest, TheBoardCanBeDealtAgain) {
    Begin({"abcde", "bcdea", "cdeab", "aabac"});
    M3_Spell& deal = Make(*own, "RESET_BOARD");
    EXPECT_EQ(Cast(deal), "own leaf -1");
    EXPECT_EQ(Cast(deal), "") << "one after the other";
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Cast(Make(*own, "DESTROY_TOKENS")), "own leaf -1");
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");

    // The tags come in pairs of a number and a piece kind, and the same kind may stand there
    // twice. Afterwards more than half of 20 new pieces must be f.
    Make(*own, "MORE_TILES", "", "400 f 1 f", true).InitPassive();
    int newcomers = 0;
    for (int i = 0; i < 20; ++i) newcomers += board->Bag().GetNextRandomPieceId() == Type('f');
    EXPECT_GT(newcomers, 10);
}

// Spells are made here but not cast, so the values stay as Meet left them until an effect is
// applied by hand. Pairs compare by their first number and then by the second: 80 damage would
// finish the opponent's 80 points and gets (100, 80), ahead of (50, 30) for damage that does not.
TEST_F(SpellsTest, WhoPlaysByHimselfKnowsWhatIsUrgent) {
    const auto urgency = [this](const char* kind, const char* args = "", const char* tags = "") {
        return Make(*own, kind, args, tags).GetSpellPriorityForAI();
    };
    using Priority = std::pair<int, int>;
    EXPECT_EQ(urgency("HEAL", "30"), Priority(50, 130));
    EXPECT_EQ(urgency("HEAL", "0"), Priority(50, 100));
    EXPECT_EQ(urgency("DAMAGE", "30"), Priority(50, 30));
    EXPECT_EQ(urgency("DAMAGE", "80"), Priority(100, 80));
    EXPECT_EQ(urgency("REPLACE_HP", "8"), Priority(50, 8));
    EXPECT_EQ(urgency("FREEZE", "20"), Priority(30, 0));
    EXPECT_EQ(urgency("DESTROY_MANA", "50%", "fish shell"), Priority(31, 0));
    EXPECT_EQ(urgency("REPLACE_MANA", "40%", "shell"), Priority(6000, 0));
    EXPECT_EQ(urgency("REPLACE_MANA", "40%", "fish"), Priority(0, 0));
    EXPECT_EQ(urgency("REPLACE_MANA", "0%", "fish"), Priority(0, 0)) << "there is nothing to take";
    EXPECT_EQ(urgency("DISPERSE"), Priority(0, 0));
    other->ApplyFireEffect(30);
    EXPECT_EQ(urgency("FREEZE", "20"), Priority(0, 0)) << "the ice would only put the fire out";
    // 41 is more than the ice maximum of 40, so this one freezes in spite of the fire.
    EXPECT_EQ(urgency("FROST_DAMAGE", "8 41"), Priority(100, 0)) << "unless it freezes";
    other->ApplyIceEffect(11);
    EXPECT_EQ(urgency("BURN_DAMAGE", "8 30"), Priority(0, 0));

    Begin({"aabac", "bcdea", "cdeab", "ddeca"});
    M3_Spell& shield = Make(*own, "DEFENSE", "50% 3");
    // The damage piece is the first kind, a, and six of them lie on this board. Once the shield is
    // up, casting it again is worth nothing.
    EXPECT_EQ(shield.GetSpellPriorityForAI(), Priority(40, 0)) << "six pieces hurt";
    Cast(shield);
    EXPECT_EQ(shield.GetSpellPriorityForAI(), Priority(0, 0));
}

// Outside a level the percentage stays as it is. Within one, 33% of 100 points is 33, 12% of 95 is
// 11.4 and told as 11, and half of 20 fish and 7 shells makes 13. The shield keeps its percentage,
// as it is a share of damage not known beforehand.
TEST_F(SpellsTest, PercentagesAreToldInHeartsAndManaWhileALevelIsPlayed) {
    const auto tell = [this](const char* kind, const char* args, const char* tags = "") {
        const M3_Spell& spell = Make(*own, kind, args, tags);
        // The arguments stand both in the spell and in the table's row, so that text and
        // calculation speak of the same values.
        tables->SpellsSheet->Rows[kind].args = {args};
        return M3_SpellsManager::TryReplaceArgsWithCalculatedValues("spell_arg1, spell_arg1", &spell).value_or("");
    };
    EXPECT_EQ(tell("HEAL", "33%"), "33%, 33%");
    Root::Managers::LevelLauncher()->LevelID = "2_7";
    EXPECT_EQ(tell("HEAL", "33%"), "33, 33");
    EXPECT_EQ(tell("DAMAGE", "12%"), "11, 11");
    EXPECT_EQ(tell("DAMAGE", "7"), "7, 7");
    EXPECT_EQ(tell("DAMAGE", "abc%"), "abc%, abc%");
    EXPECT_EQ(tell("DESTROY_MANA", "50%", "fish shell"), "13, 13");
    EXPECT_EQ(tell("DEFENSE", "50%"), "50%, 50%");
    M3_Spell unknown;
    // A spell without a row gives no text at all, rather than one with placeholders in it.
    EXPECT_FALSE(M3_SpellsManager::TryReplaceArgsWithCalculatedValues("spell_arg1", &unknown));
}

// The casts build on one another without a new Meet: the 10 ice of FREEZE are what BURN_DAMAGE
// melts afterwards. An unreadable or absent argument falls back to a default, for example 30
// points for HEAL and half the damage for DEFENSE.
TEST_F(SpellsTest, WhatCantBeReadIsReportedAndKeepsItsUsualValue) {
    EXPECT_EQ(Cast(Make(*own, "HEAL", "much")), "own hp 30, own leaf -1");
    EXPECT_EQ(Cast(Make(*own, "FREEZE")), "own leaf -1, other ice 10");
    EXPECT_EQ(Cast(Make(*own, "BURN_DAMAGE")), "own leaf -1, other hp -10, other fire 25, other ice -10");
    Cast(Make(*own, "DEFENSE", "half"));
    EXPECT_EQ(Hit(*own, 10), "own hp -5");
    // Neither him nor wind is known, so the change goes to the caster and to fire.
    EXPECT_EQ(Cast(Make(*own, "CHANGE_RESISTANCE", "5 him", "wind")), "own leaf -1, own most fire 5");
    // These four are just made and not cast, as their tags are already read in Init and the
    // mistakes must come from there.
    Make(*own, "DESTROY_MANA", "5", "moon");
    Make(*own, "SWITCH_ONE_TILE", "", "moon");
    Make(*own, "MORE_TILES", "", "two f");
    Make(*own, "DAMAGE", "5", "Wind");
    for (const char* const problem :
         {"for Heal Spell", "for Freeze Spell", "(half)", "second value(duration)", "('him')", "'fire' or 'ice'",
          "recognize mana: moon", "NodeType from moon", "Error in: two f", "Unknown tag - Wind"})
        EXPECT_THAT(mistakes.lines, Contains(HasSubstr(problem)));
    M3_SpellTypeEnum type{};
    // An unknown kind gives no action, and the type is set to NONE so that the caller is not left
    // with an old value.
    EXPECT_FALSE(M3_SpellsFactory::CreateSpellAction("swap", type));
    EXPECT_EQ(type, M3_SpellTypeEnum::NONE);
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Type:swap")));
}

}  // namespace
}  // namespace Match3
