/*
 * Checks how somebody finds and walks a way over a small graph of places, from the guides alone up
 * to whole walks that arrive, fail or are broken off. The fixture builds the places under an
 * inactive parent; Begin then lets the graph read them and puts the walker on one. From there a
 * test sends the walker off, lets simulated time pass with Walk, and looks at the position, the
 * notes left by the callbacks and the collected mistakes. The last two tests leave the graph
 * inactive and drive ROOT_Movement directly.
 */
#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "game/core/CONSTANTS.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/events/TimelinePlace.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_MovementGraph.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timeline/walking/ROOT_PathWalker.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::Object;
using testing::HasSubstr;
using Node = ROOT_MovementGraphNode;

/// A square of four places, with a way on from its upper right corner:
///
///     C D E
///     A B
class WalkingTest : public testing::Test {
protected:
    WalkingTest() {
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        CONSTANTS::LOG_FILE_NAME = "walking.csv";
        Object::Create("log").Add<ROOT_DebugManager>();
        // The parent stays off until Begin, so the graph is added and switched on only when the
        // places and their ties are complete.
        graph.SetActive(false);
        for (const auto& [name, at] :
             {std::pair{"A", Vector2{0, 0}}, {"B", {1, 0}}, {"C", {0, 1}}, {"D", {1, 1}}, {"E", {2, 1}}}) {
            Object& place = Object::Create(name, &graph);
            place.transform.SetPosition(at);
            // The right side of an assignment is evaluated first, so the Node is on the object
            // before the ROOT_PathTarget that refers to it.
            place.Add<ROOT_PathTarget>().node = place.Add<Node>();
        }
        // One call ties both directions: the tests find a way from E back to A although none is
        // set here. A one-way street needs the opposite link cut afterwards.
        Tie("A", Direction::E, "B");
        Tie("A", Direction::N, "C");
        Tie("B", Direction::N, "D");
        Tie("C", Direction::E, "D");
        Tie("D", Direction::E, "E");
    }
    ~WalkingTest() override { CONSTANTS::SET_IF_DEBUG_MODE(false); }

    void Tie(const char* from, Direction direction, const char* to) {
        Place(from).SetNeighbour(direction, &Place(to));
    }
    Node& Place(std::string_view name) { return graph.FindChild(name)->Need<Node>(); }
    ROOT_PathTarget& Target(std::string_view name) { return graph.FindChild(name)->Need<ROOT_PathTarget>(); }

    /// The graph is read, and somebody stands on a place of it.
    void Begin(std::string_view name = "A") {
        graph.Add<ROOT_MovementGraph>();
        graph.SetActive(true);
        // Two units a second, so a leg between neighbours takes half a second. The times in the
        // tests are reckoned from this.
        movement.gameplaySpeed = 2;
        walker.SetNodes(&Place(name), &Place(name));
        walker.MoveToCurrentTarget();
        world.Step();
    }
    void Walk(float seconds) {
        // Runs whole steps until the time is used up, so it can overshoot by part of a step.
        // OnLateUpdate is called by hand, and for this one actor; a second actor needs a loop of
        // its own.
        for (float time = 0; time < seconds; time += engine::Time::Delta()) {
            world.Step();
            actor.OnLateUpdate();
        }
    }
    /// Sets out, and notes how it ends.
    void Send(std::string_view name) {
        // Both endings append to the same string, so notes shows which came, how often and in what
        // order.
        walker.WalkTo(
            &Target(name), [this] { notes += "there "; }, [this] { notes += "lost "; }, false, "walk");
    }
    Vector2 Position() const { return person.transform.WorldPosition(); }

    // Members are initialised in this order, so the world exists before the objects below are
    // created and outlives the other members.
    engine::World world;
    engine::Mistakes mistakes;
    Object& graph = Object::Create("graph");
    Object& person = Object::Create("Anna");
    ROOT_Actor& actor = person.Add<ROOT_Actor>();
    ROOT_Movement& movement = person.Add<ROOT_Movement>();
    ROOT_PathWalker& walker = person.Add<ROOT_PathWalker>();
    std::string notes;
};

