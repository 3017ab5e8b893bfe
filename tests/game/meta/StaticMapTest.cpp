/*
 * Runs the story map with its level bar in a playing game and checks what the player sees: which
 * places are locked, open or current, which page of the bar is up and whose picture it shows. The
 * main fixture hands MapGame a function that writes sheets and templates of its own, giving a map
 * with the markers Tea, Fish and Boats. A test prepares the profile, goes to the map, lets time
 * pass and then reads markers, level buttons and the bar through the static helpers. Tests about
 * something new look twice, because the map comes up in its old state and changes while time
 * passes. A smaller fixture at the end swaps only the animation of the level buttons.
 */
#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/motion/Animator.h"
#include "engine/storage/Files.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/PlayedContent.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/mechanics/board/BoardLevelData.h"
#include "game/meta/map/SelectableMap.h"
#include "game/meta/navbar/ROOT_LocationInfoPanel.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/meta/places/ROOT_LocationMarker.h"
#include "game/meta/places/ROOT_StaticMapController.h"
#include "game/tutorial/ROOT_Tutorial.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/selection/slots/SelectableSlot.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/meta/MapGame.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// A story on one picture, with its levels in a bar below it. The second page ends in another place.
class StaticMapTest : public MapGame {
protected:
    StaticMapTest()
        : MapGame([](const engine::Content& own) {
              // Moves level 3_1 from its old page to just behind 2_5, so that the second page
              // spans two places. The four characters taken out include the space after the name;
              // the inserted text has its space in front instead. The sheet must contain both
              // texts: replace throws if the search for the first finds nothing.
              std::string pages = *engine::ReadFile("content/Sheets/main/Navbars.json");
              pages.replace(pages.find("3_1 "), 4, "");
              own.Write("Sheets/main/Navbars", pages.insert(pages.find("2_5") + 3, " 3_1"));
              // Both lessons share tutorial and trigger and differ only in the object to select,
              // so the ID of the running lesson tells which marker started it.
              own.Write("Sheets/main/Tutorials", R"({ "values": [
                  ["#uniqueId", "#parameter", "#tutorialId", "#triggerEvent", "#objectToSelect", "#bubbleSpeakerId", "#bubbleCharacter", "#conditions"],
                  ["fish", "", "tut_ShowMarker", "LocationMarkerStateShown", "Fish", "", "", ""],
                  ["tea", "", "tut_ShowMarker", "LocationMarkerStateShown", "Tea", "", "", ""] ] })");
              // Fish and Boats each get a preview picture of their own, without which IsPictured
              // couldn't tell them apart.
              own.Write("Templates/map/Map", R"({ "name": "Map", "rect": { "anchors": [0, 0, 1, 1] },
                  "ROOT_StaticMapController": { "locationsMarkersParent": "." },
                  "children": [ { "use": "map/LevelButtonSkins" },
                      { "use": "map/Marker", "name": "Tea", "ROOT_LocationMarker": { "locations": ["1_teahouse"] } },
                      { "use": "map/Marker", "name": "Fish", "ROOT_LocationMarker": { "locations": ["2_fishmarket"], "locationPreviewSprite": "places/map-market-lit" } },
                      { "use": "map/Marker", "name": "Boats", "ROOT_LocationMarker": { "locations": ["3_boatyard"], "locationPreviewSprite": "places/map-boatyard-lit" } } ] })");
              // The components refer to the children by name: Levels and Place for the popup,
              // Pages for the paging, Title and Picture for the panel. A child that is renamed has
              // to be renamed in both spots.
              own.Write("Templates/map/Episode",
                        R"({ "name": "Bar", "rect": { "anchors": [0, 0, 1, 0], "size": [0, 300] },
                  "ROOT_NavbarPopup": { "blockGameplayControl": false, "showPopupDim": false, "pauseGame": false,
                      "horizontalScrollSnap": "Levels", "locationInfoPanel": "Place", "pageTemplate": "map/EpisodeLevels" },
                  "children": [
                      { "name": "Levels", "rect": { "anchors": [0, 0, 1, 1] }, "PagingView": { "content": "Pages" },
                        "children": [ { "name": "Pages", "rect": { "anchors": [0, 0, 1, 1] } } ] },
                      { "name": "Place", "ROOT_LocationInfoPanel": { "locationNamePremiumLabel": "Title", "locationImage": "Picture" },
                        "children": [ { "name": "Title", "Text": {} }, { "name": "Picture", "Image": {} } ] } ] })");
          }) {}
    // The object is dereferenced unchecked, so the name must be one that is on the map at that
    // moment.
    static ROOT_LocationMarker& Marker(const char* name) {
        return engine::FindObject(name)->Need<ROOT_LocationMarker>();
    }
    // Needs a bar that exists. Where its absence is expected, as in the attic, the test asks
    // engine::Find itself and checks the pointer.
    static ROOT_NavbarPopup& Bar() { return *engine::Find<ROOT_NavbarPopup>(); }
    // The cast is to a reference and so throws std::bad_cast if the current map is of another
    // kind. Tests compare the returned pointer with the address of a marker, not with its name.
    static const ROOT_LocationMarker* Selected() {
        return dynamic_cast<ROOT_StaticMapController&>(*Managers::UIManager()->MapController())
            .SelectedStoryLocationMarker();
    }
    /// Whose picture the bar shows.
    static bool IsPictured(const char* name) {
        // Compares the sprites themselves, so the answer means something only for places whose
        // pictures differ.
        return Bar().locationInfoPanel->locationImage->sprite == Marker(name).locationPreviewSprite;
    }
};

