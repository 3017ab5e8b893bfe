#include "game/core/FUNCTIONS.h"

#include <gmock/gmock.h>

#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::Distance;
using engine::Object;
using engine::Ref;
using engine::Vector2;
using testing::ElementsAre;

TEST(FunctionsTest, FindsWhatIsStillThereInAList) {
    engine::World world;
    std::vector<Ref<Object>> list;
    for (const char* const name : {"gone", "hidden", "lamp", "lamp"}) list.push_back(Object::Create(name));
    list[1]->SetActive(false);
    list[0]->Destroy();
    EXPECT_EQ(FUNCTIONS::FindActiveListElement(list), list[2]);
    EXPECT_EQ(list.size(), 4);
    EXPECT_EQ(FUNCTIONS::FindActiveListElement(list, true), list[1]);
    EXPECT_EQ(list.size(), 3);
    EXPECT_EQ(FUNCTIONS::FindListElementByName(list, "hidden"), list[0]);
    EXPECT_EQ(FUNCTIONS::FindActiveListElementByName(list, "hidden"), nullptr);
    EXPECT_EQ(FUNCTIONS::FindActiveListElementByName(list, "lamp"), list[1]);
}

TEST(FunctionsTest, CountsDownAndCallsBack) {
    using std::chrono::milliseconds;
    engine::World world;
    Object::Create("start").Add<ROOT_GameInitializer>();
    const auto toldFor = [&world](milliseconds time) {
        std::vector<int> told;
        bool isOver = false;
        FUNCTIONS::StartCoroutine(FUNCTIONS::CountDownCoroutine(
            time, [&](milliseconds left) { told.push_back(static_cast<int>(left.count())); },
            [&] { isOver = true; }));
        for (int i = 0; i < 100 && !isOver; ++i) world.Step(0.1F);
        EXPECT_TRUE(isOver);
        return told;
    };
    EXPECT_THAT(toldFor(milliseconds(2500)), ElementsAre(2500, 1500, 500, 0));
    EXPECT_THAT(toldFor(milliseconds(0)), ElementsAre(0, 0));
    EXPECT_THAT(toldFor(milliseconds(-1)), ElementsAre(0));

    int calls = 0;
    FUNCTIONS::DoActionWithDelay([&] { ++calls; }, 0);
    EXPECT_EQ(calls, 0);
    world.Step();
    EXPECT_EQ(calls, 1);
}

TEST(FunctionsTest, ComparesAndChangesLists) {
    const std::vector<std::string> levels{"1_1", "1_2"};
    std::vector<std::string> wrong{"old"};
    EXPECT_TRUE(FUNCTIONS::ValidateOneListAgainstAnother(levels, {}, wrong));
    EXPECT_FALSE(FUNCTIONS::ValidateOneListAgainstAnother(levels, {"1_3", "1_2", "1_3"}, wrong));
    EXPECT_THAT(wrong, ElementsAre("1_3", "1_3"));

    engine::OrderedMap<std::string, int> counts{{"a", 1}, {"b", 2}};
    FUNCTIONS::ChangeKey<std::string, int>(counts, "a", "b");
    FUNCTIONS::ChangeKey<std::string, int>(counts, "x", "y");
    EXPECT_THAT(counts.Find("a"), testing::Pointee(1));
    EXPECT_EQ(counts.Count(), 2);
    FUNCTIONS::ChangeKey<std::string, int>(counts, "a", "c");
    EXPECT_FALSE(counts.Contains("a"));
    EXPECT_EQ(counts.At("c"), 1);
}

TEST(FunctionsTest, ArchesRiseBesideTheWay) {
    constexpr auto arch = FUNCTIONS::Paths::PathAlongArch;
    const engine::Vector3 from{1, 2, 4};
    const engine::Vector3 to{1, 12, 8};
    for (const float ratio : {0.5F, 0.7F, 0.2F, 0.00001F, 0.0F, -0.3F}) {
        const auto path = arch(from, to, 3, ratio);
        ASSERT_EQ(path.size(), 5);
        EXPECT_EQ(path.front(), from);
        EXPECT_EQ(path.back(), to);
        const float height = 10 * std::min(ratio, 0.5F);
        EXPECT_LT(Distance(path[2], {1 - height, 7}), 1e-4F) << "upwards, left is where x falls";
        EXPECT_FLOAT_EQ(path[2].z, 6);
        for (std::size_t i = 2; i < path.size(); ++i)  // the same step each time
            EXPECT_NEAR(Distance(path[i], path[i - 1]), Distance(path[1], path[0]), 1e-4F) << ratio;
    }
    EXPECT_THAT(arch(from, to, 0, 0.5F), ElementsAre(from, to));
    EXPECT_THAT(arch(from, from, 1, 0.5F), ElementsAre(from, from, from));
}

TEST(FunctionsTest, OpensASceneOnce) {
    const engine::Content content;
    content.Write("Scenes/base", R"({ "children": [ { "name": "start" } ] })");
    content.Write("Scenes/other", R"({ "children": [ { "name": "other" } ] })");
    engine::World world;
    engine::Mistakes mistakes;
    const auto baseAfter = [&world](int frames) {
        for (; frames > 0; --frames) world.Step();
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
    EXPECT_TRUE(base);
    EXPECT_THAT(mistakes.lines, ElementsAre());
    FUNCTIONS::OpenSceneInGame("nowhere");
    EXPECT_THAT(mistakes.lines, ElementsAre("Could not open scene: nowhere"));
}

}  // namespace
}  // namespace Root
