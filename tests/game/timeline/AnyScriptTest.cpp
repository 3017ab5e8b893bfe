/*
 * Plays levels with scripts written by the tests, random ones first and then particular cases.
 * Each script is saved as a JSON table in a temporary folder that the game is started with, and it
 * has to be there before the level is opened. A level then runs from its intro scene to play, and
 * from there some tests go back to the map. Along the way the tests check that no pause, input
 * hold, curtain, popup or actor of the scene is left over.
 */
#include <array>
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Time.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

namespace fs = std::filesystem;
using Words = std::vector<std::string>;

/// A folder beside the content, with the scripts of the day.
const std::string& Edition() {
    // The path is worked out once, but the folder is made on every call, since the fixture removes
    // it after each test.
    static const std::string folder = (fs::path(testing::TempDir()) / "scripts").string();
    fs::create_directories(folder);
    return folder;
}

void Save(const std::string& table, const std::string& rows) {
    // A table's name may contain folders: "teahouse/2" becomes Sheets/teahouse/2.json, and the
    // folders between are made first.
    const fs::path file = fs::path(Edition()) / "Sheets" / (table + ".json");
    fs::create_directories(file.parent_path());
    // The rows are JSON arrays with commas between them. The stream is a temporary and closes at
    // the end of this statement, so the file is complete when the function returns.
    std::ofstream(file) << R"({"values": [)" << rows << "]}";
}

