/*
 * Checks things that fly over the screen, such as coins and stars: the paths they take, when they
 * arrive and who is told. The canvas makes a flying object from a FlyingItem, moves it over the
 * frames, calls the item's callback on arrival and removes the object. A group animator instead
 * sends objects that already exist and can put them back. The path functions are tested alone with
 * plain numbers.
 */
#include "engine/motion/Animator.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/scenery/EventHandler.h"
#include "game/ui/flying/Paths.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/flying/ROOT_GroupFlyAnimator.h"
#include "tests/Content.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using engine::Object;
using engine::Vector2;

TEST(FlyingPathTest, SwingsOutButStaysOnTheCanvas) {
    // Flies 100 to the right with a swing of 100, upwards or sideways, for an object of size 20 by
    // 20.
    const auto path = [](bool sideways, engine::Rect room) {
        return ROOT_FlyingObject::MakePath({0, 0}, {100, 0}, sideways, 100, room, {20, 20});
    };
    const engine::Rect tall{{-500, -500}, {500, 500}};
    const engine::Rect low{{-500, -500}, {500, 80}};
    const engine::Rect narrow{{-500, -500}, {150, 500}};
    // The middle point swings out in full and its neighbours by three quarters.
    EXPECT_EQ(path(false, tall), (ROOT_FlyingObject::Path{{{0, 0}, {25, 75}, {50, 100}, {75, 75}, {100, 0}}}));
    // The room ends at 80, and the object keeps its size of 20 away from the edge, which leaves
    // 60.
    EXPECT_EQ(path(false, low)[2], (Vector2{50, 60}));
    // Sideways the swing goes beyond the target, 100 + 100 = 200; in the narrow room it is cut to
    // 150 - 20 = 130.
    EXPECT_EQ(path(true, tall)[2], (Vector2{200, 0}));
    EXPECT_EQ(path(true, narrow)[2], (Vector2{130, 0}));
}

class FlyingTest : public WholeGame {
protected:
    FlyingTest() { GoToTitle(); }
    static ROOT_FlyingCanvas& Canvas() { return *Managers::UIManager()->FlyingCanvasOnTop(); }

    int arrived = 0;
    // The callback counts in the fixture, so an item that is changed and flown several times adds
    // to one number.
    FlyingItem item{.from = {-3, 0, 0}, .to = {4, 2, 0}, .callback = [this] { ++arrived; }};
};

TEST_F(FlyingTest, ArrivesWhereItBelongsAndIsGone) {
    item.type = FlyingObjectType::Coin;
    item.scale = true;
    // This reference becomes empty when the object is gone, which keeps the loop below from asking
    // a dead one.
    const engine::Ref<ROOT_FlyingObject> coin = Canvas().FlyItem(item);
    Step(30);
    EXPECT_EQ(arrived, 0);
    EXPECT_TRUE(Canvas().DuringFlyAnimation());
    while (coin && !coin->IsTargetReached()) Step();
    ASSERT_TRUE(coin);
    EXPECT_NEAR(coin->object->transform.WorldPosition().x, 4, 0.01);
    EXPECT_NEAR(coin->object->transform.WorldPosition().y, 2, 0.01);
    // Reaching the target comes first; the callback and the removal follow within three frames.
    Step(3);
    EXPECT_FALSE(coin);
    EXPECT_EQ(arrived, 1);
    EXPECT_FALSE(Canvas().DuringFlyAnimation());
}

TEST_F(FlyingTest, AStarShowsItselfFirstUnlessItIsInAHurry) {
    item.type = FlyingObjectType::Star;
    item.prefab = Canvas().starPrefab;
    const ROOT_FlyingObject& patient = *Canvas().FlyItem(item);
    // Only the second star gets a flying time. With 0.3 it leaves at once, while the first is
    // still at its start after ten frames.
    item.flyingTime = 0.3F;
    const ROOT_FlyingObject& hasty = *Canvas().FlyItem(item);
    Step(10);
    EXPECT_FLOAT_EQ(patient.object->transform.WorldPosition().x, -3);
    EXPECT_GT(hasty.object->transform.WorldPosition().x, -3);
    Step(120);
    EXPECT_EQ(arrived, 2);

    item.flyingTime = -1;
    // Without its file the animator can't tell that the star has appeared. The flight must begin
    // nevertheless, or the callback would be waited for in vain.
    Canvas().FlyItem(item)->animator->SetFile(nullptr);
    Step(300);
    EXPECT_EQ(arrived, 3) << "although nothing says that it has appeared";
}

TEST_F(FlyingTest, WhatHasNoPictureToFlyArrivesAtOnce) {
    // Nothing can be made without a prefab, so no object is returned. The callback still comes,
    // within the call itself.
    Canvas().prefab = {};
    EXPECT_FALSE(Canvas().FlyItem(item));
    EXPECT_EQ(arrived, 1);
}

