/*
 * Brings players with different progress to the map and checks buttons, pages, heroine, lanterns
 * and keys. Most tests win levels in the profile, go to the map as from a level or from the menu,
 * and let some seconds pass. After a won level things happen in an order: the new stars light up,
 * the map turns to the page of the next level if it must, and that level opens while the heroine
 * walks to it. Many waits end in the middle of this on purpose, so a change of its timing touches
 * them. The fixtures differ in the tables and templates they write before the start.
 */
#include <gmock/gmock.h>

#include "engine/motion/Animator.h"
#include "engine/storage/Files.h"
#include "engine/ui/Image.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Text.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/upgrades/ROOT_GoToUpgradesShopView.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/meta/achievements/StoryAchievementsButton.h"
#include "game/meta/map/HarbourMapController.h"
#include "game/meta/map/HarbourMapPage.h"
#include "game/meta/map/LevelButtonData.h"
#include "game/meta/map/MapWalker.h"
#include "game/meta/map/ROOT_LevelsStateManager.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/meta/map/ROOT_SideLevelsButton.h"
#include "game/meta/navbar/EpisodePopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/AwardIcon.h"
#include "tests/game/PlainGenre.h"
#include "tests/game/meta/MapGame.h"

namespace Root {
namespace {

using engine::Object;
using testing::ElementsAre;

/// The map of the harbour.
class MapTest : public MapGame {
protected:
    using MapGame::MapGame;

    // The cast throws for any other kind of controller, so this and all that is built on it can't
    // be used with the plain map of PlainMapTest.
    static HarbourMapController& Map() {
        return dynamic_cast<HarbourMapController&>(*Managers::UIManager()->MapController());
    }

    // Counted from 0, in the order of the children below the scrolled content.
    static HarbourMapPage& PageOf(int index) {
        return *Map().scrollSnapBase->content->Children()[static_cast<std::size_t>(index)]->Get<HarbourMapPage>();
    }

    /// In pixels.
    static float HeroineFrom(const std::string& level) {
        // One unit of the world is 100 pixels. It is measured to the parent of the button, which
        // is the spot on the page where the button hangs.
        return 100 * Distance(engine::Vector2(Map().heroine->object->transform.WorldPosition()),
                              engine::Vector2(Button(level).object->Parent()->transform.WorldPosition()));
    }
    // A star that is still fading in doesn't count as lit, as its alpha has to be above 0.9. Stars
    // count from 0.
    static bool IsLit(const ROOT_LevelButton& button, std::size_t star) {
        return button.stars[star]->iconImage->color.a > 0.9F;
    }
    static const engine::Sprite* Round(const ROOT_LevelButton& button) {
        return button.object->Get<SkinableButton>()->background->sprite;
    }
};

/// A story whose levels are played, each place in its own way. The genres themselves aren't there.
class PlayedMapTest : public MapTest {
protected:
    // Writes its own start settings and places before the game reads them; everything else in the
    // story stays as it is.
    PlayedMapTest()
        : MapTest([](const engine::Content& own) {
              own.Write("Settings/Start/Game", R"({ "class": "ROOT_PrefabsToLoad",
                  "managersToLoad": ["Settings/Start/Managers"],
                  "popupsToLoad": "Settings/Start/Popups", "menusToLoad": "Settings/Start/Menus" })");
              // The places have three different types, so a test can supply the game for one and
              // leave another without, as the one about missing games does.
              own.Write("Sheets/main/Locations", R"({ "values": [
                  ["#scene", "#type", "#gameplayDocument", "#storyDocument"],
                  ["1_teahouse", "TM", "teahouse", "teahouse_story"],
                  ["2_fishmarket", "M3", "fishmarket", "fishmarket_story"],
                  ["3_boatyard", "MRG", "boatyard", "boatyard_story"] ] })");
          }) {}
};

