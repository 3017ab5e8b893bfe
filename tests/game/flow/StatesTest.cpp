/*
 * Moves the game from screen to screen, from the title through levels, cutscenes, the map and the
 * scenes opened over it, and checks where each way ends, also when something fails. The fixture
 * starts a world for each test and waits for the title. A test then asks MainManager for a move,
 * or sets a state itself, and Reaches steps the world until the wanted state is ready, skipping
 * cutscenes on the way. What a state needs to know, such as a scene's name or a press of Back, is
 * put into TransitionInformation before the move that uses it.
 */
#include <gmock/gmock.h>

#include "engine/ui/Widget.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/flow/MainMenuState.h"
#include "game/flow/MainStates.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/achievements/StoryAchievementsState.h"
#include "game/meta/collectibles/CollectiblesState.h"
#include "game/meta/map/MapState.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/Content.h"
#include "tests/game/Game.h"

namespace Root {
namespace {

/// Breaks the way to any place, so many times.
class Trap : public ROOT_Popup {
    DESCRIBED(Trap, ROOT_Popup)
public:
    int times = 0;
    bool ClearBeforeLoad() const override { return true; }
    void OnAnimationFinish() override {
        // The base does its work first, so the popup has finished its own part before the
        // exception leaves.
        ROOT_Popup::OnAnimationFinish();
        // The first test keeps the counter from falling below zero. With times at 1, the first
        // call throws and leaves 0, and the next one passes.
        if (times > 0 && times--) throw std::runtime_error("trap");
    }
};
DESCRIBE(Trap) {}

/// From the title on.
class StatesTest : public GameTest {
protected:
    void SetUp() override {
        Start(world);
        // A fatal failure in SetUp keeps the test body from running, so every test may rely on
        // being at the title.
        ASSERT_TRUE(Reaches<MainMenuState>());
    }

    StateManager& States() { return *Managers::MainManager()->StateManager; }
    /// Until the state is there and ready. Nobody watches the scenes on the way.
    template <class T>
    bool Reaches() {
        return PlayUntil(world, [this] {
            // The wanted state is checked before anything is skipped, so a cutscene that belongs
            // to it is left running once the state is ready.
            if (States().IsDuring<T>() && !States().DuringSetOrPush) return true;
            ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
            if (launcher.CurrentTimeline()) launcher.SkipCurrentTimeline(true, true);
            return false;
        });
    }
    /// From all levels of the tea house, which have nothing to play then.
    static void TakeTablesAway() { tables::Main()->locationsSheet->Rows["1_teahouse"].gameplayDocument = "none"; }
    void PressBack() {
        // The note has to be there before OnTransition, as that call is what makes the current
        // state act on it.
        States().TransitionInformation.AddSingleReadInformation("escapeClicked", 1);
        States().OnTransition();
    }
    // Tells the next additional scene which file to open. The first argument is the key that the
    // state looks for, such as submapToLaunch, so call this before LoadAdditionalScene.
    void Name(const std::string& what, const std::string& scene) {
        States().TransitionInformation.AddSingleTimeReadStringInformation(what, scene);
    }

