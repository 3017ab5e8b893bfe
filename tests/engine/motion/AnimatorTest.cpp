/*
 * Plays small animation files on an object with a child called Panel and checks what the Animator
 * does to both. Make builds the object, loads the file and hands it over; Frames then steps the
 * world by tenths of a second. Results are read from the panel's transform and colour, from the
 * words that called methods add to Popup::said, and from the logged lines. The cases cover timing,
 * triggers, layers, speeds, hiding and showing, calls that interfere with the animator, and faulty
 * files.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

/// What clips call.
class Popup : public Component {
    DESCRIBED(Popup, Component)
public:
    // Static, so that it can still be read after a call has destroyed the popup. SetUp empties it
    // for each test.
    static inline std::string said;
    // Lets a test act from inside a call, while the animator is in the middle of its frame.
    std::function<void()> whenCalled;
    float share = 0;
    int count = 0;
    void Say(std::string word) { said += word; }
    void Do() {
        said += "!";
        if (whenCalled) whenCalled();
    }
    void Hide() { object->SetActive(false); }
    void OnOpenAnimationFinish() { said += "open"; }
    void OnAnimationFinish() { said += "hidden, "; }
    void OnPopupClosed() { said += "closed"; }
};
// The animation files reach the fields and methods by these names, as in "Popup.share" or "Say",
// so a renaming here must be made in the files too.
DESCRIBE(Popup) {
    FIELDS(share, count);
    CALLS(Say, Do, Hide, OnOpenAnimationFinish, OnAnimationFinish, OnPopupClosed);
}

class AnimatorTest : public testing::Test {
protected:
    void SetUp() override { Popup::said.clear(); }

    /// An object with a picture below it, played by this file.
    Animator& Make(const std::string& name, const std::string& file) {
        // The file has to be written before the other Make loads it.
        content.Write("Animations/" + name, file);
        return Make(name);
    }
    // The panel and its renderer are made before the file is set, because the first state is
    // applied at once: with the file "Opening" the panel is already hidden when this returns.
    // popup and panel point to the parts of the object made last.
    Animator& Make(const std::string& name) {
        Object& object = Object::Create(name);
        popup = &object.Add<Popup>();
        panel = &Object::Create("Panel", &object);
        panel->Add<SpriteRenderer>();
        auto& animator = object.Add<Animator>();
        animator.SetFile(Assets::Load<AnimatorFile>(name));
        return animator;
    }
    /// Frames of a tenth of a second.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) world.Step(0.1F);
    }
    float Scale() const { return panel->transform.Scale().x; }

    World world;
    const Content content;
    Mistakes log;
    Popup* popup = nullptr;
    Object* panel = nullptr;
};

// Open names its calls out of order, to show that they are made by time. Closed begins its scale
// with null, which means whatever the scale is at that moment. Its transition has no "from", so it
// can be taken from any state.
constexpr const char* opening = R"json({
    "states": {
        "Hidden": { "clip": { "Panel": { "alpha": [[0, 0]], "active": [[0, false]] } } },
        "Open": { "ease": "Linear", "clip": { "Panel": { "scale": [[0.1, 0.5], [0.3, 1]] } },
                  "calls": [[0, "Say", "a"], [0.3, "Say", "z"], [0.2, "Say", "m"]] },
        "Closed": { "clip": { "Panel": { "scale": [[0, null], [0.2, 0, "Linear"]] } },
                    "calls": [[0.2, "Hide"], [0.2, "Say", "closed"]] } },
    "transitions": [ { "from": "Hidden", "to": "Open", "trigger": "open" },
                     { "to": "Closed", "trigger": "close" } ] })json";

TEST_F(AnimatorTest, PlaysClipsAndCallsWhatTheyName) {
    Animator& animator = Make("Opening", opening);
    EXPECT_FALSE(panel->IsActive());
    animator.SetTrigger("open");
    EXPECT_TRUE(animator.IsTriggerSet("open"));
    // A trigger stays set until a frame takes its transition. That same frame already plays 0.1
    // seconds of Open.
    Frames(1);
    EXPECT_FALSE(animator.IsTriggerSet("open"));
    EXPECT_TRUE(panel->IsActive());
    // Open names neither alpha nor active, so what Hidden changed goes back to what it was.
    EXPECT_EQ(panel->Get<SpriteRenderer>()->color.a, 1);
    EXPECT_EQ(Scale(), 0.5F);
    EXPECT_EQ(Popup::said, "a");
    Frames(1);
    // At 0.2 seconds the scale is halfway between 0.5 at 0.1 and 1 at 0.3. The state lasts 0.3
    // seconds, so its progress is 2/3.
    EXPECT_NEAR(Scale(), 0.75F, 1e-3);
    EXPECT_NEAR(animator.Progress(), 2 / 3.0F, 1e-3);
    animator.SetTrigger("close");  // interrupts, and goes on from where things are
    Frames(1);
    // Halfway through the 0.2 seconds from 0.75 to 0.
    EXPECT_NEAR(Scale(), 0.375F, 1e-3);
    Frames(1);
    // The "z" at 0.3 seconds of Open was cut off by the interruption. "closed" is still said
    // although Hide comes just before it, because both are due at the same moment.
    EXPECT_EQ(Popup::said, "amclosed");
    EXPECT_FALSE(popup->object->IsActive());
    EXPECT_EQ(log.lines, std::vector<std::string>{});
}

TEST_F(AnimatorTest, ALongFrameSkipsNoCall) {
    Animator& animator = Make("Long", R"json({ "states": {
        "First": { "calls": [[0, "Say", "1"], [0.01, "Say", "2"], [0.02, "Say", "3"]] },
        "Round": { "loops": true, "length": 0.04, "calls": [[0, "Say", "r"]] } },
        "transitions": [ { "from": "First", "to": "Round" } ] })json");
    Frames(1);
    // First ends at 0.02 with its last call and passes on without a trigger. The remaining 0.08
    // seconds are two rounds of 0.04, each of which says "r" at its start.
    EXPECT_EQ(Popup::said, "123rr");
    EXPECT_TRUE(animator.IsIn("Round"));
    EXPECT_NEAR(animator.Progress(), 2, 1e-3);
}

TEST_F(AnimatorTest, TriggersSetTogetherPlayInTurnAndALaterOneInterrupts) {
    Animator& animator = Make("Turns", R"json({ "states": {
        "Idle": {},
        "Unlock": { "calls": [[0.2, "Say", "unlock "]] },
        "Unlocked": { "calls": [[0.1, "Say", "unlocked "]] },
        "Star": { "calls": [[0.1, "Say", "star "]] } },
        "transitions": [ { "to": "Unlock", "trigger": "unlock" }, { "to": "Unlocked", "trigger": "unlocked" },
                         { "to": "Star", "trigger": "star" } ] })json");
    animator.SetTrigger("star");
    animator.SetTrigger("unlocked");
    animator.SetTrigger("unlock");
    Frames(1);
    // The order of the transitions in the file decides, not the order in which the triggers were
    // set. The others wait for the state before them to end: 0.2 + 0.1 + 0.1 seconds fit into
    // these six frames.
    EXPECT_TRUE(animator.IsIn("Unlock"));
    Frames(5);
    EXPECT_EQ(Popup::said, "unlock unlocked star ");
    animator.SetTrigger("unlock");
    Frames(1);
    // Unlock has played only 0.1 of its 0.2 seconds when the new trigger interrupts it, so it says
    // nothing this time.
    animator.SetTrigger("star");
    Frames(3);
    EXPECT_EQ(Popup::said, "unlock unlocked star star ");
}

TEST_F(AnimatorTest, StartsAnewWhenItIsShownAgainUnlessItKeepsItsState) {
    Animator& animator = Make("Pooled", R"json({ "states": {
        "Idle": {}, "Destroyed": { "clip": { "Panel": { "alpha": [[0, 0]], "scale": [[0, 3]] } } } },
        "transitions": [ { "to": "Destroyed", "trigger": "destroy" } ] })json");
    Object& piece = *animator.object;
    panel->transform.SetDepth(5);  // nothing that clips change
    animator.SetTrigger("destroy");
    Frames(1);
    EXPECT_EQ(Scale(), 3);
    piece.SetActive(false);
    // Hiding alone puts back what the clip changed, with no frame in between. The depth stays, as
    // no clip touches it.
    EXPECT_EQ(Scale(), 1);
    EXPECT_EQ(panel->Get<SpriteRenderer>()->color.a, 1);
    EXPECT_EQ(panel->transform.Depth(), 5);
    piece.SetActive(true);
    Frames(1);
    EXPECT_TRUE(animator.IsIn("Idle"));

    piece.SetActive(false);
    animator.SetTrigger("destroy");  // counts when it is shown
    piece.SetActive(true);
    // The trigger set while hidden takes effect as soon as the object is shown, before any frame.
    EXPECT_EQ(Scale(), 3);
    animator.keepState = true;
    piece.SetActive(false);
    piece.SetActive(true);
    // With keepState, hiding and showing no longer lead back to Idle. Rebind still does, and the
    // animator answers triggers again afterwards.
    EXPECT_TRUE(animator.IsIn("Destroyed"));
    animator.Rebind();
    EXPECT_EQ(Scale(), 1);
    animator.SetTrigger("destroy");
    Frames(1);
    EXPECT_EQ(Scale(), 3);
}

TEST_F(AnimatorTest, StandsStillWhenDisabledOrPausedUnlessUnscaled) {
    Animator& animator = Make("Still", R"json({ "states": { "Turn": { "ease": "Linear", "loops": true,
        "clip": { ".": { "turn": [[0, 0], [1, 10]] } }, "calls": [[0.95, "Say", "x"]] } } })json");
    const auto turn = [&] { return animator.object->transform.Rotation(); };
    Frames(1);
    EXPECT_NEAR(turn(), 1, 1e-3);
    animator.SetEnabled(false);
    // 20 frames are 2 seconds, or two whole rounds, after which the turn would be back at 1. The
    // call at 0.95 is what would betray that the animator had moved.
    Frames(20);
    animator.SetEnabled(true);
    animator.speed = 0;
    Frames(20);
    animator.speed = 2;
    Time::SetScale(0);
    Frames(20);
    EXPECT_NEAR(turn(), 1, 1e-3);
    EXPECT_EQ(Popup::said, "");
    animator.isUnscaled = true;
    Frames(1);
    // One frame at speed 2 adds 0.2 seconds to the 0.1 played before, and 0.3 of the way to 10 is
    // 3.
    EXPECT_NEAR(turn(), 3, 1e-3);
}

TEST_F(AnimatorTest, ACallMayDoAnything) {
    const std::string file = R"json({ "states": { "First": { "calls": [[0.05, "Do"], [0.05, "Say", "a"],
                                                                      [0.06, "Say", "b"]] },
                                                 "Second": { "calls": [[0, "Say", "2"]] } },
        "transitions": [ { "to": "Second", "trigger": "second" } ] })json";
    struct Case {
        const char* what;
        std::function<void(Animator&)> act;
        // What is said shows where the frame broke off. Destroying stops it at once. Hiding,
        // changing the state or taking the file away still lets "a" through, which is due at the
        // same moment as Do, but not the later "b". A trigger lets First finish before Second
        // begins.
        const char* said;
    };
    int number = 0;
    for (const Case& one : {
             Case{"destroy the object", [](Animator& animator) { animator.object->Destroy(); }, "!"},
             Case{"destroy the animator", [](Animator& animator) { animator.Destroy(); }, "!"},
             Case{"hide the object", [](Animator& animator) { animator.object->SetActive(false); }, "!a"},
             Case{"play another state", [](Animator& animator) { animator.Play("Second"); }, "!a2"},
             Case{"set a trigger", [](Animator& animator) { animator.SetTrigger("second"); }, "!ab2"},
             Case{"take the file away", [](Animator& animator) { animator.SetFile(nullptr); }, "!a"},
         }) {
        SCOPED_TRACE(one.what);
        Animator& animator = Make("Calls" + std::to_string(number++), file);
        popup->whenCalled = [&] { one.act(animator); };
        Frames(1);
        // Takes the words and empties the string for the next case.
        EXPECT_EQ(std::exchange(Popup::said, ""), one.said);
    }
}

TEST_F(AnimatorTest, LayersPlaySideBySideAndShareTriggers) {
    Animator& animator = Make("Layers", R"json({
        "states": { "MenuIn": { "clip": { "Panel": { "Popup.count": [[0, 1]] } } } },
        "layers": { "Star1": { "states": { "Hidden": {}, "Show": { "clip": { ".": { "Popup.share": [[0, 1]] } } } },
                               "transitions": [ { "to": "Show", "trigger": "show" } ] },
                    "Star2": { "states": { "Hidden": {}, "Show": { "clip": { ".": { "Popup.count": [[0, 2]] } } } },
                               "transitions": [ { "to": "Show", "trigger": "show" } ] } } })json");
    // The states outside "layers" form layer 0, which IsIn and Progress mean when no layer is
    // given.
    const int star2 = animator.Layer("Star2");
    animator.SetTrigger("show");
    Frames(1);
    // One trigger moves both stars: the first layer to take it doesn't use it up for the other.
    EXPECT_EQ(popup->share, 1);
    EXPECT_EQ(popup->count, 2);
    EXPECT_TRUE(animator.IsIn("MenuIn") && animator.IsIn("Show", star2));
    animator.PlayIn(star2, "Hidden");
    Frames(1);
    EXPECT_EQ(popup->share, 1);
    // Leaving Show gives count its old value back, while Star1 stays in its own Show and keeps
    // share at 1.
    EXPECT_EQ(popup->count, 0);
    EXPECT_FALSE(animator.IsTriggerSet("show"));
}

TEST_F(AnimatorTest, AStateMayHaveASpeedOfItsOwn) {
    Animator& animator = Make("Clock", R"json({
        "states": { "Countdown": { "length": 1, "calls": [[1, "Say", "over"]] } },
        "layers": { "Frost": { "states": { "Frozen": { "length": 1 } } } } })json");
    animator.SetStateSpeed("Countdown", 0.5F);
    Frames(10);
    // 10 frames are 1 second, of which Countdown at half speed has played 0.5. Frost runs at its
    // usual speed and is over.
    EXPECT_NEAR(animator.Progress(), 0.5F, 0.01F);
    EXPECT_EQ(animator.Progress(1), 1);
    animator.SetStateSpeed("Countdown", 0);
    Frames(30);
    EXPECT_NEAR(animator.Progress(), 0.5F, 0.01F);
    animator.SetStateSpeed("Countdown", 2);
    Frames(3);
    // 3 frames at speed 2 add 0.6 to the 0.5 already played, which passes the call at 1.
    EXPECT_EQ(Popup::said, "over");
}

TEST_F(AnimatorTest, AShiftIsFromWhereOthersPutTheObject) {
    Animator& animator = Make("Shift", R"json({ "states": {
        "In": { "ease": "Linear", "clip": { "Panel": { "shift": [[0, [0, -2]], [0.2, [0, 0]]] } } } } })json");
    panel->transform.SetPosition(Vector2{7, 1});
    Frames(1);
    // Halfway through, the shift is (0, -1), added to the position (7, 1) that was set from
    // outside.
    EXPECT_EQ(Vector2(panel->transform.Position()), (Vector2{7, 0}));
    panel->transform.SetPosition(Vector2{3, 3});
    Frames(1);
    // The shift has reached zero, and the position set in the meantime is kept instead of the
    // earlier one.
    EXPECT_EQ(Vector2(panel->transform.Position()), (Vector2{3, 3}));
    EXPECT_EQ(animator.Progress(), 1);
}

TEST_F(AnimatorTest, PopupsOpenAndCloseWithinAThirdOfASecond) {
    Assets::AddFolder("content");
    Animator& animator = Make("ui/Popup");
    auto& group = animator.object->Add<Group>();
    for (int i = 0; i < 2; ++i) {
        // Called once the group has been added, and again in the second round, so that the popup
        // can open anew after it has closed.
        animator.Rebind();
        animator.SetTrigger("InState");
        Frames(3);
        EXPECT_EQ(std::exchange(Popup::said, ""), "open");
        EXPECT_EQ(group.alpha, 1);
        EXPECT_EQ(animator.object->transform.Scale().x, 1);
        animator.SetTrigger("OutState");
        Frames(2);
        EXPECT_EQ(std::exchange(Popup::said, ""), "hidden, closed");
        EXPECT_EQ(group.alpha, 0);
    }
    EXPECT_EQ(log.lines, std::vector<std::string>{});
}

TEST_F(AnimatorTest, EachMistakeInAFileIsOneLineAndTheRestPlays) {
    Animator& animator = Make("Bad", R"json({ "states": {
        "Good": { "clip": { "Panel": { "scale": [[0, 2]], "colour": [[0, 1]], "turn": [[0, "x"], [1, 5, "Quick"], 3],
                                       "Popup.whenCalled": [[0, 1]], "Popup.enabled": 5 },
                            ".": { "active": [[0, false]] }, "Nobody": { "alpha": [[0, 1]] } },
                  "calls": [[0, "Explode"], ["x"]], "speed": 3 }, "Other": {} },
        "transitions": [ { "to": "Other", "triger": "other" }, { "to": "Nowhere", "trigger": "go" } ] })json");
    // These are the mistakes found by the time Make returns. They are cleared below, so that only
    // those that come up in playing are counted afterwards.
    EXPECT_EQ(log.lines.size(), 11U);
    EXPECT_NE(log.lines.back().find("Bad.json, transitions: there is no state 'Nowhere'"), std::string::npos)
        << log.lines.back();
    log.lines.clear();
    for (int i = 0; i < 3; ++i) {
        animator.SetTrigger("unknown");
        animator.Play("unknown");
        animator.Rebind();
        Frames(1);
    }
    // The good key for the scale plays in spite of the faulty entries beside it.
    EXPECT_EQ(Scale(), 2);
    EXPECT_TRUE(animator.IsIn("Good"));
    // Three rounds repeat the same mistakes, yet each is logged only once.
    EXPECT_EQ(log.lines.size(), 4U);  // the object, the operation, the trigger and the state
}

}  // namespace
}  // namespace engine