TEST_F(FlyingTest, NobodyHearsOfWhatIsClearedAway) {
    Canvas().FlyItem(item);
    Canvas().DestroyAllFlyingObjects();
    // Long enough for an arrival to be noticed if the callback had outlived its object.
    Step(90);
    EXPECT_EQ(arrived, 0);
}

TEST(GroupFlyTest, ObjectsLeaveOneAfterAnotherAndCanBePutBack) {
    engine::World world;
    auto& group = Object::Create("Group").Add<ROOT_GroupFlyAnimator>();
    for (float x = 0; x < 4; ++x) {
        Object& coin = Object::Create("Coin");
        coin.transform.SetPosition(Vector2{x, 0});
        group.flyingObjects.emplace_back(coin);
    }
    const auto active = [&group] {
        return std::ranges::count_if(group.flyingObjects, [](const auto& coin) { return coin->IsActive(); });
    };
    // Steps by the engine's clock and not by a number of frames, so the moments below don't depend
    // on how long a frame is.
    const auto play = [&world](float seconds) {
        for (const double end = engine::Time::Now() + seconds; engine::Time::Now() < end;) world.Step();
    };
    // The checks follow at 0.25, 0.75, 2.45 and 3.25 seconds. Objects are switched on as they
    // leave, and the first stays on at its target until the group is done.
    group.AnimateFly({-5, 0, 0}, {5, 5, 0}, 0, 2);
    play(0.25F);
    EXPECT_EQ(active(), 1);
    play(0.5F);
    EXPECT_EQ(active(), 2);
    play(1.7F);
    EXPECT_EQ(active(), 4);
    EXPECT_NEAR(group.flyingObjects[0]->transform.WorldPosition().x, 5, 0.01);
    play(0.8F);
    EXPECT_EQ(active(), 0);
    group.RestorePositions();
    // Back at the place the loop above gave it, and not at the start of the flight.
    EXPECT_FLOAT_EQ(group.flyingObjects[2]->transform.WorldPosition().x, 2);
}

TEST(GroupFlyTest, AClipCanSendThem) {
    engine::World world;
    const engine::Content content;
    content.Write("Templates/Coins", R"json({
        "name": "Coins", "children": [{ "name": "Coin" }],
        "ROOT_GroupFlyAnimator": { "flyingObjects": ["Coin"], "animationTime": 1 },
        "EventHandler": { "_action": ["Coins.AnimateFlyTo([3, 2, 0])"] } })json");
    Object& coins = *engine::Template<Object>("Coins").Copy();
    // Takes the place of a clip's event: the handler reads the written action, finds "Coins" and
    // passes the point on.
    coins.Get<EventHandler>()->OnTriggerEvent();
    for (int frame = 0; frame < 55; ++frame) world.Step();
    EXPECT_EQ(Vector2(coins.FindChild("Coin")->transform.WorldPosition()), (Vector2{3, 2}));
}

TEST(PathsTest, ArchesRiseBesideTheWay) {
    constexpr auto arch = Paths::PathAlongArch;
    const engine::Vector3 from{1, 2, 4};
    const engine::Vector3 to{1, 12, 8};
    // Covers a half circle, a ratio above it that is capped at 0.5, a nearly flat arch whose
    // circle is huge, a straight line, and a negative ratio that bends to the other side.
    for (const float ratio : {0.5F, 0.7F, 0.2F, 0.00001F, 0.0F, -0.3F}) {
        const auto path = arch(from, to, 3, ratio);
        ASSERT_EQ(path.size(), 5);
        EXPECT_EQ(path.front(), from);
        EXPECT_EQ(path.back(), to);
        const float height = 10 * std::min(ratio, 0.5F);
        // The way is 10 long and its middle lies at (1, 7). A ratio of 0.2 moves that by 2 to (-1,
        // 7), and -0.3 moves it to (4, 7).
        EXPECT_LT(engine::Distance(path[2], {1 - height, 7}), 1e-4F) << "upwards, left is where x falls";
        EXPECT_FLOAT_EQ(path[2].z, 6);
        for (std::size_t i = 2; i < path.size(); ++i)  // the same step each time
            EXPECT_NEAR(engine::Distance(path[i], path[i - 1]), engine::Distance(path[1], path[0]), 1e-4F) << ratio;
    }
    // The third argument counts the points between the ends, so 0 leaves only the two ends.
    EXPECT_THAT(arch(from, to, 0, 0.5F), testing::ElementsAre(from, to));
    // A way of no length has no direction to bend to, and its points must all be the start.
    EXPECT_THAT(arch(from, from, 1, 0.5F), testing::ElementsAre(from, from, from));
}

}  // namespace
}  // namespace Root
