/*
 * Tries the match-3 debug panel inside real levels: double clicks on the board, extra strikes, and
 * hearts and mana for a chosen side. WithTools comes first among the fixture's bases, so the tools
 * are switched on before Match3Game is built and off only after it is gone. The helpers reach the
 * panel's parts by name, and the effects are read from the board, the damage events, the counters
 * and the characters.
 */
#include "engine/ui/DropDown.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/level/M3_DebugManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/boosters/M3_DamageAtSelectedButton.h"
#include "game/ui/widgets/Button.h"
#include "tests/Hand.h"
#include "tests/game/debug/ToolsGame.h"
#include "tests/game/match3/Match3Game.h"

namespace Match3 {
namespace {

/// The tools in a level of the fish market.
class Match3ToolsTest : Root::WithTools, public Match3Game {
protected:
    static M3_DebugPanel& Panel() { return *M3_Managers::DebugManager()->DebugPanel(); }
    template <class T>
    static T& Part(const std::string& name) {
        return Panel().object->FindBelow(name)->Need<T>();
    }
    static void Click(const std::string& button) { Part<engine::Button>(button).Click(); }
    // Options are found by their text and set by their index. The assertion leaves only this
    // helper when the text is absent; the calling test goes on with the old choice.
    static void Choose(const std::string& dropDown, const std::string& option) {
        auto& choice = Part<engine::DropDown>(dropDown);
        const auto place = std::ranges::find(choice.options, option);
        ASSERT_NE(place, choice.options.end()) << option;
        choice.Set(static_cast<int>(place - choice.options.begin()));
    }
    static std::string At(const Cell& cell) {
        PieceTypeId type;
        M3_Managers::BoardManager()->TryGetTypeAtPoint(cell, type);
        return type.ToString();
    }

