/*
 * Tests scenery that is switched between states, by direct calls, by the outcome of a side
 * objective and by a level that collects it. States are either children of an object, of which one
 * is shown, or objects that are switched on and off together. The fixture starts the game's
 * managers around its own world, and complaints end up in the mistakes that the tests search.
 */
#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "game/core/ROOT_EventManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/scenery/togglables/ObjectTogglable.h"
#include "game/scenery/togglables/ObjectiveDependentTogglable.h"
#include "game/scenery/togglables/SimpleTogglable.h"
#include "game/ui/level/ROOT_Objective.h"
#include "tests/game/Game.h"

namespace Root {
namespace {

using engine::Object;

class TogglablesTest : public GameTest {
protected:
    // The world is a member of this class and isn't built yet while the base class is constructed,
    // so the start has to wait until here.
    void SetUp() override { Start(world); }

    /// Of the object's children, those that are switched on.
    static std::string Shown(const Object& object) {
        // IsActiveSelf() asks for the child's own switch, so a hidden parent doesn't change the
        // answer.
        std::string names;
        for (const Object* child : object.Children())
            if (child->IsActiveSelf()) names += child->Name();
        return names;
    }
    static void AddStates(Object& object) {
        for (const char* state : {"a", "b", "c"}) Object::Create(state, &object);
    }

    engine::World world;
};

TEST_F(TogglablesTest, OneStateIsShownAtATime) {
    Object& door = Object::Create("door");
    AddStates(door);
    auto& togglable = door.Add<Togglable>();
    // Init() shows the first child. An empty state moves on to the next and wraps after the last,
    // which gives a, then b, c, a, b.
    togglable.Init();
    std::string seen = Shown(door);
    for (int i = 0; i < 4; ++i) {
        togglable.Toggle("");
        seen += Shown(door);
    }
    EXPECT_EQ(seen, "abcab");
    togglable.Toggle("c");
    EXPECT_EQ(Shown(door), "c");
    // An unknown state still hides the one shown before, so nothing is left, and the mistake is
    // logged.
    togglable.Toggle("x");
    EXPECT_EQ(Shown(door), "");
    EXPECT_THAT(
        mistakes.lines,
        testing::Contains(testing::HasSubstr("door has not child named: x. Togglable state is not correct.")));
}

TEST_F(TogglablesTest, ObjectsAreSwitchedByNumbersOrToTheOtherState) {
    std::vector<const Object*> reported;
    Managers::EventManager()->TogglableEnabled.Connect([&](Object* object) { reported.push_back(object); });
    auto& lamp = Object::Create("lamp").Add<SimpleTogglable>();
    auto& lamps = Object::Create("lamps").Add<ObjectTogglable>();
    for (int i = 0; i < 2; ++i) lamps.objectsToToggle.emplace_back(Object::Create("one of them"));
    // The two start out different, so that Reset() can be seen to restore what each was at Init()
    // and not one state for both.
    lamps.objectsToToggle[1]->SetActive(false);
    lamps.Init();

    struct Case {
        std::string state;
        bool isLampOn;
        bool areLampsOn;
    };
    // An empty state means the opposite of the present one, so the order of the steps matters. The
    // state "2" finds the lamp on but switches the group off.
    for (const Case& step :
         {Case{"0", false, false}, {"", true, true}, {"2", true, false}, {"", false, true}, {"1", true, true}}) {
        lamp.Toggle(step.state);
        lamps.Toggle(step.state);
        EXPECT_EQ(lamp.object->IsActive(), step.isLampOn) << step.state;
        for (const auto& one : lamps.objectsToToggle) EXPECT_EQ(one->IsActive(), step.areLampsOn) << step.state;
    }
    lamps.Reset();
    EXPECT_TRUE(lamps.objectsToToggle[0]->IsActive() && !lamps.objectsToToggle[1]->IsActive());
    EXPECT_THAT(reported, testing::IsEmpty());
    // Toggling by a text reported nothing to the event; toggling by a bool does.
    lamp.Toggle(false);
    EXPECT_THAT(reported, testing::ElementsAre(lamp.object));
}

TEST_F(TogglablesTest, TheFirstBehaviourOfALevelAnswersToItsSideGoal) {
    Managers::LevelLauncher()->SetLevelID("1_2");
    Object& shelf = Object::Create("shelf");
    AddStates(shelf);
    using Mode = ObjectiveDependentTogglable::ToggleMode;
    // Only the first entry for the running level counts. For "1_2" that is b, on failure: success
    // changes nothing although c asks for it, and a belongs to another level.
    shelf.Add<ObjectiveDependentTogglable>().behaviours = {
        {Mode::ToggleOnSuccess, "a", "1_1"}, {Mode::ToggleOnFail, "b", "1_2"}, {Mode::ToggleOnSuccess, "c", "1_2"}};
    world.Step();
    ROOT_Objective* const goal = nullptr;
    Managers::EventManager()->OnSideObjectiveComplete(goal, true);
    EXPECT_EQ(Shown(shelf), "abc");
    Managers::EventManager()->OnSideObjectiveComplete(goal, false);
    EXPECT_EQ(Shown(shelf), "b");
}

TEST_F(TogglablesTest, ALevelFindsThemByNameAlsoWhenTheyAreHidden) {
    auto& hidden = Object::Create("cellar").Add<SimpleTogglable>();
    hidden.object->SetActive(false);
    Object::Create("cellar").Add<SimpleTogglable>();
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    launcher.PrepareTogglables();
    EXPECT_THAT(mistakes.lines, testing::Contains(testing::HasSubstr("two togglables the same name cellar")));
    // Of two with the same name the first is kept, hidden or not. InitTogglables() then switches
    // it on, and once it is destroyed a new search finds the second.
    ASSERT_EQ(*launcher.TogglableObjects.Find("cellar"), &hidden);
    launcher.InitTogglables();
    EXPECT_TRUE(hidden.object->IsActive());
    hidden.object->Destroy();
    launcher.PrepareTogglables();
    EXPECT_NE(*launcher.TogglableObjects.Find("cellar"), nullptr) << "the other one";
}

}  // namespace
}  // namespace Root