TEST_F(StaticMapTest, ShutPlacesSayWhy) {
    GoToMap(false);
    Wait(1);
    EXPECT_TRUE(Bar().IsOpen);
    EXPECT_EQ(Profile().CurrentMapData.Page, 0) << "who comes back from a level begins there";
    EXPECT_EQ(Marker("Tea").CurrentState, LocationMarkerState::Current);
    EXPECT_TRUE(Marker("Fish").IsLocked());
    // The lock is a button of its own beside locationButton. Clicking it has to open a window, and
    // the check of the mistakes afterwards makes sure that nothing was complained of on the way.
    Marker("Fish").lockedImageButton->Click();
    EXPECT_TRUE(engine::Find<ROOT_ConfirmationPopup>()->IsOpen);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

/// Of the place's buttons, the one by which it is opened; the lock has nothing to teach.
TEST_F(StaticMapTest, ALessonShowsThePlaceThatCanBeOpened) {
    GoToMap(false);
    Wait(1);
    // Lessons are switched on only once the map is standing, so that the refreshes below are what
    // sets them off.
    Profile().SetShowTutorials(true);
    const Ref<ROOT_TutorialManager> lessons = Managers::TutorialManager();
    // The locked place goes first. Once Tea's lesson runs, CurrentTutorial is set, and a missing
    // lesson for Fish could no longer be seen.
    Marker("Fish").RefreshMarker();
    Wait(1);
    EXPECT_FALSE(lessons->CurrentTutorial);
    Marker("Tea").RefreshMarker();
    Wait(1);
    // Stops the test here if no lesson runs, as the next line dereferences it.
    ASSERT_TRUE(lessons->CurrentTutorial);
    EXPECT_EQ(lessons->CurrentTutorial->ID(), "tea");
    EXPECT_TRUE(Managers::InputManager()->inputBlocker->IsDetachedButton(*Marker("Tea").locationButton));
}

TEST_F(StaticMapTest, SpeaksThePresentLanguage) {
    GoToMap(false);
    Wait(1);
    // Reads the label anew on each call, since the text is expected to change while the bar stays
    // open.
    const auto title = [] { return Bar().locationInfoPanel->locationNamePremiumLabel->Get(); };
    const std::string before = title();
    CONSTANTS::SET_LANGUAGE(CONSTANTS::SupportedLanguages::de);
    Wait(1);
    EXPECT_NE(title(), before);
    // The way back must give exactly the first title, which also means that the test has to begin
    // in English.
    CONSTANTS::SET_LANGUAGE(CONSTANTS::SupportedLanguages::en);
    Wait(1);
    EXPECT_EQ(title(), before);
}

TEST_F(StaticMapTest, ANewPlaceIsDiscoveredWhenItsFirstLevelOpens) {
    // Puts the profile where the map was last seen: one place discovered, first page open. The
    // five wins then finish that place, which leaves the opening of 2_1 for the map to show.
    Profile().DiscoverLocations({"1_teahouse"});
    Profile().CurrentMapData.Page = 0;
    Win({"1_1", "1_2", "1_3", "1_4", "1_5"});
    GoToMap(true);
    EXPECT_TRUE(Marker("Fish").IsLocked());
    EXPECT_EQ(Button("2_1").LevelButtonState, LevelButtonState::Locked);
    // Up to here the map shows the state before the news. Within these six seconds it turns the
    // page, opens 2_1 and marks the place as discovered.
    Wait(6);
    EXPECT_EQ(Bar().CurrentPage(), 1);
    EXPECT_EQ(Button("2_1").LevelButtonState, LevelButtonState::Current);
    EXPECT_EQ(Marker("Fish").CurrentState, LocationMarkerState::Current);
    EXPECT_TRUE(Profile().IsLocationDiscovered("2_fishmarket"));

    // Going back a page only changes what is looked at. The story still goes on at Fish, so Tea is
    // Unlocked and not Current.
    Marker("Tea").locationButton->Click();
    Wait(1);
    EXPECT_EQ(Bar().CurrentPage(), 0);
    EXPECT_EQ(Marker("Tea").CurrentState, LocationMarkerState::Unlocked)
        << "not beside the place that is played in";
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(StaticMapTest, WhoWentOnToANewPlaceWithoutTheMapFindsItThere) {
    Profile().DiscoverLocations({"1_teahouse"});
    Profile().CurrentMapData.Page = 0;
    Win({"1_1", "1_2", "1_3", "1_4", "1_5"});
    // The same start as in the test before, except that the news already names a level of the
    // second place. Fish is therefore Current right after GoToMap, with no wait. The other members
    // of News fall back to their defaults.
    Profile().News = {.Level = "2_1"};  // it was lost
    GoToMap(true);
    EXPECT_EQ(Marker("Tea").CurrentState, LocationMarkerState::Unlocked);
    EXPECT_EQ(Marker("Fish").CurrentState, LocationMarkerState::Current);
}

TEST_F(StaticMapTest, APageOfTwoPlacesIsAboutTheOneThatIsPlayedIn) {
    // With 2_5 won, the next level is 3_1, which the fixture has put on the second page. That
    // page, number 1 counted from 0, now holds levels of both Fish and Boats.
    Win({"1_1", "1_2", "1_3", "1_4", "1_5", "2_1", "2_2", "2_3", "2_4", "2_5"});
    GoToMap(false);
    Wait(1);
    EXPECT_EQ(Bar().CurrentPage(), 1);
    EXPECT_EQ(Selected(), &Marker("Boats"));
    EXPECT_TRUE(IsPictured("Boats"));
    // Both places share the page, so the page number must stay while selection and picture change.
    Marker("Fish").locationButton->Click();
    Wait(1);
    EXPECT_EQ(Bar().CurrentPage(), 1);
    EXPECT_EQ(Selected(), &Marker("Fish"));
    EXPECT_TRUE(IsPictured("Fish"));
    // Choosing a level selects its place too, and does so at once: there is no wait before the
    // check.
    Button("3_1").object->Need<SkinableButton>().Click();
    EXPECT_EQ(Selected(), &Marker("Boats"));
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(StaticMapTest, ShowsAllThatWasPlayedSinceItWasLastSeen) {
    Win({"1_1", "1_2", "1_3"});
    GoToMap(true);
    // Three levels were won in one go, and the map hasn't caught up yet, so 1_4 still looks
    // locked.
    EXPECT_EQ(Button("1_4").LevelButtonState, LevelButtonState::Locked);
    Wait(5);
    EXPECT_EQ(Button("1_4").LevelButtonState, LevelButtonState::Current);
    // Looks at a level in the middle of the three, which would be missed if only the latest win
    // were shown. The emptied news below keeps the same wins from being shown again.
    EXPECT_TRUE(Profile().GetLevelData("1_2")->unlockAnimationPlayed);
    EXPECT_EQ(Profile().News.Level, "");
}

TEST_F(StaticMapTest, IsTheSameAfterALookIntoTheAttic) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5"});
    GoToMap(false);
    Wait(1);
    // The reference is used again after the visit, so the marker's objects have to outlive the
    // stay in the attic.
    const Object& lights = *Marker("Tea").object->FindChild("Lit");
    EXPECT_TRUE(lights.IsActive());
    const float size = engine::Camera::Main()->HalfHeight();
    engine::FindObject("MapMenu/Column/Attic")->Need<engine::Button>().Click();
    // The attic takes a while to appear, and its Back button can't be looked up and clicked before
    // it is there.
    ASSERT_TRUE(PlayUntil(world, [] { return engine::FindObject("AtticMenu/Back"); }));
    Wait(3);
    EXPECT_FALSE(engine::Find<ROOT_NavbarPopup>());
    engine::FindObject("AtticMenu/Back")->Need<engine::Button>().Click();
    Wait(3);
    EXPECT_TRUE(Bar().IsOpen);
    EXPECT_TRUE(lights.IsActive());
    // Compared exactly, not roughly: the zoom has to be put back to the stored value, not merely
    // close to it.
    EXPECT_EQ(engine::Camera::Main()->HalfHeight(), size);
}

TEST_F(StaticMapTest, EachPlayerHasDiscoveredTheirOwnPlaces) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5"});
    GoToMap(false);
    Wait(1);
    EXPECT_EQ(Marker("Fish").CurrentState, LocationMarkerState::Current);
    Managers::MainManager()->LoadMainMenu();
    Wait(2);
    // A new player with only the first level open must not inherit the places of the one before.
    // The main menu is loaded in between, so that the map is entered afresh.
    Profile().CreateProfileOnEmptySlot("Anna");
    Profile().SelectProfile("Anna");
    Profile().UnlockFirstLevel();
    GoToMap(false);
    Wait(1);
    EXPECT_EQ(Marker("Tea").CurrentState, LocationMarkerState::Current);
    EXPECT_TRUE(Marker("Fish").IsLocked());
    Managers::MainManager()->LoadMainMenu();
    Wait(2);
    // The game type is set before the slot is prepared and the map entered. Fish is then open but
    // not Current.
    Managers::MainManager()->GameplayType = GameplayType::Multiplayer;
    Profile().PrepareMultiplayerSlot();
    GoToMap(false);
    EXPECT_EQ(Marker("Fish").CurrentState, LocationMarkerState::Unlocked) << "two may play everywhere";
}

TEST_F(StaticMapTest, HasOnlyPlacesWithLevelsToPlay) {
    // Ends the story at 2_5, which leaves 3_boatyard without a playable level. Both this and the
    // new template must be in place before GoToMap builds the map.
    tables::Config()->lastLevel = "2_5";
    own.Write("Templates/map/Map", R"({ "name": "Map",
        "ROOT_StaticMapController": { "locationsMarkersParent": "." },
        "children": [
            { "use": "map/Marker", "name": "Tea", "ROOT_LocationMarker": { "locations": ["1_teahouse"] } },
            { "use": "map/Marker", "name": "Boats", "ROOT_LocationMarker": { "locations": ["3_boatyard"] } },
            { "use": "map/Marker", "name": "Moon", "ROOT_LocationMarker": { "locations": ["9_moon", " "] } },
            { "use": "map/Marker", "name": "Nowhere" } ] })");
    GoToMap(false);
    EXPECT_TRUE(engine::FindObject("Tea"));
    for (const char* const name : {"Boats", "Moon", "Nowhere"}) EXPECT_FALSE(engine::FindObject(name)) << name;
    // ElementsAre wants exactly these five messages in this order. Boats is dropped silently, as
    // its place exists but lies past the last level; a name of one space counts as empty;
    // 2_fishmarket is missed because it has levels but no marker here.
    EXPECT_THAT(mistakes.lines, ElementsAre(HasSubstr("Unknown location: 9_moon in: Moon location marker!"),
                                            HasSubstr("Moon has locations with empty names attached!"),
                                            HasSubstr("Nowhere has no locations attached!"),
                                            HasSubstr("don't cover all levels' locations!"),
                                            HasSubstr("Missing locations: 2_fishmarket")));
}

