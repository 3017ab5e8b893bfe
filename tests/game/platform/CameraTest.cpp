/*
 * Checks which part of the scene the camera shows for a given screen, configuration and moment of
 * the game. Each test builds a world with a camera, its manager and a configuration with limits
 * for wide and narrow screens, sets a screen size and lets the manager calculate. The result is
 * read as half height, centre or edges of the view. Some calculations apply at once, while others
 * move the camera over several frames and call back at the end. The size of the screen is shared
 * by the whole program, so it has to be set again when a test depends on it.
 */
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_CameraConfig.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/ROOT_FixedSizeCanvas.h"

namespace Root {
namespace {

using engine::Object;

TEST(CameraManagerTest, FitsTheViewToTheScreenAndMovesIt) {
    engine::World world;
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    auto& manager = Object::Create("manager").Add<ROOT_CameraManager>();
    const engine::Vector2 before = engine::Screen::Size();
    Object::Create("config").Add<ROOT_CameraConfig>().Init();
    // Each row has the screen's width and height, then the half height and the centre's y that are
    // expected. The upright screen keeps the width of the 4:3 one: 7.1 * 4/3 = 9.467 to each side,
    // and 9.467 / 0.75 = 12.622 for the half height.
    for (const auto& [width, height, size, y] :
         {std::tuple{1200, 900, 7.1F, 0.5F}, {2960, 1440, 5.1F, 0.41F}, {900, 1200, 12.622F, -3.485F}}) {
        engine::Screen::SizeChanged(width, height);
        // The view is read right after this, without a step, so the calculation has to apply at
        // once.
        manager.InitInGameCalculation(true);
        EXPECT_NEAR(camera.HalfHeight(), size, 0.001);
        EXPECT_NEAR(camera.Center().y, y, 0.001);
    }
    engine::Screen::SizeChanged(static_cast<int>(before.x), static_cast<int>(before.y));
    manager.InitBaseCalculation(true);
    int ended = 0;
    manager.MoveSceneCamera({1, 0}, 1, 5, [&] { ++ended; });
    // The second move replaces the first, which would have taken 5 seconds. Whoever waits for the
    // first must still be called, so both callbacks have run after the 60 steps, and neither after
    // a single one.
    manager.MoveSceneCamera({2, 0}, 2, 0.5F, [&] { ++ended; });
    world.Step();
    EXPECT_TRUE(manager.IsMoving);
    EXPECT_EQ(ended, 0);
    for (int i = 0; i < 60; ++i) world.Step();
    EXPECT_EQ(ended, 2);
    EXPECT_NEAR(camera.Center().x, 2, 0.001);
    EXPECT_NEAR(camera.HalfHeight(), 10.24, 0.001);
}

TEST(CameraManagerTest, WhatAnOddScreenHasMoreLiesAtOneSide) {
    engine::World world;
    const engine::Vector2 before = engine::Screen::Size();
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    auto& manager = Object::Create("manager").Add<ROOT_CameraManager>();
    auto& config = Object::Create("config").Add<ROOT_CameraConfig>();
    config.UseShiftingHorizontallyCameraAndHUD = true;
    config.maxGameplayAspect = {2, 1, 5.12F, {}};
    // Without aspects in between, only the two limits decide the view.
    config.keyGameplayAspects.clear();
    config.minGameplayAspect = {4, 3, 5.12F, {}};
    config.Init();
    // Narrower than 4:3, so the view gets higher than the picture. The upper edge stays at 5.12
    // and all the rest lies below.
    engine::Screen::SizeChanged(900, 1200);
    manager.InitInGameCalculation(true);
    EXPECT_NEAR(camera.View().max.y, 5.12, 0.01) << "the picture's upper edge";
    engine::Screen::SizeChanged(3000, 1000);
    manager.InitInGameCalculation(true);
    // The widest picture is 2:1, which is 5.12 * 2 = 10.24 to each side. At 3:1 the view is 5.12 *
    // 3 * 2 = 30.72 wide, and what exceeds the picture lies on the left.
    EXPECT_NEAR(camera.View().max.x, 10.24, 0.01) << "its right edge";
    engine::Screen::SizeChanged(static_cast<int>(before.x), static_cast<int>(before.y));
}

TEST(CameraManagerTest, APlaceFramesItsScreensItselfWhileItIsShown) {
    engine::World world;
    engine::Screen::SizeChanged(1600, 900);
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    auto& manager = Object::Create("manager").Add<ROOT_CameraManager>();
    auto& global = Object::Create("config").Add<ROOT_CameraConfig>();
    // Both limits are the same, so the half height is 5 on every screen and a 3 can only come from
    // the place.
    global.minMenuAspect = global.maxMenuAspect = {16, 9, 5, {}};
    global.Init();
    auto& place = Object::Create("place").Add<ROOT_LocationCameraConfig>();
    EXPECT_EQ(place.maxMenuAspect.cameraSize, 5) << "what it doesn't override is everybody's";
    place.overrideGlobalMenuAspect = true;
    place.maxMenuAspect.cameraSize = place.minMenuAspect.cameraSize = 3;

    // The second visit shows that leaving doesn't use up the place's own view: showing it again
    // must bring back the 3.
    for (const char* const visit : {"the first", "the second"}) {
        place.object->SetActive(true);
        manager.InitMenuCalculation(true);
        EXPECT_EQ(camera.HalfHeight(), 3) << visit;
        place.object->SetActive(false);
        // The place is hidden first, so that the manager finds no local configuration and goes
        // back to the global one.
        manager.ApplyNewLocalConfig(false);
        EXPECT_EQ(camera.HalfHeight(), 5) << visit;
    }
}

TEST(CameraManagerTest, AFrameShowsWhatEveryScreenHas) {
    engine::World world;
    Object::Create("camera").Add<engine::Camera>();
    Object::Create("manager").Add<ROOT_CameraManager>().SceneScale = 2;
    auto& config = Object::Create("config").Add<ROOT_CameraConfig>();
    config.maxCutsceneAspect = {16, 9, 5, {1, 2}};
    config.minCutsceneAspect = {4, 3, 6, {3, 4}};
    config.Init();
    auto& frame = Object::Create("frame").Add<AspectCommonFrame>();
    world.Step();
    // The frame takes the smaller extent of the two limits, times the scale of 2. The heights are
    // 10 and 12, so 10 * 2 = 20. The widths are 10 * 16/9 = 17.8 and 12 * 4/3 = 16, so 16 * 2 =
    // 32.
    EXPECT_NEAR(frame.Height, 20, 0.001);
    EXPECT_NEAR(frame.Width, 32, 0.001);
    const engine::Vector2 place = frame.object->transform.WorldPosition();
    // Each axis takes its centre from the limit that gave its extent: x = 3 from the narrow one
    // and y = 2 from the wide one. The scale doesn't apply to it.
    EXPECT_EQ(place, engine::Vector2(3, 2));
}

TEST(CameraManagerTest, ALevelThatIsPlayedKeepsItsView) {
    engine::World world;
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    auto& manager = Object::Create("manager").Add<ROOT_CameraManager>();
    auto& launcher = Object::Create("launcher").Add<ROOT_LevelLauncher>();
    auto& script = Object::Create("script").Add<ROOT_Timeline>();
    manager.InitBaseCalculation(true);
    launcher.LevelID = "3_1";  // in a place without a genre
    launcher.AttachTimeline(&script);
    for (const TimelineType type : {TimelineType::Gameplay, TimelineType::Outro}) {
        script.type = type;
        // A mark that shows whether the manager has touched the camera: it is still 3 at the end
        // only if the view was left alone.
        camera.SetHalfHeight(3);
        bool isThere = false;
        manager.InitInGameCalculation(false, [&isThere] { isThere = true; });
        const bool isPlayed = type == TimelineType::Gameplay;
        // During gameplay there is nothing to move, so the callback comes within the call itself.
        // In the outro the camera is still on its way and calls back some frames later.
        EXPECT_EQ(isThere, isPlayed);
        for (int i = 0; i < 90; ++i) world.Step();
        EXPECT_TRUE(isThere);
        EXPECT_EQ(camera.HalfHeight() == 3, isPlayed);
    }
}

}  // namespace
}  // namespace Root
