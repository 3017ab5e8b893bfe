/*
 * Covers small helpers of the scenery and the user interface, each by itself: boxes, pulses, a
 * camera follower, a random picker, a ruler, a layout group, sprite colours and spotlights. A test
 * adds the component to the fixture's object or to one of its own, sets its fields, lets time pass
 * where the effect needs frames, and then reads transforms, colours or child objects. Components
 * that act in a frame show nothing until the world has been stepped.
 */
#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layouts.h"
#include "game/platform/ROOT_CameraFollower.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/scenery/BoundingBox.h"
#include "game/scenery/ROOT_PulseObjectAnimator.h"
#include "game/scenery/ROOT_PulseRedirect.h"
#include "game/scenery/ROOT_RandomObjectPicker.h"
#include "game/scenery/ROOT_SpriteRendererColorModifier.h"
#include "game/scenery/VFXManager.h"
#include "game/ui/ROOT_Spotlight.h"
#include "game/ui/widgets/ROOT_HorizontalOrVerticalLayoutGroup.h"
#include "game/ui/widgets/ROOT_RulerSlider.h"

namespace Root {
namespace {

using engine::Object;
using engine::Vector2;

class SceneUtilitiesTest : public testing::Test {
protected:
    void Pass(float seconds) {
        // Steps of 0.05 seconds, so 0.6 makes 12 of them. Adding a half rounds to the nearest
        // count; a product that falls just short of a whole number would otherwise lose a step.
        for (int i = 0; i < static_cast<int>(seconds * 20 + 0.5F); ++i) world.Step(0.05F);
    }
    // Members are built in the order of their declaration, so the world exists before the object
    // is created.
    engine::World world;
    Object& object = Object::Create("object");
};

TEST_F(SceneUtilitiesTest, ABoxIsMeasuredFromItsObject) {
    auto& box = object.Add<BoundingBox>();
    object.transform.SetPosition(Vector2{10, 10});
    // The four sides are distances from the object, and bottom stays 0. From (10, 10) the box thus
    // runs from (9, 10) to (13, 12), and its extents are half its size.
    box.left = 1;
    box.right = 3;
    box.top = 2;
    EXPECT_EQ(Vector2(box.Center()), (Vector2{11, 11}));
    EXPECT_EQ(Vector2(box.Min()), (Vector2{9, 10}));
    EXPECT_EQ(Vector2(box.UpperRight()), (Vector2{13, 12}));
    EXPECT_EQ(box.Extents(), (Vector2{2, 1}));
}

TEST_F(SceneUtilitiesTest, APulseSwellsAndComesToRestQuickly) {
    Object& host = Object::Create("host");
    // The host sleeps while the fields are set, so the component first wakes with its target and
    // scale in place.
    host.SetActive(false);
    auto& pulse = host.Add<ROOT_PulseObjectAnimator>();
    pulse.objectToAnimate = object;
    pulse.maxPulseScale = 2;
    host.SetActive(true);
    // Waking alone starts no pulse; only ToggleAnimation() does.
    Pass(1);
    EXPECT_EQ(object.transform.Scale().x, 1);
    pulse.ToggleAnimation(true);
    Pass(1);
    EXPECT_NEAR(object.transform.Scale().x, 2, 0.05F);
    pulse.ToggleAnimation(false);
    Pass(0.6F);
    EXPECT_EQ(object.transform.Scale().x, 1);
    pulse.ToggleAnimation(true);
    Pass(0.5F);
    EXPECT_GT(object.transform.Scale().x, 1.2F);
    // Switching the host off in the middle of a pulse ends it: afterwards the object is back at
    // its own size and the pulse doesn't go on.
    host.SetActive(false);
    host.SetActive(true);
    Pass(0.5F);
    EXPECT_EQ(object.transform.Scale().x, 1);
}

TEST_F(SceneUtilitiesTest, AFollowerKeepsItsPlaceOnTheScreen) {
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    auto& cameras = Object::Create("cameras").Add<ROOT_CameraManager>();
    cameras.SetEnabled(false);  // it would look at the screen
    camera.SetCenter({1, 0});
    object.Add<ROOT_CameraFollower>();
    Pass(0.1F);
    camera.SetCenter({3, 1});
    Pass(0.1F);
    EXPECT_EQ(Vector2(object.transform.WorldPosition()), (Vector2{2, 1}));
    camera.SetCenter({0, 0});
    // The camera and the aspect change in the same frame. The follower then stays at (2, 1) and
    // takes this as its new place relative to the camera, so that the next move by (0, 1) leads to
    // (2, 2).
    cameras.CurrentAspect = 2;
    Pass(0.1F);
    EXPECT_EQ(Vector2(object.transform.WorldPosition()), (Vector2{2, 1})) << "the screen has another shape";
    camera.SetCenter({0, 1});
    Pass(0.1F);
    EXPECT_EQ(Vector2(object.transform.WorldPosition()), (Vector2{2, 2}));
    camera.SetCenter({0, 0});
}

TEST_F(SceneUtilitiesTest, APickerGoesByChance) {
    auto& picker = object.Add<ROOT_RandomObjectPicker>();
    EXPECT_TRUE(picker.GetRandomObjects().empty());
    // Each entry is drawn for by itself, even if the object is the same. A chance above 1 always
    // comes up and a negative one never, so 1000 rounds give 1000 picks and roughly half as many
    // again from the third entry.
    picker.randomObjects = {{object, 1.1F}, {object, -1}, {object, 0.55F}};
    std::size_t picked = 0;
    for (int i = 0; i < 1000; ++i) picked += picker.GetRandomObjects().size();
    EXPECT_NEAR(static_cast<double>(picked), 1500, 100);
}

TEST_F(SceneUtilitiesTest, ARulerHasMarksFromEndToEnd) {
    Object& mark = Object::Create("mark");
    Object& star = Object::Create("star");
    object.transform.SetSize({8, 1});
    object.transform.SetPosition(Vector2{10, 5});
    auto& ruler = object.Add<ROOT_RulerSlider>();
    ruler.markerImage = &mark;
    ruler.markerContainer = Object::Create("marks");
    ruler.numberOfMarkers = 4;
    // Four steps over a width of 8 around x = 10 put marks at 6, 8, 10, 12 and 14. The star takes
    // the place of mark 1, at 8; there is no mark 9, so the list fails its check.
    ruler.specialMarkersList = {{1, star}, {9, star}};
    EXPECT_FALSE(ruler.CheckMarkersList(ruler.specialMarkersList));
    ruler.UpdateNumberOfMarkers();
    const auto places = [&ruler] {
        std::vector<float> all;
        for (const Object* one : ruler.markerContainer->Children())
            if (one->IsActive()) all.push_back(one->transform.WorldPosition().x);
        return all;
    };
    EXPECT_THAT(places(), testing::ElementsAre(6, 10, 12, 14));
    EXPECT_EQ(Vector2(star.transform.WorldPosition()), (Vector2{8, 5}));
    // With two steps the marks are at 6, 10 and 14, and the star now stands for the middle one.
    // Marks left from before don't count, as places() passes over inactive ones.
    ruler.numberOfMarkers = 2;
    ruler.UpdateNumberOfMarkers();
    EXPECT_THAT(places(), testing::ElementsAre(6, 14));
}

TEST_F(SceneUtilitiesTest, ARowBecomesAColumn) {
    engine::World::Part<engine::Layouts>();
    object.transform.SetSize({100, 100});
    auto& group = object.Add<ROOT_HorizontalOrVerticalLayoutGroup>();
    Object* const children[] = {&Object::Create("a", &object), &Object::Create("b", &object)};
    for (Object* const child : children) child->transform.SetSize({20, 20});
    Pass(0.1F);
    EXPECT_EQ(children[1]->transform.Position().x - children[0]->transform.Position().x, 20);
    group.isVertical = true;
    Pass(0.1F);
    // Columns run downwards, so the first child has the greater y. The group needs no call after
    // isVertical changes; the next frames arrange it.
    EXPECT_EQ(children[0]->transform.Position().y - children[1]->transform.Position().y, 20);
}

TEST_F(SceneUtilitiesTest, ASpriteIsColouredPartByPart) {
    auto& sprite = object.Add<engine::SpriteRenderer>();
    auto& color = object.Add<ROOT_SpriteRendererColorModifier>();
    color.SetColor({0.1F, 0.2F, 0.3F, 1});
    // Each setter replaces one part and keeps the others, so the red and blue of the first call
    // are still there at the end.
    color.SetAlpha(0.5F);
    color.SetGreen(0.9F);
    EXPECT_EQ(sprite.color, (engine::Color{0.1F, 0.9F, 0.3F, 0.5F}));
}

TEST_F(SceneUtilitiesTest, ASpotlightHandsOutFreeLights) {
    Object& home = Object::Create("home");
    Object& light = Object::Create("light", &object);
    light.Add<engine::Image>();
    light.Add<engine::Animator>();
    object.SetParent(&home, engine::Keep::Local);
    auto& spotlight = object.Add<ROOT_Spotlight>();
    spotlight.searchlight = light;
    spotlight.Init(200, false);
    EXPECT_EQ(light.transform.Size(), (Vector2{200, 200}));
    Object* second = nullptr;
    // The first light counts as used, so another has to be made. It is handed out again until
    // somebody switches it on: asking doesn't reserve it.
    EXPECT_TRUE(spotlight.TryGetUnusedSearchlight(second));
    EXPECT_NE(second, &light);
    Object* again = nullptr;
    EXPECT_TRUE(spotlight.TryGetUnusedSearchlight(again));
    EXPECT_EQ(again, second) << "nobody has switched it on";
    spotlight.PrepareSearchlights(3);
    // Asking for fewer lights than there are removes none.
    spotlight.PrepareSearchlights(2);
    EXPECT_EQ(object.Children().size(), 3U);

    second->transform.SetScale(3);
    // The flag decides whether a light keeps its scale when the type is switched: with true the 3
    // stays, with false it goes back to 1.
    spotlight.SwitchSearchlightsType(ROOT_Spotlight::SearchLightType::Circle, true);
    EXPECT_EQ(second->transform.Scale().x, 3);
    spotlight.SwitchSearchlightsType(ROOT_Spotlight::SearchLightType::Circle, false);
    EXPECT_EQ(second->transform.Scale().x, 1);
    spotlight.DeactivateSearchlights();
    EXPECT_TRUE(spotlight.TryGetUnusedSearchlight(again));
    EXPECT_EQ(again, &light);
    spotlight.Reset();
    EXPECT_EQ(object.Parent(), &home);
}

TEST_F(SceneUtilitiesTest, PulsesWhatStandsForTheObject) {
    Object& cup = Object::Create("cup");
    Object& machine = Object::Create("machine");
    machine.Add<ROOT_PulseRedirect>().target = cup;
    VFXManager::DoPulse(&machine, 0.5F);
    world.Step(0.02F);
    EXPECT_NE(cup.transform.Scale(), (Vector2{1, 1}));
    EXPECT_EQ(machine.transform.Scale(), (Vector2{1, 1}));
    Pass(1);
    EXPECT_EQ(cup.transform.Scale(), (Vector2{1, 1}));
    VFXManager::DoPulse(&machine, 1, {0.2F, 0});
    // Half of a pulse of 1 second is its peak, where x has grown by the given 0.2.
    Pass(0.5F);
    EXPECT_NEAR(cup.transform.Scale().x, 1.2F, 0.05F);
    EXPECT_EQ(machine.transform.Scale(), (Vector2{1, 1}));
    Pass(1);
    EXPECT_EQ(cup.transform.Scale(), (Vector2{1, 1}));
    // A redirect to its own object must not send the pulse round in circles. No expectation
    // follows, since it is enough that the call returns.
    machine.Get<ROOT_PulseRedirect>()->target = machine;
    VFXManager::DoPulse(&machine);
}

}  // namespace
}  // namespace Root