TEST_F(PlayedMapTest, TheNextLevelOpensAfterTheStarsOfTheOneBefore) {
    // Everything up to 1_5 is marked as already opened, so the one opening left to be seen is that
    // of 2_1.
    Win({"1_1", "1_2", "1_3", "1_4"});
    for (const char* const level : {"1_1", "1_2", "1_3", "1_4", "1_5"}) Profile().SetUnlockAnimationPlayed(level);
    Profile().CurrentMapData.Page = 0;
    Win({"1_5"});
    // Star 1 is the new one, counted from 0. It has to be set after Win, which replaces the news.
    Profile().News.Stars = {1};
    GoToMap(true);

    // The waits add up from the moment the map is shown: after 0.1 seconds the new star is dark,
    // after 1.4 it is lit but the page still the old one, after 4.9 the page has turned and 2_1 is
    // open.
    Wait(0.1F);
    ROOT_LevelButton& won = Button("1_5");
    ROOT_LevelButton& next = Button("2_1");
    EXPECT_TRUE(IsLit(won, 0)) << "from an earlier day";
    EXPECT_FALSE(IsLit(won, 1)) << "it is new, and lit before the player's eyes";
    EXPECT_EQ(next.LevelButtonState, LevelButtonState::Locked);
    EXPECT_LT(HeroineFrom("1_5"), 100);

    // A second button for the same level on another page, made while the first still waits for its
    // star. It has to show the result and not the animation.
    const ROOT_LevelButton& onOtherPage = *Levels().CreateButton({.LevelName = "1_5"}, &Object::Create("page"));
    Wait(0.1F);
    EXPECT_TRUE(IsLit(onOtherPage, 1)) << "whoever looks it up meanwhile sees what was won";
    Wait(1.2F);
    EXPECT_TRUE(IsLit(won, 1));
    EXPECT_FALSE(IsLit(won, 2)) << "never earned";
    EXPECT_EQ(Profile().CurrentMapData.Page, 0);
    EXPECT_EQ(next.LevelButtonState, LevelButtonState::Locked);

    std::vector<std::string> opened;
    Managers::EventManager()->LevelUnlockedAnimationEnd.Connect(
        [&opened](const std::string& level) { opened.push_back(level); });
    // Enough for the page to turn and the level to open, while the heroine may still be walking.
    Wait(3.5F);
    EXPECT_EQ(Profile().CurrentMapData.Page, 1);
    EXPECT_EQ(next.LevelButtonState, LevelButtonState::Current);
    EXPECT_THAT(opened, ElementsAre("2_1"));
    // The limit of 300 steps ends the loop even if she never arrives; the distance below then
    // fails.
    for (int i = 0; i < 300 && Map().heroine->IsWalking(); ++i) {
        const engine::Vector2 place = Map().heroine->Place();
        // The river is a band across the page, and the bridge a gap in the rule: (620, 430) is on
        // the bridge and passes, (500, 430) is in the water and fails, (500, 300) is on land and
        // passes.
        const bool isOnRiver = place.y > 385 && place.y < 475;
        EXPECT_TRUE(!isOnRiver || (place.x > 595 && place.x < 650)) << "she takes the bridge";
        world.Step();
    }
    EXPECT_LT(HeroineFrom("2_1"), 100);
    const ROOT_LevelButton& elsewhere = *Levels().CreateButton({.LevelName = "1_5"}, &Object::Create("page"));
    Wait(0.1F);
    EXPECT_TRUE(IsLit(elsewhere, 1)) << "it is new no longer, and lit on every page";

    // Looking at the map again must not open the level a second time, so the list still has one
    // entry.
    Map().RefreshMap();
    Wait(3);
    EXPECT_THAT(opened, ElementsAre("2_1")) << "once for each player";
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

// The action replaces itself while it runs. The button has to keep the running one alive until it
// returns, or the text it holds would be gone when it is read after ReinitButton.
TEST_F(MapTest, AButtonCanBeGivenNewActionsByTheOneAtTheEndOfItsStars) {
    Object& page = Object::Create("page");
    std::vector<std::string> ended;
    // A short text could stand inside the action, and reading it too late might go unnoticed. A
    // long one has memory of its own, which is freed with the action.
    const std::string first = "the first, which is too long to stand in its action itself";
    const auto end = [&ended, first] {
        Levels().ReinitButton({.LevelName = "1_1", .OnScoreAnimEnd = [&ended] { ended.push_back("second"); }});
        ended.push_back(first);
    };
    ROOT_LevelButton& button = *Levels().CreateButton({.LevelName = "1_1", .OnScoreAnimEnd = end}, &page);
    // The first end runs the old action, which puts the new one in its place; the second end runs
    // that one.
    button.OnScoreAnimationEnd();
    button.OnScoreAnimationEnd();
    EXPECT_THAT(ended, ElementsAre(first, "second"));
}

TEST_F(PlayedMapTest, WhoPressesWhileTheNextLevelOpensGoesOn) {
    Profile().SetUnlockAnimationPlayed("1_1");
    Win({"1_1"});
    GoToMap(true);
    // Too early for the level to open, but keys have to stand on it already.
    Wait(0.1F);
    EXPECT_EQ(Button("1_2").LevelButtonState, LevelButtonState::Locked);
    EXPECT_EQ(engine::Find<ROOT_MapMenu>()->startSlot->object, Button("1_2").object);
}

TEST_F(MapTest, APlayerWhoTurnsThePageMeanwhileIsLeftAlone) {
    Win({"1_1", "1_2", "1_3", "1_4"});
    Profile().CurrentMapData.Page = 0;
    Win({"1_5"});
    GoToMap(true);
    Wait(0.3F);
    // The player turns the page before the map does it, and goes back after one second in all.
    // From then on the map has to leave the page at 0, though 2_1 still opens and counts as seen.
    Map().scrollSnapBase->SetPage(1);
    Wait(0.7F);
    Map().scrollSnapBase->SetPage(0);
    Wait(3);
    EXPECT_EQ(Profile().CurrentMapData.Page, 0);
    EXPECT_TRUE(Profile().GetLevelData("2_1")->unlockAnimationPlayed);
}

TEST_F(MapTest, ALevelThatWasOpenedFromThePageBesideItsOwnIsInSight) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5", "2_1", "2_2", "2_3", "2_4"});
    // Three pages are in play: 0 is the saved one, 1 that of the level just won, 2 that of the
    // next. The map has to begin at 1 despite the saved page, and then turn by itself.
    Profile().CurrentMapData.Page = 0;
    Win({"2_5"});
    GoToMap(true);
    EXPECT_EQ(Profile().CurrentMapData.Page, 1);
    Wait(5);
    EXPECT_EQ(Profile().CurrentMapData.Page, 2) << "where the next one opens";
}

