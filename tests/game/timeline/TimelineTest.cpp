#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/film/VideoPlayer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "game/core/CONSTANTS.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/SheetReader.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/scenery/togglables/SimpleTogglable.h"
#include "game/timeline/BaseTimeline.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/TimelineEventFactory.h"
#include "game/timeline/events/TimelineEventDummy.h"
#include "tests/Mistakes.h"

namespace Merge {
namespace {

using Root::ROOT_Timeline;
using Root::TimelineSheetData;

/// Notes what happens to it. One with a duration ends by itself, others at once.
class NotingEvent : public Root::TimelineEvent {
public:
    NotingEvent(std::string& notes, std::string text, float duration)
        : notes(notes), text(std::move(text)), left(duration) {}

    void Skip() override {
        notes += "(" + text + ") ";
        ForceFinish();
    }
    void OnUpdate() override {
        if (Started && !Finished && (left -= engine::Time::Delta()) <= 0) Finish();
    }

protected:
    bool TryPrepareForPlay() override { return true; }
    void Play() override {
        notes += text + " ";
        if (left <= 0) Finish();
    }
    void NotPlay() override {}

private:
    std::string& notes;
    std::string text;
    float left;
};

/// A genre whose only event is NOTE.
class NotingGenre : public Mechanics::BaseTimeline {
    DESCRIBED(NotingGenre, Mechanics::BaseTimeline)
public:
    std::string notes;
    bool isFinished = true;

    void Started() override {}
    void SkipToBreak() override {}
    bool Finished() const override { return isFinished; }
    void OnAllEventsFinished() override { notes += "all "; }
    void OnFinish() override { notes += "end "; }
    void OnClearSpawnedActor(engine::Object&) override {}
    std::unique_ptr<Root::TimelineEvent> CreateEvent(ROOT_Timeline&, TimelineSheetData& row, bool&) override {
        if (row.ev != "NOTE") return nullptr;
        return std::make_unique<NotingEvent>(notes, row.text, row.duration);
    }
    bool IsEndingEvent(const TimelineSheetData& row) const override { return row.ev == "ENDLEVEL"; }
};
DESCRIBE(NotingGenre) {}

}  // namespace
}  // namespace Merge

namespace Root {
namespace {

using engine::Object;
using Merge::NotingGenre;
using testing::ElementsAre;
using testing::HasSubstr;

class TimelineTest : public testing::Test {
protected:
    TimelineTest() {
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        Object::Create("log").Add<ROOT_DebugManager>();
        Object::Create("events").Add<ROOT_EventManager>();
    }
    ~TimelineTest() override { CONSTANTS::SET_IF_DEBUG_MODE(false); }

    /// A level's gameplay. Its first row begins the level, unless the script does.
    ROOT_Timeline& Play(std::vector<TimelineSheetData> rows) {
        auto sheet = std::make_shared<ROOT_TimelineSheet>();
        sheet->SheetName = "Days/1";
        sheet->Rows = std::move(rows);
        script =
            ROOT_Timeline::Builder(launcher.object).AttachGameplayTimeline(&genre).PopulateFrom(sheet).Collect();
        script->Play();
        return *script;
    }
    void Pass(float seconds) {
        for (float time = 0; time < seconds; time += engine::Time::Delta()) world.Step();
    }
    /// What has happened since it was last asked.
    std::string Notes() { return std::exchange(genre.notes, {}); }

