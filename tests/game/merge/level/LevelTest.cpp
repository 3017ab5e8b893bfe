/*
 * Plays whole levels and checks what surrounds the board: goals, stars, coins, the HUD, the
 * summary and what the profile keeps. Most tests start a level with PlayLevel, score goals or send
 * events directly instead of merging pieces, let frames pass or wait for a state, and then read
 * widgets and saved data. Tables and settings that a test changes are changed before the level
 * that reads them begins. Several tests resize the screen in the middle of play, because there is
 * a HUD for each shape and both must tell the same.
 */
#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/ROOT_HintManager.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_LevelData.h"
#include "game/merge/core/MRG_MainConfig.h"
#include "game/merge/core/MRG_MainManager.h"
#include "game/merge/core/MRG_ResourcesManager.h"
#include "game/merge/core/MRG_UIConfig.h"
#include "game/merge/goals/MRG_ObjectiveFactory.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/ui/MRG_CoinCounter.h"
#include "game/merge/ui/MRG_HudObjective.h"
#include "game/merge/ui/MRG_LevelButton.h"
#include "game/merge/ui/MRG_ObjectiveDescription.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ObjectiveSet.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/AwardIcon.h"
#include "tests/game/merge/MergeGame.h"

namespace Merge {
namespace {

using Root::Managers;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

class MergeLevelTest : public MergeGame {
protected:
    static MRG_ObjectivesManager& Goals() { return *MRG_Managers::ObjectivesManager(); }
    static MRG_HUD& HUD() { return *Ref(MRG_Managers::UIManager()->HUD()); }
    // A goal the level doesn't have is switched off and gives an empty text, which differs from
    // "0/0".
    static std::string Shown(const MRG_HudObjective* goal) {
        return goal->object->IsActive() ? std::to_string(goal->Score) + "/" + std::to_string(goal->Goal) : "";
    }
    static void Score(ObjectiveOrderEnum order, int times) {
        for (int i = 0; i < times; ++i) Goals().GetObjective(order)->Score();
    }
};

TEST_F(MergeLevelTest, TheMainGoalEndsTheLevelAndTheStoryGoesOn) {
    PlayLevel("3_1");
    // One more than the goal of 6: the count shown stops at the goal.
    Score(ObjectiveOrderEnum::SIDE_1, 7);
    EXPECT_EQ(Shown(HUD().SideObjectives()[0]), "6/6");
    EXPECT_EQ(Shown(HUD().MainHudObjective()), "0/1");
    // Time enough for an ending to show itself, if side goals could cause one.
    Step(300);
    EXPECT_TRUE(Level().IsDuringGameplay() && !Level().IsLevelCompleted()) << "side goals end nothing";

    const auto diamonds = [] {
        return Managers::ResourcesManager()->GetResourceValueByName(
            Root::CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    };
    const auto before = diamonds();
    // 500 passes the first two marks but not 800, which makes two stars. They are saved as 1, 1,
    // -1, where -1 means not reached.
    Managers::ScoreManager()->AddScore(500, nullptr);  // of 150, 450 and 800
    Score(ObjectiveOrderEnum::MAIN, 1);
    EXPECT_TRUE(Level().IsLevelCompleted());
    Step();
    EXPECT_TRUE(Level().IsDuringGameplay()) << "it is celebrated first";
    // The level counts as completed at once, but play ends only after the celebration, so the two
    // are checked apart.
    Await([] { return !Level().IsDuringGameplay(); });
    EXPECT_FALSE(Managers::HintManager()->Initialized()) << "nobody waits for the player any more";
    // Cuts short what plays between the end of the level and the summary.
    Managers::LevelLauncher()->SkipCurrentTimeline(true, true);
    Root::ROOT_SummaryPopup* summary = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(summary));
    Await([summary] { return summary->IsOpen; });
    EXPECT_THAT(Managers::PlayerProfile()->News.Stars, testing::ElementsAre(0, 1)) << "the map lights them";
    // The map is reached only through this button, and what is saved is read after that.
    Managers::SummaryManager()->OnContinueButtonClicked();
    ReachMap();
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted("3_1"));
    EXPECT_THAT(Managers::PlayerProfile()->GetLevelData("3_1")->stars, testing::ElementsAre(1, 1, -1));
    // What belongs to this kind of level is kept apart from the stars. Only the first side goal
    // was reached, so the others stay at -1.
    const Root::MechanicLevelData* const own = Managers::PlayerProfile()->GetAllLevelData("3_1")->MechanicData();
    EXPECT_THAT(dynamic_cast<const MRG_LevelData*>(own)->sideObjectives, testing::ElementsAre(1, -1, -1));
    const auto& round = dynamic_cast<MRG_LevelButton&>(*Managers::MainLevelsManager()->GetLevelButton("3_1"));
    const engine::Image& crown = *round.awards.front()->iconImage;
    // Not lit on arrival but a little later, when the map shows what is new.
    EXPECT_FALSE(crown.IsEnabled());
    Await([&crown] { return crown.IsEnabled(); });
    // Counted from the value taken before the score, so what the profile held at the start doesn't
    // matter.
    EXPECT_EQ(diamonds(), before + 2) << "one for each new star";
    EXPECT_FALSE(Level().MergeManagersLoaded);
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

TEST_F(MergeLevelTest, EachLevelBeginsWithItsOwnGoalsAndAnEmptyWallet) {
    PlayLevel("3_1");
    // Coins add up in the wallet, 5 + 7 = 12, and the counter is refreshed by hand so that it
    // shows the sum at once.
    MRG_Managers::EventManager()->OnCollectCoin(5);
    MRG_Managers::EventManager()->OnCollectCoin(7);
    EXPECT_EQ(MRG_Managers::ResourcesManager()->GetResourcesFromWallet(MRG_CONSTANTS::CURRENCY_KEY_COIN), 12U);
    HUD().CoinCounter()->Refresh();
    EXPECT_EQ(HUD().CoinCounter()->coinsCounterText->Get(), "12");

    Managers::MainManager()->LoadMap();
    ReachMap();
    PlayLevel("3_3");
    // Both the wallet and the text are looked at: either could bring the 12 over from the level
    // before.
    EXPECT_EQ(MRG_Managers::ResourcesManager()->GetResourcesFromWallet(MRG_CONSTANTS::CURRENCY_KEY_COIN), 0U);
    EXPECT_EQ(HUD().CoinCounter()->coinsCounterText->Get(), "0");
    EXPECT_EQ(Shown(HUD().MainHudObjective()), "0/8");
    EXPECT_EQ(Shown(HUD().SideObjectives()[0]), "0/10");
    EXPECT_EQ(Shown(HUD().SideObjectives()[1]), "");
}

TEST_F(MergeLevelTest, AGoalOfMergingOneThingShowsTheThing) {
    // Looks the HUD up at each call, because the map is loaded between the two levels.
    const auto picture = [] { return HUD().SideObjectives()[0]->SkinableButton()->icon->sprite->Path(); };
    PlayLevel("3_1");
    EXPECT_EQ(picture(), "merge/goal-merge") << "anything";
    Managers::MainManager()->LoadMap();
    ReachMap();
    PlayLevel("3_2");
    EXPECT_EQ(picture(), "merge/tool-1") << "planks, which come first, don't count";
}

TEST_F(MergeLevelTest, WhatIsToldOfAGoalHasItsPicture) {
    PlayLevel("3_5");
    // Both goals are described in the same place, so the second call must replace the picture of
    // the first.
    HUD().SideObjectives()[0]->ShowDescription();
    EXPECT_EQ(HUD().ObjectiveDescription()->Icon->sprite->Path(), "merge/anyMergeItems") << "any thing counts";
    HUD().MainHudObjective()->ShowDescription();
    EXPECT_EQ(HUD().ObjectiveDescription()->Icon->sprite->Path(), "merge/boat-5");
}

TEST_F(MergeLevelTest, WithoutATableOfThingsNoLevelBegins) {
    const auto genre = std::dynamic_pointer_cast<MRG_ConfigSpreadsheet>(
        Root::MechanicsConnector::GetMechanicsModel(Root::MechanicsEnum::MERGE)->ConfigSpreadsheet);
    // Taken away before Play, which then refuses the level and reports it; the player is on the
    // map again.
    genre->CoinSheet = nullptr;
    Managers::MainManager()->Play("3_1", Root::Difficulty::Easy, true);
    ReachMap();
    EXPECT_THAT(mistakes.lines, testing::Contains("Level 3_1 has no gameplay that could be played."));
}

TEST_F(MergeLevelTest, WhereNoTableTellsWhatThingsGiveTheyCanBeMerged) {
    // All three tables get a name that doesn't exist, and the sheets are read anew. The pieces
    // themselves are still known, so a level can begin.
    MRG_MainConfig& names = *MRG_Managers::ConfigManager()->MainConfig;
    names.coinSheetName = names.energyOrbSheetName = names.productableSheetName = "Missing";
    MRG_Managers::MainManager()->Start(MRG_Managers::MainManager()->ReloadSheets());
    Step(60);
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Couldn't load Missing sheet!")));
    PlayLevel("3_2");
    // Each piece that can be moved is tapped, whatever it is. A tap may take away the picture of a
    // later one, so that is asked for first. Without a coin table nothing may reach the wallet.
    for (MRG_NodeData* const item : MRG_Managers::BoardManager()->GetNodes(std::mem_fn(&MRG_NodeData::IsMovable)))
        if (item->clickableNode) item->OnInsideBoardItemTap();
    Step(60);
    EXPECT_EQ(MRG_Managers::ResourcesManager()->GetResourcesFromWallet(MRG_CONSTANTS::CURRENCY_KEY_COIN), 0U);
}

TEST_F(MergeLevelTest, GoalsThatNobodyCanReachAreReported) {
    // The row is changed in the loaded table itself, and before PlayLevel, which builds the goals
    // from it.
    const Root::ROOT_LevelSheetData* const row = MRG_Managers::MainManager()->FindLevel("3_1");
    auto& level = const_cast<Root::ROOT_LevelSheetData&>(*row);
    level.goalParams = "boat-33";
    level.sO1 = "Merge";
    PlayLevel("3_1");
    EXPECT_THAT(mistakes.lines, testing::IsSupersetOf({HasSubstr("boat-33"), HasSubstr("\"Merge\"")}));
    const engine::Image& picture = *HUD().MainHudObjective()->SkinableButton()->icon;
    EXPECT_FALSE(picture.IsEnabled()) << "rather nothing than a white sheet";

    // A name that ends in "-" means a whole family, which is shown by its first piece. The goals
    // are prepared again within the running level, and the same picture must come back on.
    level.goalParams = "2*boat-";
    Goals().PrepareObjectivesForGameplay();
    EXPECT_TRUE(picture.IsEnabled() && picture.sprite->Path() == "merge/boat-1") << "the first of a family";
}

TEST_F(MergeLevelTest, WordsOverThePlayGoWithIt) {
    PlayLevel("3_1");
    Root::ROOT_GameTextInfo* words = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(words));
    words->ShowGameplayTextInfo({.Text = "Nothing fits"});
    Step(10);
    EXPECT_TRUE(words->object->IsActive());
    Managers::MainManager()->LoadMap();
    // Only two frames, so the words must go as soon as the map is asked for and not when the level
    // is gone.
    Step(2);
    EXPECT_FALSE(words->object->IsActive()) << "they would stand over the curtain";
}

TEST_F(MergeLevelTest, AnotherShapeOfTheScreenShowsTheSameGoals) {
    PlayLevel("3_1");
    Score(ObjectiveOrderEnum::SIDE_1, 2);
    // The text that stands there while no thing is touched; it must come back once the touched one
    // is destroyed.
    const std::string words = HUD().ItemDescription()->DescriptionText->Get();
    const auto isThing = [](const MRG_NodeData& item) { return item.MergePieceData() != nullptr; };
    MRG_NodeData& touched = *Ref(MRG_Managers::BoardManager()->GetNodes(isThing).front());
    MRG_ItemDescription::TellOf(touched);
    EXPECT_NE(HUD().ItemDescription()->DescriptionText->Get(), words);
    const MRG_IngameMenu& menu = *Ref(MRG_Managers::UIManager()->InGameMenu());
    const Root::ROOT_IngameMenu& around = *Ref(Managers::UIManager()->GameplayMenu());
    // First the wide shape, then the tall one. In the first, the touched thing's description must
    // have come along before the thing is destroyed. In the second, the plain words must be there
    // from the start.
    for (const bool isVertical : {false, true}) {
        isVertical ? around.ShowHudVerticalLeft(0) : around.ShowHudHorizontalBottom(0);
        EXPECT_EQ(&HUD(), isVertical ? menu.HudVertical() : menu.HudHorizontal());
        EXPECT_EQ(Shown(HUD().SideObjectives()[0]), "2/6");
        EXPECT_EQ(HUD().MainHudObjective()->SkinableButton()->icon->sprite->Path(), "merge/boat-3");
        if (!isVertical) {
            EXPECT_EQ(HUD().ItemDescription()->DescriptionText->Get(), touched.PieceDescription());
            MRG_Managers::BoardManager()->DestroyPiece(touched);
        }
        EXPECT_EQ(HUD().ItemDescription()->DescriptionText->Get(), words) << "it is there no more";
    }
    // Scored after two changes of shape: 2 + 1 must give 3, so no HUD may have made the goal count
    // twice.
    Score(ObjectiveOrderEnum::SIDE_1, 1);
    EXPECT_EQ(Shown(HUD().SideObjectives()[0]), "3/6");
}

TEST_F(MergeLevelTest, AnotherShapeOfTheScreenDoesntKeepAWonLevelFromItsEnd) {
    PlayLevel("3_1");
    Score(ObjectiveOrderEnum::MAIN, 1);
    // Far enough for the celebration to have begun, so that the changes of shape fall into it.
    Step(10);
    for (const int width : {1280, 1820}) {
        engine::Screen::Resize(width, 1024);
        Step(5);
    }
    Await([] { return !Level().IsDuringGameplay(); });
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted("3_1"));
}

