/*
 * Checks the debug tools inside a started game with two recorders, a timeline that sits at step
 * five of ten and the tools of a genre, which append what they are asked for to a string. SetUp
 * plays up to the main menu and takes the tools from Managers. A test then attaches a timeline
 * through MakeTimeline, asks for a reload or a rewind, and lets ten frames go by with Pass before
 * it reads the notes. A reload is not over when its call returns, which is why IsReloading is
 * checked both before and after those frames.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugCanvasController.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/MainMenuState.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/ROOT_Timeline.h"
#include "tests/game/Game.h"
#include "tests/game/PlainGenre.h"

namespace Merge {

/// The tools of a genre, which write down what they are asked for.
class NotingDebugManager : public engine::Component, public Mechanics::PlainDebugManager {
    DESCRIBED(NotingDebugManager, engine::Component)
public:
    std::string notes;
    // Keeps the caller's callback, so that a test decides when the reload of the gameplay ends.
    std::function<void()> reloaded;

    void OnForceComplete() override { notes += "complete "; }
    void OnRewind() override { notes += "rewind "; }
    void OnReload() override { notes += "reload "; }
    void ReloadGameplay(std::function<void()> callback) override {
        notes += "gameplay ";
        reloaded = std::move(callback);
    }
};
DESCRIBE(NotingDebugManager) {}

}  // namespace Merge

namespace Root {
namespace {

/// At its step five of ten.
class NotingTimeline : public ROOT_Timeline {
    DESCRIBED(NotingTimeline, ROOT_Timeline)
public:
    std::string notes;

    // Steps run from 0 to 9: an offset of -3 gives 2, while -8 would give -3 and is held at 0.
    int GetIndexWithOffset(int offset) const override { return std::clamp(5 + offset, 0, 9); }
    void MultiSkip(int steps, bool pause) override {
        notes += std::to_string(steps) + (pause ? " rests" : " plays");
    }
    void Reset() override { notes += "reset "; }
};
DESCRIBE(NotingTimeline) {}

class DebugToolsTest : public GameTest {
protected:
    void SetUp() override {
        Start(world);
        // ASSERT_TRUE leaves by a plain return, which a constructor does not allow, hence SetUp.
        ASSERT_TRUE(PlayUntil(world, [] { return Managers::MainManager()->IsDuring<MainMenuState>(); }));
        Pass();
        tools = Managers::DebugManager();
    }
    // Runs before world is destroyed, while the genre component that a test has registered still
    // exists.
    ~DebugToolsTest() override { MechanicsConnector::Clear(); }
    void Pass() {
        for (int i = 0; i < 10; ++i) world.Step();
    }
    NotingTimeline& MakeTimeline(TimelineType type = TimelineType::Intro) {
        auto& timeline = engine::Object::Create("timeline").Add<NotingTimeline>();
        timeline.type = type;
        // ReloadCurrentState finds its timeline by this; one that is merely created is not taken
        // up.
        Managers::LevelLauncher()->AttachTimeline(&timeline);
        return timeline;
    }

    engine::World world;
    engine::Ref<ROOT_DebugManager> tools;
};

TEST_F(DebugToolsTest, AScriptIsPlayedAgainFromItsStep) {
    // The offset counts back from step five: 5 - 3 lands on 2, and 5 - 8 is held at 0. The script
    // plays on from there instead of resting.
    for (const auto& [offset, lands] : {std::pair{0, "5 plays"}, {3, "2 plays"}, {8, "0 plays"}}) {
        NotingTimeline& timeline = MakeTimeline(TimelineType::Outro);
        tools->Reload(&timeline, offset, false, false,
                      [&timeline] { Managers::EventManager()->OnTimelineStarted(&timeline); });
        EXPECT_TRUE(tools->IsReloading);
        // Dropped, as the first reload is still under way; otherwise the notes would also hold "4
        // plays".
        tools->Reload(&timeline, 1, false, false);  // one at a time
        Pass();
        EXPECT_EQ(timeline.notes, lands);
        EXPECT_FALSE(tools->IsReloading || CONSTANTS::RUN_METHOD_FROM_DEBUG);
    }
}

// Here the timeline is reset before the skip, and it stays paused on 5 - 3 = 2.
TEST_F(DebugToolsTest, RewindingRestsOnTheStep) {
    NotingTimeline& timeline = MakeTimeline();
    tools->Rewind(&timeline, 3);
    Pass();
    EXPECT_EQ(timeline.notes, "reset 2 rests");
}

// A refused call must leave both flags down, first with no timeline at all and then with one that
// was not attached. The last part shows that a refusal does not block a later reload.
TEST_F(DebugToolsTest, WithoutAScriptNothingIsPlayedAgain) {
    tools->ReloadCurrentState(false, true);
    EXPECT_FALSE(tools->IsReloading || tools->ForceCompleted);
    engine::Object::Create("not begun").Add<NotingTimeline>();
    tools->ReloadCurrentState(false, true);
    Pass();
    EXPECT_FALSE(tools->IsReloading || tools->ForceCompleted);
    NotingTimeline& timeline = MakeTimeline();
    tools->ReloadCurrentState(false, false);
    Pass();
    EXPECT_EQ(timeline.notes, "5 rests") << "the tools still work";
}

TEST_F(DebugToolsTest, AGenrePlaysItsLevelAgainAndCompletesIt) {
    std::vector<std::string> completed;
    Managers::EventManager()->LevelForcedCompleted.Connect([&](const std::string& id) { completed.push_back(id); });
    // No genre is current yet, so no level is reported as completed.
    tools->ForceComplete();
    EXPECT_THAT(completed, testing::IsEmpty());

    auto& genre = engine::Object::Create("genre").Add<Merge::NotingDebugManager>();
    MechanicsConnector::GetMechanicsModel(MechanicsEnum::MERGE)->DebugManager = &genre;
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::MERGE);
    Managers::LevelLauncher()->LevelID = "1_1";
    MakeTimeline(TimelineType::Gameplay);
    // With a gameplay timeline the reload goes to the current genre, and both flags stay up until
    // the genre calls back.
    tools->ReloadCurrentState(false, true);
    EXPECT_TRUE(tools->IsReloading && tools->ForceCompleted);
    genre.reloaded();
    EXPECT_FALSE(tools->IsReloading || tools->ForceCompleted);
    tools->ForceComplete();
    EXPECT_EQ(genre.notes, "gameplay complete ");
    EXPECT_THAT(completed, testing::ElementsAre("1_1"));
}

TEST_F(DebugToolsTest, TheFirstSheetOfToolsStays) {
    const auto make = [] {
        engine::Object& sheet = engine::Object::Create("sheet");
        auto& panel = engine::Object::Create("panel", &sheet).Add<ROOT_CommonDebugPanel>();
        auto& controller = sheet.Add<ROOT_DebugCanvasController>();
        controller.debugControl = panel;
        return &panel;
    };
    const auto* const first = make();
    // The second sheet must not replace the first: it is reported as a mistake, and the lookup
    // still gives the first panel.
    make();
    ROOT_CommonDebugPanel* found = nullptr;
    EXPECT_TRUE(tools->TryGetCommonDebugPanel(found));
    EXPECT_EQ(found, first);
    EXPECT_THAT(mistakes.lines, testing::Contains(testing::HasSubstr("already connected")));

    engine::Object& model = engine::Object::Create("button");
    tools->debugButton = &model.Add<engine::Button>();
    // The caption of a new button is written to the Text below it, so the model needs a label.
    engine::Object::Create("label", &model).Add<engine::Text>();
    int clicks = 0;
    engine::Button* const button = tools->NewButton(
        "Stars", [&] { ++clicks; }, &model, false);
    button->Click();
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(button->object->GetBelow<engine::Text>()->Get(), "Stars");
}

}  // namespace
}  // namespace Root