    engine::World world;
};

TEST_F(StatesTest, ALevelThatCannotBePlayedLeadsToTheMap) {
    // This changes the rows already loaded in memory, so it has to come after the start and before
    // Play.
    TakeTablesAway();
    Managers::MainManager()->Play("1_1", Difficulty::Easy, false);
    EXPECT_TRUE(Reaches<MapState>());
    // Arriving on the map isn't enough: neither running content nor the loading flag may be left
    // over from the failed attempt.
    EXPECT_FALSE(Managers::LevelLauncher()->IsDuringContent());
    EXPECT_FALSE(Managers::MainManager()->IsLoadingScene);
}

TEST_F(StatesTest, CutscenesLeadOnWhenNobodyWatchesThem) {
    std::vector<bool> credits;
    // Keeps one entry for each start of the credits, so the list shows both how often they ran and
    // on what occasion.
    Managers::EventManager()->CreditsStarted.Connect([&](bool onGameEnd, bool) { credits.push_back(onGameEnd); });
    ROOT_Slot& slot = Managers::PlayerProfile()->SelectedSlot();
    slot.isIntroWatched = slot.isOutroWatched = CONSTANTS::CUTSCENE_NOT_SEEN;
    Managers::MainManager()->PlayGameOutro();
    // The test begins at the title, so it first waits until the title is left. Otherwise Reaches
    // would be content with the state it started from.
    EXPECT_TRUE(PlayUntil(world, [this] { return !States().IsDuring<MainMenuState>(); }));
    EXPECT_TRUE(Reaches<MainMenuState>()) << "by way of the credits";
    EXPECT_THAT(credits, testing::ElementsAre(true));
    EXPECT_EQ(slot.isOutroWatched, CONSTANTS::CUTSCENE_SKIPPED);

    Managers::MainManager()->PlayGameIntro();
    EXPECT_TRUE(PlayUntil(world, [] { return Managers::LevelLauncher()->IsPlayingIntro(); }));
    EXPECT_EQ(slot.isIntroWatched, CONSTANTS::CUTSCENE_NOT_SEEN) << "whoever quits in it sees it again";
    EXPECT_TRUE(Reaches<MapState>());
    EXPECT_EQ(slot.isIntroWatched, CONSTANTS::CUTSCENE_SKIPPED);
    Managers::MainManager()->PlayGameCredits(true);
    EXPECT_TRUE(Reaches<MapState>());
    // Asked for from the map, the credits lead back to the map and report false, so the list grows
    // from one entry to two.
    EXPECT_THAT(credits, testing::ElementsAre(true, false));
}

TEST_F(StatesTest, AStartWithACutsceneGoesOnWithTheStory) {
    ROOT_MainManager& manager = *Managers::MainManager();
    // The outro's name stands where a level's would, so the start plays a cutscene instead of a
    // level.
    ROOT_MainManager::DebugData.Level = CONSTANTS::GAME_OUTRO_NAME;
    // News about a finished level is waiting. The outro is no level and must leave it untouched.
    Managers::PlayerProfile()->News = {.Level = "3_10"};
    manager.Go(manager.PlayDebugLevel());
    EXPECT_TRUE(PlayUntil(world, [] { return PlayedContent::Now().CutsceneRunning; }));
    EXPECT_TRUE(Reaches<MainMenuState>()) << "by way of the credits";
    EXPECT_EQ(Managers::PlayerProfile()->News.Level, "3_10") << "its lantern is still to be lit";
}

TEST_F(StatesTest, TheEndOfALevelDecidesWhatFollows) {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // Pretends that a level has just ended and returns the type of the state that follows. No
    // frame passes in between, so the answer is what OnTransition put on top at once. The return
    // type is spelled out because a deduced one would drop the reference, and the callers compare
    // addresses.
    const auto finish = [&](const std::string& level) -> const engine::Type& {
        States().Set<LevelState>();
        launcher.LevelID = launcher.ContentID = level;
        States().OnTransition();
        return States().Peek()->GetType();
    };
    EXPECT_EQ(&finish("1_1"), &MapState::ClassType());
    EXPECT_TRUE(Managers::MainManager()->CameFromGameplay());
    const std::string last = tables::Hierarchy()->LastLevel().ID();
    EXPECT_EQ(&finish(last), &GameOutroState::ClassType());
    tables::Config()->levelsWithoutMap = 2;
    for (const std::string& watchedAgain : {last, std::string("1_1")}) {
        // Set anew in each round, whatever the transition before has done to it. Both levels now
        // end on the map: the last one, which led to the outro a moment ago, and 1_1 in spite of
        // levelsWithoutMap.
        launcher.IsCutsceneStandalone = true;
        EXPECT_EQ(&finish(watchedAgain), &MapState::ClassType()) << watchedAgain;
    }
    // Both settings are put back so that SkipMap alone decides the last case.
    tables::Config()->levelsWithoutMap = 0;
    launcher.ResetStandaloneCutscene();

    launcher.SkipMap = true;
    EXPECT_EQ(&finish("1_1"), &LevelState::ClassType());
    EXPECT_TRUE(Managers::MainManager()->IsLoadingScene) << "the next one";
}

TEST_F(StatesTest, OnTheMapAStartWithALevelIsOver) {
    // The debug level stays set while the map loads. If it still counted after that, the replay
    // below would bring 1_1 instead of 1_2.
    ROOT_MainManager::DebugData.Level = "1_1";
    Managers::MainManager()->LoadMap();  // as the pause does
    ASSERT_TRUE(Reaches<MapState>());
    Managers::MainManager()->Play("1_2", Difficulty::Easy, true);
    ASSERT_TRUE(Reaches<LevelState>());
    Managers::MainManager()->ReplayContent();
    // LevelState is on top before the replay begins, so the test waits for the empty stack first.
    // Without that, Reaches would accept the old run.
    EXPECT_TRUE(PlayUntil(world, [this] { return !States().Peek(); }));
    ASSERT_TRUE(Reaches<LevelState>());
    EXPECT_EQ(Managers::LevelLauncher()->LevelID, "1_2");
}

TEST_F(StatesTest, BackAsksBeforeItGivesALevelUp) {
    std::vector<std::string> failed;
    Managers::EventManager()->LevelFailed.Connect([&](const std::string& level) { failed.push_back(level); });
    ROOT_ConfirmationPopup* question = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(question));
    question->OpenMessage("", "");  // its buttons work from the first frame that it is seen
    world.Step();
    question->Close(true);
    // The level is only claimed: its state and its id are set without loading anything, which is
    // enough for the question.
    States().Set<LevelState>();
    Managers::LevelLauncher()->LevelID = "1_2";
    PressBack();
    // Back alone changes no state. It opens the question, and the level stays until that is
    // confirmed.
    EXPECT_TRUE(States().IsDuring<LevelState>() && question->IsOpen);
    question->confirmButton->Click();
    // No frame is stepped after the click, so the change to the map has to happen within it.
    EXPECT_TRUE(States().IsDuring<MapState>());
    EXPECT_THAT(failed, testing::ElementsAre("1_2"));
}

/// The Back key still asks in the last moment of a cutscene, and the map comes all the same.
TEST_F(StatesTest, WhoAnswersOnTheMapWhetherToLeaveStaysThere) {
    Managers::MainManager()->PlayGameIntro();
    ASSERT_TRUE(PlayUntil(world, [] { return Managers::LevelLauncher()->IsPlayingIntro(); }));
    Managers::LevelLauncher()->SkipCurrentTimeline(true, true);
    // Back comes in the same frame as the skip, so the question opens while the way to the map is
    // already being taken.
    PressBack();
    ASSERT_TRUE(Reaches<MapState>());
    ROOT_ConfirmationPopup* question = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(question) && question->IsOpen);
    question->confirmButton->Click();
    EXPECT_TRUE(PlayUntil(world, [question] { return !question->IsOpen; }));
    // The answer concerns a cutscene that is over. Two seconds' worth of frames at sixty a second
    // would show a curtain that still falls because of it.
    for (int frame = 0; frame < 120; ++frame) world.Step();
    EXPECT_FALSE(Managers::UIManager()->IsCurtainActive()) << "nobody is left in the dark";
}