TEST_F(MapTest, WhoeverPlaysAnEarlierLevelAgainStaysOnItsPage) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5", "2_1"});
    // 2_2 is the next level and has been opened before, so nothing is left to celebrate on its
    // page.
    Profile().SetUnlockAnimationPlayed("2_2");
    // Takes the place of the news about 2_1 that Win has left, as if 1_2 had been played once
    // more.
    Profile().News = {.Level = "1_2"};
    GoToMap(true);
    Wait(2);
    EXPECT_EQ(Profile().CurrentMapData.Page, 0);
    const auto& menu = *engine::Find<ROOT_MapMenu>();
    EXPECT_EQ(menu.startSlot, Button("1_2").object->Get<SelectableObject>()) << "keys turn to where they begin";
}

TEST_F(MapTest, TwoBeginWithTheFirstLevelOfThePageThatIsOpen) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5", "2_1"});
    GoToMap(false);
    Managers::MainManager()->LoadMainMenu();
    Wait(3);
    ASSERT_EQ(Map().scrollSnapBase->Page(), 1) << "where one was before";
    Managers::Flow()->GameplayType = GameplayType::Multiplayer;
    Win({"1_1", "1_2", "1_3", "1_4", "1_5", "2_1"});
    Profile().SetUnlockAnimationPlayed("2_2");
    // The saved page is 0, while the scrolled view still stands at 1 from the game for one. The
    // map has to follow the saved page, and keys begin at its first level although 2_2 comes next.
    Profile().CurrentMapData.Page = 0;
    GoToMap(false);
    Wait(2);
    EXPECT_EQ(engine::Find<ROOT_MapMenu>()->startSlot, Button("1_1").object->Get<SelectableObject>());
    EXPECT_EQ(Profile().CurrentMapData.Page, 0);
    EXPECT_EQ(Map().scrollSnapBase->Page(), 0) << "below that page's title";
    Managers::Flow()->GameplayType = GameplayType::Singleplayer;
}

TEST_F(MapTest, WhoeverLeavesBeforeThePageTurnsFindsItTurned) {
    Win({"1_1", "1_2", "1_3", "1_4"});
    Profile().CurrentMapData.Page = 0;
    Win({"1_5"});
    GoToMap(true);
    // The stars are still being shown after half a second, so the page hasn't turned yet.
    Wait(0.5F);
    Managers::MainManager()->LoadMainMenu();
    Wait(3);
    // This visit has no news any more, so the turned page can't come from a second celebration.
    GoToMap(false);
    EXPECT_EQ(Profile().CurrentMapData.Page, 1);
}

TEST_F(MapTest, WhoeverLeavesMeanwhileFindsTheNextLevelOpen) {
    Win({"1_1"});
    GoToMap(true);
    // Long before the opening is over. What was cut off has to be completed, so that on the next
    // visit the level is open and counts as seen.
    Wait(0.5F);
    Managers::MainManager()->LoadMainMenu();
    Wait(3);
    EXPECT_FALSE(Map().object->IsActive());
    GoToMap(false);
    Wait(2);
    EXPECT_EQ(Button("1_2").LevelButtonState, LevelButtonState::Current);
    EXPECT_TRUE(Profile().GetLevelData("1_2")->unlockAnimationPlayed);
    EXPECT_LT(HeroineFrom("1_2"), 120);
}

TEST_F(MapTest, TheLastLevelIsOpenToWhoComesFromIt) {
    for (const ROOT_Level* const level : tables::Hierarchy()->Levels()) Win({level->ID()});
    GoToMap(true);
    // No level comes after this one, so it is Unlocked like others that were won, and the map has
    // to cope without a next level.
    EXPECT_EQ(Button("3_10").LevelButtonState, LevelButtonState::Unlocked);
}

