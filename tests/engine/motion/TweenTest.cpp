/*
 * Checks tweens, alone and in sequences, by starting them on a coin and stepping the world by
 * tenths of a second. Callbacks append letters to one shared string, so a single comparison shows
 * which of them ran, how often and in what order. Values are compared exactly where a tween has
 * ended and with a tolerance on the way. Tweens run without their handle being kept; a test keeps
 * it just to steer or question them.
 */
#include <gtest/gtest.h>

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

static_assert(CanBeDone<Tween>, "routines wait for tweens");

class TweenTest : public testing::Test {
protected:
    /// Frames of a tenth of a second.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) world.Step(0.1F);
    }
    // The word is captured by value, since the callback runs long after this call has returned.
    // The string it appends to belongs to the fixture.
    Tween::Call Says(std::string word) {
        return [this, word] { said += word; };
    }
    float X() const { return coin.transform.Position().x; }

    // Must stay above the coin: members are built in the order they are declared, and the coin is
    // created in this world.
    World world;
    Object& coin = Object::Create("coin");
    std::string said;
};

TEST_F(TweenTest, EveryEaseBeginsAtNothingAndEndsAtAll) {
    // Goes through the enum by name, so a newly added ease is tested without a change here. Flash
    // is the exception that comes back to 0 at its end. The values at 0.001 and 0.999 catch a
    // curve that is right at its ends but jumps next to them.
    for (const std::string_view name : EnumNames<Ease>()) {
        SCOPED_TRACE(name);
        const Ease ease = *EnumFrom<Ease>(name);
        EXPECT_EQ(Eased(ease, 0), 0);
        EXPECT_EQ(Eased(ease, 1), ease == Ease::Flash ? 0 : 1);
        EXPECT_NEAR(Eased(ease, 0.001F), 0, 0.05F);
        EXPECT_NEAR(Eased(ease, 0.999F), ease == Ease::Flash ? 0 : 1, 0.05F);
    }
}

TEST_F(TweenTest, RunsThroughDelayStepsAndEnd) {
    // The first frame uses up the delay, the second is halfway at 5, and the end is set to exactly
    // 10. Then is heard before Finally.
    const Tween tween = MoveTo(coin, {10, 0}, 0.2F)
                            .After(0.1F)
                            .With(Ease::Linear)
                            .OnStep(Says("s"))
                            .Then(Says("t"))
                            .Finally(Says("f"));
    Frames(1);
    EXPECT_EQ(X(), 0);
    coin.SetActive(false);  // hidden ones go on
    Frames(1);
    EXPECT_NEAR(X(), 5, 1e-3);
    EXPECT_TRUE(tween.IsRunning());
    Frames(2);
    EXPECT_EQ(X(), 10);
    EXPECT_TRUE(tween.IsDone());
    EXPECT_EQ(said, "ssstf");
}

TEST_F(TweenTest, OfNoSecondsEndsInItsFirstFrameEvenInAPause) {
    Time::SetScale(0);
    // With the scale at 0 the move of no seconds still ends and says "t". The one of a second
    // makes no step, and the unscaled change of 0.2 seconds steps twice, hence "tuu".
    MoveTo(coin, {3, 0}, 0).Then(Says("t"));
    MoveTo(Object::Create("other"), {3, 0}, 1).OnStep(Says("s"));
    Change(coin, 0, 1, 0.2F, [this](float) { said += "u"; }).Unscaled();
    Frames(3);
    EXPECT_EQ(X(), 3);
    EXPECT_EQ(said, "tuu");
}

TEST_F(TweenTest, KilledItNeverCompletesAndSaysFarewellInsideTheCall) {
    Tween tween = MoveTo(coin, {10, 0}, 1).Then(Says("t"));
    // The callback runs inside Kill, before that call returns. It must bear a second Kill without
    // being called again, and a new tween started on the same object must survive the killing that
    // is under way.
    tween.Finally([&] {
        said += "f";
        tween.Kill();  // again, from inside
        MoveTo(coin, {-5, 0}, 0.1F).Then(Says("n"));
    });
    Frames(1);
    tween.Kill();
    EXPECT_EQ(said, "f");
    Frames(2);
    EXPECT_EQ(said, "fn");
    EXPECT_EQ(X(), -5);
    // A killed tween cannot be revived, so the coin stays where the later move has put it.
    tween.Play();
    Frames(1);
    EXPECT_EQ(X(), -5);
}

TEST_F(TweenTest, EndsSilentlyWithWhatItMovesAndSparesThoseWhoAreGone) {
    const Tween tween = MoveTo(coin, {1, 0}, 0.3F).OnStep(Says("s")).Then(Says("t")).Finally(Says("f"));
    const Tween whole = Sequence().Add(ScaleTo(coin, 2, 0.3F)).Call(Says("c")).Start();
    Object& listener = Object::Create("listener");
    Object& other = Object::Create("other");
    // The other object outlives the call, so its tween does run. The callback tied to the
    // destroyed listener is skipped, the next one destroys the moved object itself, and Finally is
    // still heard after that, which leaves just "o".
    MoveTo(other, {1, 0}, 0.1F).Then(&listener, Says("l")).Then(&other, &Object::Destroy).Finally(Says("o"));
    coin.Destroy();
    listener.Destroy();
    EXPECT_TRUE(tween.IsDone() && whole.IsDone());
    Frames(5);
    EXPECT_EQ(said, "o");
}

