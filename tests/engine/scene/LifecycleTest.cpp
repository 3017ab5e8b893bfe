/*
 * Checks which hooks a component gets, when and in what order, as objects are created, copied,
 * shown, hidden, moved and destroyed. Diarist components append a line for each hook to one shared
 * diary and may then run an action given by the test, which lets a test interfere from inside a
 * hook. Reading the diary also empties it, so each comparison covers just what happened since the
 * last one. Further tests check transforms and look-ups in the hierarchy.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

std::vector<std::string> diary;

/// Writes down which hooks ran, and does what a test tells it to do in them.
class Diarist : public Component {
    DESCRIBED(Diarist, Component)
public:
    std::function<void(Diarist&)> whenCreated, whenEnabled, whenDisabled, whenDestroyed, whenUpdated;
    Ref<Diarist> friendOfMine;

    void Created() override { Note("created", whenCreated); }
    void Enabled() override { Note("enabled", whenEnabled); }
    void Started() override { Note("started", {}); }
    void Update() override { Note("update", whenUpdated); }
    void Disabled() override { Note("disabled", whenDisabled); }
    void Destroyed() override { Note("destroyed", whenDestroyed); }

private:
    // Writes the line before it runs the action, so whatever the action causes stands below the
    // hook that caused it. An empty action is skipped, which is how Started goes without one.
    void Note(const char* hook, const std::function<void(Diarist&)>& action) {
        diary.push_back(object->Name() + " " + hook);
        if (action) action(*this);
    }
};
DESCRIBE(Diarist) {
    FIELDS(friendOfMine);
}

class LifecycleTest : public testing::Test {
protected:
    // The diary outlives the single test, so lines left by the one before have to go.
    void SetUp() override { diary.clear(); }

    static Diarist& Make(const std::string& name, Object* parent = nullptr) {
        return Object::Create(name, parent).Add<Diarist>();
    }
    // Takes the lines and leaves an empty diary behind. Called without using the result, it drops
    // the lines of the setup.
    static std::vector<std::string> Diary() { return std::exchange(diary, {}); }
    using Lines = std::vector<std::string>;

    World world;
};

TEST_F(LifecycleTest, HooksRunInOrderAndStartedRunsOnce) {
    Diarist& one = Make("one");
    // Created and Enabled run inside Add, but Started waits for the next step, where it comes
    // before the first update. Hiding and showing again brings Enabled back, never a second
    // Started.
    EXPECT_EQ(Diary(), (Lines{"one created", "one enabled"}));
    world.Step();
    world.Step();
    EXPECT_EQ(Diary(), (Lines{"one started", "one update", "one update"}));
    one.object->SetActive(false);
    world.Step();
    one.object->SetActive(true);
    world.Step();
    EXPECT_EQ(Diary(), (Lines{"one disabled", "one enabled", "one update"}));
    one.SetEnabled(false);
    world.Step();
    EXPECT_EQ(Diary(), (Lines{"one disabled"}));
}

TEST_F(LifecycleTest, ACopiedGroupIsCompleteBeforeItsFirstHook) {
    Diarist& parent = Make("parent");
    Diarist& child = Make("child", parent.object);
    // The two point at each other, so the copy can be right only if links within the group are
    // turned to the copies and not left on the originals.
    parent.friendOfMine = child;
    child.friendOfMine = parent;
    Diary();

    Diarist& copy = Copy(parent);
    // All are created before the first is enabled, so a hook in the copy can already rely on the
    // others. Single objects made by Make run both hooks one after the other.
    EXPECT_EQ(Diary(), (Lines{"parent created", "child created", "parent enabled", "child enabled"}));
    ASSERT_TRUE(copy.friendOfMine);
    EXPECT_NE(copy.friendOfMine, &child);
    EXPECT_EQ(copy.friendOfMine->object->Parent(), copy.object);
    EXPECT_EQ(copy.friendOfMine->friendOfMine, &copy);
}

TEST_F(LifecycleTest, AnInactiveObjectIsCreatedWhenItIsFirstShownOrPrepared) {
    Object& group = Object::Create("group");
    group.SetActive(false);
    // Below a hidden parent nothing runs on adding. Prepare makes up for Created alone, and
    // showing the group then brings just Enabled, not Created again.
    Make("late", &group);
    EXPECT_EQ(Diary(), Lines{});
    group.Prepare();
    EXPECT_EQ(Diary(), Lines{"late created"});
    group.SetActive(true);
    EXPECT_EQ(Diary(), Lines{"late enabled"});
}

TEST_F(LifecycleTest, CreatedAlsoRunsBelowAParentThatSwitchesItselfOff) {
    Object& shelf = Object::Create("shelf");
    shelf.SetActive(false);
    // The action can still be set after Make because Created is held back below the hidden shelf.
    // Once shown, the object switches itself off in Created: the one below is created all the
    // same, but neither is enabled.
    Make("shy", &shelf).whenCreated = [](Diarist& self) { self.object->SetActive(false); };
    Make("below", shelf.Children()[0]);
    shelf.SetActive(true);
    EXPECT_EQ(Diary(), (Lines{"shy created", "below created"}));
}

TEST_F(LifecycleTest, DestroyedObjectsAreGoneAtOnceAndSayFarewellLater) {
    Diarist& parent = Make("parent");
    Diarist& child = Make("child", parent.object);
    parent.friendOfMine = child;
    const Ref<Diarist> outside = child;
    bool reachedChild = false;
    parent.whenDestroyed = [&](Diarist& self) {
        // While Destroyed runs, the parent still reaches its child through link and hierarchy,
        // although references from outside have been empty since the call to Destroy. Calling
        // Destroy once more adds no further lines.
        reachedChild = self.friendOfMine && self.object->Children().size() == 1;
        self.object->Destroy();  // changes nothing any more
    };
    Diary();

    parent.object->Destroy();
    // References and look-ups, even those for all objects, lose it inside the call. The hooks wait
    // for the next step, where the parent is through with both of its own before the child has its
    // turn.
    EXPECT_FALSE(outside);
    EXPECT_EQ(Find<Diarist>(Seek::All), nullptr);
    EXPECT_EQ(Diary(), Lines{});
    world.Step();
    EXPECT_EQ(Diary(), (Lines{"parent disabled", "parent destroyed", "child disabled", "child destroyed"}));
    EXPECT_TRUE(reachedChild);
}

TEST_F(LifecycleTest, WhatDestroysItselfStillKnowsWhereItWas) {
    Object& street = Object::Create("street");
    Object& cart = Object::Create("cart", &street);
    Object& wheel = Object::Create("wheel", &cart);
    street.transform.SetPosition(Vector2{100, 0});
    cart.transform.SetPosition(Vector2{20, 0});
    cart.Destroy();
    // Until the next step the destroyed cart can still be asked, and it keeps its link to the
    // street: 100 + 20 = 120. The wheel lies at the cart's origin and gives the same.
    EXPECT_EQ(Vector2(cart.transform.WorldPosition()), (Vector2{120, 0}));
    EXPECT_EQ(Vector2(wheel.transform.WorldPosition()), (Vector2{120, 0}));
}

TEST_F(LifecycleTest, AnObjectKeepsItsPlaceInTheWorldAlsoInAMirroredParent) {
    Object& mirror = Object::Create("mirror");
    mirror.transform.SetScale(Vector2{-2, 2});
    mirror.transform.SetRotation(20);
    Object& hand = Object::Create("hand");
    hand.transform.SetRotation(50);
    hand.transform.SetPosition(Vector2{3, 4});
    // A point off the origin is compared as well, because the angle alone would not show a lost
    // mirroring or a wrong scale.
    const Vector2 tip = hand.transform.ToWorld(Vector2{1, 2});
    hand.SetParent(&mirror, Keep::World);
    EXPECT_NEAR(hand.transform.WorldRotation(), 50, 1e-3);
    EXPECT_LT(Distance(hand.transform.ToWorld(Vector2{1, 2}), tip), 1e-4);
}

TEST_F(LifecycleTest, ObjectsMayComeAndGoInTheMiddleOfUpdates) {
    Diarist& first = Make("first");
    Diarist& second = Make("second");
    first.whenUpdated = [&](Diarist&) {
        second.object->Destroy();
        Make("third");
    };
    world.Step();
    // The second gets no update once the first has destroyed it, and its farewell comes at the end
    // of the same step. The third is created at once but is started and updated only in the next
    // step.
    EXPECT_EQ(Diary(), (Lines{"first created", "first enabled", "second created", "second enabled", "first started",
                              "second started", "first update", "third created", "third enabled", "second disabled",
                              "second destroyed"}));
    // Emptied before the next step, or the action would reach for the second object after its
    // farewell and make yet another third.
    first.whenUpdated = {};
    world.Step();
    EXPECT_EQ(Diary(), (Lines{"third started", "first update", "third update"}));
}

TEST_F(LifecycleTest, AnExceptionFromAHookStopsNobodyElse) {
    Make("bad").whenUpdated = [](Diarist&) { throw std::runtime_error("expected by the test"); };
    Make("good");
    Diary();
    world.Step();
    EXPECT_EQ(Diary().back(), "good update");
}

TEST_F(LifecycleTest, LookUpsGoInHierarchyOrderAndSeeWhatIsActive) {
    Object& root = Object::Create("root");
    Diarist& last = Make("last", &root);
    Diarist& first = Make("first", &root);
    // Puts it before its sibling, so the order is first, deep, last, with children right after
    // their parent and not in order of creation.
    first.object->MoveToBack();
    Diarist& deep = Make("deep", first.object);
    EXPECT_EQ(FindAll<Component>(), (std::vector<Component*>{&first, &deep, &last}));
    first.object->SetActive(false);
    EXPECT_EQ(Find<Diarist>(), &last);
    EXPECT_EQ(Find<Diarist>(Seek::All), &first);
    EXPECT_EQ(root.GetAllBelow<Diarist>(), (std::vector<Diarist*>{&last}));
    // The path may begin below the root, and Seek::All also finds it under a hidden parent.
    EXPECT_EQ(FindObject("first/deep", Seek::All), deep.object);
}

TEST_F(LifecycleTest, LookUpsByNameKnowCopiesByTheirPlainNames) {
    Object& root = Object::Create("root");
    Object& lamp = Object::Create("Lamp", &root);
    Object& bulb = Object::Create("Bulb", &lamp);
    // The suffix is ignored in each part of a path, though neither object bears it. With a space
    // behind it, it is no longer that suffix and nothing is found.
    EXPECT_EQ(FindObject("Lamp(Clone)/Bulb(Clone)"), &bulb);
    EXPECT_EQ(root.FindChild("Lamp(Clone)/Bulb(Clone)"), &bulb);
    EXPECT_EQ(root.FindBelow("Bulb(Clone)"), &bulb);
    EXPECT_EQ(root.FindBelow("Bulb(Clone) "), nullptr);
}

}  // namespace
}  // namespace engine