TEST_F(MergeLevelTest, ACrownOnItsWayDoesntHangThereAfterAnotherShapeOfTheScreen) {
    PlayLevel("3_1");
    // Kept from the first shape. The screen comes back to the width it had, so it is this very
    // crown that would be seen hanging there.
    const Root::ObjectiveSet& crown = *HUD().SideObjectives()[0]->ObjectiveSet();
    // Six is the whole side goal, and reaching it sends the crown on its way.
    Score(ObjectiveOrderEnum::SIDE_1, 6);
    Step(10);
    EXPECT_TRUE(crown.object->IsActive());
    for (const int width : {1280, 1820}) {
        engine::Screen::Resize(width, 1024);
        Step(5);
    }
    EXPECT_FALSE(crown.object->IsActive());
}

/// Full screen on and off, or a window that is pulled.
TEST_F(MergeLevelTest, TheBoardStaysWithinAWindowOfAnotherShape) {
    PlayLevel("3_1");
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    const float before = board.SizeOfAPiece();
    for (const int width : {1280, 1820}) {
        engine::Screen::Resize(width, 1024);
        Step(10);
        const engine::Rect seen = engine::Camera::ScreenView();
        // Only nodes with a picture; the others have nothing that could lie outside the window.
        for (const MRG_NodeData* const item :
             board.GetNodes([](const MRG_NodeData& node) { return static_cast<bool>(node.clickableNode); })) {
            const Object& visual = *item->clickableNode->object;
            EXPECT_TRUE(seen.Contains(visual.transform.WorldPosition())) << width << item->IndexName;
            // The pictures must be resized with the board, and below they must also stand where
            // their cells now are.
            EXPECT_FLOAT_EQ(visual.transform.Scale().x, board.SizeOfAPiece());
            EXPECT_NEAR(item->clickableNode->AnchoredPosition().x, item->AnchoredPosition().x, 0.001F);
        }
        // Has to fail to match at 1280 and match again at 1820: the board shrinks for the narrow
        // window and finds its first size again.
        EXPECT_EQ(board.SizeOfAPiece() == before, width == 1820);
    }
}

