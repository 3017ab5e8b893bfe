/*
 * Reads the duel tables, first from small tables written in the tests and then from the game's own
 * data. The small ones mix good and bad cells, and the tests compare both the rows that remain and
 * the mistakes reported, in their order. TakeMistakes hands over what was reported, so an
 * unexpected message fails a test just as a missing one does. The shipped tables are checked for
 * what ties them together: spells named by duellists, descriptions and their arguments.
 */
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/battle/M3_CharactersSheet.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/battle/M3_OpponentsSheet.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_ConfigManager.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "tests/game/WholeGame.h"
#include "tests/game/data/Tables.h"

namespace Match3 {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class DuelTablesTest : public Root::TablesFixture {
protected:
    // Fish is the one mana known here, so another name in a cost is a mistake. It has its id and
    // place in the list before a table is loaded, as costs are looked up by that name.
    void SetUp() override {
        TablesFixture::SetUp();
        Object::Create("configs").Add<M3_ConfigManager>();
        Object::Create("spells").Add<M3_SpellsManager>();
        fish.id = "fish";
        manas.manaCostsConfigs = {&fish};
        Object::Create("config").Add<M3_MainConfig>().manasConfig = manas;
    }

    ManaConfig fish;
    ManasConfig manas;
};

// Of the cost, just 2*FISH can be used, whatever its case: 3 has no kind, a*fish no number, and
// moon is unknown. These are three mistakes, and the fourth is the missing kind of air. That row
// is dropped before its cost is read, since nonsense is not reported.
TEST_F(DuelTablesTest, ASpellNeedsAKindAndCostsWhatCanBeRead) {
    const auto table = Load<M3_SpellsSheet>(
        R"(["#id", "#name", "#description", "#spellTypeId", "#cost", "#args", "#tags", "#passive"],
        ["tea", "n", "d", "HEAL", "2*FISH 3 a*fish 1*moon", "30% 2", "", "X"], ["air", "n", "d", "", "nonsense"])");
    ASSERT_EQ(table->Rows.Count(), 1U);
    const M3_SpellsSheetData& tea = table->Rows.At("tea");
    EXPECT_EQ(tea.cost.Count(), 1U);
    EXPECT_EQ(tea.cost.At(&fish), 2U);
    EXPECT_THAT(tea.args, ElementsAre("30%", "2"));
    EXPECT_TRUE(tea.passive);
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("mana cost from 3"), HasSubstr("mana value: a*fish"),
                                            HasSubstr("no moon mana"), HasSubstr("is empty")));
}

// Rows are found by id and level, as in cook_2. The second row for level 2 is refused and the
// first one keeps its 90 experience. Level 3 is left out because -1 does not fit an unsigned
// number, so two of four rows remain.
TEST_F(DuelTablesTest, EachLevelOfACharacterStandsThereOnce) {
    const auto table = Load<M3_CharactersSheet>(
        R"(["#id", "#Level", "#experience", "#HP", "#maxFire", "#maxIce", "#max_fish", "#Spell1"],
        ["cook", "1", "0", "60", "100", "40", "12", "tea"], ["cook", "2", "90", "70", "100", "40", "12"],
        ["cook", "2", "80", "1", "1", "1", "1"], ["cook", "3", "95", "70", "-1", "40", "12"])");
    ASSERT_EQ(table->Rows.Count(), 2U);
    const M3_CharactersSheetData& first = table->Rows.At("cook_1");
    // Spell columns that are empty or absent become empty strings, so the list has four places in
    // any case.
    EXPECT_THAT(first.spells, ElementsAre("tea", "", "", ""));
    EXPECT_EQ(first.maxManaValues.At(&fish), 12U);
    EXPECT_EQ(table->Rows.At("cook_2").experience, 90U);
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("should be unique"), HasSubstr("value into uint")));
}

