/*
 * Loads one scene twice, first alone and then beside a scenes manager, to check that only the
 * first case brings in the base scene and leaves a level to start with.
 */
#include <gtest/gtest.h>

#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "tests/Content.h"

namespace Root {
namespace {

TEST(BaseSceneLauncherTest, OnlyAPlaceThatIsOpenedAloneStartsTheGameWithItsLevel) {
    const engine::Content content;
    content.Write("Scenes/base", R"({ "children": [ { "name": "start" } ] })");
    content.Write("Scenes/12_quay", R"({ "children": [
        { "name": "12_quay", "ROOT_BaseSceneLauncher": { "levelName": "3", "skipIntro": true } } ] })");
    for (const bool isAlone : {true, false}) {
        engine::World world;
        if (!isAlone) engine::Object::Create("scenes").Add<ROOT_ScenesManager>();
        engine::Scenes::Load("12_quay");
        for (int i = 0; i < 4; ++i) world.Step();
        EXPECT_EQ(engine::Scenes::Find("base") != nullptr, isAlone);
        // Taking the data also clears it; since it is static, the first run's level would
        // otherwise show up in the second.
        const DebugData start = std::exchange(ROOT_MainManager::DebugData, {});
        // The place's number comes from the scene's name: "12_quay" and level "3" make "12_3".
        EXPECT_EQ(start.Level, isAlone ? "12_3" : "");
        EXPECT_EQ(start.SkipIntro, isAlone);
    }
}

}  // namespace
}  // namespace Root
