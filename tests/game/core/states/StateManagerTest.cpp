/*
 * Drives a stack of states through set, push, pop, replace and transition and checks in which
 * order their callbacks come. The states write their letter and the event into one global string,
 * which the tests compare and empty through Diary(). Initialisation and running are routines that
 * go on with the world's steps, so a check before Settle() sees what a call does at once, and a
 * check after it sees what needed frames. The last test is about the values handed over in
 * transitions and needs no world.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/states/StateManager.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

// Outlives the single test, so SetUp() empties it and Diary() takes out what it returns; each
// expectation therefore names only what happened since the last look.
std::string diary;

/// Writes down what happens to it; the letter is its own.
class NotedState : public State {
    DESCRIBED(NotedState, State)
public:
    virtual char Letter() const { return 'a'; }
    void Note(const char* what) const { diary += std::string(1, Letter()) + what + " "; }

    // The plus is written inside the call that adds the state, the exclamation mark only a frame
    // later. A state removed in between leaves a plus without its exclamation mark.
    engine::Routine Init() override {
        Note("+");
        co_await engine::NextFrame();
        Note("!");
    }
    engine::Routine Run() override {
        Note("run");
        co_await engine::NextFrame();
        Note("ran");
    }
    void Clear() override { Note("-"); }
    void OnPause() override { Note("pause"); }
    // The question mark would show that IsPaused was already reset when OnResume() came; the tests
    // expect "resume", so the flag has to be still set here.
    void OnResume() override { Note(IsPaused ? "resume" : "resume?"); }
};
DESCRIBE(NotedState) {}

class Map : public NotedState {
    DESCRIBED(Map, NotedState)
    char Letter() const override { return 'm'; }
};
DESCRIBE(Map) {}

class OnMap : public NotedState {
    DESCRIBED(OnMap, NotedState)
    char Letter() const override { return 'o'; }
    const engine::Type* PrevStateType() const override { return &Map::ClassType(); }
    // Asks for a transition and a replacement while a transition is going on. The note at the end
    // shows that both calls came back.
    void OnTransition() override {
        stateManager->OnTransition();
        stateManager->Replace<Map>();
        Note("asked");
    }
};
DESCRIBE(OnMap) {}

class OtherOnMap : public OnMap {
    DESCRIBED(OtherOnMap, OnMap)
    char Letter() const override { return 'p'; }
};
DESCRIBE(OtherOnMap) {}

/// Has nothing to show.
class Shy : public NotedState {
    DESCRIBED(Shy, NotedState)
    char Letter() const override { return 's'; }
    // Takes itself off the stack before its first wait, while the call that pushed it is still at
    // work. It writes no plus, so "s-" is its only note.
    engine::Routine Init() override {
        stateManager->Pop();
        co_return;
    }
};
DESCRIBE(Shy) {}

/// Breaks wherever it can.
class Broken : public NotedState {
    DESCRIBED(Broken, NotedState)
    char Letter() const override { return 'x'; }
    engine::Routine Init() override {
        co_await engine::NextFrame();
        throw std::runtime_error("init");
    }
    // Clear() is called when the state is taken away, so this throws in the middle of a Pop(),
    // which must still uncover the state below.
    void Clear() override { throw std::runtime_error("clear"); }
    void OnTransition() override { throw std::runtime_error("transition"); }
};
DESCRIBE(Broken) {}

class StateManagerTest : public testing::Test {
protected:
    void SetUp() override { diary.clear(); }
    std::string Diary() { return std::exchange(diary, ""); }
    void Settle() {
        for (int i = 0; i < 3; ++i) world.Step();
    }

    engine::World world;
    // Has to stand below the world, because members are made in the order of their declaration and
    // this one creates an object.
    StateManager& states = engine::Object::Create("states").Add<StateManager>();
};

TEST_F(StateManagerTest, InitialisesRunsPausesAndResumes) {
    int initialized = 0;
    states.StateInitialized.Connect([&](State*) { ++initialized; });
    // With true, Run() follows the initialisation, hence "mrun mran"; OnMap is pushed without it
    // below and stops at "o!".
    states.Set<Map>(true);
    EXPECT_EQ(Diary(), "m+ ");
    EXPECT_TRUE(states.DuringSetOrPush);
    Settle();
    EXPECT_EQ(Diary(), "m! mrun mran ");
    EXPECT_FALSE(states.DuringSetOrPush);
    states.Push<OnMap>();
    Settle();
    EXPECT_EQ(Diary(), "mpause o+ o! ");
    states.Pop();
    EXPECT_EQ(Diary(), "o- mresume ");
    EXPECT_EQ(initialized, 2);
    EXPECT_TRUE(states.IsDuring<Map>());
}

TEST_F(StateManagerTest, AStateThatIsRemovedMeanwhileDoesNotGoOnWithItsInitialisation) {
    int initialized = 0;
    states.StateInitialized.Connect([&](State*) { ++initialized; });
    states.Set<Map>();
    // Comes while Map still waits in Init(), so "m!" never appears and StateInitialized is raised
    // for OnMap alone.
    states.Set<OnMap>();
    Settle();
    EXPECT_EQ(Diary(), "m+ m- o+ o! ");
    EXPECT_EQ(initialized, 1);
    states.Push<OtherOnMap>();
    states.Pop();
    Settle();
    EXPECT_FALSE(states.DuringSetOrPush);
}

TEST_F(StateManagerTest, AStateMayMakeWayInItsOwnInitialisation) {
    int initialized = 0;
    states.Set<Map>();
    Settle();
    states.StateInitialized.Connect([&](State*) { ++initialized; });
    // Left for the map by an earlier step; a push that comes to nothing must not use it up.
    states.TransitionInformation.AddInformation("for the map", 1);
    Diary();
    states.Push<Shy>(true);
    Settle();
    EXPECT_EQ(Diary(), "mpause s- mresume ");
    EXPECT_TRUE(states.TransitionInformation.Has("for the map"));
    EXPECT_EQ(initialized, 0);
    EXPECT_FALSE(states.DuringSetOrPush);
}

TEST_F(StateManagerTest, ReplaceRemovesWhatLiesOnTheSameKindOfState) {
    states.Set<Map>();
    states.Push<OnMap>();
    Settle();
    Diary();
    // OtherOnMap also names Map as the state it lies on, so Map stays and only OnMap goes. Map is
    // told to pause again without a resume in between.
    states.Replace<OtherOnMap>();
    EXPECT_EQ(Diary(), "o- mpause p+ ");
    EXPECT_TRUE(states.IsDuring<OtherOnMap>());
    // The kind is compared exactly: OtherOnMap derives from OnMap but does not count as one.
    EXPECT_FALSE(states.IsDuring<OnMap>());
    states.OnTransition();  // which asks for another one, and for a replacement
    EXPECT_EQ(Diary(), "pasked ");
    EXPECT_TRUE(states.IsDuring<OtherOnMap>());
}

TEST_F(StateManagerTest, AStateThatBreaksIsReportedAndMakesWay) {
    const engine::Mistakes mistakes;
    int reports = 0;
    states.Broken.Connect([&reports](State*) { ++reports; });
    states.Push<Map>();
    Settle();
    states.Push<Broken>();
    Settle();
    EXPECT_EQ(reports, 1);
    EXPECT_FALSE(states.DuringSetOrPush);
    states.OnTransition();
    EXPECT_EQ(reports, 2);
    EXPECT_FALSE(states.DuringTransition);
    states.Pop();
    EXPECT_TRUE(states.IsDuring<Map>());
    EXPECT_FALSE(states.IsPaused());
    // One line each for the failures in Init(), OnTransition() and Clear().
    EXPECT_EQ(mistakes.lines.size(), 3U);
}

TEST(TransitionInformationTest, KeepsEachKindOfValueForItsTime) {
    TransitionInformation values;
    values.AddInformation("plain", 1);
    values.AddConstInformation("const", 2);
    // Lies over the plain value of the same name: the first read gives 3 and uses it up, the
    // second finds the 1 below.
    values.AddSingleReadInformation("plain", 3);
    float value = 0;
    EXPECT_TRUE(values.TryGetInformation("plain", value) && value == 3);
    EXPECT_TRUE(values.TryGetInformation("plain", value) && value == 1);
    values.AddSingleReadInformation("plain", 3);
    values.AddSingleTimeReadStringInformation("scene", "quay");
    // Takes the plain and the single-read number, but leaves the constant and the single-read
    // text, which goes only when it is read.
    values.Clear();
    EXPECT_FALSE(values.TryGetInformation("plain", value));
    EXPECT_TRUE(values.Has("const"));
    std::string text;
    EXPECT_TRUE(values.TryGetStringInformation("scene", text) && text == "quay");
    EXPECT_FALSE(values.TryGetStringInformation("scene", text));
}

}  // namespace
}  // namespace Root