TEST_F(PlayedMapTest, OnceTheStoryIsToldKeysBeginAtWhatIsMissing) {
    for (const ROOT_Level* const level : tables::Hierarchy()->Levels()) Win({level->ID()});
    // All levels get full stars but these two, which keep the two out of three from Win.
    for (const ROOT_Level* const level : tables::Hierarchy()->Levels())
        if (level->ID() != "1_3" && level->ID() != "3_8") Profile().GetLevelData(level->ID())->stars = {2, 2, 2};
    const auto start = [] { return engine::Find<ROOT_MapMenu>()->startSlot->object->Name(); };
    GoToMap(true);
    // Coming from the last level, the open page decides, so 1_3 is passed over although it is
    // earlier in the story.
    EXPECT_EQ(start(), "3_8") << "on the page where the last lantern lights up";
    Managers::MainManager()->LoadMainMenu();
    Wait(2);
    // Coming from the menu there is no such page, and the first level with a missing star is
    // taken.
    GoToMap(false);
    EXPECT_EQ(start(), "1_3");
    // With nothing missing anywhere, the keys go to the journal instead of a level.
    for (const char* const level : {"1_3", "3_8"}) Profile().GetLevelData(level)->stars = {2, 2, 2};
    Map().RefreshMap();
    EXPECT_EQ(start(), engine::Find<ROOT_MapMenu>()->storyJournalButton->object->Name()) << "to read it all again";
}

TEST_F(PlayedMapTest, EachPlayerSeesTheirOwnWay) {
    Win({"1_1", "1_2"});
    GoToMap(false);
    Wait(3);
    const auto scale = [](const char* level) { return Button(level).object->transform.Scale().x; };
    EXPECT_EQ(Button("1_3").LevelButtonState, LevelButtonState::Current);
    // The current level is drawn larger than a won one, by more than a fifth.
    EXPECT_GT(scale("1_3"), scale("1_2") * 1.2F);
    // The three states have to differ at a glance: a current and a locked level don't have the
    // picture of a won one.
    EXPECT_NE(Round(Button("1_3")), Round(Button("1_2")));
    EXPECT_NE(Round(Button("1_4")), Round(Button("1_2")));
    // Remembered because the larger size must be set from the plain one; enlarging what is already
    // large would let the button grow with every refresh.
    const float before = scale("1_3");
    Map().RefreshMap();
    EXPECT_FLOAT_EQ(scale("1_3"), before) << "however often it is looked at";

    // Turned away from page 0 first, or the check at the end would pass without the map doing
    // anything.
    Map().scrollSnapBase->SetPage(1);
    Profile().CreateProfileOnEmptySlot("Anna");
    Profile().SelectProfile("Anna");
    // The fixture has done this for Marina alone; a new profile needs its own first level.
    Profile().UnlockFirstLevel();
    Map().RefreshMap();
    Wait(3);
    EXPECT_EQ(Button("1_1").LevelButtonState, LevelButtonState::Current);
    for (const char* const level : {"1_2", "1_3"})
        EXPECT_EQ(Button(level).LevelButtonState, LevelButtonState::Locked) << level;
    EXPECT_FALSE(IsLit(Button("1_1"), 0));
    EXPECT_EQ(Map().scrollSnapBase->Page(), 0) << "where her levels are";
}

TEST_F(MapTest, ShopAndPostersAreThereForThoseWhoHaveOpenedThem) {
    Win({"1_1", "1_2"});
    // Goes to Marina, who is still the selected player here; Anna is made afterwards and has no
    // poster.
    ROOT_StoryAchievementsConfig::Find("poster_1")->AddProgress(1, false);
    Profile().CreateProfileOnEmptySlot("Anna");
    Profile().SelectProfile("Anna");
    GoToMap(false);
    const auto isShown = [](const auto* button) { return button->object->IsActive(); };
    // Anna comes twice, so the buttons have to appear and also disappear again, with nothing but
    // the change of player while the map stays open.
    for (const std::string player : {"Anna", "Marina", "Anna"}) {
        SCOPED_TRACE(player);
        Profile().SelectProfile(player);
        // Hidden buttons have to be found too, or there would be nothing to ask for Anna; hence
        // Seek::All.
        EXPECT_EQ(isShown(engine::Find<ROOT_GoToUpgradesShopView>(engine::Seek::All)), player == "Marina");
        EXPECT_EQ(isShown(engine::Find<StoryAchievementsButton>(engine::Seek::All)), player == "Marina");
    }
}

