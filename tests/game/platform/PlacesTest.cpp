/*
 * Loads scenes, actors, themes and cutscene objects as a level or cutscene needs them, and checks
 * what is there afterwards, what is hidden and what is gone. The content is written by the tests
 * themselves as small scenes and templates. Loading runs as routines of the scenes manager, which
 * need the world's frames to get on. The assets manager prepares by name what its used content
 * lists, and what can't be found ends up in the list of mistakes instead of stopping the rest.
 */
#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/platform/ROOT_ClipSet.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/platform/ThemeConfig.h"
#include "game/scenery/togglables/SimpleTogglable.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"
#include "tests/game/PlainGenre.h"

namespace Root {
namespace {

using engine::Object;
using engine::Scenes;

/// Scenes and what is played in them, without a loading screen.
class PlacesTest : public testing::Test {
protected:
    PlacesTest() {
        LoadedTables::Config = Object::Create("config").Add<ROOT_MainConfig>();
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        Object::Create("log").Add<ROOT_DebugManager>();
        content.Write("Scenes/00_cutscenes", R"({ "children": [ { "name": "Quay" }, { "name": "Boat" } ] })");
        content.Write("Scenes/kitchen", R"({ "children": [ { "name": "Stove" } ] })");
    }
    // Both values are global and would outlive the test: the configuration belongs to this test's
    // world, and one test raises the shortest loading time.
    ~PlacesTest() override {
        LoadedTables::Config = nullptr;
        CONSTANTS::LOADING_SCREEN_MIN_TIME = 0;
    }

    // Runs a routine to its end, within 200 frames. Checking that it is done, not just that it no
    // longer runs, also catches one that was stopped halfway. A failure leaves only this function,
    // not the test.
    void Run(engine::Routine routine) {
        const engine::Running running = scenes.Start(std::move(routine));
        for (int frame = 0; frame < 200 && running.IsRunning(); ++frame) world.Step();
        ASSERT_TRUE(running.IsDone());
    }