TEST_F(WalkingTest, GuidesLeadTheShortestWay) {
    // The diagonal counts as two, not as one step: A to D to E is 2 + 1 = 3, the same as A to B to
    // D to E.
    Tie("A", Direction::NE, "D");  // as long as the two sides
    Begin();
    EXPECT_EQ(Target("E").Guide(Place("D")), Direction::E);
    EXPECT_EQ(Target("E").GuideDistance(Place("A")), 3);
    EXPECT_EQ(Target("A").Guide(Place("E")), Direction::W);
    EXPECT_EQ(Target("A").Guide(Place("A")), Direction::None);
    auto& ways = graph.Need<ROOT_MovementGraph>();
    EXPECT_EQ(ways[Place("E")], ways[Place("E")]) << "it is worked out once";
    EXPECT_TRUE(mistakes.lines.empty());
}

TEST_F(WalkingTest, AOneWayStreetLeadsOneWay) {
    Begin();
    auto& far = graph.Need<ROOT_MovementGraph>();
    // Cuts only the link from E to D; D still leads to E. The graph has already been read by
    // Begin, so Created and SetGuides are called again to work with the change.
    Place("E").SetNeighbour(Direction::W, nullptr);
    far.Created();
    for (const char* name : {"A", "E"}) far.SetGuides(Target(name));
    EXPECT_EQ(Target("E").Guide(Place("D")), Direction::E);
    EXPECT_EQ(Target("A").Guide(Place("E")), Direction::None);
    // Exactly one report is expected: E is the only node without a way to A, and the line lists
    // the nodes that have one.
    EXPECT_THAT(mistakes.lines,
                testing::ElementsAre(HasSubstr("Node: E not found in the guides:  | A | B | C | D")));
}

TEST_F(WalkingTest, SomebodyWalksFromPlaceToPlaceWithoutAStop) {
    Begin();
    Send("E");
    // At two units a second this is 2.8 of the 3 units, so the walker is on the last leg, from D
    // to E. Between places Current() is empty.
    Walk(1.4F);
    EXPECT_EQ(notes, "");
    EXPECT_EQ(Position().y, 1);
    EXPECT_FALSE(walker.Current());
    Walk(0.2F);
    EXPECT_EQ(notes, "there ") << "three units at two a second";
    EXPECT_EQ(Position(), (Vector2{2, 1}));
    EXPECT_EQ(walker.Current(), &Place("E"));
    EXPECT_EQ(walker.PreviousTarget(), &Target("E"));
    // Being sent to where one already stands still has to report an arrival.
    Send("E");
    Walk(0.05F);
    EXPECT_EQ(notes, "there there ");
}

TEST_F(WalkingTest, WhoeverWasStoppedOnTheWayGoesOnFromTheNearestPlace) {
    Begin("C");
    Send("E");
    // About 0.4 units from C and 0.6 from D, which makes C the nearest place.
    Walk(0.2F);
    // Halt ends the walk without calling either callback: the single note at the end belongs to
    // the second walk.
    walker.Halt();
    const Vector2 stopped = Position();
    Walk(0.5F);
    EXPECT_EQ(Position(), stopped);
    Send("A");
    Walk(0.1F);
    EXPECT_LT(Position().x, stopped.x) << "back to C, which is nearer than D";
    Walk(2);
    EXPECT_EQ(Position(), (Vector2{0, 0}));
    EXPECT_EQ(notes, "there ");
}

TEST_F(WalkingTest, WhoComesToTheWaysFromBesideThemSetsOutAtOnce) {
    Begin();
    Object& other = Object::Create("Ben");
    auto& newcomer = other.Add<ROOT_Actor>();
    other.Add<ROOT_Movement>().gameplaySpeed = 2;
    world.Step();
    ROOT_PathWalker& part = TimelinePlace::WalkerOf(newcomer);
    // No current node, only one to head for. The callbacks are left empty, so the walker must
    // manage without them.
    part.SetNodes(nullptr, &Place("A"));
    part.WalkTo(&Target("B"), {}, {}, false, "walk");
    for (int frame = 0; frame < 120; ++frame) {
        world.Step();
        newcomer.OnLateUpdate();
    }
    EXPECT_EQ(part.Current(), &Place("B"));
}