// Both rows ask for a minion, but gull 2 gains no mana per turn. It is made a boss and reported,
// not dropped.
TEST_F(DuelTablesTest, AMinionWithoutManaIsABoss) {
    const auto table = Load<M3_OpponentsSheet>(
        R"(["#id", "#Level", "#aiType", "#aiManaGainPerTurn", "#aiMultipleActors", "#HP", "#maxFire", "#maxIce",
            "#max_fish", "#Spell1", "#Spell2", "#Spell3", "#Spell4"],
        ["gull", "1", "minion", "2*fish", "gull crab", "9", "9", "9", "9"],
        ["gull", "2", "minion", "", "", "9", "9", "9", "9"])");
    EXPECT_EQ(table->Rows.At("gull_1").aiType, M3_CharacterType::AI_minion);
    EXPECT_EQ(table->Rows.At("gull_2").aiType, M3_CharacterType::AI_boss);
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("Switching type to Boss")));
}

// The flask has tea, which is cast, and scarf, which is passive: one of each sort is allowed. The
// ladle has tea and soup, both cast, and is reported.
TEST_F(DuelTablesTest, AnItemHasOneSpellOfASort) {
    const auto spells = Load<M3_SpellsSheet>(
        R"(["#id", "#name", "#description", "#spellTypeId", "#cost", "#args", "#tags", "#passive"],
        ["tea", "n", "d", "HEAL"], ["soup", "n", "d", "HEAL"], ["scarf", "n", "d", "HEAL", "", "", "", "x"])");
    const auto items = Load<M3_InventoryItemsSheet>(
        R"(["#id", "#itemType", "#toggleItems", "#spellName", "#ranged", "#staff", "#incompatibleItemPrice"],
        ["flask", "weapon", "", "tea scarf", "x", "", "5"], ["ladle", "weapon", "", "tea soup", "", "", "0"])");
    // No column has this name; the flask's mark stands under #ranged.
    EXPECT_TRUE(items->Rows.At("flask").twoHanded);
    // The items alone do not tell which spells are passive, so this check needs the spells' table
    // and comes after both are loaded.
    items->ValidateAgainst(spells.get());
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("ladle has more than one")));
}

class ShippedDuelsTest : public Root::WholeGame {};

TEST_F(ShippedDuelsTest, EverybodysSpellsAreInTheTablesAndCanBeCast) {
    GoToTitle();
    bool areLoaded = false;
    M3_EventManager& events = *M3_Managers::EventManager();
    // Connected before the reload starts, so that the event cannot be missed.
    events.ConfigSpreadSheetsLoaded.Connect(&events, [&areLoaded] { areLoaded = true; });
    M3_Managers::MainManager()->Start(M3_Managers::MainManager()->ReloadSheets());
    Until([&areLoaded] { return areLoaded; });
    // The cast gives null for a document of another type, and the assertion below stops the test
    // before null is used.
    const auto* const document =
        dynamic_cast<const M3_ConfigSpreadSheet*>(M3_Managers::MainManager()->ConfigSpreadsheet());
    ASSERT_TRUE(document && document->SpellsSheet && document->CharactersSheet && document->OpponentsSheet);
    const auto check = [&](const auto& table) {
        for (const auto& [id, duellist] : table.Rows)
            for (const std::string& spell : duellist.spells)
                EXPECT_TRUE(spell.empty() || document->SpellsSheet->Rows.Contains(spell)) << id << ": " << spell;
    };
    check(*document->CharactersSheet);
    check(*document->OpponentsSheet);

    for (const auto& [id, row] : document->SpellsSheet->Rows) {
        const std::shared_ptr<M3_Spell> spell = M3_SpellsManager::GetSpellByID(id);
        ASSERT_TRUE(spell) << id;
        // The way back from the description must lead to the same spell. Two spells sharing one
        // description would fail here, as it can lead to just one of them.
        EXPECT_EQ(M3_SpellsManager::GetSpellIdByDescriptionId(row.description), id);
        const std::string& text = Root::Managers::LangManager()->Item(row.description);
        const auto description = M3_SpellsManager::TryReplaceArgsWithCalculatedValues(text, spell.get());
        // No placeholder may be left in the text. If nothing could be calculated, value_or puts a
        // placeholder in, so that this fails as well.
        EXPECT_THAT(description.value_or("spell_arg"), testing::Not(HasSubstr("spell_arg"))) << id;
    }
    EXPECT_THAT(mistakes.lines, ElementsAre());
}

}  // namespace
}  // namespace Match3