TEST_F(TweenTest, ANewOneReplacesTheOldOneOfItsKind) {
    MoveTo(coin, {10, 0}, 1).Then(Says("t")).Finally(Says("f"));
    ScaleTo(coin, 3, 0.3F).Then(Says("s"));
    Frames(1);
    // Replacing happens when the new move begins, not when it is asked for. Started at 0.1 with a
    // delay of 0.15, it takes over at 0.25, so nothing has been said at 0.2. The old move then
    // says "f" without "t", the scaling, being of another kind, ends undisturbed with "s", and the
    // new move ends at 0.45 with "n".
    MoveLocallyTo(coin, {-1, 0}, 0.2F).After(0.15F).Then(Says("n"));
    Frames(1);
    EXPECT_EQ(said, "");
    Frames(3);
    EXPECT_EQ(said, "fsn");
    EXPECT_EQ(X(), -1);
    EXPECT_EQ(coin.transform.Scale().x, 3);
}

TEST_F(TweenTest, WaitsPausedAndPlaysBackAndForth) {
    Tween pulse = ScaleTo(coin, 2, 1).With(Ease::Linear).Repeat(-1, true);
    pulse.Pause();
    const auto scale = [this] { return coin.transform.Scale().x; };
    Frames(3);
    EXPECT_EQ(scale(), 1);
    pulse.Play();
    Frames(34);
    // After 3.4 seconds the fourth stretch, a backward one, is 0.4 along: 2 - 0.4 = 1.6.
    EXPECT_NEAR(scale(), 1.6F, 1e-3);  // on its way back for the second time
    pulse.SetSpeed(2);
    // Playing back heads straight for the beginning and does not retrace the earlier rounds. At
    // double speed two frames take off 0.4, from 1.6 to 1.2, and a third reaches 1 and ends it.
    pulse.PlayBack();
    Frames(2);
    EXPECT_NEAR(scale(), 1.2F, 1e-3);
    EXPECT_TRUE(pulse.IsRunning());
    Frames(1);
    EXPECT_EQ(scale(), 1);
    EXPECT_TRUE(pulse.IsDone());
    pulse.Play();
    Frames(2);
    EXPECT_NEAR(scale(), 1.4F, 1e-3);
    // Rewinding also pauses, so the following frames change nothing. Complete goes to the end
    // value of 2 even though the repeats are endless.
    pulse.Rewind();
    EXPECT_EQ(scale(), 1);
    Frames(2);
    EXPECT_EQ(scale(), 1);
    pulse.Complete();
    EXPECT_EQ(scale(), 2);
    EXPECT_TRUE(pulse.IsDone());
}

TEST_F(TweenTest, GoesOnToANewEndFromWhereItIs) {
    Tween tween = MoveTo(coin, {10, 0}, 0.2F).With(Ease::Linear);
    Frames(1);
    // The coin is at (5, 0) here. The way to the new end takes the full 0.2 seconds again, so one
    // frame later y is 5 and not yet 10.
    tween.ChangeEnd({5, 10});
    Frames(1);
    EXPECT_NEAR(coin.transform.Position().y, 5, 1e-3);
    Frames(1);
    EXPECT_EQ(Vector2(coin.transform.Position()), (Vector2{5, 10}));
}

TEST_F(TweenTest, ASequenceIsSteeredAsOne) {
    Object& star = Object::Create("star");
    // One round lasts 0.4 seconds: the move and the joined scaling begin together, "c" follows at
    // 0.2, the wait lasts until 0.3 and the last move until 0.4. Then and Call speak in each
    // round, while Finally speaks once per part, so the second round adds "a" and "c" but neither
    // "b" nor "d".
    Tween whole = Sequence()
                      .Add(MoveTo(coin, {1, 0}, 0.2F).Then(Says("a")))
                      .Join(ScaleTo(star, 2, 0.1F).Finally(Says("b")))
                      .Call(Says("c"))
                      .Wait(0.1F)
                      .Add(MoveTo(coin, {3, 0}, 0.1F).With(Ease::Linear).Finally(Says("d")))
                      .Start()
                      .Repeat(2)
                      .Then(Says("!"));
    Frames(2);
    EXPECT_EQ(X(), 1);
    EXPECT_EQ(said, "bac");
    Frames(1);
    EXPECT_EQ(X(), 1);
    Frames(2);  // the second round begins where the first did
    EXPECT_EQ(said, "bacd");
    EXPECT_GT(X(), 0);
    EXPECT_LT(X(), 1);
    whole.Pause();
    Frames(3);
    EXPECT_EQ(said, "bacd");
    // Complete works on a paused sequence too and still makes the callbacks that lie ahead.
    whole.Complete();
    EXPECT_EQ(said, "bacdac!");
    EXPECT_EQ(X(), 3);
}

