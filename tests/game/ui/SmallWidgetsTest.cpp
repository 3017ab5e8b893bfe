/*
 * Checks small widgets one at a time, each built by hand from bare objects instead of from the
 * game's templates. What moves is driven by Steps, where 60 steps make one second, so a state read
 * without a step in between shows what a call does at once. Several tests rely on that difference
 * to tell a widget that starts over from one that stays as it is.
 */
#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/data/Asset.h"
#include "engine/draw/Camera.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Animators.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/World.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ConfigCondition.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/meta/collectibles/ROOT_ButtonHoldProgressBar.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/tutorial/packages/TutorialTriggerEventSO.h"
#include "game/ui/ROOT_SubViewLauncherButton.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_ViewsManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_HUDButtonActivator.h"
#include "game/ui/selection/SelectableButtonGroup.h"
#include "game/ui/selection/SelectableStation.h"
#include "game/ui/widgets/Image.h"
#include "game/ui/widgets/ROOT_Clock.h"
#include "game/ui/widgets/ROOT_SlidingHeader.h"
#include "game/ui/widgets/ROOT_UISlide.h"
#include "game/ui/widgets/Text.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::Object;

class Shop : public ROOT_SubView {
    DESCRIBED(Shop, ROOT_SubView)
public:
    std::string story;
    // Making ready and showing leave separate words, so a test can see that the first happens once
    // however often the second does.
    void InnerInit() override { story += "made ready, "; }
    void OnShow() override { story += "shown, "; }
    void OnHide() override {}
};
DESCRIBE(Shop) {}

/// Keeps a lesson waiting.
class NeverSO : public TutorialSystemPrototype::TutorialTriggerEventSO {
public:
    // The callback is dropped without being called, so a phase that waits for this event doesn't
    // go on.
    void Listen(engine::Referable&, const std::function<void()>&) override {}
};

class SmallWidgetsTest : public testing::Test {
protected:
    // The results aren't used. The calls are there so that the world has its tweens and animators
    // before a test steps it.
    SmallWidgetsTest() {
        engine::World::Part<engine::Tweens>();
        engine::World::Part<engine::Animators>();
    }

    template <class T>
    static T& Make() {
        return Object::Create("thing").Add<T>();
    }
    // Without a parent the rectangle stands on its own; with one, its position is relative to that
    // parent's anchors.
    static Object& MakeRect(engine::Vector2 size, engine::Vector2 at, Object* parent = nullptr) {
        Object& made = Object::Create("rect", parent);
        made.transform.SetSize(size);
        made.transform.SetAnchoredPosition(at);
        return made;
    }
    void Steps(int count) {
        for (int i = 0; i < count; ++i) world.Step();
    }

    // Declared first, so that it exists before the managers below are created in it and outlives
    // the references to them.
    engine::World world;
    engine::Mistakes mistakes;
    ROOT_DebugManager& log = Make<ROOT_DebugManager>();
    ROOT_InputManager& input = Make<ROOT_InputManager>();
};

TEST_F(SmallWidgetsTest, AFrozenClockStandsStill) {
    const engine::Content content;
    // The base layer runs the countdown and the second layer, Frost, the cold. Their separate
    // triggers let one layer freeze while the other stands still. Countdown is one second long
    // here and is stretched to the time that the clock is given.
    content.Write("Animations/Clock", R"json({
        "states": { "Start": {}, "Countdown": { "length": 1 } },
        "transitions": [ { "to": "Start", "trigger": "Reset" }, { "to": "Countdown", "trigger": "Countdown" } ],
        "layers": { "Frost": { "states": { "Warm": {}, "Cold": { "length": 1 } }, "transitions": [
            { "to": "Cold", "trigger": "FreezeEnter" }, { "to": "Warm", "trigger": "FreezeLeave" },
            { "to": "Warm", "trigger": "Init" } ] } } })json");
    auto& clock = Make<ROOT_Clock>();
    auto& animator = clock.object->Add<engine::Animator>();
    animator.SetFile(engine::Assets::Load<engine::AnimatorFile>("Clock"));
    clock.Init(10);
    clock.StartClock();
    // 120 steps are 2 seconds, and 2 of the 10 seconds given to Init are a progress of 0.2.
    Steps(120);
    const float before = animator.Progress();
    EXPECT_NEAR(before, 0.2F, 0.01F);
    clock.FreezeEnter();
    Steps(120);
    EXPECT_TRUE(animator.IsIn("Cold", 1));
    // Compared exactly: while the clock is frozen the base layer must not advance at all, although
    // Frost in layer 1 has moved on to Cold.
    EXPECT_EQ(animator.Progress(), before);
    clock.FreezeLeave();
    // One more second after the thaw brings 0.2 to 0.3, so the frozen two seconds are not caught
    // up.
    Steps(60);
    EXPECT_NEAR(animator.Progress(), 0.3F, 0.01F);
}

