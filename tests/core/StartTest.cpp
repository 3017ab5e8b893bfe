/*
 * Starts the real game in a world of its own and looks at what a player would find: the levels,
 * the log, a saved profile and a popup. The fixture empties the persistent folder before each
 * test, then Start loads the first scene and steps the world until the main manager says that the
 * game is loaded.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/data/Asset.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_MainManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_ConfirmationPopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

namespace fs = std::filesystem;

/// The whole game, from its first scene on, with the content that players get.
class StartTest : public testing::Test {
protected:
    StartTest() {
        // Before the preferences are loaded, or they would still be those of the test before.
        fs::remove_all(engine::Folders::Persistent());
        engine::Preferences::Load();
        engine::Assets::AddFolder("content");
    }
    ~StartTest() override { engine::Assets::Clear(); }

    /// Plays until the first screen could be shown, for ten seconds at most.
    static void Start(engine::World& world) {
        engine::Scenes::Load("base");
        const auto hasStarted = [] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; };
        // Stops early once the game has loaded; 600 frames are ten seconds at 60 a second.
        for (int frame = 0; frame < 600 && !hasStarted(); ++frame) world.Step();
        ASSERT_TRUE(hasStarted());
    }

    // A member, and so built before the constructor's body: it also hears what loading the
    // preferences reports.
    engine::Mistakes mistakes;
};

TEST_F(StartTest, ANewPlayerFindsTheWholeStoryAndNoMistakeInTheContent) {
    engine::World world;
    Start(world);
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
    EXPECT_EQ(Managers::MainManager()->LevelsHierarchy()->Levels().size(), 10U);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentLevel(), "1_1");

    std::string log;
    // Whatever the log files are called, all of them are read.
    for (const auto& file : fs::directory_iterator(engine::Folders::Persistent() / "log"))
        log += *engine::ReadFile(file.path());
    EXPECT_THAT(log, testing::HasSubstr("Application started"));
}

TEST_F(StartTest, TheNextStartFindsThePlayerAgain) {
    {
        // The first world ends with this block, before the second one is made. What the second
        // start knows of Marina has to come from what ForcedSave wrote.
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

TEST_F(StartTest, AnAnswerMayAskTheNextQuestion) {
    engine::World world;
    Start(world);
    ROOT_ConfirmationPopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    // The answer opens the very popup that is just being answered.
    popup->Open({.title = "Tea?", .confirm = [popup] { popup->Open({.title = "With sugar?"}); }});
    world.Step();
    popup->confirmButton->Click();
    // Time enough for a closing that the click may have begun: it must not take the second
    // question with it.
    for (int frame = 0; frame < 60; ++frame) world.Step();
    EXPECT_TRUE(popup->IsOpen);
    EXPECT_EQ(popup->titleText->Get(), "With sugar?");
}

}  // namespace
}  // namespace Root