TEST_F(StaticMapTest, ThePresentPlaceIsLargeAlsoWithoutALookOfItsOwn) {
    // These states include none for the current place. Large can be reached by show_big or, from
    // Open, through the flag current; either way Tea must end there while the locked Fish stays
    // Shut.
    own.Write("Animations/map/Marker", R"({ "states": { "Shut": {}, "Open": {}, "Large": {} }, "transitions": [
        { "to": "Shut", "trigger": "show_lock" }, { "to": "Open", "trigger": "show_small" },
        { "to": "Large", "trigger": "show_big" }, { "from": "Open", "to": "Large", "flag": "current" } ] })");
    GoToMap(false);
    Wait(1);
    EXPECT_EQ(Marker("Tea").object->Need<Animator>().State(), "Large");
    EXPECT_EQ(Marker("Fish").object->Need<Animator>().State(), "Shut");
}

TEST_F(StaticMapTest, KeysBeginWhereTheStoryGoesOn) {
    Win({"1_1"});
    GoToMap(false);
    Wait(1);
    auto& places = engine::Object::Create("places").Add<SelectableMap>();
    // Tea is put second on purpose: a selector that simply took the first slot would answer Fish
    // and fail.
    for (const char* const name : {"Fish", "Tea", "Boats"})
        places.slots.emplace_back(Marker(name).object->Add<SelectableSlot>());
    auto& levels = engine::Object::Create("levels").Add<SelectableMap>();
    for (const char* const level : {"1_1", "1_2", "1_3"})
        levels.slots.emplace_back(Button(level).object->Add<SelectableSlot>());
    // Makes the three possible answers differ: 1_1 is the first slot, 1_2 the level to play after
    // the win of 1_1, and 1_3 the slot last used.
    levels.currentSlot = levels.slots.back();

    auto& chooser = engine::Object::Create("chooser");
    EXPECT_EQ(chooser.Add<CurrentLocationMarkerSelectableSlotSelector>().GetSlotFromMap(places), places.slots[1]);
    EXPECT_EQ(chooser.Add<CurrentLevelButtonSelectableSlotSelector>().GetSlotFromMap(levels), levels.slots[1]);
    // The plain selector keeps to the slot last used, whereas the two above look for the current
    // place or level. The getter below finds no marker among level buttons and has to return null.
    EXPECT_EQ(chooser.Add<SelectableSlotSelector>().GetSlotFromMap(levels), levels.currentSlot);
    EXPECT_EQ(CurrentLocationMarkerSelectableSlotGetter().GetSlot(levels), nullptr);
}