TEST_F(SmallWidgetsTest, AHeaderSlidesOutAsFarAsItsContentIsHigh) {
    // Starts at x 5 to show that sliding changes only the height and the vertical place.
    auto& header = MakeRect({300, 60}, {5, 0}).Add<ROOT_SlidingHeader>();
    header.title = MakeRect({200, 40}, {0, 0}, header.object).Add<Text>();
    header.contentParent = MakeRect({200, 100}, {0, -50}, header.object);
    header.Hide();
    EXPECT_EQ(header.object->transform.AnchoredPosition().y, 10);
    header.Show();
    // One second is enough for the slide to end, so the final values can be compared exactly.
    Steps(60);
    EXPECT_EQ(header.object->transform.SizeDelta().y, 190);
    // 95 is half of the new height of 190, and x is still the 5 from the start.
    EXPECT_EQ(header.object->transform.AnchoredPosition(), (engine::Vector2{5, 95}));
}

TEST_F(SmallWidgetsTest, SlidesComeFromOutsideTheScreenAndGoThereAgain) {
    // The slide's way out of sight is measured against the screen, and isSeen asks the camera for
    // its view.
    Make<engine::Camera>();
    auto& panel = Make<ROOT_UISlideController>();
    auto& slide = MakeRect({2, 1}, {3, 0}, panel.object).Add<ROOT_UISlide>();
    slide.slideFrom = ROOT_UISlide::SlideFrom::Left;
    panel.slideControllers = {slide};
    const auto isSeen = [&slide] {
        return slide.object->transform.WorldBounds().Overlaps(engine::Camera::ScreenView());
    };
    panel.SlideIn();
    // No step has run yet, so SlideIn itself must put the slide outside before it begins to move.
    EXPECT_FALSE(isSeen());
    Steps(60);
    // The slide ends at the x that it was given when it was made.
    EXPECT_EQ(slide.object->transform.AnchoredPosition().x, 3);
    panel.SlideOut();
    Steps(60);
    EXPECT_FALSE(isSeen());
    // Once its slides are out, the panel switches off its own object.
    EXPECT_FALSE(panel.object->IsActiveSelf());

    // Adds an empty entry, which the panel must bear. No step follows, so SlideOut has to switch
    // the panel off immediately.
    panel.slideControllers.emplace_back();
    panel.SlideIn();
    panel.SlideOut();
    EXPECT_FALSE(panel.object->IsActiveSelf()) << "at once, with nothing to slide";
}

TEST_F(SmallWidgetsTest, AHudThatIsThereStaysWhereItIs) {
    Make<engine::Camera>();
    auto& panel = Make<ROOT_UISlideController>();
    auto& slide = MakeRect({2, 1}, {3, 0}, panel.object).Add<ROOT_UISlide>();
    panel.slideControllers = {slide};
    auto& hud = panel.object->Add<ROOT_HUD>();
    const auto at = [&slide] { return slide.object->transform.AnchoredPosition().x; };
    hud.Show();
    Steps(60);
    // Showing a HUD that is already in place must change nothing. Had it started over, the slide
    // would be away from x 3 right now, as no step comes between.
    hud.Show();
    EXPECT_EQ(at(), 3);

    // Two ways for the HUD to be gone: slid out, or its object switched off. After either one,
    // Show has to begin a new slide.
    for (const bool isSlidOut : {true, false}) {
        isSlidOut ? hud.Slide(false) : hud.object->SetActive(false);
        Steps(10);
        // Needed for the case where the object was switched off; after sliding out it makes sure
        // that the HUD is on for Show.
        hud.object->SetActive(true);
        hud.Show();
        EXPECT_LT(at(), 3) << "it comes in anew";
        Steps(60);
        EXPECT_EQ(at(), 3);
    }
}

TEST_F(SmallWidgetsTest, WhatAHudKeepsOutOfSightDoesntSlideIn) {
    Make<ROOT_EventManager>();
    Make<ROOT_ConfigManager>().UIConfig = Make<ROOT_UIConfig>();  // of a game with clocks
    auto& hourglass = Make<ROOT_Clock>();
    // A clock of the other kind than the config asks for, so it has to stay hidden.
    hourglass.clockType = ROOT_Clock::ClockType::Hourglass;
    // A condition left at its defaults, which doesn't hold in this test and so keeps the button
    // hidden.
    RequiredLevelCondition never;
    auto& button = Make<ROOT_HUDButtonActivator>();
    button.visibilityCondition = never;
    for (Object* const part : {hourglass.object, button.object}) {
        part->SetActive(false);
        // The slide is added to a part that is already off. SlideIn may not switch that part on
        // against what its owner decided.
        part->Add<ROOT_UISlide>().SlideIn();
        EXPECT_FALSE(part->IsActive());
    }
}