    // The content is declared before the world, so its files are still there while the objects are
    // destroyed.
    engine::Content content;
    engine::World world;
    engine::Mistakes mistakes;
    ROOT_EventManager& events = Object::Create("events").Add<ROOT_EventManager>();
    ROOT_ScenesManager& scenes = Object::Create("scenes").Add<ROOT_ScenesManager>();
};

TEST_F(PlacesTest, TemporaryScenesComeTogetherAndGoByName) {
    // Several scenes are named in one string, separated by a space.
    Run(scenes.LoadSceneWithoutBar("00_cutscenes kitchen"));
    EXPECT_TRUE(scenes.IsSceneInLoadedList("kitchen") && Scenes::Find("kitchen") && Scenes::Find("00_cutscenes"));
    Run(scenes.UnloadSceneCoroutine("kitchen"));
    EXPECT_FALSE(scenes.IsSceneInLoadedList("kitchen") || Scenes::Find("kitchen"));
    // The kitchen is already gone. That is noted as a mistake and skipped, and the routine still
    // has to finish.
    Run(scenes.UnloadScenesCoroutine({"kitchen"}));
    EXPECT_THAT(mistakes.lines, testing::ElementsAre("Couldn't find scene - kitchen in loaded scenes! Skipping."));
    Run(scenes.UnloadCurrentTemporaryScenesCoroutine());
    EXPECT_FALSE(scenes.IsSceneInLoadedList("00_cutscenes") || Scenes::Find("00_cutscenes"));
}

TEST_F(PlacesTest, ALevelFindsItsPlaceInTheGameThenInItsGenre) {
    MechanicsConnector::Clear();  // the genres are asked in the order in which they came
    // Builds a table with a single place, so that each result below can come from one table only.
    const auto places = [](int number, const char* name) {
        auto sheet = std::make_shared<LocationsSheet>();
        sheet->LocationIdToLocationName[number] = name;
        return sheet;
    };
    auto& main = Object::Create("main").Add<ROOT_MainManager>();
    main.mainSpreadSheet = std::make_shared<ROOT_MainSpreadSheet>("main");
    main.mainSpreadSheet->locationsSheet = places(12, "12_harbour");
    for (const auto& [genre, number, name] : {std::tuple{MechanicsEnum::MATCH_3, 7, "7_cellar"},
                                              {MechanicsEnum::MERGE, 7, "7_attic"},
                                              {MechanicsEnum::TIME_MANAGEMENT, 12, "12_kitchen"}}) {
        // A reference, so that the new table goes into the genre's model and not into a local
        // copy.
        auto& tables = MechanicsConnector::GetMechanicsModel(genre)->ConfigSpreadsheet;
        tables = std::make_shared<Mechanics::PlainConfigSpreadsheet>();
        tables->locationsSheet = places(number, name);
    }
    // The number before the first underscore selects the place. 12 is in the game's own table, so
    // 12_harbour goes before the genre's 12_kitchen. 7 is only known to genres: without a current
    // one the first that has it answers, 7_cellar, while a current one is asked alone, so MERGE
    // gives 7_attic and TIME_MANAGEMENT nothing. A bare number, a word before the underscore and
    // an empty name give no scene.
    for (const auto& [genre, level, scene] : {std::tuple{MechanicsEnum::NONE, "7_1", "7_cellar"},
                                              {MechanicsEnum::MERGE, "7_1_s", "7_attic"},
                                              {MechanicsEnum::TIME_MANAGEMENT, "7_1", ""},
                                              {MechanicsEnum::TIME_MANAGEMENT, "12_3", "12_harbour"},
                                              {MechanicsEnum::TIME_MANAGEMENT, "Outro", "00_cutscenes"},
                                              {MechanicsEnum::NONE, "12", ""},
                                              {MechanicsEnum::NONE, "pier_1", ""},
                                              {MechanicsEnum::NONE, "", ""}}) {
        MechanicsConnector::SetCurrentMechanic(genre);
        EXPECT_EQ(LevelIds::GetSceneForContent(level), scene) << level;
    }
    // The models are shared by all tests, so the tables must not stay in them.
    MechanicsConnector::Clear();
}

TEST_F(PlacesTest, ACutsceneFindsItsScenesActorsAndMusicReady) {
    auto& assets = Object::Create("assets").Add<ROOT_AssetsManager>();
    auto& pool = Object::Create("pool").Add<ROOT_ObjectPoolManager>();
    auto& themes = Object::Create("themes").Add<ROOT_ThemeManager>();
    Object::Create("music").Add<ThemeConfig>().Init();
    content.Write("Templates/Actors/Anna", R"({ "name": "Anna" })");
    content.Write("Templates/Themes/Festival", R"({ "name": "Copied", "Theme": {} })");  // its file's name counts
    content.Write("Templates/Cutscenes/Intro", R"({ "name": "Intro", "ROOT_ClipSet": {} })");
    content.Write("Templates/Cutscenes/Credits", R"({ "name": "Credits" })");

    // There is no template for Ghost. Its absence is only noted, and Anna must still be loaded, so
    // the count of actors below is 1.
    assets.UsedContent = {.scenes = {"kitchen"}, .themes = {"Festival"}, .actors = {"Anna", "Ghost"}};
    // The loading has to last at least this one second, measured by the real clock. Game time
    // stands still here, so a wait that counted it would never end.
    CONSTANTS::LOADING_SCREEN_MIN_TIME = 1;
    engine::Time::SetScale(0);  // a pause doesn't hold it up
    const double start = engine::Time::RealNow();
    Run(assets.PrepareAssetsForContent("Intro"));
    EXPECT_GE(engine::Time::RealNow() - start, 1);
    // Other mistakes may come up too; only these two have to be among them.
    EXPECT_THAT(mistakes.lines, testing::IsSupersetOf({"LoadingMenu not found",
                                                       "Trying to load not existing resource: Actors/Ghost"}));

    Object* anna = nullptr;
    ASSERT_TRUE(pool.TryGetObjectFromPool("Actors", "Anna", anna));
    EXPECT_EQ(anna->Name(), "Anna");
    EXPECT_EQ(assets.CurrentLoadedData.actors->Count(), 1U);
    EXPECT_TRUE(assets.ContentObject && assets.ContentClips);
    // The theme is found by Festival, its file, although the object in it is named Copied.
    themes.SetTheme("Festival");
    EXPECT_TRUE(themes.CurrentTheme());

    // A level begins with its main scene alone, and gameplay brings that back when a script has hidden it.
    for (SimpleTogglable* togglable : engine::FindAll<SimpleTogglable>()) togglable->Reset();
    EXPECT_FALSE(engine::FindObject("kitchen/Stove"));
    // Kept as a pointer before the scene is hidden, since a hidden object isn't found by its path,
    // as the stove above shows.
    Object* const quay = engine::FindObject("00_cutscenes/Quay");
    ASSERT_TRUE(quay);
    quay->Parent()->Get<SimpleTogglable>()->Toggle(false);
    events.OnPrepareGameplayStarted();
    EXPECT_TRUE(quay->IsActive());

    // Clearing has to drop the loaded actors and also the current theme, which came with them.
    assets.ClearAssets();
    assets.UnloadAssetBundles();
    EXPECT_FALSE(assets.CurrentLoadedData.actors || themes.CurrentTheme());
    Run(scenes.UnloadCurrentTemporaryScenesCoroutine());
    Run(assets.PrepareAssetsForContent("Credits"));  // which needs no kitchen, and has no objects of its own
    EXPECT_TRUE(Scenes::Find("00_cutscenes") && !Scenes::Find("kitchen"));
    EXPECT_FALSE(assets.ContentObject);
}

TEST_F(PlacesTest, WhatIsNewInTheTablesJoinsWhatIsPlayed) {
    auto& assets = Object::Create("assets").Add<ROOT_AssetsManager>();
    Object::Create("music").Add<ThemeConfig>().Init();
    content.Write("Templates/Actors/Anna", R"({ "name": "Anna" })");
    content.Write("Templates/Actors/Bert", R"({ "name": "Bert" })");
    content.Write("Templates/Cutscenes/Intro", R"({ "name": "Intro" })");
    assets.UsedContent = {.actors = {"Anna"}};
    Run(assets.PrepareAssetsForContent("Intro"));
    // Held to compare later: new tables must leave the object that is being played in place and
    // not make another copy of it.
    const Ref<Object> played = assets.ContentObject;

    assets.UsedContent = {.scenes = {"00_cutscenes", "kitchen"}, .actors = {"Anna", "Bert"}};
    // Adds only what is missing. Anna is already loaded and Bert joins her, which makes two actors
    // and not three.
    Run(assets.ReloadData("Intro"));
    EXPECT_EQ(assets.CurrentLoadedData.actors->Count(), 2U);
    EXPECT_TRUE(played && assets.ContentObject == played);
    EXPECT_EQ(engine::FindAll<SimpleTogglable>().size(), 2U) << "one for each scene, the new one too";
    // After the reset only the main scene is visible, as at the beginning of a level.
    for (SimpleTogglable* togglable : engine::FindAll<SimpleTogglable>()) togglable->Reset();
    EXPECT_TRUE(engine::FindObject("00_cutscenes/Quay"));
    EXPECT_FALSE(engine::FindObject("kitchen/Stove")) << "until a script shows it";
}

}  // namespace
}  // namespace Root