/// Rounds that show a crown in their own way.
class CrownedMapTest : public MapGame {
protected:
    CrownedMapTest()
        : MapGame([](const engine::Content& own) {
              // Two triggers lead to the same state, one for a side objective and one for a
              // diamond, so a single check covers both kinds of crown.
              own.Write("Animations/map/LevelButton", R"({ "states": { "Rest": {}, "Crowned": {} },
                  "transitions": [ { "to": "Crowned", "trigger": "side1_unlocked" },
                                   { "to": "Crowned", "trigger": "diamond_unlocked" } ] })");
          }) {}
};

TEST_F(CrownedMapTest, AnimatorsHearOfCrownsToo) {
    Win({"1_1", "1_2", "1_3", "1_4", "1_5", "2_1", "2_2", "2_3", "2_4", "2_5", "3_1", "3_2"});
    // The cast gives null if the level holds another kind of record, and the assertion then stops
    // before it is written to.
    auto* const record = dynamic_cast<Mechanics::BoardLevelData*>(Profile().GetAllLevelData("3_1")->MechanicData());
    ASSERT_TRUE(record);
    // Only the first side objective is set, the one that side1_unlocked stands for. 3_2 is won as
    // well but left alone, for comparison.
    record->sideObjectives = {1, -1, -1};
    // A diamond value of 0 already counts as a crown here, as the check of 1_3 shows; the
    // untouched 1_4 has none.
    Profile().GetLevelData("1_3")->diamond = 0;
    GoToMap(false);
    const auto isCrowned = [](const char* level) {
        return Button(level).object->GetBelow<engine::Animator>()->IsIn("Crowned");
    };
    Wait(0.1F);
    EXPECT_TRUE(isCrowned("3_1"));
    EXPECT_FALSE(isCrowned("3_2"));
    EXPECT_TRUE(isCrowned("1_3"));
    EXPECT_FALSE(isCrowned("1_4"));
}

}  // namespace
}  // namespace Root
