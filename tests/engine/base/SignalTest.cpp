/*
 * Checks who hears a Signal, in what order, and what happens when handlers, their owners or the
 * signal itself change during a raise; the last tests turn to Log, which passes its lines on
 * through a signal. The fixture's Raise empties the shared list, lets the signal run its handlers,
 * which write into that list, and returns what they wrote. Two of the Log tests take over standard
 * error and give it back.
 */
#include <gmock/gmock.h>

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include <fcntl.h>
#include <unistd.h>

#include "engine/base/Signal.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

using testing::ElementsAre;

class SignalTest : public testing::Test {
protected:
    /// Somebody who writes down what is heard, under a name.
    struct Listener : Referable {
        Listener(SignalTest* test, std::string name) : test(test), name(std::move(name)) {}
        virtual void Hear(int number) { test->heard.push_back(name + std::to_string(number)); }
        void HearNothing() { test->heard.push_back(name); }
        std::string ReferenceName() const override { return name; }

        SignalTest* test;
        std::string name;
    };

    std::vector<std::string> Raise(int number) {
        heard.clear();
        signal.Raise(number);
        return heard;
    }

    Signal<int> signal;
    std::vector<std::string> heard;
    Listener a{this, "a"};
    Listener b{this, "b"};
};

TEST_F(SignalTest, HandlersRunInOrderAndTheLatestIsTheOneThatLeaves) {
    signal.Connect(&a, &Listener::Hear);
    signal.Connect(&b, &Listener::HearNothing);
    signal.Connect(&a, &Listener::Hear);
    EXPECT_THAT(Raise(1), ElementsAre("a1", "b", "a1"));

    // Of a's two connections the later one goes, so a stays ahead of b; removing the first would
    // give b and then a2.
    signal.Disconnect(&a, &Listener::Hear);
    EXPECT_THAT(Raise(2), ElementsAre("a2", "b"));

    signal.Disconnect(&b, &Listener::Hear);  // that one was never connected
    EXPECT_THAT(Raise(3), ElementsAre("a3", "b"));
}

TEST_F(SignalTest, ARaiseGoesOverTheListAsItWas) {
    // Declared before it is filled, because the lambda has to name its own subscription.
    Subscription once;
    once = signal.Connect([&](int) {
        heard.push_back("once");
        signal.Disconnect(once);
        signal.Disconnect(&a, &Listener::Hear);
        signal.Connect(&b, &Listener::Hear);
    });
    signal.Connect(&a, &Listener::Hear);
    // Handler a is disconnected and b connected during the first raise, but both changes show only
    // in the second.
    EXPECT_THAT(Raise(1), ElementsAre("once", "a1"));
    EXPECT_THAT(Raise(2), ElementsAre("b2"));
}

TEST_F(SignalTest, ASubscriptionEndsWithItsOwnerInTheMiddleOfARaise) {
    auto guest = std::make_unique<Listener>(this, "guest");
    signal.Connect(&a, &Listener::Hear);
    // The death of an owner is stronger than a disconnection: guest's handlers are in the list
    // being run, yet they are skipped, as calling them would use a dead object.
    signal.Connect([&](int) { guest.reset(); });
    signal.Connect(guest.get(), &Listener::Hear);
    signal.Connect(guest.get(), [this](int) { heard.push_back("guest's lambda"); });
    signal.Connect(&b, &Listener::Hear);
    EXPECT_THAT(Raise(1), ElementsAre("a1", "b1"));
}

TEST_F(SignalTest, TheSignalItselfMayGoInTheMiddleOfARaise) {
    auto passing = std::make_unique<Signal<int>>();
    // Destroys the signal whose Raise is running. The next handler must still be called, so the
    // raise can't rely on the signal's own memory from here on.
    passing->Connect([&](int) { passing.reset(); });
    passing->Connect(&a, &Listener::Hear);
    passing->Raise(1);
    EXPECT_THAT(heard, ElementsAre("a1"));
}

TEST_F(SignalTest, AnExceptionIsLoggedAndTheOthersStillRun) {
    const Mistakes mistakes;
    signal.Connect(&b, [](int) { throw std::runtime_error("the lamp fell"); });
    signal.Connect(&a, &Listener::Hear);
    EXPECT_THAT(Raise(1), ElementsAre("a1"));
    EXPECT_THAT(mistakes.lines, ElementsAre("event handler of b: the lamp fell"));
}

TEST_F(SignalTest, EndingALambdasSubscriptionLeavesOperationsAlone) {
    // As many numbers as there may be places in a class's table of virtual operations.
    for (int i = 0; i < 40; ++i) {
        const Subscription ended = signal.Connect([](int) {});
        signal.Connect(&a, &Listener::Hear);
        // If a lambda's subscription were mistaken for a pointer to the virtual Hear, this would
        // take away one of a's handlers.
        signal.Disconnect(ended);
    }
    EXPECT_EQ(Raise(1).size(), 40U);
}

TEST(LogTest, TheConsoleHearsOnceOfWhatGoesWrongInEachFrame) {
    const Mistakes mistakes;
    testing::internal::CaptureStderr();
    for (int frame = 0; frame < 3; ++frame) {
        Log::Error("the anchor is lost");
        Log::Warning("fog");
        Log::Info("high tide");
    }
    // The repeated error and warning show once, as no new frame begins within the loop, while
    // mistakes gets each of them, 3 + 3 = 6 lines, and leaves out the information.
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "error: the anchor is lost\nwarning: fog\nhigh tide\nhigh tide\nhigh tide\n");
    EXPECT_EQ(mistakes.lines.size(), 6U);
}

TEST(LogTest, AConsoleOnAFullDiskStopsNobody) {
    const Mistakes mistakes;
    // Keeps the real standard error so that it can be restored. Writing to /dev/full fails as it
    // does on a disk without space.
    const int console = dup(STDERR_FILENO);
    const int full = open("/dev/full", O_WRONLY);
    dup2(full, STDERR_FILENO);
    EXPECT_NO_THROW(Log::Error("the log book is full"));
    dup2(console, STDERR_FILENO);
    for (const int opened : {console, full}) close(opened);
}

TEST(LogTest, AListenerThatFailsIsNotToldOfItsOwnFailure) {
    Referable owner;
    int heard = 0;
    // The handler's failure is itself something to log, and telling the same handler of it would
    // make it throw again without end.
    Log::Written().Connect(&owner, [&heard](Log::Level, const std::string&) {
        ++heard;
        throw std::runtime_error("the log book is full");
    });
    Log::Info("high tide");
    EXPECT_EQ(heard, 1);
}

}  // namespace
}  // namespace engine