TEST_F(MapTest, LanternsAndPlacesTellHowFarTheStoryIs) {
    // Names the children that are switched on, each followed by a space, so a picture's state can
    // be read as a text. Sparks are left out, as they come and go with the animation.
    const auto look = [](const Object& shown) {
        std::string looks;
        for (const Object* const one : shown.Children())
            if (one->IsActiveSelf() && one->Name() != "Sparks") looks += one->Name() + " ";
        return looks;
    };
    const auto lanterns = [&look](int page) {
        std::string looks;
        for (const Object* const lantern : PageOf(page).lanternsParent->Children()) looks += look(*lantern);
        return looks;
    };
    const auto place = [&look](int page) { return look(*PageOf(page).place->object); };
    Win({"1_1", "1_2", "1_3", "1_4"});
    GoToMap(false);
    Wait(2);
    // One lantern for each of the five levels: four are won and lit, the fifth is dark. The place
    // on this page is on its way, and the next page hasn't begun.
    EXPECT_EQ(lanterns(0), "Lit Lit Lit Lit Dark ");
    EXPECT_EQ(place(0), "Opening ");
    EXPECT_EQ(place(1), "Dark ");

    Managers::MainManager()->LoadMainMenu();
    Wait(2);
    // Just the fifth is won now, so exactly one lantern changes, and with it the places of two
    // pages.
    Win({"1_5"});
    GoToMap(true);
    Wait(0.5F);
    EXPECT_EQ(lanterns(0), "Lit Lit Lit Lit Dark ") << "its stars come first";
    Wait(4);
    EXPECT_EQ(lanterns(0), "Lit Lit Lit Lit Lit ");
    EXPECT_EQ(place(0), "Lit ");
    EXPECT_EQ(place(1), "Opening ");

    Managers::MainManager()->LoadMainMenu();  // after the end of the story
    Wait(2);
    for (const ROOT_Level* const level : tables::Hierarchy()->Levels()) Win({level->ID()});
    GoToMap(true);
    Wait(0.5F);
    // Checked by its end, as the rest of the row doesn't matter here: one lantern before the last
    // is lit, the last still waits for its stars.
    EXPECT_THAT(lanterns(5), testing::EndsWith("Lit Dark "));
    EXPECT_EQ(place(5), "Opening ");
    Wait(4);
    // The story ends on this page, so its place has to light up without a next one that could
    // open.
    EXPECT_THAT(lanterns(5), testing::Not(testing::HasSubstr("Dark")));
    EXPECT_EQ(place(5), "Lit ");
}

TEST_F(MapTest, TheTitleNamesTheEpisodeOfThePage) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5"});
    Profile().SetUnlockAnimationPlayed("2_1");
    Profile().CurrentMapData.Page = 0;
    GoToMap(false);
    ROOT_MapMenu* menu = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(menu));
    // Asks the game for the text of the ID, so the test holds whatever the translation says.
    const auto episode = [](const char* id) { return (*Managers::LangManager())[id]; };
    EXPECT_EQ(menu->episodeTitleText->Get(), episode("Episode 1")) << "though the next level is on the other page";
    // The title has to change with the page at once; no step is run before it is read.
    Map().scrollSnapBase->NextPage();
    EXPECT_EQ(menu->episodeTitleText->Get(), episode("Episode 2"));
}

/// Many tap on after a scene, and the arrow stands where the scene had its own.
TEST_F(MapTest, AHandShowsTheWayBackFromWhereNothingIsOpenYet) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5"});
    GoToMap(false);
    const auto hands = [] {
        std::vector<bool> shown;
        // Pages 0 and 1 have open levels, as 2_1 is on page 1. On 2 and 3 nothing is open, and
        // there the hand has to appear, right after SetPage.
        for (int page = 0; page < 4; ++page) {
            Map().scrollSnapBase->SetPage(page);
            shown.push_back(Map().wayBack->IsActiveSelf());
        }
        return shown;
    };
    EXPECT_THAT(hands(), testing::ElementsAre(false, false, true, true)) << "2_1 is open";
}

TEST_F(MapTest, TheTablesMayBeLoadedAnewUnderTheOpenMap) {
    Win({"1_1"});
    GoToMap(false);
    Profile().AllLevelsDatas().Remove("2_3");  // as if its row were new
    // Starting again has to fill in the data that was removed above and build the buttons anew,
    // while the map stays where it is.
    Map().Start(Managers::MainManager()->ReloadSheets());
    Wait(1);
    EXPECT_TRUE(Profile().GetLevelData("2_3"));
    // Begins with a number that is no page, so the check below can't pass by chance.
    int page = -1;
    EXPECT_TRUE(Map().TryGetPageIndexByLevelId("2_3", page));
    EXPECT_EQ(page, 1);
    Map().ResetMap();
    Wait(1);
    EXPECT_EQ(Button("1_2").LevelButtonState, LevelButtonState::Current);
    // The numbers run on through the episodes: 2_3 has number 8, not 3.
    EXPECT_EQ(tables::Main()->storyLevelsSheet->Rows.Find("2_3")->levelNumber, 8);
}

TEST_F(MapTest, AClickOnALevelOpensItsBriefing) {
    GoToMap(false);
    // The press on a locked level comes first, so an open briefing can't be left over from the
    // other one.
    Button("1_2").object->Get<SkinableButton>()->Click();
    EXPECT_FALSE(Managers::BriefingManager()->IsBriefingPopupOpened()) << "it is locked";
    Button("1_1").object->Get<SkinableButton>()->Click();
    EXPECT_TRUE(Managers::BriefingManager()->IsBriefingPopupOpened());
}