    engine::World world;
    engine::Mistakes mistakes;
    ROOT_LevelLauncher& launcher = Object::Create("launcher").Add<ROOT_LevelLauncher>();
    NotingGenre& genre = Object::Create("genre").Add<NotingGenre>();
    Ref<ROOT_Timeline> script;
};

TEST_F(TimelineTest, BlocksFollowEachOtherAndDelaysCountFromTheEventBefore) {
    Play({{.ev = "NOTE...", .delay = 1, .duration = 0, .text = "a"},
          {.ev = "NOTE", .duration = 1, .text = "b"},
          {.ev = "...NOTE", .delay = 0.5F, .duration = 0, .text = "c"},
          {.ev = "NOTE", .delay = 0.2F, .duration = 0, .text = "d"}});
    Pass(0.9F);
    EXPECT_EQ(Notes(), "");
    Pass(0.2F);
    EXPECT_EQ(Notes(), "a b ");
    Pass(0.5F);
    EXPECT_EQ(Notes(), "c ");
    Pass(0.5F);
    EXPECT_EQ(Notes(), "") << "b isn't over";
    Pass(0.4F);
    EXPECT_EQ(Notes(), "d all end ");
    EXPECT_FALSE(script);
}

TEST_F(TimelineTest, ALevelWaitsForItsGenre) {
    genre.isFinished = false;
    Play({{.ev = "NOTE", .duration = 0, .text = "a"}});
    Pass(0.5F);
    EXPECT_EQ(Notes(), "a all ");
    EXPECT_TRUE(script);
    genre.isFinished = true;
    Pass(0.1F);
    EXPECT_EQ(Notes(), "end ");
}

TEST_F(TimelineTest, SkippingStopsAtEachBreak) {
    ROOT_Timeline& timeline = Play({{.ev = "START_LEVEL"},
                                    {.ev = "NOTE", .duration = 0, .text = "a"},
                                    {.ev = "NOTE", .duration = 9, .text = "b"},
                                    {.ev = "BREAK"},
                                    {.ev = "NOTE", .delay = 1, .duration = 0, .text = "c"},
                                    {.ev = "BREAK"},
                                    {.ev = "NOTE", .duration = 0, .text = "d"}});
    EXPECT_EQ(timeline.StepsCount, 3);
    Pass(0.1F);
    EXPECT_EQ(Notes(), "a b ");
    timeline.SkipToBreak(true, false);
    EXPECT_EQ(Notes(), "(b) ");
    EXPECT_EQ(timeline.CurrentStepNumber, 2);
    Pass(0.5F);  // c waits
    timeline.SkipToBreak(true, false);
    EXPECT_EQ(Notes(), "(c) ");
    EXPECT_TRUE(script);
    timeline.SkipToBreak(true, false);
    EXPECT_EQ(Notes(), "(d) ");
    EXPECT_FALSE(script);
}

TEST_F(TimelineTest, ATutorialThatNobodyWantsIsLeftOutRowByRow) {
    ROOT_Timeline& timeline = Play({{.ev = "START_LEVEL"},
                                    {.ev = "BREAK"},
                                    {.ev = "NOTE", .duration = 1, .text = "question"},
                                    {.ev = "NOTE", .duration = 0, .text = "a"},
                                    {.ev = "NOTE", .duration = 0, .text = "b"},
                                    {.ev = "NOTE", .duration = 0, .text = "c"}});
    Pass(0.5F);
    timeline.TutorialSkip(3);
    Pass(1);
    EXPECT_EQ(Notes(), "question c all end ");
}

TEST_F(TimelineTest, TheLevelsClockCountsTheDelaysUpToEachOrder) {
    const ROOT_Timeline& timeline = Play({{.ev = "NOTE", .delay = 5},
                                          {.ev = "ORDER", .delay = 10},
                                          {.ev = "CLOCK_TIME", .args = {"152.25"}},
                                          {.ev = "NOTE", .delay = 7},
                                          {.ev = "ENDLEVEL"},
                                          {.ev = "ORDER", .delay = 99}});
    EXPECT_EQ(const_cast<ROOT_Timeline&>(timeline).WholeTime(), 174.25F);
}

TEST_F(TimelineTest, AWrongRowIsOneLineAndTheScriptGoesOn) {
    struct Case {
        TimelineSheetData row;
        const char* complaint;
    };
    std::vector<TimelineSheetData> rows;
    std::vector<const char*> complaints;
    for (const auto& [row, complaint] : std::vector<Case>{
             {{.ev = "DANCE"}, "Gameplay | Row: 2 | DANCE : Unrecognized base timeline event name: DANCE"},
             {{.ev = ""}, "Row: 3 |  : Event with empty name."},
             {{.ev = "SPAWN"}, "Row: 4 | SPAWN : SPAWN event has no actor!"},
             {{.ev = "SPAWN", .actors = {"Anna"}, .places = {"Moon"}},
              "Row: 5 | SPAWN : SPAWN place is not correct! \"Moon\""},
             {{.ev = "ACT", .actors = {"Anna", "Ben"}},
              "Row: 6 | ACT : ACT supports exactly one actor \"Anna Ben\""},
             {{.ev = "CAMERA", .places = {"3", "4", "0"}},
              "Row: 7 | CAMERA : CAMERA size (third number in #place) must be greater"},
             {{.ev = "TOGGLE"}, "Row: 8 | TOGGLE : TOGGLE event has to have actor"},
             {{.ev = "SCENE", .actors = {"1_teahouse"}, .args = {"2"}},
              "Row: 9 | SCENE : SCENE event #arg parameter can only be 1 or 0!"},
             {{.ev = "SOUND"}, "Row: 10 | SOUND : SOUND event can't have empty #arg field"},
             {{.ev = "CLOCK_TIME", .args = {"noon"}}, "Row: 11 | CLOCK_TIME : CLOCK_TIME event needs #arg"},
             {{.ev = "DESPAWN", .actors = {"Anna"}, .places = {"Moon"}},
              "Row: 12 | DESPAWN : DESPAWN bad unknown place \"Moon\""}}) {
        rows.push_back(row);
        complaints.push_back(complaint);
    }
    mistakes.lines.clear();
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    sheet->Rows = rows;
    ROOT_Timeline::Builder(launcher.object).AttachGameplayTimeline(&genre).PopulateFrom(sheet).Collect();
    std::erase_if(mistakes.lines,
                  [](const std::string& line) { return line.find("event log") != std::string::npos; });
    ASSERT_EQ(mistakes.lines.size(), complaints.size());
    for (std::size_t i = 0; i < complaints.size(); ++i) EXPECT_THAT(mistakes.lines[i], HasSubstr(complaints[i]));
}

TEST_F(TimelineTest, AComplaintWithoutAScriptNamesTheRowThatPlays) {
    launcher.AttachTimeline(&Play({{.ev = "NOTE", .duration = 0, .text = "a"}, {.ev = "NOTE", .duration = 9}}));
    Pass(1);
    Report::TimelineError(nullptr, "It rains");
    EXPECT_THAT(mistakes.lines, testing::Contains(HasSubstr("Row: 3 | NOTE : It rains")));
}

TEST_F(TimelineTest, AStateThatAThingDoesntKnowNamesItsRow) {
    Object& door = Object::Create("door");
    for (const char* state : {"closed", "open"}) Object::Create(state, &door);
    door.Add<Togglable>();
    Object::Create("lamp").Add<SimpleTogglable>();
    launcher.PrepareTogglables();
    launcher.AttachTimeline(&Play({{.ev = "TOGGLE", .actors = {"door"}, .args = {"ajar"}},
                                   {.ev = "TOGGLE", .actors = {"door"}, .args = {"open"}},
                                   {.ev = "TOGGLE", .actors = {"lamp"}, .args = {"bright"}}}));
    Pass(1);
    EXPECT_THAT(mistakes.lines, testing::Contains(HasSubstr("Row: 2 | TOGGLE : door has not child named: ajar")));
    EXPECT_THAT(mistakes.lines,
                testing::Contains(HasSubstr("Row: 4 | TOGGLE : lamp is only on or off, and not \"bright\"")));
    EXPECT_THAT(mistakes.lines, testing::Not(testing::Contains(HasSubstr("Row: 3"))));
}

TEST_F(TimelineTest, WhatAKeywordTakesFromItsRowStaysInTheSheet) {
    static const TimelineKeyword greedy("GREEDY", [](TimelineEventFactory&, TimelineSheetData& row) {
        row.args.clear();
        return TimelineEventFactory::Made(std::make_unique<TimelineEventDummy>());
    });
    const ROOT_Timeline& timeline = Play({{.ev = "GREEDY", .args = {"3"}}});
    EXPECT_THAT(timeline.SheetWorkingCopy()->Rows.back().args, ElementsAre("3"));
}

TEST_F(TimelineTest, AFilmIsWaitedForUnlessItIsMissingOrSkipped) {
    engine::Assets::AddFolder("tests/game/genre/content");  // with the film of tools/make-test-film: two seconds
    Object& screen = Object::Create("screen");
    screen.Add<engine::Camera>();
    const auto isShown = [&screen] { return screen.Get<engine::VideoPlayer>() != nullptr; };
    auto& config = screen.Add<ROOT_MainConfig>();
    config.videoClips = {engine::Assets::Load<engine::VideoClip>("lantern")};
    config.debugMode = true;
    LoadedTables::Config = config;

    const std::vector<TimelineSheetData> rows{{.ev = "VIDEO", .args = {"gone"}},
                                              {.ev = "VIDEO", .args = {"lantern"}},
                                              {.ev = "NOTE", .duration = 0, .text = "a"}};
    Play(rows);
    Pass(1.8F);
    EXPECT_TRUE(isShown());
    EXPECT_EQ(Notes(), "");
    Pass(0.4F);
    EXPECT_FALSE(isShown());
    EXPECT_EQ(Notes(), "a all end ");
    EXPECT_THAT(mistakes.lines, testing::Contains(HasSubstr("Row: 2 | VIDEO : Couldn't find video")));

    Play(rows).Skip();
    Pass(1);
    EXPECT_TRUE(isShown());
    script->Skip();
    Pass(0.1F);
    EXPECT_FALSE(isShown());
    EXPECT_EQ(Notes(), "a all end ");

    Play(rows);
    Pass(1);
    EXPECT_TRUE(isShown());
    script->Destroy();
    Pass(0.1F);
    EXPECT_FALSE(isShown()) << "the player has left";
    engine::Assets::Clear();
}

TEST_F(TimelineTest, AScenesBeginningAndEndAreCompleted) {
    for (const auto& [rows, played] :
         {std::pair{R"(["FADEIN", "1"])", "START_SCENE FADEIN "},
          {R"(["THEME", ""], ["START_SCENE", "2"])", "FADEOUT THEME START_SCENE "},
          {R"(["START_SCENE", "1"], ["END_SCENE", "1"])", "START_SCENE "},
          {R"(["START_SCENE", "1"], ["END_SCENE", "1"], ["THEME", ""])", "START_SCENE END_SCENE THEME FADEIN "},
          {R"(["THEME", ""])", "THEME "}}) {
        std::shared_ptr<ROOT_TimelineSheet> sheet;
        const std::string table = R"({"values": [["#event", "#duration", "#delay", "#actor", "#place", "#arg"], )" +
                                  std::string(rows) + "]}";
        ASSERT_TRUE(SheetReader::TryLoad(table, "Story/Intro 1", sheet));
        const ROOT_Timeline* const timeline =
            ROOT_Timeline::Builder(launcher.object).OfType(TimelineType::Intro).PopulateFrom(sheet).Collect();
        std::string events;
        for (const auto& event : timeline->Events()) events += event->Name + " ";
        EXPECT_EQ(events, played);
    }
}

}  // namespace
}  // namespace Root
