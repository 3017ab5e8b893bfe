/*
 * Starts the whole game in a new world and checks what a player meets first: tables without
 * mistakes, the managers, the saved profile, the title and the map, and a message when content is
 * broken. Most tests bring the game up with Start(world) and then look at it directly. Where a
 * result takes several frames, they let PlayUntil step the world until a condition holds. Tests
 * with content of their own write it before the first step of the world, so that the start already
 * works with it.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/flow/MainMenuState.h"
#include "game/profile/ROOT_BoostersManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/BrokenGame.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/Content.h"
#include "tests/game/Game.h"

namespace Root {
namespace {

namespace fs = std::filesystem;

using StartTest = GameTest;

TEST_F(StartTest, ANewPlayerFindsTheWholeStoryAndNoMistakeInTheContent) {
    engine::World world;
    Start(world);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
    EXPECT_GE(tables::Hierarchy()->Levels().size(), 30U);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentLevel(), "1_1");

    std::string log;
    // The name of the log file isn't assumed here, so the text of everything in the folder is
    // joined before the search.
    for (const auto& file : fs::directory_iterator(engine::Folders::Persistent() / "log"))
        log += *engine::ReadFile(file.path());
    EXPECT_THAT(log, testing::HasSubstr("Application started"));
}

TEST_F(StartTest, EveryManagerIsThere) {
    engine::World world;
    Start(world);
    const std::vector<engine::Component*> all = engine::FindAll<engine::Component>(engine::Seek::All);
    for (const engine::Type* const kind : engine::Component::ClassType().Kinds()) {
        // The kinds come from the type registry, so a new manager is covered without a change
        // here. ROOT_UIManager passes this filter, for instance, while Trial_UIManager lacks the
        // prefix and is left out.
        const bool isManager = kind->Name().starts_with("ROOT_") && kind->Name().ends_with("Manager");
        const auto isOne = [kind](const auto* component) { return component->GetType().Is(*kind); };
        if (isManager) EXPECT_TRUE(std::ranges::any_of(all, isOne)) << kind->Name();
    }
    EXPECT_TRUE(ROOT_BoostersManager::Instance);
}

TEST_F(StartTest, TheNextStartFindsThePlayerAgain) {
    {
        // The inner block ends the first world before the second one starts, so the two never run
        // side by side. The save has to be forced before the block closes.
        engine::World world;
        Start(world);
        Managers::PlayerProfile()->CreateProfileOnEmptySlot("Marina");
        Managers::PlayerProfile()->SelectProfile("Marina");
        Managers::PlayerProfile()->ForcedSave();
    }
    engine::World world;
    Start(world);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentProfileName(), "Marina");
}

TEST_F(StartTest, APlaceThatOnlyItsGenreListsHasLevelsOfThatGenre) {
    const engine::Content own;
    // The main table lists a single place and gives its genre in #type. Level 2_1 has no place
    // here and must still come out as M3.
    own.Write("Sheets/main/Locations", R"({ "values": [
        ["#scene", "#type", "#gameplayDocument", "#storyDocument"],
        ["1_teahouse", "TM", "teahouse", "teahouse_story"] ] })");
    engine::World world;
    Start(world);
    EXPECT_EQ(LevelIds::GenreOf("1_1"), "TM");
    EXPECT_EQ(LevelIds::GenreOf("2_1"), "M3");

    own.Write("Sheets/merge/Locations", R"({ "values": [
        ["#scene", "#gameplayDocument", "#storyDocument"],
        ["2_fishmarket", "boatyard", "boatyard_story"] ] })");
    // A header without rows is a table that lists nothing, so after the reload level 3_1 has no
    // place left.
    own.Write("Sheets/match3/Locations", R"({ "values": [["#scene", "#gameplayDocument", "#storyDocument"]] })");
    ROOT_MainManager& manager = *Managers::MainManager();
    const engine::Running reloading = manager.Start(manager.ReloadSheets());
    // The reload is a routine that goes on only while the world steps, so the hierarchy may be
    // asked only after it is done.
    EXPECT_TRUE(PlayUntil(world, [&] { return reloading.IsDone(); }));
    EXPECT_EQ(tables::Hierarchy()->GetLevelLocation("2_1"), "2_fishmarket");
    EXPECT_EQ(tables::Hierarchy()->GetLevelLocation("3_1"), "") << "as nobody lists it any more";
}

TEST_F(StartTest, AGameWithoutLevelsHasATitleAndAMapAllTheSame) {
    const engine::Content own;
    own.Write("Sheets/main/Navbars", R"({ "values": [["#episode", "#chapter", "#levels", "#navbar_title"]] })");
    engine::World world;
    Start(world);
    ROOT_MainManager& manager = *Managers::MainManager();
    // A state can already count as present while its Set or Push is still under way, so both have
    // to be checked.
    const auto isIn = [&](bool isThere) { return isThere && !manager.StateManager->DuringSetOrPush; };
    EXPECT_TRUE(PlayUntil(world, [&] { return isIn(manager.IsDuring<MainMenuState>()); }));
    Managers::PlayerProfile()->SelectedSlot().isIntroWatched = CONSTANTS::CUTSCENE_WATCHED;
    manager.OnTransition();
    EXPECT_TRUE(PlayUntil(world, [&] { return isIn(manager.IsDuringMainMap()); }));
}

TEST_F(StartTest, AnAnswerMayAskTheNextQuestion) {
    engine::World world;
    Start(world);
    ROOT_ConfirmationPopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    // The callback runs within the click on the first question and opens the same popup again.
    // Closing the first question must not take the second one along.
    popup->Open({.title = "Tea?", .confirm = [popup] { popup->Open({.title = "With sugar?"}); }});
    world.Step();
    popup->confirmButton->Click();
    // Sixty frames give a late closing time to show itself before the checks.
    for (int frame = 0; frame < 60; ++frame) world.Step();
    EXPECT_TRUE(popup->IsOpen);
    EXPECT_EQ(popup->titleText->Get(), "With sugar?");
}

TEST_F(StartTest, BrokenContentEndsInWordsAndAScreenThatAnswers) {
    struct Case {
        const char* file;
        const char* content;
        // True where the game gets far enough to show its own popup, false where only BrokenGame
        // is left to speak.
        bool canBegin;
    };
    for (const auto& [file, text, canBegin] :
         {Case{"Settings/Start/Game", R"({ "class": "ROOT_PrefabsToLoad" })", false},
          Case{"Settings/Start/Menus", R"({ "class": "ROOT_PrefabsToLoadCollection" })", true},
          Case{"Scenes/config", "{}", false}, Case{"Scenes/main", "{}", true}}) {
        SCOPED_TRACE(file);
        engine::Assets::AddFolder("content");
        const engine::Content broken;
        broken.Write(file, text);
        engine::World world;
        // Start isn't used here: the base scene is loaded directly, and the loop waits for words
        // on the screen instead of a running game.
        engine::Scenes::Load("base");
        const auto endsInWords = [] {
            const auto* const farewell = engine::Find<ROOT_ConfirmationPopup>();
            return engine::Find<BrokenGame>() || (farewell && farewell->IsWaiting());
        };
        EXPECT_TRUE(PlayUntil(world, endsInWords, 1200));
        // For Settings/Start/Menus no BrokenGame may exist, so the words must have come from the
        // waiting popup. For Scenes/config it has to exist.
        EXPECT_EQ(engine::Find<BrokenGame>() == nullptr, canBegin);
    }
}

}  // namespace
}  // namespace Root