TEST_F(PlayedMapTest, ALevelShowsAsManyStarsAsItCanGive) {
    const auto places = [](std::size_t count) {
        // How many entries there are decides how many stars are shown. The value -1 leaves them
        // unearned, and they still have to be seen.
        Profile().GetLevelData("1_1")->stars.assign(count, -1);
        // A page of its own for each call, so the buttons made before aren't in the way.
        Object& page = Object::Create("page");
        std::vector<float> shown;
        for (const engine::Ref<AwardIcon>& star : Levels().CreateButton({.LevelName = "1_1"}, &page)->stars)
            if (star->object->IsActive()) shown.push_back(star->object->transform.Position().x);
        return shown;
    };
    const std::vector<float> three = places(3);
    ASSERT_EQ(three.size(), 3U);
    // One star stands in the middle, two stand at the outer places of three, so the row is
    // balanced for any of these counts.
    EXPECT_THAT(places(1), ElementsAre(three[1]));
    EXPECT_THAT(places(2), ElementsAre(three[0], three[2]));
}

TEST_F(MapTest, WhoeverStandsBesideALevelHidesNoNumberAndIsNotHidden) {
    GoToMap(false);
    // With her feet at 230 her head is at 230 - 131 = 99, just below the title.
    constexpr float clearOfTheTitle = 230;  // the page's title ends at 96, and the heroine is 131 high
    for (int index = 0; index <= Map().LastMapPageIndex(); ++index) {
        const HarbourMapPage& page = PageOf(index);
        for (const std::string& level : page.MapPageData.Levels) {
            const engine::Vector2 feet = page.PlaceBeside(level);
            EXPECT_GT(feet.y, clearOfTheTitle) << level;
            for (const std::string& other : page.MapPageData.Levels) {
                const engine::Vector2 round = Button(other).object->Parent()->transform.AnchoredPosition();
                // The place beside a level counts downwards from the top, the anchored position
                // upwards, so the sum is how far her feet are below the level. Feet at 300 and a
                // level at -200 give 100: within 50 pixels sideways she would stand in front of
                // its number, and the check fails.
                const float below = feet.y + round.y;  // the picture counts downwards
                EXPECT_FALSE(std::abs(feet.x - round.x) < 50 && below > 0 && below < 155) << level << ' ' << other;
            }
        }
    }
}

TEST_F(MapTest, WhoeverTriesALockedLevelLearnsWhatIsMissing) {
    GoToMap(false);
    const ROOT_LevelsStateManager& states = *Managers::LevelsStateManager();
    EXPECT_TRUE(states.CheckLevelIsAvailableToPlay("1_1"));
    // Not unlocked at all: the popup opens, but no required level is named yet.
    EXPECT_FALSE(states.CheckLevelIsAvailableToPlay("2_1"));
    ROOT_ConfirmationPopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    EXPECT_TRUE(popup->IsOpen);
    EXPECT_EQ(Map().RequiredLevelToUnlockBy, "");
    // The flag alone isn't enough to play. As the level before hasn't been won, the answer is
    // still no, and now the map names the number of that level, 5.
    Profile().GetLevelData("2_1")->unlocked = true;
    EXPECT_FALSE(states.CheckLevelIsAvailableToPlay("2_1"));
    EXPECT_EQ(Map().RequiredLevelToUnlockBy, "5");
    // The last open level in the order of the list is taken, so 2_1 and not 1_1. A locked level
    // and one that doesn't exist both count as not open, which leaves an empty name.
    EXPECT_EQ(states.LastUnlockedLevelOnList({"1_1", "2_1", "2_2"}), "2_1");
    EXPECT_EQ(states.LastUnlockedLevelOnList({"1_2", "9_9"}), "");
}

TEST_F(MapTest, SideLevelsHangOffTheWayInAFan) {
    ROOT_SideLevelsButton& fan = *engine::Template<ROOT_SideLevelsButton>("map/SideLevels").Copy();
    const std::vector<std::string> levels{"1_1_s", "1_2_s", "1_3_s"};
    // Asking for a missing entry by its name creates it; the tables have no such levels. The third
    // one stays locked on purpose.
    for (const std::string& level : levels) Profile().AllLevelsDatas()[level];
    for (const char* const level : {"1_1_s", "1_2_s"}) Profile().GetLevelData(level)->unlocked = true;
    const auto places = [&fan] {
        // The parent's name tells at which end of the fan a button hangs.
        std::vector<std::string> names;
        for (const engine::Ref<ROOT_LevelButton>& button : fan.LevelsButtons())
            names.push_back(button->object->Parent()->Name());
        return names;
    };
    const auto lines = [&fan] {
        std::vector<float> degrees;
        for (const engine::Ref<Object>& line : {fan.sideButtonLeft, fan.sideButtonMiddle, fan.sideButtonRight})
            if (line->IsActiveSelf()) degrees.push_back(line->transform.Rotation());
        return degrees;
    };
    const ROOT_LevelButton& first = *fan.CreateAndAddButtonToSides({.LevelName = levels[0]});
    EXPECT_EQ(first.object->Need<SkinableButton>().SkinType(), ButtonSkinType::LevelButtonSpecial);
    // Where a button hangs depends on how many there are: one hangs in the middle, and with a
    // second one it moves to the left. With three the middle is used again, and the outer lines
    // spread from 20 to 30 degrees.
    EXPECT_THAT(places(), ElementsAre("MiddleEnd"));
    EXPECT_THAT(lines(), ElementsAre(0));
    // An open side level counts as seen as soon as it has its button; the locked third one at the
    // end doesn't.
    EXPECT_TRUE(Profile().GetLevelData(levels[0])->unlockAnimationPlayed);
    fan.CreateAndAddButtonToSides({.LevelName = levels[1]});
    EXPECT_THAT(places(), ElementsAre("LeftEnd", "RightEnd"));
    EXPECT_THAT(lines(), ElementsAre(-20, 20));
    fan.CreateAndAddButtonToSides({.LevelName = levels[2]});
    EXPECT_THAT(places(), ElementsAre("LeftEnd", "MiddleEnd", "RightEnd"));
    EXPECT_FALSE(fan.object->IsActive()) << "it follows the last one";
    // Switched on by hand, since the locked third level has just hidden the fan.
    fan.object->SetActive(true);
    fan.SetUpButton();
    EXPECT_THAT(lines(), ElementsAre(-30, 0, 30));
    EXPECT_FALSE(Profile().GetLevelData(levels[2])->unlockAnimationPlayed);
}

