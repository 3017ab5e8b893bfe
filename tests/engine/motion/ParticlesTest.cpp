/*
 * Checks when particles are sent, how long they last and where they are, by stepping a world in
 * frames of a tenth of a second. Make hands out a stopped emitter with a single burst of three; a
 * test changes what it needs, calls Play and reads counts or positions after a number of frames.
 * The expected numbers therefore hang on how many frames have been stepped since Play.
 */
#include <gtest/gtest.h>

#include "engine/motion/Particles.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

class ParticlesTest : public testing::Test {
protected:
    /// Flies to the right, one unit a second.
    Particles& Make(Object* parent = nullptr) {
        Object& object = Object::Create("sparks", parent);
        auto& particles = object.Add<Particles>();
        // Stopped before it is set up, so nothing is sent until a test calls Play. With a rate of
        // 0 the burst is the sole source, which makes the counts exact.
        particles.Stop();
        particles.rate = 0;
        particles.bursts = {{0, 3}};
        particles.direction = particles.spread = 0;
        return particles;
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) world.Step(0.1F);
    }

    World world;
};

TEST_F(ParticlesTest, SendsBurstsAndAStreamAndIsAliveUntilTheLastOneIsGone) {
    Particles& sparks = Make();
    EXPECT_FALSE(sparks.IsAlive());
    // Burst times count from the end of the delay: 0.25 + 0 is reached in the third frame (0.3),
    // and 0.25 + 0.35 = 0.6 before the seventh ends (0.7). An emitter still in its delay already
    // counts as alive.
    sparks.delay = 0.25F;
    sparks.bursts.push_back({0.35F, 4});
    sparks.Play();
    Frames(2);
    EXPECT_EQ(sparks.Count(), 0);
    EXPECT_TRUE(sparks.IsAlive());
    Frames(1);
    EXPECT_EQ(sparks.Count(), 3);
    Frames(4);
    EXPECT_EQ(sparks.Count(), 7);
    EXPECT_FALSE(sparks.IsPlaying());  // nothing more comes
    Frames(11);
    EXPECT_FALSE(sparks.IsAlive(true));

    sparks.delay = 0;
    sparks.bursts.clear();
    // Half a second at 40 a second gives 20. Three seconds more would go far beyond that, so the
    // count must then stay within the limit of 30.
    sparks.rate = 40;
    sparks.loops = true;
    sparks.most = 30;
    sparks.Play();
    Frames(5);
    EXPECT_NEAR(sparks.Count(), 20, 1);
    Frames(30);
    EXPECT_LE(sparks.Count(), 30);
    EXPECT_GT(sparks.Count(), 20);
    sparks.Stop();
    Frames(11);
    EXPECT_FALSE(sparks.IsAlive());
}

TEST_F(ParticlesTest, ADelayBelowZeroIsNone) {
    Particles& sparks = Make();
    sparks.delay = -1e30F;  // counting the rounds since then would never end
    sparks.loops = true;
    sparks.Play();
    Frames(1);
    EXPECT_EQ(sparks.Count(), 3);
}

TEST_F(ParticlesTest, TellsWhereTheFirstOneIs) {
    Particles& following = Make();
    Particles& staying = Make();
    staying.staysInWorld = true;
    for (Particles* sparks : {&following, &staying}) {
        sparks->object->transform.SetRotation(90);
        sparks->Play();
    }
    Frames(6);
    for (Particles* sparks : {&following, &staying}) {
        // The quarter turn sends them up instead of right. Six frames give 0.5 and not 0.6, as the
        // frame that sends the burst adds no flight.
        EXPECT_NEAR(sparks->FirstPosition().y, 0.5F, 1e-3);
        sparks->object->transform.SetPosition(Vector2{10, 0});
    }
    EXPECT_NEAR(following.FirstPosition().x, 10, 1e-3);
    EXPECT_NEAR(staying.FirstPosition().x, 0, 1e-3);
}

TEST_F(ParticlesTest, LooksTheSameOnACanvas) {
    Object& canvas = Object::Create("canvas");
    canvas.Add<Canvas>().isOnScreen = false;
    canvas.transform.SetScale(0.01F);  // a hundred pixels to the unit
    Particles& inside = Make(&canvas);
    Particles& outside = Make();
    inside.Play();
    outside.Play();
    Frames(4);
    EXPECT_NEAR(inside.WorldBounds().Width(), outside.WorldBounds().Width(), 1e-3);
    EXPECT_NEAR(inside.FirstPosition().x, outside.FirstPosition().x, 1e-3);
}

TEST_F(ParticlesTest, StandsStillInAPauseAndIsClearedWhenHidden) {
    Particles& sparks = Make();
    Particles& below = Make(sparks.object);
    below.isUnscaled = true;
    sparks.Play();  // with all below
    Frames(1);
    Time::SetScale(0);
    Frames(20);
    // The scaled one is frozen with its three, while the unscaled one below lives through two real
    // seconds and runs empty. Hiding clears at once, without a frame, and showing again plays both
    // without a call to Play.
    EXPECT_EQ(sparks.Count(), 3);
    EXPECT_EQ(below.Count(), 0);
    sparks.object->SetActive(false);
    EXPECT_EQ(sparks.Count(), 0);
    sparks.object->SetActive(true);
    EXPECT_TRUE(sparks.IsPlaying() && below.IsPlaying());
}

}  // namespace
}  // namespace engine
