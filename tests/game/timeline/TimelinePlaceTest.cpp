#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "game/timeline/events/TimelinePlace.h"
#include "tests/Content.h"

namespace Root {
namespace {

using testing::HasSubstr;

/// Two scenes with a floor each, and only the first one is seen.
class TimelinePlaceTest : public testing::Test {
protected:
    TimelinePlaceTest() {
        content.Write("Scenes/quay", R"({ "children": [ { "name": "Floor", "ROOT_MovementGrid": {} } ] })");
        content.Write("Scenes/attic", R"({ "children": [
            { "name": "Upstairs", "active": false, "place": { "at": [100, 0] }, "ROOT_MovementGrid": {} },
            { "name": "N20", "active": false, "ROOT_PathTarget": {} },
            { "name": "Bed", "active": false, "ROOT_PathTarget": {} } ] })");
        for (const char* const scene : {"quay", "attic"}) {
            const engine::SceneWork loading = engine::Scenes::Load(scene);
            while (!loading.IsDone()) world.Step();
        }
    }
    static TimelinePlace Place(const char* name, const char* scene) {
        TimelinePlace place;
        EXPECT_TRUE(TimelinePlace::TryRead(name, scene, place));
        return place;
    }
    static TimelinePlace Cell(const char* scene) { return Place("N20", scene); }

    engine::Content content;
    engine::World world;
};

TEST_F(TimelinePlaceTest, ACellIsOneOfTheSceneThatTheScriptHasSwitchedOn) {
    EXPECT_NEAR(Cell("").InWorld().x, 0.6F, 0.001F);
    EXPECT_NEAR(Cell("quay").InWorld().x, 0.6F, 0.001F);
    EXPECT_NEAR(Cell("attic").InWorld().x, 100.6F, 0.001F);
}

TEST_F(TimelinePlaceTest, WhoStandsFurtherDownIsSeenInFrontOfOthers) {
    const auto depth = [](const char* cell) { return Place(cell, "quay").InWorld().z; };
    EXPECT_LT(depth("N22"), depth("N21"));
    EXPECT_LT(depth("N22+(0:40)"), depth("N22"));
    EXPECT_GT(depth("N22+(0:0:2)"), depth("N21"));
}

TEST_F(TimelinePlaceTest, AScriptIsToldWhyNobodyKnowsWhichSceneItMeans) {
    EXPECT_EQ(Cell("").Trouble(), "") << "a place upstairs has the same name";
    EXPECT_THAT(Place("Bed", "").Trouble(), HasSubstr("switched off"));
    engine::FindObject("Upstairs", engine::Seek::All)->SetActive(true);
    EXPECT_THAT(Cell("").Trouble(), HasSubstr("multiple scenes active"));
    EXPECT_EQ(Cell("attic").Trouble(), "");
    for (const char* const floor : {"Floor", "Upstairs"}) engine::FindObject(floor)->SetActive(false);
    EXPECT_THAT(Cell("").Trouble(), HasSubstr("no active locations"));
}

}  // namespace
}  // namespace Root