TEST_F(SmallWidgetsTest, AStationsButtonsFollowFromWhatThereIsToDo) {
    auto& station = Make<SelectableStation>();
    // The second interaction answers to the left button and the third to the right one. The upper
    // button leads to the station itself.
    station.interaction2.interactionObject = Object::Create("kettle");
    station.interaction3.interactionObject = Object::Create("cups");
    world.Step();
    using enum ActionButtonType;
    EXPECT_EQ(station.GetInteractionGameObject(ButtonLeft)->Name(), "kettle");
    EXPECT_EQ(station.GetInteractionGameObject(ButtonRight)->Name(), "cups");
    EXPECT_EQ(station.GetInteractionGameObject(ButtonUp), station.object);
    EXPECT_TRUE(station.CheckIfActive());

    // With both objects off nothing is left to do, and the station counts as inactive.
    station.interaction2.interactionObject->SetActive(false);
    station.interaction3.interactionObject->SetActive(false);
    EXPECT_FALSE(station.CheckIfActive());
    Object& customer = Object::Create("customer");
    // The override takes the station's place for the upper button and is enough by itself to make
    // the station active again.
    station.SetOverrideGameObject(&customer);
    EXPECT_EQ(station.GetInteractionGameObject(ButtonUp), &customer);
    EXPECT_TRUE(station.CheckIfActive());
    // The reset doesn't act at once: a station that is selected stays usable until OnDeselect, so
    // that it doesn't go dead under the player.
    station.ResetOverrideGameObject();
    EXPECT_TRUE(station.CheckIfActive()) << "until it is left";
    station.OnDeselect(0);
    EXPECT_FALSE(station.CheckIfActive());
}

TEST_F(SmallWidgetsTest, EachButtonOfAGroupHasItsOwnOfTheGamepad) {
    auto& group = Make<SelectableButtonGroup>();
    int clicks = 0;
    auto& button = Make<engine::Button>();
    button.clicked.Connect([&clicks] { ++clicks; });
    // Only the upper button of the gamepad has an entry, so a press of the left one is answered
    // with false and is free for others.
    group.interactions = {{.interactionButton = button, .actionType = ActionButtonType::ButtonUp}};
    const auto press = [&group](ActionButtonType type) {
        return group.TryHandleButtonEvent(type, ActionButtonEventType::ButtonDown);
    };
    EXPECT_FALSE(press(ActionButtonType::ButtonLeft));
    EXPECT_TRUE(press(ActionButtonType::ButtonUp));
    // A button that can't be used still takes its press, so that it doesn't fall through to
    // something else, but it doesn't click. The count therefore stays at 1 from the press before.
    button.SetInteractable(false);
    EXPECT_TRUE(press(ActionButtonType::ButtonUp)) << "nobody else gets it";
    EXPECT_EQ(clicks, 1);
}

TEST_F(SmallWidgetsTest, AButtonShowsItsPartOfTheScreenOnceThatIsReady) {
    Make<ROOT_ViewsManager>();
    auto& shop = Make<Shop>();
    auto& toShop = Make<ROOT_SubViewLauncherButton>();
    toShop.subView = shop;
    // Has no view to open, and a click on it must simply do nothing.
    auto& toNowhere = Make<ROOT_SubViewLauncherButton>();
    world.Step();
    toNowhere.OnClick();
    toShop.OnClick();
    // The second click shows the shop again without making it ready again, which is why the story
    // has one "made ready" and two "shown".
    toShop.OnClick();
    EXPECT_EQ(shop.story, "made ready, shown, shown, ");
    EXPECT_TRUE(shop.IsVisible());
}

TEST_F(SmallWidgetsTest, AHeldButtonsBarGoesWithThePlayerUnlessATutorialShowsIt) {
    Object& bar = MakeRect({100, 100}, {0, 0});
    // Off at first, so that it is the progress bar's own SetActive that brings it into sight.
    bar.SetActive(false);
    auto& progress = bar.Add<ROOT_ButtonHoldProgressBar>();
    progress.imageWithFillAmount = bar.Add<Image>();
    progress.imageWithFillAmount->mode = engine::ImageMode::Filled;
    progress.SetActive(true);
    auto& tutorials = Make<TutorialSystemPrototype::TutorialManager>();
    NeverSO never;
    TutorialSystemPrototype::TutorialPhaseSO phase;
    // The phase waits for an event that doesn't come, which keeps the tutorial running for as long
    // as the test needs it.
    phase.phaseTriggerEvent = never;
    TutorialSystemPrototype::TutorialPackageSO package;
    package.tutorialPhases = {phase};
    tutorials.StartTutorial(package);
    // Raised with false, this tells that the player has left the game. While the tutorial runs,
    // the bar has to stay.
    engine::App::FocusChanged().Raise(false);
    EXPECT_TRUE(bar.IsActive());
    // With the manager gone no tutorial holds the bar any more, and the same event now hides it.
    // No step comes between, so the manager has to count as gone right after Destroy.
    tutorials.object->Destroy();
    engine::App::FocusChanged().Raise(false);
    EXPECT_FALSE(bar.IsActive());
}

}  // namespace
}  // namespace Root