TEST_F(MergeLevelTest, OnePictureIsEnoughForAllCells) {
    MRG_UIConfig& looks = *MRG_Managers::ConfigManager()->UIConfig;
    // Taken away before the level is built. The two cells looked at are neighbours, and both must
    // fall back on the one picture left.
    looks.OtherBorderSprite = nullptr;
    PlayLevel("3_1");
    for (int x = 0; x < 2; ++x) {
        MRG_NodeData* cell = nullptr;
        ASSERT_TRUE(MRG_Managers::BoardManager()->TryGetBackgroundNode({x, 0}, cell));
        EXPECT_EQ(cell->clickableNode->spriteRenderer->sprite, looks.BorderSprite);
    }
}

TEST_F(MergeLevelTest, LeavingThePlayOutReachesAllGoals) {
    PlayLevel("3_2");
    // The level is ended without a single goal scored, and the profile must still hold it as
    // completed.
    Managers::LevelLauncher()->DoGameplayComplete();
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted("3_2"));
}

TEST_F(MergeLevelTest, WonAgainItIsNoNewLevel) {
    std::vector<bool> areFirst;
    Managers::EventManager()->LevelComplete.Connect(
        [&areFirst](const std::string&, bool isFirst) { areFirst.push_back(isFirst); });
    PlayLevel("3_2");
    // The same level is completed twice; only the first time may be told as the first.
    for (int i = 0; i < 2; ++i) Managers::LevelLauncher()->DoGameplayComplete();
    EXPECT_THAT(areFirst, testing::ElementsAre(true, false)) << "achievements tell them apart";
}

