/*
 * Checks where colliders of different shapes lie in the world and who hears when two of them
 * touch. ColliderTest keeps a World in which its helpers create objects, and then asks the shapes
 * and the point and ray searches directly; changes to an object show in the next question, without
 * a step. ContactTest builds on it: contacts begin while the world steps, and a Feeler writes a
 * plus, a point or a minus for beginning, lasting and ending, so that a test can compare a short
 * string.
 */
#include <gmock/gmock.h>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ColliderTest : public testing::Test {
protected:
    // The place is set in world terms after the parent, so a moved parent doesn't shift it.
    template <class Shape = BoxCollider>
    static Shape& Make(Vector3 at = {}, Object* parent = nullptr) {
        auto& shape = Object::Create("area", parent).Add<Shape>();
        shape.object->transform.SetWorldPosition(at);
        return shape;
    }

    // Unlike Make, it sets no position, so the shape takes on the parent's place, turn and scale.
    // It returns the base type, which lets one table hold different shapes.
    template <class Shape, class Change>
    static Collider& Below(Object& parent, Change change) {
        auto& shape = Object::Create("area", &parent).Add<Shape>();
        change(shape);
        return shape;
    }

    World world;
};

TEST_F(ColliderTest, ShapesFollowTheirObjects) {
    Object& moved = Object::Create("moved");
    moved.transform.SetPosition(Vector2{10, 0});
    moved.transform.SetRotation(90);
    moved.transform.SetScale({-2, 1});  // local x leads down, twice as far, and local y to the left

    // A local point (x, y) lands at (10 - y, -2x). The cup's hollow holds local (0, 0), which is
    // world (10, 0), and its floor holds local (0, -1.5), which is (11.5, 0).
    const std::vector<Vector2> cup{{-2, 2}, {-2, -2}, {2, -2}, {2, 2}, {1, 2}, {1, -1}, {-1, -1}, {-1, 2}};
    std::vector<Vector2> star;
    // Twenty spikes, with points 9 degrees apart at radius 2 and 1 by turns. The outside point in
    // its case lies in a notch, 1.5 from the centre and 9 degrees from a tip.
    for (int i = 0; i < 40; ++i) star.push_back(Rotated({i % 2 ? 1.0F : 2.0F, 0}, static_cast<float>(i * 9)));

    struct Case {
        const char* name;
        Collider& shape;
        std::vector<Vector2> inside;
        std::vector<Vector2> outside;
    };
    // The circle stays a circle under the uneven scale: its radius of 1 grows by the larger factor
    // to 2, so (11.9, 0) is inside and (11.5, 1.5), about 2.12 away, is not.
    const Case cases[] = {
        {"box",
         Below<BoxCollider>(moved,
                            [](auto& it) {
                                // Local x from 0.5 to 1.5 becomes world y from -1 to -3, and local
                                // y from -1.5 to 1.5 becomes world x from 11.5 to 8.5.
                                it.size = {1, 3}, it.offset = {1, 0};
                            }),
         {{10, -2}, {11.4F, -2.9F}, {8.6F, -1.1F}},
         {{10, -0.9F}, {10, -3.1F}, {11.6F, -2}}},
        {"box of its rectangle",
         Below<BoxCollider>(moved,
                            [](auto& it) {
                                // Without a size of its own the box takes that of the transform; 2
                                // by 2 becomes 2 wide and 4 high in the world.
                                it.size = {};
                                it.object->transform.SetSize({2, 2});
                            }),
         {{10.9F, 1.9F}, {9.1F, -1.9F}},
         {{11.1F, 0}, {10, 2.1F}}},
        {"circle",
         Below<CircleCollider>(moved, [](auto& it) { it.radius = 1; }),
         {{11.9F, 0}, {10, -1.9F}},
         {{11.5F, 1.5F}, {12.1F, 0}}},
        {"capsule",
         Below<CapsuleCollider>(moved,
                                [](auto& it) {
                                    // The width of 1 doubles and the length of 6 stays, so it lies
                                    // from x = 7 to 13. Its ends are round, which leaves (12.9,
                                    // 0.9) outside.
                                    it.size = {1, 6};
                                }),
         {{12.9F, 0}, {7.1F, 0}, {11.9F, 0.9F}},
         {{12.9F, 0.9F}, {13.1F, 0}, {10, 1.1F}}},
        {"flat capsule",
         Below<CapsuleCollider>(moved,
                                [](auto& it) {
                                    // Wider than high, it runs along local x: 3 doubles to a
                                    // length of 6 down the world's y, with a thickness of 2.
                                    it.size = {3, 2};
                                }),
         {{10, 2.9F}, {10.9F, 1.9F}},
         {{10.9F, 2.9F}, {11.1F, 0}}},
        {"cup",
         Below<PolygonCollider>(moved, [&](auto& it) { it.paths = {cup}; }),
         {{11.5F, 0}, {8.5F, 3.5F}, {8.5F, -3.5F}, {11.9F, 2.2F}},
         {{10, 0}, {10.9F, 1.9F}, {10.9F, -1.9F}, {8.1F, 0}, {12.1F, 3}}},
        {"two outlines, one the other way round",
         Below<PolygonCollider>(
             moved,
             [](auto& it) {
                 // The second outline runs clockwise and has to fill like the first; the third has
                 // two points and encloses nothing.
                 it.paths = {{{0, 0}, {1, 0}, {0, 1}}, {{0, 0}, {0, -1}, {-1, 0}}, {{5, 5}, {6, 6}}};
             }),
         {{9.8F, -0.4F}, {10.2F, 0.4F}},
         {{10.2F, -0.4F}, {9.8F, 0.4F}}},
        {"star",
         Below<PolygonCollider>(moved, [&](auto& it) { it.paths = {star}; }),
         {{10, 0}, {10, -3.9F}, {11.9F, 0}},
         {Vector2{10, 0} + Vector2{std::sin(0.157F) * 1.5F, -std::cos(0.157F) * 3}}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        for (const Vector2 point : one.inside) {
            EXPECT_TRUE(one.shape.Contains(point)) << point.x << ", " << point.y;
            EXPECT_TRUE(one.shape.WorldBounds().Contains(point)) << point.x << ", " << point.y;
            EXPECT_LT(Distance(one.shape.Nearest(point), point), 1e-3F);
        }
        for (const Vector2 point : one.outside) {
            EXPECT_FALSE(one.shape.Contains(point)) << point.x << ", " << point.y;
            // The nearest point lies on the edge, which has to count as inside in spite of
            // rounding.
            EXPECT_TRUE(one.shape.Contains(one.shape.Nearest(point))) << point.x << ", " << point.y;
        }
    }
}

TEST_F(ColliderTest, WhatIsSquashedToNothingIsNotFoundAndHarmsNothing) {
    auto& crossed = Make<PolygonCollider>();
    // A bow tie whose edges cross at the origin, an outline of four equal points and an empty one.
    // The point (0.8, 0) lies in the right wing of the first.
    crossed.paths = {{{-1, -1}, {1, 1}, {1, -1}, {-1, 1}}, {{0, 0}, {0, 0}, {0, 0}, {0, 0}}, {}};
    EXPECT_THAT(CollidersAt({0.8F, 0}), ElementsAre(&crossed));
    auto& box = Make();
    for (const Vector2 scale : {Vector2{0, 1}, Vector2{0, 0}}) {
        box.object->transform.SetScale(scale);
        crossed.object->transform.SetScale(scale);
        EXPECT_THAT(CollidersAround({0, 0}, 1), IsEmpty());
        EXPECT_FALSE(FirstOnRay({-5, 0}, {1, 0}, 10).collider);
        EXPECT_FALSE(box.Overlaps(crossed));
        EXPECT_EQ(box.WorldBounds().Size().x, 0);
    }
}

TEST_F(ColliderTest, FindsTheNearestToTheCameraFirstAndThenTheLastInTheHierarchy) {
    auto& far = Make({0, 0, 5});
    auto& first = Make();
    auto& below = Make({}, first.object);
    auto& last = Make();
    auto& near = Make({0, 0, -1});
    EXPECT_THAT(CollidersAt({0, 0}), ElementsAre(&near, &last, &below, &first, &far));
    // The boxes end at x = 0.5, which is 0.5 from the centre and so within 0.6. Depth decides the
    // order but not the distance, or far would be missing.
    EXPECT_THAT(CollidersAround({1, 0}, 0.6F), ElementsAre(&near, &last, &below, &first, &far));
    EXPECT_THAT(CollidersTouching(last), ElementsAre(&near, &below, &first, &far));
    far.object->Add<OrderGroup>().order = 1;
    EXPECT_THAT(CollidersAt({0, 0}), ElementsAre(&far, &near, &last, &below, &first)) << "it is drawn over all";

    // Takes its child, below, out of the searches as well.
    first.object->SetActive(false);
    last.SetEnabled(false);
    near.object->transform.SetPosition(Vector2{3, 0});  // found there in the same frame
    far.object->layer = 12;
    auto& gone = Make();
    gone.object->Destroy();
    EXPECT_THAT(CollidersAt({0, 0}), ElementsAre(&far));
    EXPECT_THAT(CollidersAt({0, 0}, AllLayers & ~(1U << 12U)), IsEmpty());
    EXPECT_THAT(CollidersAt({3, 0}), ElementsAre(&near));
    // Being switched off keeps a collider from being found, but not from telling its bounds.
    EXPECT_EQ(last.WorldBounds(), (Rect{{-0.5F, -0.5F}, {0.5F, 0.5F}}));
}

TEST_F(ColliderTest, ARayFindsTheFirstOnItsWay) {
    auto& start = Make();
    auto& ball = Make<CircleCollider>({10, 0.2F});
    auto& wall = Make({20, 0});
    wall.size = {1, 100};
    EXPECT_EQ(FirstOnRay({0, 0}, {1, 0}, 100).collider, &start);
    EXPECT_EQ(FirstOnRay({0, 0}, {1, 0}, 100).distance, 0);
    // The direction has length 3, yet distances are in world units: the ball's left side is at
    // about 10 - 0.5 = 9.5. Passing start leaves out the box in which the ray begins.
    const RayHit hit = FirstOnRay({0, 0.2F}, {3, 0}, 100, AllLayers, &start);
    EXPECT_EQ(hit.collider, &ball);
    EXPECT_NEAR(hit.distance, 9.5F, 1e-3F);
    EXPECT_NEAR(hit.point.x, 9.5F, 1e-3F);
    EXPECT_FALSE(FirstOnRay({0, 0.2F}, {1, 0}, 9, AllLayers, &start).collider);
    EXPECT_FALSE(FirstOnRay({0, 2}, {-1, 0}, 100).collider);
    // A new capsule is 1 wide and 2 high: from the side it is met at x = -9.5 after 4.5, from
    // above at y = 1 after 4.
    auto& pill = Make<CapsuleCollider>({-10, 0});
    EXPECT_NEAR(FirstOnRay({-5, 0.3F}, {-1, 0}, 100).distance, 4.5F, 1e-3F);
    EXPECT_NEAR(FirstOnRay({-10, 5}, {0, -1}, 100).distance, 4, 1e-3F);
    pill.size = {1, 1};
    EXPECT_FALSE(FirstOnRay({-10, 5}, {1, 0}, 9).collider);
    pill.size = {1, 2};
    pill.object->transform.SetRotation(90);
    EXPECT_NEAR(FirstOnRay({-10, 5}, {0, -1}, 100).distance, 4.5F, 1e-3F);
    // Nearly along the wall.
    const RayHit grazing = FirstOnRay({19.4F, -49}, {0.002F, 1}, 100);
    EXPECT_EQ(grazing.collider, &wall);
    // The ray needs 0.1 in x to get from 19.4 to the wall's side at 19.5, which takes 50 in y, so
    // it arrives at -49 + 50 = 1.
    EXPECT_NEAR(grazing.point.y, 1, 0.1F);
}

/// Writes down whom its object's areas touch, and does what a test tells it to.
class Feeler : public Component, public ContactListener {
    DESCRIBED(Feeler, Component)
public:
    std::string felt;
    std::function<void(Collider& other)> whenBegan;

    void ContactBegan(Collider& own, Collider& other) override {
        Note('+', own, other);
        // Called after the plus is written, so that whatever it destroys or throws can't lose the
        // note.
        if (whenBegan) whenBegan(other);
    }
    void ContactGoesOn(Collider& own, Collider& other) override { Note('.', own, other); }
    void ContactEnded(Collider& own, Collider& other) override { Note('-', own, other); }

private:
    // The three reports meet here: each has to concern an area of this object, and the other
    // collider has to be alive still, even when it is the one that leaves.
    void Note(char what, Collider& own, Collider& other) {
        EXPECT_EQ(own.object, object);
        EXPECT_TRUE(Ref<Collider>(other)) << "a dead reference";
        felt += what;
    }
};
DESCRIBE(Feeler) {}

class ContactTest : public ColliderTest {
protected:
    static Feeler& MakeFeeler(Vector3 at = {}) { return Make(at).object->Add<Feeler>(); }
    // One call brings one round of reports, so two calls in touch write a plus and a point.
    void Step() { world.Step(0.0201F); }
};

TEST_F(ContactTest, BeginsGoesOnAndEnds) {
    Feeler& feeler = MakeFeeler();
    feeler.object->Add<CircleCollider>().radius = 0.1F;  // its own areas don't count
    Collider& other = Make({5, 0});
    Step();
    EXPECT_EQ(feeler.felt, "");
    // Each box reaches 0.5 from its middle, so at a distance of 1 the edges meet, and that already
    // counts as touching.
    other.object->transform.SetPosition(Vector2{1, 0});  // edge to edge
    Step();
    Step();
    EXPECT_EQ(feeler.felt, "+.");
    other.object->transform.SetPosition(Vector2{5, 0});
    Step();
    Step();
    EXPECT_EQ(feeler.felt, "+.-");

    other.object->transform.SetPosition(Vector2{0.8F, 0});
    Step();
    feeler.object->Get<Collider>()->SetEnabled(false);  // its object is still there to hear of it
    EXPECT_EQ(feeler.felt, "+.-+-");
}

TEST_F(ContactTest, EndsForTheOtherOneWhenOneIsSwitchedOffOrGone) {
    struct Case {
        const char* how;
        std::function<void(Collider&)> leave;
    };
    // Four ways of leaving, each tried between two steps and from inside the report that the
    // contact began. The extra steps would show a second minus or a stray point.
    for (const Case& one : {Case{"area switched off", [](Collider& it) { it.SetEnabled(false); }},
                            Case{"area destroyed", [](Collider& it) { it.Destroy(); }},
                            Case{"hidden", [](Collider& it) { it.object->SetActive(false); }},
                            Case{"destroyed", [](Collider& it) { it.object->Destroy(); }}}) {
        for (const bool inTheMiddle : {false, true}) {
            SCOPED_TRACE(fmt::format("{} {}", one.how, inTheMiddle ? "in the middle of the reports" : ""));
            Collider& leaving = *MakeFeeler().object->Get<Collider>();
            Feeler& staying = MakeFeeler({0.5F, 0});
            if (inTheMiddle) staying.whenBegan = one.leave;
            Step();
            if (!inTheMiddle) one.leave(leaving);
            Step();
            Step();
            EXPECT_EQ(staying.felt, "+-");
            // The next round uses the same place, so this listener has to be out of the world
            // first.
            staying.object->Destroy();
            Step();
        }
    }
}

TEST_F(ContactTest, OneOfManyListenersMayEndItAll) {
    std::vector<Feeler*> feelers;
    // The outermost two are 0.4 apart and the boxes 1 wide, so each touches the four others.
    for (int i = 0; i < 5; ++i) feelers.push_back(&MakeFeeler({static_cast<float>(i) * 0.1F, 0}));
    feelers[1]->whenBegan = [&](Collider&) { throw std::runtime_error("expected by the test"); };
    // Destroys itself as well, while it is being told, and spares only the last.
    feelers[2]->whenBegan = [&](Collider&) {
        for (Feeler* feeler : feelers)
            if (feeler != feelers[4]) feeler->object->Destroy();
    };
    const Ref<Feeler> last = feelers[4];
    Step();
    ASSERT_TRUE(last);
    // How many contacts it hears begin depends on the order of the reports, so the counts are
    // compared: whatever began for it must have ended.
    EXPECT_EQ(std::ranges::count(last->felt, '+'), std::ranges::count(last->felt, '-'));
    const std::string felt = last->felt;
    Step();
    EXPECT_EQ(last->felt, felt);
}

}  // namespace
}  // namespace engine
