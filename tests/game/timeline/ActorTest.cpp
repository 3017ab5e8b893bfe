/*
 * Tests how an actor and a path walker share the speed of one figure, and how often an opening
 * animation is played. The fixture writes a small figure file, loads it and gives it to both actor
 * and figure, before a test calls Init().
 */
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_PathWalker.h"
#include "tests/Content.h"

namespace Root {
namespace {

class ActorTest : public testing::Test {
protected:
    ActorTest() {
        content.Write(
            "Figures/guest",
            R"({ "class": "FigureFile", "animations": { "ambient": {}, "walk": {}, "wave": { "length": 0.2 } } })");
        actor.defaultSkeleton = engine::Assets::Load<engine::FigureFile>("Figures/guest");
        figure.SetFile(actor.defaultSkeleton);
    }

    // The content is declared first, so it is there before the world and outlives it.
    const engine::Content content;
    engine::World world;
    engine::Object& guest = engine::Object::Create("guest");
    engine::Figure& figure = guest.Add<engine::Figure>();
    ROOT_Actor& actor = guest.Add<ROOT_Actor>();
};

TEST_F(ActorTest, WhoHadToStandStillGoesOnAsQuicklyAsBefore) {
    actor.Init("", "");
    auto& walker = guest.Add<ROOT_PathWalker>();
    world.Step();
    actor.PlayAnimation("walk", true, 1.5F);
    walker.Freeze();
    EXPECT_EQ(figure.speed, 0);
    walker.Resume();
    EXPECT_EQ(figure.speed, 1.5F);
    walker.Freeze();
    // What is played during a freeze stays still, but its speed is remembered: when the walker
    // goes, the figure gets 1, the default of this call, and not the 1.5 from before.
    actor.PlayAnimation("ambient", true);
    EXPECT_EQ(figure.speed, 0);
    walker.Destroy();
    world.Step();
    EXPECT_EQ(figure.speed, 1);
}

TEST_F(ActorTest, WhatIsToBePlayedOnceIsPlayedOnceAlsoByWhoJustComes) {
    int rounds = 0;
    // Each end of an animation counts, so a wave that started over would be counted again.
    figure.ended.Connect(&actor, [&rounds](const auto&...) { ++rounds; });
    actor.Init("wave(dlp)", "");
    for (int frame = 0; frame < 60; ++frame) world.Step();
    EXPECT_EQ(rounds, 1);
}

}  // namespace
}  // namespace Root