TEST_F(WalkingTest, WhoWasSentBesideTheWaysFindsBackToThem) {
    Begin();
    walker.SetNodes(nullptr, nullptr);
    // Moves the person past the walker, which knows no node at this time. Send then comes while
    // this movement is still under way and has to replace it.
    movement.GoTo({3, 2}, {}, true, "walk");  // not there yet
    Walk(0.1F);
    Send("C");
    Walk(5);
    EXPECT_EQ(notes, "there ");
    EXPECT_EQ(Position(), (Vector2{0, 1}));
    EXPECT_TRUE(mistakes.lines.empty());
}

TEST_F(WalkingTest, AWayThatEndsNowhereIsReportedAndMayBeReplaced) {
    Begin("E");
    Place("E").SetNeighbour(Direction::W, nullptr);  // after the guides know it
    // The guides still point west from E, so the failure shows only when the walker tries to go.
    // Its callback starts a new walk from within, and the walker must not clear that one while it
    // finishes the old.
    walker.WalkTo(
        &Target("A"), {}, [this] { Send("E"); }, false, "walk");
    Walk(0.1F);
    EXPECT_EQ(notes, "there ") << "the new way isn't forgotten";

    Object& island = Object::Create("island");
    Object& rock = Object::Create("rock", &island);
    auto& there = rock.Add<ROOT_PathTarget>();
    there.node = rock.Add<Node>();
    island.Add<ROOT_MovementGraph>();
    notes.clear();
    // The rock belongs to another graph, so there is no guide to follow. The failure callback runs
    // inside WalkTo, before any step.
    walker.WalkTo(
        &there, {}, [this] { notes += "lost "; }, false, "walk");
    EXPECT_EQ(notes, "lost ");
    EXPECT_THAT(mistakes.lines,
                testing::Contains(testing::AllOf(HasSubstr("Walk to failure"), HasSubstr("island"))));
}

TEST_F(WalkingTest, WhoseTargetGoesMeanwhileStopsAtTheNextPlace) {
    Begin();
    Send("E");
    Walk(0.2F);
    // The walker is then about 0.4 units along the leg from A to B. It finishes that leg and
    // reports the loss at B. The expected position also relies on the way by B being taken over
    // the equally long one by C.
    Target("E").Destroy();
    Walk(2);
    EXPECT_EQ(notes, "lost ");
    EXPECT_EQ(Position(), (Vector2{1, 0}));
}

TEST_F(WalkingTest, AWalkFollowsItsAxisAndThenGoesStraight) {
    int arrivals = 0;
    // The speed comes from the animation text: 3 units along x take 0.75 s, then 1 unit along y
    // takes 0.25 s. After 0.5 s x is near 2 and y still 0; after 0.85 s x is done and y has begun.
    movement.GoTo(
        {3, 1, 4}, [&arrivals] { ++arrivals; }, true, "walk(spd=4)");
    Walk(0.5F);
    EXPECT_EQ(Position().y, 0);
    EXPECT_NEAR(Position().x, 2, 0.1F) << "four units a second";
    Walk(0.35F);
    EXPECT_EQ(Position().x, 3);
    EXPECT_GT(Position().y, 0);
    Walk(0.5F);
    EXPECT_EQ(person.transform.WorldPosition(), (Vector3{3, 1, 4}));
    EXPECT_EQ(arrivals, 1);
    EXPECT_FALSE(movement.IsMoving());
}

TEST_F(WalkingTest, WhatIsAttachedComesAlongUntilItGoesItsOwnWay) {
    auto& follower = Object::Create("Ben").Add<ROOT_Movement>();
    // Attaching a second time must not double the movement: the follower has to end at 2, like the
    // one it follows.
    ROOT_Movement::Attach(&movement, follower.object);
    ROOT_Movement::Attach(&movement, follower.object);
    movement.GoTo({2, 0}, {}, true, "walk");
    Walk(2);
    EXPECT_EQ(Vector2(follower.object->transform.WorldPosition()), (Vector2{2, 0}));
    // A walk of its own ends the attachment, so the follower keeps its x while the other goes back
    // to 0.
    follower.GoTo({2, 1}, {}, true, "walk");
    movement.GoTo({0, 0}, {}, true, "walk");
    Walk(0.5F);
    EXPECT_EQ(follower.object->transform.WorldPosition().x, 2);
}

}  // namespace
}  // namespace Root
