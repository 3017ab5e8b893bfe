/*
 * Lets components change the scene at random from inside their own hooks and checks after each
 * frame that the world is still consistent. Rascals count their own hooks and check the order on
 * the spot, while Walk goes through the hierarchy from outside and compares it with what the
 * look-ups return. A static set knows the rascals in memory, so objects that are never freed show
 * up as well. A budget of acts per frame keeps hooks that call for further hooks from going on
 * without end.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "tests/Content.h"

namespace engine {
namespace {

Random chance;

/// Does in every hook what a game might do at the worst moment, and keeps count of what happened to it.
class Rascal : public Component {
    DESCRIBED(Rascal, Component)
public:
    // Entered and removed with the memory, not with Destroy, so the set may hold rascals that are
    // already destroyed but not yet freed.
    Rascal() { all.insert(this); }
    ~Rascal() override { all.erase(this); }

    Ref<Rascal> friendOfMine;

    void Created() override {
        // The counter is raised before Act, as in the other hooks, because acting may lead to
        // further hooks of this same object before the call returns.
        EXPECT_EQ(created++, 0);
        Act();
    }
    void Enabled() override {
        EXPECT_EQ(created, 1);
        EXPECT_EQ(live++, 0);
        Act();
    }
    void Started() override {
        EXPECT_EQ(started++, 0);
        ExpectToBeThere();
        Act();
    }
    void FixedUpdate() override { Turn(); }
    void Update() override { Turn(); }
    void LateUpdate() override { Turn(); }
    void Disabled() override {
        EXPECT_EQ(live--, 1);
        Act();
    }
    void Destroyed() override {
        EXPECT_EQ(created, 1);
        // Whoever was enabled must have been disabled by now, so Destroyed never meets a live one.
        EXPECT_EQ(live, 0);
        EXPECT_EQ(destroyed++, 0);
        Act();
    }

    void Act();

    // The others go from 0 to 1 once, while live goes back and forth between the two.
    int created = 0, live = 0, started = 0, destroyed = 0;
    static inline std::set<Rascal*> all;
    static inline int actsLeft = 0;  ///< in this frame: hooks call for further hooks

private:
    void ExpectToBeThere() const {
        EXPECT_TRUE(IsAlive() && IsActive());
        EXPECT_EQ(live, 1);
    }
    void Turn() {
        EXPECT_EQ(started, 1);
        ExpectToBeThere();
        if (chance.Chance(0.1F)) Act();
    }
    Routine Wander(int steps) {
        for (; steps > 0; --steps) {
            // The condition may act as well, and so hide or destroy the owner while it is being
            // asked. Even if it then returns true, the routine must not go on, which the check
            // below the wait makes sure of.
            co_await Until([this] {
                if (chance.Chance(0.1F)) Act();
                return chance.Chance(0.5F);
            });
            EXPECT_TRUE(IsAlive() && object->IsActive());
            Act();
        }
    }
};
DESCRIBE(Rascal) {
    FIELDS(friendOfMine);
}

/// Anybody, in whatever state: itself, a child, somebody else, or one who is about to go.
Rascal& AnyOf(const std::set<Rascal*>& all) {
    // Needs a set that is not empty. That holds as Act is called on a rascal, which is itself in
    // the set.
    return **std::next(all.begin(), chance.Below(static_cast<int>(all.size())));
}

void Rascal::Act() {
    // Counts calls, nested ones included: with 60 left, the 61st and later ones do nothing until
    // the budget is set anew.
    if (--actsLeft < 0) return;
    Rascal& other = chance.Chance(0.4F) ? *this : AnyOf(all);
    Object& object = *other.object;
    // May turn out to be the object itself or one below it, so SetParent also gets requests that
    // would close a circle.
    Object* const parent = chance.Chance(0.2F) ? nullptr : AnyOf(all).object;
    // Copies take whole groups along and could multiply quickly, so above 150 copying and adding
    // to present objects cease.
    const bool isCrowded = all.size() > 150;
    switch (chance.Below(14)) {
        case 0: Object::Create("new", parent).Add<Rascal>(); break;
        case 1:
            // The copy's hooks have already run here and may have destroyed it. Writing to it
            // relies on its memory lasting beyond the call.
            if (!isCrowded) Copy(other, parent).friendOfMine = this;
            break;
        case 2:
            if (!isCrowded) object.Add<Rascal>();
            break;
        case 3: object.SetParent(parent, Keep::Local); break;
        case 4: object.SetActive(!object.IsActiveSelf()); break;
        case 5: object.SetActive(true); break;
        case 6: other.SetEnabled(!other.IsEnabled()); break;
        case 7: object.Destroy(); break;
        case 8: other.Destroy(); break;
        case 9: object.Prepare(); break;
        case 10: object.SetIndex(chance.Below(5)); break;
        case 11: object.MoveToFront(); break;
        case 12: other.Start(other.Wander(3)); break;
        case 13: object.MoveTo(chance.Chance(0.5F) ? Scenes::Active() : Scenes::Lasting()); break;
        default: break;
    }
}

void Walk(const Object& object, bool isAround, std::vector<Component*>& found) {
    // Works out the activity anew from the parents' state and the object's own switch, to hold it
    // against what the object reports.
    const bool isActive = isAround && object.IsActiveSelf();
    EXPECT_EQ(object.IsActive(), isActive);
    EXPECT_TRUE(object.IsAlive());
    for (Component* component : object.Components()) {
        EXPECT_TRUE(component->IsAlive() && component->object == &object);
        const auto& rascal = dynamic_cast<const Rascal&>(*component);
        // Enabled and Disabled must be balanced so that a rascal is live exactly when its object
        // is active and it is itself switched on.
        EXPECT_EQ(rascal.live, isActive && rascal.IsEnabled() ? 1 : 0);
        found.push_back(component);
    }
    int index = 0;
    for (const Object* child : object.Children()) {
        EXPECT_EQ(child->Parent(), &object);
        EXPECT_EQ(child->Index(), index++);
        // Parents are added before their children and siblings by index, which is the order
        // expected of FindAll.
        Walk(*child, isActive, found);
    }
}

TEST(StressTest, WhateverHooksDoTheWorldStaysInOrder) {
    const Content content;
    content.Write("Scenes/quay", "{}");
    for (std::uint64_t seed = 1; seed <= 20; ++seed) {
        SCOPED_TRACE(seed);
        chance.Seed(seed);
        {
            World world;
            std::vector<Ref<Rascal>> remembered;
            for (int frame = 0; frame < 500 && !testing::Test::HasFailure(); ++frame) {
                // Set before anything is created in this frame, since adding a rascal already runs
                // hooks that act.
                Rascal::actsLeft = 60;
                if (frame % 40 == 0) Scenes::LoadAlone("quay");
                // Adds at most one a frame, which fills the world again after the scene has been
                // replaced.
                if (Rascal::all.size() < 20) Object::Create("first").Add<Rascal>();
                for (Rascal* rascal : Rascal::all) remembered.emplace_back(rascal);
                world.Step();

                std::vector<Component*> found;
                for (const Scene* scene : Scenes::All())
                    for (const Object* root : scene->Roots()) Walk(*root, true, found);
                EXPECT_EQ(FindAll<Component>(Seek::All), found);
                EXPECT_EQ(Rascal::all.size(), found.size());  // the memory of all others is free
                // Only the object's activity decides here: a component that is switched off on an
                // active object is still expected among the results.
                std::erase_if(found, [](const Component* one) { return !one->object->IsActive(); });
                EXPECT_EQ(FindAll<Component>(), found);
                EXPECT_EQ(Find<Component>(), found.empty() ? nullptr : found.front());
                // A reference must be empty or lead to a rascal still in memory. Those emptied are
                // dropped afterwards, so the list does not grow over the frames.
                for (const Ref<Rascal>& one : remembered) EXPECT_TRUE(!one || Rascal::all.contains(one));
                std::erase_if(remembered, [](const Ref<Rascal>& one) { return !one; });
            }
            // Gives the hooks that run while the world is taken down something to spend too. The
            // block ends the world before the set is checked for being empty.
            Rascal::actsLeft = 60;
        }
        EXPECT_TRUE(Rascal::all.empty());
        if (testing::Test::HasFailure()) return;
    }
}

}  // namespace
}  // namespace engine