/// A story whose second level waits for a side level, as does another side level.
class SideLevelsMapTest : public MapTest {
protected:
    SideLevelsMapTest()
        : MapTest([](const engine::Content& own) {
              std::string levels = *engine::ReadFile("content/Sheets/main/StoryLevels.json");
              // Works on the text of the table: the row of 1_2 is found by its beginning and
              // serves as the pattern for both side levels, so a change of the row's layout in the
              // content breaks this.
              const std::size_t second = levels.find("  [\"1_2\"");
              // Copied before the next line changes the row, so this side level still waits for
              // 1_1. The copy below is taken after the change and waits for 1_1_s, as 1_2 itself
              // does.
              std::string side = levels.substr(second, levels.find('\n', second) + 1 - second);
              levels.replace(levels.find("\"1_1\"", second), 5, "\"1_1_s\"");
              std::string otherSide = levels.substr(second, levels.find('\n', second) + 1 - second);
              // Both go in at the same position, the second in front of the first. The rows end up
              // as 1_1_s, 1_2_s, 1_2, the same order as on the page below.
              levels.insert(second, otherSide.replace(otherSide.find("1_2"), 3, "1_2_s"));
              levels.insert(second, side.replace(side.find("1_2"), 3, "1_1_s"));
              own.Write("Sheets/main/StoryLevels", levels);
              std::string pages = *engine::ReadFile("content/Sheets/main/Navbars.json");
              own.Write("Sheets/main/Navbars", pages.insert(pages.find("1_2"), "1_1_s 1_2_s "));
          }) {}
};

TEST_F(SideLevelsMapTest, AFanIsSeenAsSoonAsOneOfItsLevelsIsOpen) {
    GoToMap(false);
    EpisodePopup* page = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(page));
    page->Open();
    EXPECT_FALSE(page->GetLevelButton("1_1_s")->object->IsActive());
    // Closed and opened again, so that the page takes up what was won in between.
    page->Close(true);
    Win({"1_1"});
    page->Open();
    EXPECT_TRUE(page->GetLevelButton("1_1_s")->object->IsActive());
    // Shows that the fan doesn't wait for all of its levels: this one still needs 1_1_s.
    EXPECT_EQ(page->GetLevelButton("1_2_s")->LevelButtonState, LevelButtonState::Locked);
}

TEST_F(SideLevelsMapTest, ALevelOpensWhenTheLastOneThatItWaitsForIsWon) {
    // 1_2 waits for 1_1_s in this story, so winning 1_1 isn't enough, and the map must neither
    // open it nor note that it was seen.
    Win({"1_1"});
    GoToMap(true);
    Wait(4);
    EXPECT_EQ(Button("1_2").LevelButtonState, LevelButtonState::Locked);
    EXPECT_FALSE(Profile().GetLevelData("1_2")->unlockAnimationPlayed) << "nobody has seen it open";
}

TEST_F(SideLevelsMapTest, AWonSideLevelOpensTheNextOneToo) {
    // With the side level won as well, the same wait now ends with 1_2 open.
    Win({"1_1", "1_1_s"});
    GoToMap(true);
    Wait(4);
    EXPECT_EQ(Button("1_2").LevelButtonState, LevelButtonState::Current);
    EXPECT_TRUE(Profile().GetLevelData("1_2")->unlockAnimationPlayed);
}

/// The first page has seven levels, the second five.
class CrowdedMapTest : public MapTest {
protected:
    CrowdedMapTest()
        : MapTest([](const engine::Content& own) {
              std::string pages = *engine::ReadFile("content/Sheets/main/Navbars.json");
              const std::string moved = " 1_6 1_7";
              // The search leaves out the space in front, but the erase is as long as the whole
              // text, so the character after the two names goes too. Behind 1_5 they are put in
              // with their space in front, which keeps the list separated.
              pages.erase(pages.find(moved.substr(1)), moved.size());
              own.Write("Sheets/main/Navbars", pages.insert(pages.find("1_5") + 3, moved));
          }) {}
};

