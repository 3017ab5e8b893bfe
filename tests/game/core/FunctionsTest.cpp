/*
 * Checks the general helpers that search lists of objects, delay actions and open scenes. The
 * scene test writes small scenes of its own and collects the reported mistakes, so that both a
 * needless load and a failed one show up.
 */
#include "game/core/FUNCTIONS.h"

#include <gmock/gmock.h>

#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::Object;
using engine::Ref;
using testing::ElementsAre;

TEST(FunctionsTest, FindsWhatIsStillThereInAList) {
    engine::World world;
    std::vector<Ref<Object>> list;
    for (const char* const name : {"gone", "hidden", "lamp", "lamp"}) list.push_back(Object::Create(name));
    list[1]->SetActive(false);
    list[0]->Destroy();
    // The destroyed and the hidden entries are passed over, and the list keeps its four entries.
    EXPECT_EQ(FUNCTIONS::FindActiveListElement(list), list[2]);
    EXPECT_EQ(list.size(), 4);
    // With true the destroyed entry is also taken out of the list, so the same lamp has moved from
    // 2 to 1 and "hidden" to 0.
    EXPECT_EQ(FUNCTIONS::FindActiveListElement(list, true), list[1]);
    EXPECT_EQ(list.size(), 3);
    EXPECT_EQ(FUNCTIONS::FindListElementByName(list, "hidden"), list[0]);
}

TEST(FunctionsTest, ActsInTheNextFrameAtTheEarliest) {
    engine::World world;
    Object::Create("start").Add<ROOT_GameInitializer>();
    int calls = 0;
    // Even a delay of 0 does not run the action inside the call.
    FUNCTIONS::DoActionWithDelay([&] { ++calls; }, 0);
    EXPECT_EQ(calls, 0);
    world.Step();
    EXPECT_EQ(calls, 1);
}

TEST(FunctionsTest, OpensASceneOnce) {
    const engine::Content content;
    content.Write("Scenes/base", R"({ "children": [ { "name": "start" } ] })");
    content.Write("Scenes/other", R"({ "children": [ { "name": "other" } ] })");
    engine::World world;
    engine::Mistakes mistakes;
    const auto baseAfter = [&world](int frames) {
        for (; frames > 0; --frames) world.Step();
        // A reference goes empty with its scene, which tells a kept scene from one loaded anew.
        return Ref<engine::Scene>(engine::Scenes::Find("base"));
    };
    engine::Scenes::Load("other");
    EXPECT_FALSE(baseAfter(2));
    FUNCTIONS::OpenBaseScene();
    FUNCTIONS::OpenBaseScene();  // by several views at once
    const Ref<engine::Scene> base = baseAfter(2);
    EXPECT_TRUE(base);
    EXPECT_FALSE(engine::Scenes::Find("other"));
    FUNCTIONS::OpenBaseScene();
    EXPECT_EQ(baseAfter(5), base);
    // Still set, so the open scene was kept and not replaced by a fresh one.
    EXPECT_TRUE(base);
    EXPECT_THAT(mistakes.lines, ElementsAre());
    FUNCTIONS::OpenSceneInGame("nowhere");
    EXPECT_THAT(mistakes.lines, ElementsAre("Could not open scene: nowhere"));
}

}  // namespace
}  // namespace Root