TEST_F(StatesTest, AfterAGameForTwoTheTitleIsForOneAgain) {
    Managers::PlayerProfile()->SetCurrentName("Marina");
    ROOT_MainManager& manager = *Managers::MainManager();
    manager.LoadMap();
    ASSERT_TRUE(Reaches<MapState>());
    manager.GameplayType = GameplayType::Multiplayer;
    int titles = 0;
    // Connected only now, so the title that SetUp waited for isn't counted.
    Managers::EventManager()->MainMenuLoaded.Connect([&titles] { ++titles; });
    manager.LoadMainMenu();
    EXPECT_TRUE(Reaches<MainMenuState>());
    // A second loading of the title might begin only after the first is ready, so the world runs
    // on before the count is checked.
    for (int i = 0; i < 120; ++i) world.Step();
    EXPECT_EQ(manager.GameplayType, GameplayType::Singleplayer);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentName(), "Marina");
    EXPECT_EQ(titles, 1) << "it isn't loaded over again";
}

TEST_F(StatesTest, ScreensOpenOverTheMapAndCloseBackToIt) {
    const engine::Content content;
    // Each of these scenes holds one object with the component that its screen works with. The
    // next test uses a scene without any.
    content.Write("Scenes/shelf",
                  R"({ "children": [{ "name": "Shelf", "ROOT_CollectiblesSceneController": {} }] })");
    content.Write("Scenes/attic",
                  R"({ "children": [{ "name": "Attic", "ROOT_CollectiblesSceneController": {} }] })");
    content.Write("Scenes/bay", R"({ "children": [{ "name": "Bay", "ROOT_SubMapView": {} }] })");
    ROOT_MainManager& manager = *Managers::MainManager();
    manager.LoadMap();
    ASSERT_TRUE(Reaches<MapState>());

    Name("collectiblesSceneToLaunch", "shelf");
    manager.LoadAdditionalScene<CollectiblesState>();
    ASSERT_TRUE(Reaches<CollectiblesState>());
    Name("collectiblesSceneToLaunch", "attic");
    // With true as the last argument the attic replaces the shelf instead of lying on top of it,
    // so a single Back leads to the map.
    manager.LoadAdditionalScene<CollectiblesState>({}, {}, true);
    // CollectiblesState is already present because of the shelf, so the scene itself is what tells
    // that the change has happened.
    EXPECT_TRUE(PlayUntil(world, [] { return engine::Scenes::Find("attic"); }));
    EXPECT_FALSE(engine::Scenes::Find("shelf"));
    ASSERT_TRUE(Reaches<CollectiblesState>());
    PressBack();
    ASSERT_TRUE(Reaches<MapState>());
    // The scene may go a little later than the state, so its end is waited for as well.
    EXPECT_TRUE(PlayUntil(world, [] { return !engine::Scenes::Find("attic"); }));

    Name("submapToLaunch", "bay");
    manager.LoadAdditionalScene<SubMapState>({}, {}, true);  // in place of the map
    ASSERT_TRUE(Reaches<SubMapState>());
    // The bay has taken the place of the map, and Back must bring the map all the same.
    PressBack();
    EXPECT_TRUE(Reaches<MapState>());
}