TEST_F(CrowdedMapTest, ManyLevelsAreSmallEnoughForTheirRow) {
    GoToMap(false);
    EpisodePopup* page = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(page));
    page->Open();
    const auto width = [page](const char* level) {
        return page->GetLevelButton(level)->object->transform.Size().x;
    };
    // One level from each page: with seven in the row a button has to be 0.8 times as wide as with
    // five.
    EXPECT_FLOAT_EQ(width("1_2"), 0.8F * width("2_2"));
}

TEST_F(PlayedMapTest, LevelsWhoseGameIsMissingWaitBehindTheOthers) {
    // A level manager that does nothing of its own; that a type has one at all is what makes its
    // levels count as there.
    struct Manager : engine::Referable, Mechanics::PlainLevelManager {};
    const Manager manager;
    // For now this is the one type of the story that has a manager. The first place has this type,
    // the second another, so 1_5 can be played and 2_1 can't.
    MechanicsConnector::GetMechanicsModel(MechanicsEnum::TIME_MANAGEMENT)->LevelManager =
        const_cast<Manager*>(&manager);
    Win({"1_1", "1_2", "1_3", "1_4"});
    Profile().CurrentMapData.Page = 0;
    Win({"1_5"});
    GoToMap(true);
    Wait(5);
    // Everything is won that 2_1 waits for, and still it stays locked, the page doesn't turn and
    // the heroine stays at 1_5.
    EXPECT_EQ(Button("2_1").LevelButtonState, LevelButtonState::Locked);
    EXPECT_EQ(Map().scrollSnapBase->Page(), 0);
    EXPECT_LT(HeroineFrom("1_5"), 100);
    EXPECT_FALSE(Managers::LevelsStateManager()->CheckLevelIsAvailableToPlay("2_1"));

    // The second type gets its manager without another win. The next visit, which brings no news,
    // has to open 2_1 and lead the heroine there.
    MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3)->LevelManager = const_cast<Manager*>(&manager);
    Managers::MainManager()->LoadMainMenu();
    Wait(2);
    GoToMap(false);
    Wait(3);
    EXPECT_EQ(Button("2_1").LevelButtonState, LevelButtonState::Current) << "they open by themselves";
    EXPECT_LT(HeroineFrom("2_1"), 100);
}

/// A story on plain pages, which are turned downwards.
class PlainMapTest : public MapTest {
protected:
    PlainMapTest()
        : MapTest([](const engine::Content& own) {
              // Takes the place of the harbour's map: a plain controller with six equal pages that
              // scroll vertically. Map, PageOf and HeroineFrom need the harbour and can't be used
              // here.
              own.Write("Templates/map/Map", R"({ "name": "Map", "rect": { "anchors": [0, 0, 1, 1] },
                  "PagingView": { "content": "Pages", "axis": "Vertical" },
                  "ROOT_ScrollMapController": { "scrollSnapBase": ".", "mapPages": [
                      "test/Page", "test/Page", "test/Page", "test/Page", "test/Page", "test/Page"] },
                  "children": [ { "name": "Pages", "rect": { "anchors": [0, 0, 1, 1] } } ] })");
              // Each page has five spots for buttons, whatever the story puts on it; a page with
              // more levels is reported as a mistake, which the test allows for.
              own.Write("Templates/test/Page", R"({ "name": "Page", "rect": { "anchors": [0, 0, 1, 1] },
                  "ROOT_MapPage": { "levelButtonsSpawnsParent": "Spots" },
                  "children": [ { "name": "Spots", "children": [
                      { "name": "1" }, { "name": "2" }, { "name": "3" }, { "name": "4" }, { "name": "5" }] } ] })");
          }) {}
};

TEST_F(PlainMapTest, TheNextLevelOpensOnThePageBelow) {
    Profile().CurrentMapData.Page = 0;
    Win({"1_1", "1_2", "1_3", "1_4", "1_5"});
    GoToMap(true);
    Wait(4);
    const auto height = [](const char* level) { return Button(level).object->transform.WorldPosition().y; };
    EXPECT_EQ(Button("2_1").LevelButtonState, LevelButtonState::Current);
    EXPECT_EQ(Profile().CurrentMapData.Page, 1);
    // The spots have no position of their own, so a level on the open page stands at the middle of
    // the screen, at height 0.
    EXPECT_NEAR(height("2_1"), 0, 0.1F);
    EXPECT_GT(height("1_5"), 9) << "its page has gone up";
    // Any other mistake fails the test, while an empty list would pass.
    EXPECT_THAT(mistakes.lines, testing::Each(testing::HasSubstr("Number of level buttons")))
        << "the story may have more on a page than these";
}

}  // namespace
}  // namespace Root