    // One ear is subscribed to each piece type in use, so its count is the sum over all of them.
    struct Ear : engine::Referable {
        void Hear(Piece*) { ++hits; }
        int hits = 0;
    };
    engine::Hand hand{world};
};

TEST_F(Match3ToolsTest, ADoubleClickOnTheBoardDoesWhatIsChosen) {
    const Cell cell{3, 3};
    // The panel is there before any level begins, but its actions can be used only during one; the
    // end of the test checks that they are locked again on the map.
    auto& actions = Part<engine::DropDown>("Action");
    auto& pieces = Part<engine::DropDown>("Piece");
    EXPECT_FALSE(actions.IsInteractable());
    Begin("2_1");
    EXPECT_TRUE(actions.IsInteractable());
    EXPECT_FALSE(Panel().TryToDoDoubleClickDebugActionAt(cell)) << "None";

    Choose("Action", "ForcePieceChange");
    EXPECT_TRUE(pieces.IsInteractable());
    Choose("Piece", "power_row");
    // Two taps on the cell's own pixel go through the real input, unlike the later direct calls to
    // the panel.
    hand.Tap(engine::Hand::PixelOf(*M3_Managers::BoardManager()->NodeAt(cell)->object), 2);
    EXPECT_EQ(At(cell), "power_row");

    Choose("Action", "ForcePieceChangeWithMatch");
    EXPECT_THAT(pieces.options, testing::Not(testing::Contains("power_row"))) << "it can't match";
    // A choice must survive an action that has no use for it, though the drop-down is locked
    // meanwhile.
    const std::string chosen = pieces.Chosen();
    Choose("Action", "DestroyAllOfType");
    EXPECT_FALSE(pieces.IsInteractable());
    EXPECT_EQ(pieces.Chosen(), chosen);

    Ear ear;
    for (const PieceTypeId& type : M3_Managers::PiecesManager()->UsedPiecesTypes())
        M3_Managers::EventManager()->PieceDamaged.Subscribe(type, &ear, &Ear::Hear);
    // The numbers are the fewest hits that must be heard by the time the call returns. Forcing a
    // match has 0, so there only the returned true counts.
    const std::pair<const char*, int> areas[] = {{"DestroyOne", 1}, {"Destroy9", 9}, {"TryToForceMatch", 0}};
    for (const auto& [action, least] : areas) {
        // The board must come to rest before the count is cleared, or pieces still falling from
        // the last action would add their hits to this one.
        Step(30);
        Await([] { return !M3_Managers::BoardManager()->IsAnythingMoving(); });
        ear.hits = 0;
        Choose("Action", action);
        EXPECT_TRUE(Panel().TryToDoDoubleClickDebugActionAt(cell));
        EXPECT_GE(ear.hits, least) << action;
    }
    Root::Managers::MainManager()->LoadMap();
    ReachMap();
    EXPECT_FALSE(actions.IsInteractable());
}

TEST_F(Match3ToolsTest, StrikesAreAddedInThePresentHud) {
    engine::Content own;
    own.Write(
        "Templates/strikes",
        R"({ "M3_DebugPanel": { "addDamageButton": "Add" }, "children": [ { "name": "Add", "Button": {} } ] })");
    const Object& panel = *Template<Object>("strikes").Copy();
    const auto click = [&panel] { panel.FindChild("Add")->Need<engine::Button>().Click(); };
    Begin("2_1");
    // With no strike in the HUD yet, a click must simply do nothing.
    click();

    Object& hud = *M3_Managers::UIManager()->CurrentHUD()->object;
    // Each round puts a new strike into the HUD and hides the old one. A panel that held on to the
    // first would leave the second counter short of 2.
    for (int level = 1; level <= 2; ++level) {
        Object& thing = Object::Create("Strike" + std::to_string(level), &hud);
        // The object stays inactive until the button, counter and target are set, so the strike
        // never runs half filled.
        thing.SetActive(false);
        auto& strike = thing.Add<M3_DamageAtSelectedButton>();
        strike.activateButton = thing.Add<Root::Button>();
        strike.counter = thing.Add<engine::Text>();
        strike.targetPiece = M3_Managers::BoardManager()->GetPiecesOfType().front()->PieceConfigData;
        thing.SetActive(true);
        Step();
        click();
        click();
        EXPECT_EQ(strike.counter->Get(), "2");
        thing.SetActive(false);
    }
}

TEST_F(Match3ToolsTest, HeartsAndManaAreForTheSideThatIsChosen) {
    Begin("2_7");
    Press(engine::Key::T);
    M3_Character& other = *M3_Managers::CharactersManager()->RightCharacter();
    const float hearts = other.CurrentHp();
    Click("Hurt");
    EXPECT_EQ(other.CurrentHp(), hearts) << "nobody is chosen";

    Click("Right");
    Click("Hurt");
    // Nothing has been typed yet, so this is the default amount of 10. Healing by 4 then gives
    // hearts - 10 + 4 = hearts - 6.
    EXPECT_EQ(other.CurrentHp(), hearts - 10);
    Part<engine::TextField>("Amount").ended.Raise("4");
    Click("Heal");
    EXPECT_EQ(other.CurrentHp(), hearts - 6);
    // Text that is no number makes the click do nothing; had the earlier 4 been kept, hearts - 10
    // would be read.
    Part<engine::TextField>("Amount").ended.Raise("many");
    Click("Hurt");
    EXPECT_EQ(other.CurrentHp(), hearts - 6);

    Click("Left");
    const M3_Character& own = *M3_Managers::CharactersManager()->LeftCharacter();
    const Ref<ManaConfig> mana = M3_Managers::SpellsManager()->ManasConfigs().front();
    Part<engine::TextField>("Amount").ended.Raise("3");
    const float before = own.GetManaCountByType(mana);
    Click("Gain");
    EXPECT_GT(own.GetManaCountByType(mana), before);
    // Far more is spent than is held, and the mana must stop at 0 rather than fall below it.
    Part<engine::TextField>("Amount").ended.Raise("1000");
    Click("Spend");
    EXPECT_EQ(own.GetManaCountByType(mana), 0);
}

}  // namespace
}  // namespace Match3