TEST_F(StatesTest, WhatCannotBeShownLeadsBackToTheMap) {
    const engine::Content content;
    content.Write("Scenes/bare", "{}");
    ROOT_MainManager& manager = *Managers::MainManager();
    manager.LoadMap();
    ASSERT_TRUE(Reaches<MapState>());
    // The map is the present state when this is called, so it has to be left before coming back
    // can count. At the end it must not be paused either, as it would be under another screen.
    const auto comesBack = [&] {
        return PlayUntil(world, [this] { return !States().IsDuring<MapState>(); }) && Reaches<MapState>() &&
               !States().IsPaused();
    };
    Name("collectiblesSceneToLaunch", "bare");
    manager.LoadAdditionalScene<CollectiblesState>();
    EXPECT_TRUE(comesBack());
    Name("submapToLaunch", "bare");
    manager.LoadAdditionalScene<SubMapState>({}, {}, true);
    EXPECT_TRUE(comesBack());
    // No scene is named anew for this attempt.
    manager.LoadAdditionalScene<SubMapState>({}, {}, true);
    // Waiting for the change to begin keeps Reaches from accepting the map as it stands.
    EXPECT_TRUE(PlayUntil(world, [this] { return States().DuringSetOrPush; }));
    EXPECT_TRUE(Reaches<MapState>());
}

TEST_F(StatesTest, WhateverBreaksOnTheWayThePlayerGetsToAScreenThatAnswers) {
    ROOT_MainManager& manager = *Managers::MainManager();
    auto& trap = engine::Object::Create("Trap", PersistentReferences::Canvases()->popupsCanvas).Add<Trap>();
    // A state can be present while the player is still locked out. A screen answers when it has a
    // view, at least one active controller and no hold on the input.
    const auto answers = [] {
        const ROOT_InputManager& input = *Managers::InputManager();
        return input.CurrentView() && input.ActiveControllersCount() > 0 && !InputHold::OnScreen();
    };
    // One exception spoils the way to the level, and the map is the first place to fall back on.
    trap.times = 1;
    manager.Play("1_1", Difficulty::Easy, false);
    EXPECT_TRUE(Reaches<MapState>() && PlayUntil(world, answers));

    trap.times = 2;  // the level and the map
    manager.Play("1_1", Difficulty::Easy, false);
    EXPECT_TRUE(PlayUntil(world, [this] { return States().IsDuring<MainMenuState>(); }));
    EXPECT_TRUE(Reaches<MainMenuState>() && PlayUntil(world, answers));

    // Far more exceptions than there are places to fall back on, so the title fails too and the
    // popup has the last word.
    trap.times = 1000;
    ROOT_ConfirmationPopup* farewell = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(farewell));
    manager.Play("1_1", Difficulty::Easy, false);
    // Both have to hold in the same frame: a message that can't be answered isn't enough.
    EXPECT_TRUE(PlayUntil(world, [&] { return farewell->IsWaiting() && answers(); }));
}

TEST_F(StatesTest, AWishDuringAnotherOneIsRefused) {
    TakeTablesAway();
    ROOT_MainManager& manager = *Managers::MainManager();
    int loaded = 0;
    Managers::EventManager()->ContentLoaded.Connect(
        [&loaded](const std::string& level) { loaded += level == "1_2"; });
    manager.Play("1_2", Difficulty::Easy, false);
    // The first wish is still under way while these are repeated in every frame. If a second Play
    // got through, the level would be loaded again and the count would exceed 1.
    for (int frame = 0; frame < 30; ++frame) {
        manager.Play("1_2", Difficulty::Easy, false);
        manager.LoadMap();
        manager.LoadMainMenu();
        manager.ReplayContent();
        manager.LoadAdditionalScene<StoryAchievementsState>();
        manager.OnTransition();
        manager.EscapeContent();
        world.Step();
    }
    EXPECT_TRUE(Reaches<MapState>()) << "there is nothing to play yet";
    EXPECT_EQ(loaded, 1);
    EXPECT_FALSE(InputHold::ForLesson()) << "nothing blocks the input";
}

}  // namespace
}  // namespace Root
