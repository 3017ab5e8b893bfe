/*
 * Plays the game with the developers' tools as a tester would, by keys, clicks and typed text,
 * then reads the profile, the running timeline or the events to see what came of it. The fixture
 * brings each test to the map before its body runs, and its helpers find widgets by their path
 * below a panel. Levels, popups and reloads take time, so most outcomes are read only after some
 * steps or an awaited condition.
 */
#include <gmock/gmock.h>

#include "engine/storage/Folders.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/PlayedContent.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/debug/ROOT_LevelListPopup.h"
#include "game/level/briefing/ROOT_LevelRow.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/profile/LevelData.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "tests/game/debug/ToolsGame.h"

namespace Root {
namespace {

using testing::ElementsAre;

class LevelToolsTest : public ToolsGame {
protected:
    LevelToolsTest() {
        // The keys wait for a first place.
        Managers::MainManager()->LoadMap();
        ReachMap();
        Until(&ROOT_DebugManager::AreDebugActionsAvailable);
    }
    // The child found is dereferenced at once, so the path must exist in that panel.
    static const engine::Object& In(const Component& panel, const char* path) {
        return *panel.object->FindChild(path);
    }
    static void Click(const Component& panel, const char* path) { In(panel, path).Need<engine::Button>().Click(); }
    static void Write(const Component& panel, const char* path, const std::string& text) {
        In(panel, path).Need<engine::TextField>().Set(text);
    }
    // The profile is asked anew at each call, so after a switch of profiles the same id gives the
    // other profile's data.
    static ROOT_LevelData& Level(const std::string& id) { return *Managers::PlayerProfile()->GetLevelData(id); }
    // There must be a current timeline, so the tests wait for a scene to play before they call
    // this.
    const ROOT_Timeline& Script() { return *Ref(Managers::LevelLauncher()->CurrentTimeline()); }