TEST_F(TweenTest, AKilledSequenceLetsEachPartSayFarewell) {
    Object& star = Object::Create("star");
    const auto start = [&] {
        return Sequence()
            .Add(MoveTo(coin, {1, 0}, 0.3F).Finally(Says("a")))
            .Add(ScaleTo(star, 2, 0.1F).Finally(Says("b")))
            .Start()
            .Finally(Says("c"));
    };
    // Parts that have not begun say farewell as well, in their order, and the whole comes last.
    start().Kill();
    EXPECT_EQ(said, "abc");
    start();
    Frames(2);
    // The part for the star would begin at 0.3 and has not run yet, but killing it ends the whole
    // sequence.
    KillTweens(star);
    EXPECT_EQ(said, "abcabc");
    start();
    Frames(1);
    MoveTo(coin, {0, 0}, 0.1F);  // replaces a part, and so the whole
    Frames(3);
    EXPECT_EQ(said, "abcabcabc");
    EXPECT_EQ(star.transform.Scale().x, 1);
}

TEST_F(TweenTest, ABlowComesBackExactlyToWhereItBegan) {
    coin.transform.SetScale(Vector2{0.7F, 0.3F});
    const Vector2 before = coin.transform.Scale();
    PunchScale(coin, {-0.15F, 0.15F}, 0.5F);
    world.Step(0.02F);
    EXPECT_LT(coin.transform.Scale().x, before.x);
    // Hits while the first blow is still under way. It has to come back to the scale from before
    // both blows, not to the bent one it finds. The comparison is exact, so adding and subtracting
    // offsets with rounding errors would not do.
    PunchScale(coin, {1, 1}, 0.5F, 3, 0);
    Frames(2);
    EXPECT_NE(coin.transform.Scale(), before);
    Frames(4);
    EXPECT_EQ(coin.transform.Scale(), before);

    PunchScale(coin, {1, 1}, 0.5F, 3, 0);
    Frames(1);
    // Killing a blow puts the scale back at once, without another frame.
    KillTweens(coin);
    EXPECT_EQ(coin.transform.Scale(), before);

    PunchPosition(coin, {1, 0}, 0.5F);
    MoveTo(coin, {4, 0}, 0.3F);  // both at once
    Frames(6);
    EXPECT_EQ(X(), 4);
}

TEST_F(TweenTest, MovesSmoothlyThroughAllPoints) {
    std::vector<Vector2> seen;
    MoveAlong(coin, {{4, 4}, {8, 0}}, 1).With(Ease::Linear).OnStep([&] {
        seen.push_back(coin.transform.Position());
    });
    for (int i = 0; i < 100; ++i) world.Step(0.01F);
    float nearest = 10, longest = 0, shortest = 10;
    for (std::size_t i = 1; i < seen.size(); ++i) {
        nearest = std::min(nearest, Distance(seen[i], {4, 4}));
        longest = std::max(longest, Distance(seen[i - 1], seen[i]));
        shortest = std::min(shortest, Distance(seen[i - 1], seen[i]));
    }
    EXPECT_LT(nearest, 0.1F);
    // The longest step may exceed the shortest by less than a fifth, which means an even speed
    // along the curve, also around the middle point.
    EXPECT_LT(longest, shortest * 1.2F);
    EXPECT_EQ(seen.back(), (Vector2{8, 0}));
}

TEST_F(TweenTest, TurnsTheShorterWayAndFadesTheGroup) {
    coin.transform.SetRotation(350);
    coin.Add<Group>();
    // From 350 to 10 is 20 degrees forwards through 0, so halfway is 0. The long way round would
    // be at 180.
    TurnTo(coin, 10, 0.2F).With(Ease::Linear);
    FadeTo(coin, 0, 0.2F).With(Ease::Linear);
    Frames(1);
    EXPECT_NEAR(coin.transform.Rotation(), 0, 1e-3);
    EXPECT_NEAR(coin.Get<Group>()->alpha, 0.5F, 1e-3);
    Frames(1);
    EXPECT_EQ(coin.transform.Rotation(), 10);
}

TEST_F(TweenTest, AnExceptionFromACallbackStopsNobodyElse) {
    const auto fail = [] { throw std::runtime_error("expected by the test"); };
    // A throwing Then keeps neither the next Then nor Finally from being called. A throw from the
    // step function of the next tween ends that tween in the same frame, so "k" is heard once
    // although it was to last a second.
    MoveTo(coin, {1, 0}, 0.1F).Then(fail).Then(Says("t")).Finally(Says("f"));
    Change(coin, 0, 1, 1, [&](float) { fail(); }).Finally(Says("k"));
    Change(coin, 0, 1, 0.1F, [&](float) {}).Then(Says("n"));
    Frames(2);
    EXPECT_EQ(said, "tfkn");
}

}  // namespace
}  // namespace engine
