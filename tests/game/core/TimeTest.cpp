/*
 * Runs a time manager and a timer manager in small worlds and checks what reaches the engine's
 * clock and the callbacks. Stop flags and a debug speed meet in one engine-wide time scale, while
 * timers move with the world's steps and stand still while the current genre's core is paused.
 * That core is registered in MechanicsConnector, which is reached statically and would keep a
 * pointer to a local variable if the test did not clear it.
 */
#include <gtest/gtest.h>

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/ROOT_TimerManager.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/MechanicsConnector.h"
#include "tests/game/PlainGenre.h"

namespace Root {
namespace {

TEST(TimeManagerTest, TimeRunsOnlyWhenNobodyStopsIt) {
    engine::World world;
    auto& time = engine::Object::Create("time").Add<ROOT_TimeManager>();
    time.TimeScaleDebugSet(4);
    // Each stop counts by itself: with the tutorial's gone, the popup's still holds the scale at
    // 0, and the debug speed of 4 returns once both are gone.
    time.TimeScaleTutorial(true);
    time.TimeScalePopup(true);
    time.TimeScaleTutorial(false);
    EXPECT_EQ(engine::Time::Scale(), 0);
    time.TimeScalePopup(false);
    EXPECT_EQ(engine::Time::Scale(), 4);
    // Five doublings of 4 make 128, of which the engine gets only 100; the manager keeps 128, so
    // halving gives 64 and not 50.
    for (int i = 0; i < 5; ++i) time.TimeScaleDebugMultiply(2);
    EXPECT_EQ(engine::Time::Scale(), 100);
    time.TimeScaleDebugMultiply(0.5F);
    EXPECT_EQ(engine::Time::Scale(), 64);
    time.ClearTimeFlags();
    EXPECT_EQ(engine::Time::Scale(), 64);
    time.TimeScaleUpdate();
    EXPECT_EQ(engine::Time::Scale(), 1);
}

TEST(TimeManagerTest, KnowsTheDateSetForATest) {
    using namespace std::chrono;
    engine::World world;
    auto& time = engine::Object::Create("time").Add<ROOT_TimeManager>();
    time.TestDateNow("2026-12-24 23:59:00");
    EXPECT_EQ(time.CurrentDateTime(), local_days(2026y / 12 / 24) + 23h + 59min);
    EXPECT_EQ(time.GetTimeToNewDay(), 59s);
    time.TestDateNow("2026-12-24");
    EXPECT_EQ(floor<days>(time.CurrentDateTime()), local_days(2026y / 12 / 24));
}

struct PausedCore : engine::Referable, Mechanics::PlainGameplayCore {
    bool isPaused = false;
    bool IsPaused() const override { return isPaused; }
};

TEST(TimerTest, CountsPlayOnlyAndIsUsedAgain) {
    engine::World world;
    PausedCore core;
    MechanicsConnector::GetMechanicsModel(MechanicsEnum::MERGE)->GameplayCore = &core;
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::MERGE);
    auto& timers = engine::Object::Create("timers").Add<ROOT_TimerManager>();
    int rings = 0;
    ROOT_Timer& timer = timers.SetTimer(1, false, [&] { ++rings; });
    const auto pass = [&world](float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.1F) world.Step(0.1F);
    };
    pass(0.5F);
    core.isPaused = true;
    pass(3);
    core.isPaused = false;
    EXPECT_EQ(rings, 0);
    pass(0.8F);
    EXPECT_EQ(rings, 1);
    EXPECT_TRUE(timer.IsInactive());
    // A timer that has rung for the last time is free, and the next request gets the same object.
    EXPECT_EQ(&timers.SetTimer(0.1F, true, [&] { ++rings; }), &timer);
    pass(1);
    EXPECT_GE(rings, 4);
    timer.BreakTimer();

    ROOT_Timer* again = nullptr;
    again = &timers.SetTimer(0.5F, false, [&] {
        // Starts its own timer again from inside the callback, on ring 100 only. The timer must
        // then not count as free, and its second ring, after about 1 s in all, makes 101.
        if (++rings == 100) again->StartTimer();
    });
    rings = 99;
    pass(0.7F);
    EXPECT_FALSE(again->IsInactive()) << "it runs for the second time";
    EXPECT_NE(&timers.SetTimer(9, false, {}), again);
    pass(0.6F);
    EXPECT_EQ(rings, 101);
    MechanicsConnector::Clear();
}

}  // namespace
}  // namespace Root
