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
            { "name": "Upstairs", "active": false, "place": { "at": [100, 0] }, "ROOT_MovementGrid": {} } ] })");
        for (const char* const scene : {"quay", "attic"}) {
            const engine::SceneWork loading = engine::Scenes::Load(scene);
            while (!loading.IsDone()) world.Step();
        }
    }
    static TimelinePlace Cell(const char* scene) {
        TimelinePlace place;
        EXPECT_TRUE(TimelinePlace::TryRead("N20", scene, place));
        return place;
    }

    engine::Content content;
    engine::World world;
};

TEST_F(TimelinePlaceTest, ACellIsOneOfTheSceneThatTheScriptHasSwitchedOn) {
    EXPECT_NEAR(Cell("").InWorld().x, 0.6F, 0.001F);
    EXPECT_NEAR(Cell("quay").InWorld().x, 0.6F, 0.001F);
    EXPECT_NEAR(Cell("attic").InWorld().x, 100.6F, 0.001F);
}

TEST_F(TimelinePlaceTest, AScriptIsToldWhyNobodyKnowsWhichSceneItMeans) {
    EXPECT_EQ(Cell("").Trouble(), "");
    engine::FindObject("Upstairs", engine::Seek::All)->SetActive(true);
    EXPECT_THAT(Cell("").Trouble(), HasSubstr("multiple scenes active"));
    EXPECT_EQ(Cell("attic").Trouble(), "");
    for (const char* const floor : {"Floor", "Upstairs"}) engine::FindObject(floor)->SetActive(false);
    EXPECT_THAT(Cell("").Trouble(), HasSubstr("no active locations"));
}

}  // namespace
}  // namespace Root
