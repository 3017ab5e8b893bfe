#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/CONSTANTS.h"
#include "game/data/sheets/SheetReader.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/TimelineParams.h"
#include "game/timeline/walking/ROOT_MovementGrid.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class TimelineSheetTest : public testing::Test {
protected:
    TimelineSheetTest() {
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        engine::Object::Create("log").Add<ROOT_DebugManager>();
    }
    ~TimelineSheetTest() override { CONSTANTS::SET_IF_DEBUG_MODE(false); }

    static std::shared_ptr<ROOT_TimelineSheet> Read(const std::string& rows) {
        std::shared_ptr<ROOT_TimelineSheet> sheet;
        SheetReader::TryLoad(R"({"values": [)" + rows + "]}", "Story/Intro 1", sheet);
        return sheet;
    }

    engine::World world;
    engine::Mistakes mistakes;
};

TEST_F(TimelineSheetTest, RowsSayWhoDoesWhatWhereAndWhen) {
    const auto sheet = Read(R"(["#event", "#delay", "#duration", "#actor", "#place", "#arg", "#text"],
        ["SPAWN...", "", "", "Anna  Ben", "A1", "wave run"],
        ["ACT", "1,5", "-2.5", "", "", "", " hello "],
        ["ACT", "soon", "", "", "", ""],
        ["ACT", "", "long", "", "", ""],
        ["ACT", "", "", "[PLAYER]", "", ""])");
    ASSERT_TRUE(sheet);
    ASSERT_EQ(sheet->Rows.size(), 3U);
    EXPECT_THAT(sheet->Rows[0].actors, ElementsAre("Anna", "Ben"));
    EXPECT_THAT(sheet->Rows[0].args, ElementsAre("wave", "run"));
    EXPECT_EQ(sheet->Rows[0].EventName(), "SPAWN");
    EXPECT_EQ(sheet->Rows[0].duration, 0);
    EXPECT_EQ(sheet->Rows[1].delay, 15) << "the comma stands between thousands";
    EXPECT_EQ(sheet->Rows[1].duration, -2.5F);
    EXPECT_EQ(sheet->Rows[1].text, "hello");
    EXPECT_TRUE(sheet->WithContent());
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Column: #delay | Row: 4  : Delay must be a proper value!")));
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Column: #duration | Row: 5  : Duration must be")));
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Column: #actor | Row: 6  : Nobody was chosen")));
}

