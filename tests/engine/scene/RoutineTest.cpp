/*
 * Checks when routines run, wait, fail and end. A Worker owns them and appends to its log as they
 * get along, so the log shows how far each has come after a number of steps. Start runs a routine
 * up to its first real wait, and the world's steps carry it on from there. Held counts its living
 * instances, which shows whether a stopped routine has also destroyed its local variables.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

/// Counts how many are alive, to see that stopped routines let go of what they held.
struct Held {
    Held() { ++alive; }
    // Copies count too. Without this the implicit copy would raise no count while its destructor
    // lowers it.
    Held(const Held&) { ++alive; }
    ~Held() { --alive; }
    static inline int alive = 0;
};

class Worker : public Component {
    DESCRIBED(Worker, Component)
public:
    std::string log;
    bool flag = false;
    Running self;

    // Takes the word by value, so the routine owns it and depends on no temporary of the caller.
    // The co_return makes this a coroutine although it never waits.
    Routine Say(std::string word) {
        log += word;
        co_return;
    }
    Routine Fail() {
        // Waits first, so the exception comes out of a later step and not out of the call to
        // Start.
        co_await NextFrame();
        throw std::runtime_error("expected by the test");
    }
    Routine Parts() {
        const Held held;
        log += "a";
        co_await Say("b");  // ends without waiting: costs no frame
        log += "c";
        co_await Until([this] { return flag; });
        log += "d";
        co_await Seconds(0.5F);
        log += "e";
    }
    Routine StopsItself() {
        const Held held;
        log += self.IsRunning() ? "1" : "0";
        // Stopping from inside does not cut off the running stretch: "2" is still written, and the
        // next wait is where it ends, so "3" never comes.
        StopRoutines();
        log += "2";
        co_await NextFrame();
        log += "3";
    }
    Routine Catches() {
        try {
            co_await Fail();
        } catch (const std::exception&) {
            log += "caught";
        }
    }
    Routine WaitsFor(Running other) {
        // Goes on however the other one ends, also when it was stopped or its owner is gone.
        co_await other;
        log += "!";
    }
    Routine Late() {
        co_await EndOfFrame();
        log += "end";
    }
    Routine Waits() {
        log += "1";
        co_await NextFrame();
        log += "2";
        co_await Seconds(0);
        log += "3";
        co_await Until([] { return true; });
        log += "4";
    }
    void Update() override {
        if (notes) log += "u";
        // The exchange clears the flag as it reads it, so just one update starts the routine.
        if (std::exchange(startsWaiting, false)) Start(Waits());
    }
    bool notes = false;
    bool startsWaiting = false;
};
DESCRIBE(Worker) {}

class RoutineTest : public testing::Test {
protected:
    World world;
    Worker& worker = Object::Create("worker").Add<Worker>();
};

TEST_F(RoutineTest, RunsItsFirstStretchInsideTheCallAndThenWaits) {
    const Running running = worker.Start(worker.Parts());
    EXPECT_EQ(worker.log, "abc");
    worker.flag = true;
    world.Step(0.1F);
    EXPECT_EQ(worker.log, "abcd");
    for (int i = 0; i < 4; ++i) world.Step(0.1F);
    EXPECT_EQ(worker.log, "abcd");
    // The fifth tenth brings the wait to about 0.5. The extra hundredth makes up for rounding, so
    // the end is certain to be reached.
    world.Step(0.1F);
    world.Step(0.01F);
    EXPECT_EQ(worker.log, "abcde");
    EXPECT_TRUE(running.IsDone());
    EXPECT_EQ(Held::alive, 0);
}

TEST_F(RoutineTest, WaitsForTheNextFrameAlsoWhenAnUpdateHasStartedIt) {
    worker.notes = worker.startsWaiting = true;
    for (int i = 0; i < 4; ++i) world.Step();
    // One digit per frame: a wait begun inside an update does not end in the same frame, and
    // Seconds(0) and a condition that already holds cost a frame as well.
    EXPECT_EQ(worker.log, "u1u2u3u4");
}

TEST_F(RoutineTest, EndsWithItsOwnerAndLetsGoOfWhatItHeld) {
    struct Case {
        const char* how;
        std::function<void(Worker&, Running)> stop;
    };
    for (const Case& one : {Case{"by handle", [](Worker&, Running running) { running.Stop(); }},
                            Case{"deactivated", [](Worker&owner, Running) { owner.object->SetActive(false); }},
                            Case{"component destroyed", [](Worker&owner, Running) { owner.Destroy(); }},
                            Case{"object destroyed", [](Worker&owner, Running) { owner.object->Destroy(); }}}) {
        SCOPED_TRACE(one.how);
        Worker& owner = Object::Create("owner").Add<Worker>();
        // The flag stays false, so the routine hangs in its first wait with Held alive. In all
        // four cases it must be let go inside the call, before the next step.
        const Running running = owner.Start(owner.Parts());
        EXPECT_EQ(Held::alive, 1);
        one.stop(owner, running);
        EXPECT_TRUE(running.IsDone());
        EXPECT_EQ(Held::alive, 0);
        world.Step();
    }
}

TEST_F(RoutineTest, MayStopItselfAndFinishesItsPresentStretch) {
    // Start fills in the handle before the first stretch runs, which is why the routine finds
    // itself running and writes "1".
    worker.Start(worker.StopsItself(), worker.self);
    EXPECT_EQ(worker.log, "12");
    EXPECT_FALSE(worker.self.IsRunning());
    EXPECT_EQ(Held::alive, 0);
    world.Step();
    EXPECT_EQ(worker.log, "12");
}

TEST_F(RoutineTest, AnExceptionReachesTheWholeOrTheLog) {
    // Awaited by another routine, the exception arrives there and can be caught. Started directly,
    // it has no one to go to: the routine just ends, and the step goes on.
    worker.Start(worker.Catches());
    const Running failing = worker.Start(worker.Fail());
    world.Step();
    EXPECT_EQ(worker.log, "caught");
    EXPECT_TRUE(failing.IsDone());
}

TEST_F(RoutineTest, StoppingTheWaiterLeavesAStartedRoutineRunning) {
    Worker& runner = Object::Create("runner").Add<Worker>();
    const Running work = runner.Start(runner.Parts());
    Running waiter = worker.Start(worker.WaitsFor(work));
    waiter.Stop();
    EXPECT_TRUE(work.IsRunning());
    worker.Start(worker.WaitsFor(work));
    // Destroying the runner ends the work, and that releases the second waiter. A single "!" shows
    // that the first one stayed stopped.
    runner.object->Destroy();
    world.Step();
    EXPECT_EQ(worker.log, "!");
}

TEST_F(RoutineTest, GameTimeStandsStillAtScaleZeroAndRealTimeGoesOn) {
    Time::SetScale(0);
    worker.flag = true;
    worker.Start(worker.Parts());
    for (int i = 0; i < 20; ++i) world.Step(0.1F);
    // The condition is still checked at scale 0, so "d" is reached, but the wait of half a second
    // never ends. Real time adds up to 20 times 0.1.
    EXPECT_EQ(worker.log, "abcd");
    EXPECT_NEAR(Time::RealNow(), 2, 1e-4);
}

TEST_F(RoutineTest, IsRefusedOnAnInactiveObject) {
    worker.object->SetActive(false);
    // Calling Say only makes the routine and runs none of it. Start refuses it and gives back a
    // handle that is already done, so the log stays empty.
    EXPECT_TRUE(worker.Start(worker.Say("no")).IsDone());
    EXPECT_EQ(worker.log, "");
}

TEST_F(RoutineTest, WaitsForTheEndOfTheFrameAfterAllUpdates) {
    worker.notes = true;
    world.Step();
    // Drops the "u" of the step before, so that the log shows one whole frame with the routine
    // after the update.
    worker.log.clear();
    worker.Start(worker.Late());
    world.Step();
    EXPECT_EQ(worker.log, "uend");
}

}  // namespace
}  // namespace engine
