/*
 * Checks slots and the search that moves between them. A slot passes selection and button events
 * on to whichever of its objects is active, and a RaycastSelector looks from the current slot
 * along a direction for the collider of another one. A successful search also moves the selection,
 * so calls of Go in a row walk from slot to slot, and a test that wants to start over selects its
 * start again.
 */
#include <gmock/gmock.h>

#include "engine/collide/Collider.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/ui/selection/slots/RaycastSelector.h"
#include "game/ui/selection/slots/SelectableSlot.h"
#include "game/ui/selection/slots/SelectableSlotRaycastAccessor.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

/// Remembers what it was asked.
class Thing : public SelectableObject {
    DESCRIBED(Thing, SelectableObject)
public:
    // Words are appended in the order of the calls, so one comparison checks which calls came, how
    // often and in what order.
    std::string story;
    void Select(int) override { story += "selected "; }
    void OnDeselect(int) override { story += "left "; }
    bool TryHandleButtonEvent(ActionButtonType, ActionButtonEventType) override {
        story += "pressed ";
        return true;
    }
};
DESCRIBE(Thing) {}

class SlotsTest : public testing::Test {
protected:
    // Slot and accessor refer to each other, and both links are set by hand. The box reaches 0.2
    // to each side of its middle, which decides how far off a straight line a slot can lie and
    // still be met.
    SelectableSlotRaycastAccessor& MakeSlot(const char* name, Vector2 place) {
        Object& made = Object::Create(name);
        made.transform.SetPosition(place);
        made.Add<engine::BoxCollider>().size = {0.4F, 0.4F};
        auto& slot = made.Add<SelectableSlot>();
        slot.selectableObjects = {Object::Create("thing").Add<Thing>()};
        auto& accessor = made.Add<SelectableSlotRaycastAccessor>();
        accessor._associatedSlot = slot;
        slot.accessor = accessor;
        return accessor;
    }
    // The position found is kept in the fixture for tests to read, while the size is dropped. A
    // null result becomes a word, so that hits and misses compare alike.
    std::string Go(Vector2 direction) {
        Vector2 size;
        const SelectableSlot* const found = selector.GetSlotToByDirection(direction, {}, position, size);
        return found ? found->object->Name() : "nowhere";
    }

    engine::World world;
    engine::Mistakes mistakes;
    RaycastSelector& selector = Object::Create("selector").Add<RaycastSelector>();
    Vector2 position;
};

TEST_F(SlotsTest, ASlotIsWhatIsUsableThere) {
    const SelectableSlotRaycastAccessor& accessor = MakeSlot("place", {});
    SelectableSlot& slot = *accessor._associatedSlot;
    // MakeSlot puts exactly one Thing into the slot, so the front is that one.
    auto& first = dynamic_cast<Thing&>(*slot.selectableObjects.front());
    auto& second = Object::Create("other").Add<Thing>();
    slot.selectableObjects.emplace_back(second);
    // The first object is off but stays at the front of the list, so the slot has to pass it over
    // to reach the second.
    first.object->SetActive(false);
    slot.Select(0);
    slot.Deselect(0);
    EXPECT_TRUE(slot.TryHandleButtonEvent(ActionButtonType::ButtonRight, ActionButtonEventType::ButtonDown));
    EXPECT_EQ(second.story, "selected left pressed ");
    EXPECT_EQ(first.story, "");

    // Now both objects are off. The accessor counts as inactive, selecting must do no harm, and a
    // button press is reported as not handled.
    second.object->SetActive(false);
    EXPECT_FALSE(accessor.IsActive());
    slot.Select(0);
    EXPECT_FALSE(slot.TryHandleButtonEvent(ActionButtonType::ButtonRight, ActionButtonEventType::ButtonDown));
}

TEST_F(SlotsTest, ADirectionLeadsToTheNearestSlotStraightAhead) {
    SelectableSlotRaycastAccessor& start = MakeSlot("start", {0, 0});
    // Lies 0.1 above the line, less than the 0.2 that its box reaches, so a ray straight to the
    // right still meets it.
    SelectableSlotRaycastAccessor& near = MakeSlot("near", {1.5F, 0.1F});
    MakeSlot("far", {3.5F, 0});
    MakeSlot("above", {0, 2});
    // The search goes by colliders, so the slots get a step in the world before the first one.
    world.Step();
    selector.Select(&start);
    EXPECT_EQ(Go({1, 0}), "near");
    EXPECT_NEAR(Distance(position, {1.5F, 0.1F}), 0, 0.001F);
    // Starts from near, at x 1.5, because the search before moved the selection there; far at 3.5
    // is next.
    EXPECT_EQ(Go({1, 0}), "far");
    EXPECT_EQ(Go({1, 0}), "nowhere");
    EXPECT_EQ(selector.currentSlot->object->Name(), "far") << "it stays where it was";

    selector.Select(&start);
    EXPECT_EQ(Go({0, 1}), "above");
    selector.Select(&start);
    auto& group = Object::Create("group").Add<RaycastAccessorsGroup>();
    // The null entry must be reported once and passed over, while near still joins the group. The
    // start is in no group, so near is no longer a target for it and the search goes on to far.
    group.accessorsWithinGroup = {near, nullptr};
    group.Init();
    EXPECT_EQ(Go({1, 0}), "far") << "the near one belongs to others";
    EXPECT_THAT(mistakes.lines, testing::ElementsAre(testing::HasSubstr("contains null")));
}

TEST_F(SlotsTest, ASearchEndsWhateverItsNumbersAre) {
    selector.Select(&MakeSlot("start", {0, 0}));
    MakeSlot("next", {1, 0});
    world.Step();
    // A search that advances by this factor would stand still at 0. It has to end all the same,
    // and still find the slot one unit away.
    selector._stepFactor = 0;
    EXPECT_EQ(Go({1, 0}), "next");
    // Nothing lies to the right at this height, since next is 3 units higher. With the range at 0
    // as well, the search must give up instead of looping.
    selector.Select(&MakeSlot("other", {0, -3}));
    selector._castRange = 0;
    EXPECT_EQ(Go({1, 0}), "nowhere");
}

}  // namespace
}  // namespace Root