TEST_F(MergeLevelTest, ALevelThatToolsCompleteReachesNoGoalOfAnother) {
    // Level 3_2 loses its side goal before the levels up to 3_3 are completed at one stroke. It
    // must keep -1, while those on both sides get 1: each level is judged by its own row.
    const_cast<Root::ROOT_LevelSheetData*>(MRG_Managers::MainManager()->FindLevel("3_2"))->sO1 = "";
    Managers::DebugManager()->TryCompleteLevels("3_3", true, Root::LevelTypeFlags::All);
    for (const auto& [id, reached] : {std::pair{"3_1", 1}, {"3_2", -1}, {"3_3", 1}}) {
        const Root::MechanicLevelData* const own = Managers::PlayerProfile()->GetAllLevelData(id)->MechanicData();
        EXPECT_EQ(dynamic_cast<const MRG_LevelData*>(own)->sideObjectives.front(), reached) << id;
    }
}

TEST_F(MergeLevelTest, GoalsCountWhatTheirTableSays) {
    Object& owner = Object::Create("owner");
    const auto make = [&owner](const char* kind, const char* parameters) {
        return MRG_ObjectiveFactory::CreateObjective(owner, kind, parameters);
    };
    // A null in counted or ignored means that there is nothing to check on that side.
    struct Case {
        const char* parameters;
        int goal;
        const char* counted;
        const char* ignored;
    };
    // The number before '*' is the goal, and 1 if it is missing or no number; a third part is
    // passed over. A name matches whatever its capitals, alone or with a number after it, so
    // "wood" takes "wood3" but not "woodworm3". "any" takes everything, and an empty text nothing.
    for (const Case& one : std::initializer_list<Case>{{"3*wood", 3, "wood3", "woodworm3"},
                                                       {"Wood3", 1, "wood3", "wood4"},
                                                       {"2*any", 2, "whatever", nullptr},
                                                       {"x*wood", 1, "wood", "rope"},
                                                       {"2*wood*9", 2, "wood1", "rope"},
                                                       {"", 1, nullptr, "wood"}}) {
        SCOPED_TRACE(one.parameters);
        const MRG_Objective& goal = *make("merge", one.parameters);
        EXPECT_EQ(goal.goal, one.goal);
        if (one.counted) EXPECT_TRUE(goal.Counts(one.counted));
        if (one.ignored) EXPECT_FALSE(goal.Counts(one.ignored));
    }
    EXPECT_EQ(make("NONE", "wood"), nullptr);
    // Asked before the next call: NONE is a proper way to have no goal and must stay silent, while
    // an unknown kind also gives null but is reported.
    EXPECT_THAT(mistakes.lines, IsEmpty());
    EXPECT_EQ(make("JUGGLE", "wood"), nullptr);
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Objective type not found! Type:JUGGLE")));
}

}  // namespace
}  // namespace Merge