    // Members are set before the constructor's body loads the map, so the manager and both panels
    // must already exist at the title and outlive each change of place.
    ROOT_DebugManager& tools = *Managers::DebugManager();
    ROOT_CommonDebugPanel& common = Only<ROOT_CommonDebugPanel>();
    ROOT_LevelDebugPanel& level = Only<ROOT_LevelDebugPanel>();
};

TEST_F(LevelToolsTest, AScriptGoesOnAndBackByKeys) {
    Managers::MainManager()->Play("1_2", Difficulty::Medium, false);
    Await([] { return Managers::LevelLauncher()->IsPlayingIntro(); });
    Await(&ROOT_DebugManager::AreDebugActionsAvailable);
    const int before = Script().CurrentEventIndex;
    Press(engine::Key::Right);
    EXPECT_FALSE(Script().IsPaused) << "the arrows are the players' while the panel is hidden";
    Press(engine::Key::T);
    Press(engine::Key::C);
    EXPECT_TRUE(Script().IsPaused);
    Press(engine::Key::Right);
    Press(engine::Key::Period);
    // The index was taken before the panel opened, and the script may have moved by itself until
    // the pause, so four events are only a lower bound.
    EXPECT_GE(Script().CurrentEventIndex, before + 4);
    EXPECT_TRUE(Script().IsPaused);
    EXPECT_EQ(In(level, "Content/Id").Need<engine::Text>().Get(), "1_2");
}

TEST_F(LevelToolsTest, AStepIsNoLongerAwaitedByWhoGoesElsewhere) {
    const ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    const auto playEnd = [&] {
        Press(engine::Key::O);
        Await([&] { return launcher.IsPlayingOutro() && launcher.CurrentTimeline(); });
    };
    PlayLevel("3_5");
    playEnd();
    Press(engine::Key::T);
    Press(engine::Key::Period);
    const int step = Script().CurrentEventIndex;
    // A reload leaves the reached step still to come, but starting play with P gives it up. The
    // next outro must therefore stand before that step.
    Press(engine::Key::R);
    Await([&] { return !tools.IsReloading; });
    EXPECT_FALSE(launcher.CurrentTimeline()) << "the step lies ahead";
    Press(engine::Key::P);
    AwaitPlay();
    playEnd();
    EXPECT_LT(Script().CurrentEventIndex, step) << "it begins at its beginning";
    Press(engine::Key::Comma);
    // The timeline is checked first because Script() needs one, and there may be none while the
    // game goes back.
    Await([&] { return launcher.CurrentTimeline() && Script().IsPaused; });
}

TEST_F(LevelToolsTest, ALevelEndsAsTheTesterWantsIt) {
    PlayLevel("1_2");
    Press(engine::Key::T);
    const auto* const stars = tables::StoryLevels()->Rows.Find("1_2");
    const std::vector<int>* points = nullptr;
    ASSERT_TRUE(stars->TryGetStarsThresholds(Difficulty::Medium, points));
    // Exactly the second threshold is written, so reaching a limit is enough for its star: the
    // first two read 1 and the third stays -1.
    Write(level, "TeahousePanel/Read/Points", std::to_string(points->at(1)));
    Click(level, "Buttons/End/AsItIs");
    Await([] { return engine::Find<ROOT_SummaryPopup>() != nullptr; });
    EXPECT_THAT(Level("1_2").stars, ElementsAre(1, 1, -1));

    Managers::MainManager()->LoadMap();
    ReachMap();
    PlayLevel("1_3");
    Press(engine::Key::F);
    Await([] { return Level("1_3").completed; });
    EXPECT_THAT(Level("1_3").stars, ElementsAre(1, 1, 1));

    Managers::MainManager()->LoadMap();
    ReachMap();
    PlayLevel("3_2");
    // The toggles say which goals count as met. With only the main one set, key 9 leaves 1, -1,
    // -1, whereas F gave all three stars in the level before.
    In(level, "BoatyardPanel/Goals/Main").Need<engine::Toggle>().Set(true);
    Press(engine::Key::Digit9);
    Await([] { return Level("3_2").completed; });
    EXPECT_THAT(Level("3_2").stars, ElementsAre(1, -1, -1)) << "it comes with the main goal";
}

TEST_F(LevelToolsTest, WhatATesterCompletesIsToldOnceAndEarnsNoBonus) {
    PlayLevel("1_5");
    TimeManagement::TM_EventManager& floor = *TimeManagement::TM_Managers::EventManager();
    int found = 0;
    int bonuses = 0;
    floor.CritterFound.Connect(&tools, [&](const std::string&) { ++found; });
    floor.BonusEarned.Connect(&tools, [&](auto...) { ++bonuses; });
    Press(engine::Key::F);
    // The long wait lets a second report or a late bonus arrive, which a check right after the key
    // would miss.
    Step(300);
    EXPECT_EQ(found, 1);
    EXPECT_EQ(bonuses, 0);
}

TEST_F(LevelToolsTest, ThePlayerIsBroughtToAnyLevel) {
    common.Show();
    // The target is a place in the story order, not an id: "1_1" completes nothing, while "12"
    // means the twelfth story level.
    Write(common, "Story/Target", "1_1");
    Click(common, "Story/Complete");
    EXPECT_FALSE(Level("1_1").completed);
    Write(common, "Story/Target", "12");
    Click(common, "Story/Complete");
    const std::string twelfth = StoryOrder::GetLevelByNumber(12, LevelTypeFlags::Story);
    Await([&] { return Managers::PlayerProfile()->CurrentLevel() == twelfth; });
    // Samples of the levels passed on the way must be fully earned. The target itself is only
    // unlocked, ready to be played.
    for (const char* const id : {"1_1", "2_1", "3_1"})
        EXPECT_TRUE(Level(id).completed && Level(id).HasStar(2)) << id;
    EXPECT_GE(Level("1_1").diamond, 0) << "no crown";
    EXPECT_FALSE(Level(twelfth).completed);
    EXPECT_TRUE(Level(twelfth).unlocked);
    ReachMap();
}

TEST_F(LevelToolsTest, AllLevelsAreListedOnce) {
    ROOT_LevelListPopup* list = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(list));
    const auto rows = [list] { return list->object->GetAllBelow<ROOT_LevelRow>().size(); };
    // The second round shows that closing removes the rows; were they kept, opening again would
    // list each level twice.
    for (int i = 0; i < 2; ++i) {
        list->Open();
        Step(30);
        EXPECT_EQ(rows(), tables::StoryLevels()->Rows.Count());
        list->Close();
        Step(60);
        EXPECT_EQ(rows(), 0U);
    }
}

TEST_F(LevelToolsTest, TheListShowsWhatWasEarnedInALevel) {
    ROOT_LevelListPopup* list = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(list));
    // This is set before the list opens, because the row is read right after Open() with no step
    // between.
    Level("1_1").diamond = 2;
    list->Open();
    const ROOT_LevelRow& row = *list->object->GetBelow<ROOT_LevelRow>();
    EXPECT_TRUE(In(row, "Stars/Crown").IsActive());
    EXPECT_FALSE(In(row, "Stars/Critter").IsActive());
}

TEST_F(LevelToolsTest, DebugProfilesKeepTheirPlayersApart) {
    common.Show();
    const auto save = [this](const char* name) {
        Write(common, "Profiles/Name", name);
        Click(common, "Profiles/Save");
        Step(5);
    };
    // Neither of these names may become a debug profile, so the list of names stays empty until
    // "two stars" is saved.
    save("../elsewhere");
    save("PlayerProfile");
    EXPECT_THAT(Managers::PlayerProfile()->DebugProfileNames, testing::IsEmpty());
    Write(common, "Profiles/About", "for the shop");
    save("two stars");
    EXPECT_THAT(Managers::PlayerProfile()->DebugProfileNames, ElementsAre("two stars"));
    // Saving has made "two stars" the current profile, so these changes belong to it and not to
    // the main one.
    Level("1_2").unlocked = Level("1_5").unlocked = true;

    Click(common, "Profiles/Main");
    EXPECT_FALSE(Level("1_5").unlocked) << "that was the other one";
    // This goes to the main profile, so it must be gone after Load and back after the second
    // return to Main.
    Level("1_6").unlocked = true;
    Click(common, "Profiles/Load");
    EXPECT_TRUE(Level("1_5").unlocked);
    EXPECT_FALSE(Level("1_6").unlocked);
    Click(common, "Profiles/Main");
    EXPECT_TRUE(Level("1_6").unlocked);
    Await([] {  // the complaints come first
        // The output may not exist yet and first shows other text, so the matcher is used as a
        // plain yes or no that can be asked again at each step.
        const engine::Object* const words = engine::FindObject("Output/Text");
        return words && testing::Matches(testing::HasSubstr("for the shop"))(words->Need<engine::Text>().Get());
    });
}

}  // namespace
}  // namespace Root