/// The game reads its credits when it starts; these are over at once. The story has no other end here.
const char* EditionWithCredits() {
    Save("cutscenes/Outro", "");
    Save("cutscenes/Credits",
         R"(["#event", "#delay", "#actor", "#place", "#arg"], ["SOUND", "", "", "", "steps"])");
    // The pointer stays valid, as it leads into the static string of Edition().
    return Edition().c_str();
}

/// Whatever scripts say, and whoever watches without patience: the level comes, and nothing of the scene stays.
/// LQ_SCRIPTS says how many.
class AnyScriptTest : public LevelGame {
protected:
    // The argument is evaluated before the base class is built, so the tables are on disk by the
    // time the game starts.
    AnyScriptTest() : LevelGame(EditionWithCredits()) {}
    ~AnyScriptTest() override { fs::remove_all(Edition()); }

    std::string Any(const Words& words) { return chance.Pick(words); }
    std::string Person() {
        return Any({"heroine", "sailor", "sailor_2", "fisherman", "kitten", "nobody", "Camera"});
    }
    std::string Place() { return Any({"M22", "K21", "Q20", "M22+(40:90)", "Sofa", "L24", "U21", "Nowhere"}); }
    std::string Thing() { return Any({"Room", "WindowCup", "Storm", "SeaFog", "Boat", "1_teahouse", "gone"}); }

    /// From "#event" to "#textModifier".
    std::array<std::string, 8> Row(bool isPlay) {
        // Names that are listed more than once are more likely to be drawn: SPAWN has three of the
        // 29 places, ACT and DIALOGUE have two each.
        static const Words scene{"SPAWN",         "SPAWN",    "SPAWN",        "TELEPORT",  "ACT",
                                 "ACT",           "DIALOGUE", "DIALOGUE",     "DESPAWN",   "ATTACH",
                                 "DETACH",        "TOGGLE",   "POPUP",        "QTE",       "FADEOUT",
                                 "FADEIN",        "CAMERA",   "SOUND",        "THEME",     "VIDEO",
                                 "CREDITS_LINE",  "TEXT",     "CUTSCENETEXT", "OBJECTIVE", "TUTORIAL",
                                 "TUTORIAL_HINT", "BREAK",    "START_SCENE",  "END_SCENE"};
        static const Words play{"INIT_PC", "INIT_AO", "INIT_SC", "ORDER", "CLICKABLE_ACTOR", "TRY_REACH_TARGET"};
        // Rows of a play table come from either list, so that scene events also turn up in the
        // middle of play.
        const std::string event = Any(isPlay && chance.Chance(0.5F) ? play : scene);
        const bool isOfThings = event == "TOGGLE" || event == "THEME";
        // The argument is chosen to fit the event, so that many rows do something and don't just
        // fail at the first look-up. Names that lead nowhere are mixed in on purpose of the same
        // draw.
        const std::string argument = event == "SOUND" ? Any({"steps", "steps(amb)", "steps(stp)", "gone"})
                                     : event == "POPUP" || event == "QTE"
                                         ? Any({"SetTheTable", "HoldOnHarke", "NailTheStep", "gone"})
                                     : event == "ATTACH" || event == "DETACH" ? Person()
                                     : event == "TUTORIAL"                    ? Any({"", "2", "-2"})
                                     : event == "ORDER"                       ? Any({"green_tea", "gone"})
                                     : event == "TOGGLE" ? Any({"", "1", "0", "Terrace", "Full"})
                                                         : Any({"", "talk idle", "~run", "idle(skl=sit)"});
        // The cells are in the order of the columns that Write() puts in the first row, and a
        // braced list is evaluated from left to right, so the draws keep that order too.
        return {Any({"", "", "", "..."}) + event + Any({"", "", "", "..."}),
                Any({"", "", "0.3", "1"}),
                Any({"", "0", "0.5"}),
                isOfThings ? Thing() : Person(),
                event == "CAMERA" ? Any({"2 0.5 0.7", "0 0 0", "a"}) : Any({"", Place(), Place() + " " + Place()}),
                argument,
                event == "ACT" ? "" : Any({"story_1_1_in_1", "story_1_1_in_2", "", "gone"}),
                Any({"", "", "(btp=Jagged, acb)", "(baa)", "(bbl=Thought)"})};
    }
    std::string Write(const std::string& table, bool isPlay) {
        std::string rows =
            R"(["#event", "#delay", "#duration", "#actor", "#place", "#arg", "#text", "#textModifier"])";
        for (int i = chance.Between(1, 12); i > 0; --i) {
            rows += ",\n[";
            // Every cell is followed by a comma, and the empty one after the loop closes the list.
            // A row therefore has nine cells under eight headings.
            for (const std::string& cell : Row(isPlay)) rows += "\"" + cell + "\", ";
            rows += "\"\"]";
        }
        Save(table, rows);
        // The text is returned as well, so that a failing round can show its scripts.
        return table + "\n" + rows + "\n";
    }

    static bool IsTold() { return Managers::LevelLauncher()->IsPlayingCutscene(); }
    static ROOT_IngameMenu& Menu() { return *Managers::UIManager()->GameplayMenu(); }

    void Watch() {
        for (int i = chance.Between(0, 10); i > 0 && IsTold(); --i) {
            Step(chance.Between(0, 60));
            // The scene may have ended during these frames, and then there is nothing left to
            // click on.
            if (!IsTold()) break;
            // Of 13 numbers, six continue, one skips, one restarts the level and one presses
            // Return. The last four open the settings over the scene and close them again.
            const int act = chance.Below(13);
            if (act < 6) Menu().OnContinueClick.Raise();
            if (act == 6) Menu().OnSkipClick.Raise();
            if (act == 7) Managers::LevelLauncher()->Restart();
            if (act == 8) Press(engine::Key::Return);
            if (act < 9) continue;
            Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>();
            Step(chance.Between(1, 60));
            Managers::UIManager()->CloseAll();
        }
        // Whoever has had enough skips, from break to break.
        for (int frame = 0; frame < 4000 && !Managers::LevelLauncher()->IsPlayingGameplay(); ++frame) {
            Step();
            // Acts once in 40 frames, which gives the scene time to respond. Up to frame 1000 that
            // is 25 clicks on Continue, and after it at most 75 on Skip.
            if (frame % 40 != 0 || !IsTold()) continue;
            // A minigame is closed by its own button first, before the scene is told to go on.
            if (auto* const minigame = engine::Find<ROOT_Minigame>()) minigame->OnCloseMiniGameByX();
            frame < 1000 ? Menu().OnContinueClick.Raise() : Menu().OnSkipClick.Raise();
        }
    }
    static void ExpectNothingStays() {
        EXPECT_EQ(engine::Time::Scale(), 1);
        EXPECT_EQ(InputHold::OnScreen().by, InputHold::By::Nobody);
        EXPECT_EQ(InputHold::ForLesson().by, InputHold::By::Nobody);
        EXPECT_FALSE(Managers::UIManager()->SheetCurtain()->object->IsActive());
        EXPECT_EQ(Managers::UIManager()->OpenedPopupsCount(), 0);
    }

    /// Also by keys, with nothing selected yet.
    void ExpectToBeHeard() {
        Press(engine::Key::Escape);
        Step(30);
        const auto* const question = engine::Find<ROOT_ConfirmationPopup>();
        EXPECT_TRUE(question && question->IsOpen) << "nobody asks whether to leave the level";
    }

    // The seed is fixed, so each run draws the same scripts, and a higher number of rounds adds
    // new ones after the familiar ones.
    engine::Random chance{1};
};

TEST_F(AnyScriptTest, AfterAnySceneTheLevelIsPlayed) {
    const char* const wanted = std::getenv("LQ_SCRIPTS");
    // Without the variable there are 40 rounds. A text that isn't a number counts as 0. The first
    // failure ends the loop, so the scripts in the message are those of the round that failed.
    for (int round = 0; round < (wanted ? std::atoi(wanted) : 40) && !HasFailure(); ++round) {
        const int place = chance.Between(1, 3);
        const std::string document =
            Words{"teahouse", "fishmarket", "boatyard"}[static_cast<std::size_t>(place - 1)];
        // A play table from an earlier round would otherwise still apply to a later one that wants
        // the usual play.
        fs::remove_all(fs::path(Edition()) / "Sheets");
        const bool isAnyPlay = place == 1 && chance.Chance(0.5F);
        std::string scripts = Write(document + "_story/Intro 2", false);
        if (isAnyPlay) scripts += Write("teahouse/2", true);
        SCOPED_TRACE("round " + std::to_string(round) + "\n" + scripts);
        Managers::MainManager()->Play(std::to_string(place) + "_2", Difficulty::Medium, false);
        // The scene begins only after the play button of the room before it has been clicked, and
        // the button takes a while to become interactable.
        for (int frame = 0; frame < 1500 && !IsTold(); ++frame) {
            Step();
            const auto* const room = engine::Find<ROOT_PreIntroHUD>();
            if (room && room->playButton->IsInteractable()) room->playButton->Click();
        }
        Watch();
        // Random play may itself open popups, hold the input or end the level, so in that case the
        // checks wait until the map is reached.
        if (!isAnyPlay) AwaitPlay();
        Step(isAnyPlay ? 900 : 120);
        if (!isAnyPlay) ExpectNothingStays();
        if (!isAnyPlay) ExpectToBeHeard();
        // Has to be set before the map is loaded, or leaving the level could lead through the
        // outro.
        Managers::LevelLauncher()->SkipOutro = true;
        Managers::MainManager()->LoadMap();
        ReachMap();
        Step(120);
        ExpectNothingStays();
        EXPECT_TRUE(engine::FindAll<ROOT_Actor>().empty());
    }
}

TEST_F(AnyScriptTest, ALessonInPlayIsOverWhateverRowsItHas) {
    for (const std::string rows : {"", "1", "3"}) {
        SCOPED_TRACE("rows: " + rows);
        Save("teahouse/2", R"(["#event", "#delay", "#actor", "#place", "#arg"],
            ["INIT_PC", "", "heroine", "", ""],
            ["TUTORIAL", "", "heroine", "", ")" +
                               rows + R"("],
            ["TOGGLE", "", "Storm", "", "1"],
            ["BREAK", "", "", "", ""],
            ["TOGGLE", "", "Storm", "", "0"],
            ["ORDER", "9", "sailor", "TABLE", "green_tea"])");
        PlayLevel("1_2");
        // The lesson must hold the input before it can be answered; a Yes that came earlier would
        // have nothing to end.
        Await([] { return InputHold::ForLesson().by == InputHold::By::Scene; });
        Managers::UIManager()->UITutorialBubbleCanvas()->TutorialYes();
        Step(60);
        ExpectNothingStays();  // or else nobody could leave the level
    }
}

TEST_F(AnyScriptTest, WhatASceneBeforeALevelPointsAtNeedsNoMoreThanATap) {
    Save("teahouse_story/Intro 2", R"(["#event", "#delay", "#duration", "#actor", "#place", "#arg"],
        ["START_SCENE", "", "0.5", "", "", ""],
        ["TUTORIAL_HINT", "", "", "", "Sofa", ""])");
    Managers::MainManager()->Play("1_2", Difficulty::Medium, false);
    Await([] {
        const auto* const room = engine::Find<ROOT_PreIntroHUD>();
        if (room && room->playButton->IsInteractable()) room->playButton->Click();
        return IsTold();
    });
    Step(60);
    // The pointer works in screen coordinates, so the sofa's place in the world goes through the
    // camera.
    const engine::Vector2 sofa = engine::FindObject("Sofa")->transform.WorldPosition();
    engine::Input::Feed({engine::InputEvent::PointerDown{0, engine::Camera::Main()->WorldToScreen(sofa)}});
    // A frame between down and up lets the game see the press before the release.
    Step();
    engine::Input::Feed({engine::InputEvent::PointerUp{0}});
    AwaitPlay();
}

TEST_F(AnyScriptTest, ASceneInWhichNothingHappensHoldsNobodyUp) {
    // The only row is a BREAK, so the scene has nothing to show or to wait for.
    Save("teahouse_story/Intro 2",
         R"(["#event", "#delay", "#actor", "#place", "#arg"], ["BREAK", "", "", "", ""])");
    Managers::MainManager()->Play("1_2", Difficulty::Medium, false);
    AwaitPlay();
}

TEST_F(AnyScriptTest, WhoIsHereAlreadyWalksToTheTable) {
    Save("teahouse/2", R"(["#event", "#delay", "#actor", "#place", "#arg"],
        ["INIT_PC", "", "heroine", "", ""],
        ["INIT_SC", "", "fisherman", "Sofa", ""],
        ["TELEPORT", "", "fisherman", "L24", ""],
        ["ORDER", "1", "fisherman", "Sofa", "green_tea"],
        ["ORDER", "9", "sailor", "TABLE", "green_tea"])");
    PlayLevel("1_2");
    Await([] { return engine::FindObject("fisherman"); });
    // The frames before the measuring take in the TELEPORT, which is a jump by right.
    Step(30);
    const engine::Transform& harke = engine::FindObject("fisherman")->transform;
    for (int frame = 0; frame < 450; ++frame) {
        // From one frame to the next he may move less than 1. Walking stays below that, while
        // being put at the table would not. The final x shows that he did set out and didn't just
        // stand still.
        const engine::Vector2 before = harke.WorldPosition();
        Step();
        ASSERT_LT(engine::Distance(before, harke.WorldPosition()), 1) << "he jumps";
    }
    EXPECT_GT(harke.WorldPosition().x, 6);
}

TEST_F(AnyScriptTest, ALevelEndsAlsoWhenItsPeopleGiveUpInTheQueue) {
    Save("teahouse/2", R"(["#event", "#delay", "#actor", "#place", "#arg"],
        ["INIT_PC", "", "heroine", "", ""],
        ["INIT_SC", "", "grandmother", "Sofa", ""],
        ["ORDER", "", "sailor", "Sofa", "green_tea"],
        ["ORDER", "", "lady", "Sofa", "green_tea"],
        ["ORDER", "", "grandmother", "Sofa", "green_tea"],
        ["ENDLEVEL", "", "", "", ""])");
    PlayLevel("1_2");
    // The number of frames is only a limit for a level that never ends; otherwise the loop stops
    // as soon as play does. Three orders for one sofa make the people queue.
    for (int frame = 0; frame < 18000 && Managers::LevelLauncher()->IsPlayingGameplay(); ++frame) Step();
    EXPECT_FALSE(Managers::LevelLauncher()->IsPlayingGameplay());
}

TEST_F(AnyScriptTest, CreditsThatAreOverAtOnceLeadBackToAMapThatIsSeen) {
    Managers::MainManager()->LoadMap();
    ReachMap();
    Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>();
    Step(60);
    engine::Button& credits = *engine::Find<ROOT_SettingsPopup>()->creditsButton;
    EXPECT_TRUE(credits.object->IsActive());
    credits.Click();
    // Waits until the map has been left. ReachMap() could otherwise be content with the map that
    // is still there from before the click.
    Await([] { return !Managers::MainManager()->IsDuringMainMap(); });
    ReachMap();
    Step(120);
    ExpectNothingStays();
}

}  // namespace
}  // namespace Root