TEST_F(TimelineSheetTest, ATableWithoutDurationsLeavesThemToItsEvents) {
    const auto sheet = Read(R"(["#event", "#delay", "#actor", "#place", "#arg"], ["SOUND", "", "", "", "bell"])");
    ASSERT_TRUE(sheet);
    EXPECT_EQ(sheet->Rows[0].duration, -1);
    EXPECT_FALSE(sheet->WithContent());
    EXPECT_FALSE(Read(R"(["#event", "#delay", "#place", "#arg"], ["SOUND", "", "", "bell"])"));
    EXPECT_THAT(mistakes.lines, testing::Contains(HasSubstr("Missing column \"#actor\"")));
}

TEST_F(TimelineSheetTest, PlacesAreCellsWithAFineOffset) {
    struct Case {
        const char* place;
        bool isRight;
        Vector3 position;
    };
    for (const auto& [place, isRight, position] : {Case{"", true, {-15.6F, 23.4F}},
                                                   {"A1", true, {-15, 22.8F}},
                                                   {"b2", true, {-13.8F, 21.6F}},
                                                   {"AA1", true, {16.2F, 22.8F}},
                                                   {"A0", true, {-15, 24}},
                                                   {"A-1", true, {-15, 25.2F}},
                                                   {"A1+(100:-50)", true, {-14, 23.3F}},
                                                   {"A1+(0:0:2.5)", true, {-15, 22.8F, 2.5F}},
                                                   {"A1+(01:2)", false, {-15, 22.8F}},
                                                   {"A1+(1:2", false, {-15, 22.8F}},
                                                   {"Door", false, {-15.6F, 23.4F, -1}},
                                                   {"A", false, {-15.6F, 23.4F, -1}},
                                                   {"7", false, {-15.6F, 23.4F, -1}}}) {
        Vector3 found;
        EXPECT_EQ(ROOT_TimelineSheet::TryParseLocation(place, found), isRight) << place;
        EXPECT_NEAR((found - position).Length(), 0, 0.001F) << place;
    }
}

TEST_F(TimelineSheetTest, TheGridCallsItsCellsAsScriptsDo) {
    for (const auto& [column, row] :
         {std::pair{1, 1}, {26, 9}, {27, 10}, {ROOT_MovementGrid::GRID_SIZE_MULTIPLIED, 31}}) {
        const std::string name = ROOT_MovementGrid::NameOf(column, row);
        Vector3 found;
        EXPECT_TRUE(ROOT_TimelineSheet::TryParseLocation(name, found)) << name;
        EXPECT_NEAR(Distance(found, ROOT_MovementGrid::MiddleOf(column, row)), 0, 0.001F) << name;
    }
}

TEST_F(TimelineSheetTest, ACopyMayEndWithTheScene) {
    ROOT_TimelineSheet sheet(CutsceneType::Outro);
    sheet.Rows = {{.ev = "ACT", .args = {"wave"}}, {.ev = "END_SCENE."}, {.ev = "DESPAWN"}};
    EXPECT_EQ(sheet.Clone(false)->Rows.size(), 3U);
    const auto copy = sheet.Clone(true);
    ASSERT_EQ(copy->Rows.size(), 1U);
    EXPECT_EQ(copy->CutsceneType, CutsceneType::Outro);
    copy->Rows[0].args.clear();
    EXPECT_THAT(sheet.Rows[0].args, ElementsAre("wave"));
}

TEST_F(TimelineSheetTest, SaysWhatItNeeds) {
    ROOT_TimelineSheet sheet;
    sheet.Rows = {{.ev = "FADEIN", .actors = {"nobody"}},
                  {.ev = "..SPAWN", .actors = {"Anna_happy", "Ben"}},
                  {.ev = "SPAWN.", .actors = {"Anna_sad"}},
                  {.ev = "SCENE", .actors = {"quay_night"}},
                  {.ev = "THEME", .actors = {"rain_soft", "rain_soft"}}};
    EXPECT_THAT(sheet.GetAllActors(), ElementsAre("Anna", "Ben"));
    EXPECT_THAT(sheet.GetAllScenes(), ElementsAre("quay_night"));
    EXPECT_THAT(sheet.GetAllThemes(), ElementsAre("rain_soft"));
    EXPECT_TRUE(sheet.HasContent());
    sheet.Rows = {{.ev = "FADEIN"}, {.ev = " .FADEOUT"}};
    EXPECT_FALSE(sheet.HasContent());
    EXPECT_FALSE(ROOT_TimelineSheet::IsValid(nullptr));
}

/// "animation=Walk|flp="
std::string Shown(const TimelineParams& params) {
    std::string shown;
    for (const auto& [key, value] : params) shown += (shown.empty() ? "" : "|") + key + "=" + value;
    return shown;
}

TEST(TimelineParamsTest, StandInBrackets) {
    const std::pair<const char*, const char*> cases[] = {
        {"Walk(speed = 2, dir=left)", "animation=Walk|speed=2|dir=left"},
        {"Walk (skl=back=x, flp)(lost)", "animation=Walk |skl=back|flp="},
        {"Say(text=a)b,)", "animation=Say|text=ab|="},
        {"Idle", "animation=Idle"},
        {"", "animation="},
        {"Walk(animation=Run, a=1, a=2)", "animation=Walk|a=1"}};
    for (const auto& [text, shown] : cases) EXPECT_EQ(Shown(GetTimelineParams(text, "animation")), shown) << text;
}

TEST(TimelineParamsTest, StandBehindSignsInOldScripts) {
    EXPECT_EQ(Shown(GetTimelineParams("Walk@ speed:2:3@flp", "animation")), "animation=Walk| speed=2|flp=");
    EXPECT_EQ(Shown(GetTimelineParams("Walk(a=1)@", "animation")), "animation=Walk(a=1)|=");
    EXPECT_EQ(Shown(GetTimelineParams("Walk(flp)", "animation")), "animation=Walk|flp=");
}

}  // namespace
}  // namespace Root
