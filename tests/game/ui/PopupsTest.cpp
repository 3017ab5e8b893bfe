/*
 * Checks the UI manager with little around it: a world, a handful of managers and bare canvases
 * are put together by hand instead of starting the game. Small popup classes are added to the
 * popups canvas, where the manager finds them by type, and are then opened and closed through
 * their own methods. The order of the canvas's children tells where the dim lies, and the event
 * manager tells when interactive popups come and go. Later tests turn to the curtain, to a list
 * that turns its pages, and to sheets for labels and flying things. Time moves only where a test
 * steps the world.
 */
#include <gmock/gmock.h>

#include "engine/motion/Animator.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "game/ui/popups/ROOT_ScrollableListPopup.h"
#include "game/ui/widgets/Text.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::Object;

// The general popup here. The two classes below derive from it and differ in whether they may be
// found in its place.
class Question : public ROOT_Popup {
    DESCRIBED(Question, ROOT_Popup)
};
DESCRIBE(Question) {}

/// A genre's own question, which stands for the general one.
class GenreQuestion : public Question {
    DESCRIBED(GenreQuestion, Question)
};
DESCRIBE(GenreQuestion) {}

// Derives from the question too, but is a popup in its own right and must not be found when a
// question is asked for.
class Offer : public Question {
    DESCRIBED(Offer, Question)
};
DESCRIBE(Offer) {}
// Takes the offer out of the replacing of base classes. As a constant of the namespace it is in
// force in all the tests of the fixture.
const ForbidBaseInstanceReplacement offerItself(Offer::ClassType());

// Takes no part in the input: it isn't interactive and passes the back key on.
class Notice : public ROOT_Popup {
    DESCRIBED(Notice, ROOT_Popup)
public:
    bool Interactive() const override { return false; }
    bool TryHandlingEscape() override { return false; }
};
DESCRIBE(Notice) {}

/// An interface with its canvases, and popups without animators.
class PopupsTest : public testing::Test {
protected:
    PopupsTest() {
        // The initializer is switched off before the first step, and the loading it would report
        // is marked as done by hand.
        initializer.SetEnabled(false);
        initializer.PrefabsLoadingDone = true;
        canvases.mainCanvas = Object::Create("main");
        canvases.gameView = Object::Create("view", canvases.mainCanvas);
        canvases.popupsCanvas = Object::Create("popups");
        // The prefabs are filled in before Init. Text parents share one plain object, since no
        // test looks at them.
        ui.dimPrefab = engine::Template<Object>(&Object::Create("dim"));
        Object& sheet = Object::Create("sheet");
        sheet.Add<engine::Image>();
        ui.curtainPrefab = engine::Template<Curtain>(&sheet.Add<Curtain>());
        ui.cutscenesTextPrefab = ui.creditsParentPrefab = engine::Template<Object>(&Object::Create("words"));
        ui.loadingDimPrefab = engine::Template<ROOT_LoadingDim>(&Object::Create("wait").Add<ROOT_LoadingDim>());
        ui.Init();
        // Some frames pass so that the managers have started before a test makes its popups.
        for (int i = 0; i < 3; ++i) world.Step();
    }

    template <class T>
    static T& Make() {
        return Object::Create("manager").Add<T>();
    }
    template <class T>
    T& MakePopup(bool showsDim = true) {
        // The object is named after its class, which is why the tests can look for "Offer" or
        // "Question" by name. It goes onto whichever canvas is set at the time of the call.
        T& popup = Object::Create(T::ClassType().Name(), canvases.popupsCanvas).template Add<T>();
        popup.showPopupDim = showsDim;
        return popup;
    }
    /// What is drawn right above the dim; nothing when there is no dim.
    std::string AboveDim() const {
        // With the dim at 0 this names child 1. While it is active the dim needs something above
        // it, as the index isn't checked.
        const Object& dim = *ui.PopupDim();
        return dim.IsActive() ? canvases.popupsCanvas->Children()[static_cast<std::size_t>(dim.Index() + 1)]->Name()
                              : "";
    }

    // Members are made from the top down and destroyed from the bottom up. The world has to come
    // first, because the managers below create their objects in it.
    engine::World world;
    engine::Mistakes mistakes;
    ROOT_DebugManager& log = Make<ROOT_DebugManager>();
    ROOT_EventManager& events = Make<ROOT_EventManager>();
    ROOT_InputManager& input = Make<ROOT_InputManager>();
    ROOT_GameInitializer& initializer = Make<ROOT_GameInitializer>();
    ROOT_CanvasesReferences& canvases = Make<ROOT_CanvasesReferences>();
    ROOT_UIManager& ui = Make<ROOT_UIManager>();
};

TEST_F(PopupsTest, StandForTheirBaseClassesAndDontTakeEachOthersPlaces) {
    GenreQuestion& own = MakePopup<GenreQuestion>();
    Offer& offer = MakePopup<Offer>();
    Question* question = nullptr;
    EXPECT_TRUE(ui.TryGetUIElement(question));
    // No plain question was made, yet one is found: the genre's own. The offer was made later and
    // derives from it as well, but is found only under its own type.
    EXPECT_EQ(question, &own);
    Offer* found = nullptr;
    EXPECT_TRUE(ui.TryGetUIElement(found));
    EXPECT_EQ(found, &offer);

    MakePopup<Question>();
    // The place is taken by the genre's question, so the general one is reported as a duplicate
    // and the earlier one stays.
    EXPECT_THAT(mistakes.lines, testing::ElementsAre(testing::HasSubstr("already added")));
    EXPECT_TRUE(ui.TryGetUIElement(question));
    EXPECT_EQ(question, &own);

    own.object->Destroy();
    world.Step();
    // The offer is still there but doesn't step in for the question that has gone.
    EXPECT_FALSE(ui.TryGetUIElement(question));
}

TEST_F(PopupsTest, TheDimLiesUnderTheLatestThatWantsOne) {
    auto& first = MakePopup<GenreQuestion>();
    auto& second = MakePopup<Notice>(false);
    auto& third = MakePopup<Offer>();
    // Put behind the others, so that it can be right above the dim only if opening brings it up.
    third.object->MoveToBack();
    first.Open();
    second.Open();
    // The notice was opened later but wants no dim, so the dim stays under the first popup.
    EXPECT_EQ(AboveDim(), "GenreQuestion");
    third.Open();
    EXPECT_EQ(AboveDim(), "Offer");
    // Closing at once, without a step in between, must already move the dim back under the one
    // that remains.
    third.Close(true);
    EXPECT_EQ(AboveDim(), "GenreQuestion");
    first.Close(true);
    EXPECT_EQ(AboveDim(), "");
    EXPECT_TRUE(second.IsOpen);
}

TEST_F(PopupsTest, TheBackKeyClosesTheLatestThatTakesIt) {
    // With nothing open the key isn't used up, and the caller can do something else with it.
    EXPECT_FALSE(ui.TryHandlingEscapeByOpenedPopups());
    auto& question = MakePopup<Question>();
    auto& notice = MakePopup<Notice>();
    std::vector<std::string> told;
    events.FirstInteractivePopupOpened.Connect([&told](const auto&) { told.emplace_back("busy"); });
    events.LastInteractivePopupClosed.Connect([&told](const auto&) { told.emplace_back("free"); });
    question.Open();
    notice.Open();
    // The notice is on top but declines the key, so it goes on to the question beneath, which
    // closes.
    EXPECT_TRUE(ui.TryHandlingEscapeByOpenedPopups());
    EXPECT_FALSE(ui.IsPopupOpened("Question"));
    EXPECT_TRUE(ui.IsPopupOpened("Notice"));
    // The notice is still open at this point. As it isn't interactive, it neither reports "busy" a
    // second time nor holds back "free".
    EXPECT_THAT(told, testing::ElementsAre("busy", "free"));
}

TEST_F(PopupsTest, ClosingAllLeavesTheToolsOfDevelopers) {
    auto& question = MakePopup<Question>();
    auto& tool = MakePopup<Notice>();
    // The flag alone makes the difference here: both are open when all are told to close, and only
    // the question is in the returned list.
    tool.isDebug = true;
    question.Open();
    tool.Open();
    world.Step();
    EXPECT_TRUE(tool.object->IsActive()) << "the first frame doesn't hide what is open already";
    EXPECT_EQ(ui.CloseOpenedPopups({.instant = true}).size(), 1U);
    EXPECT_FALSE(question.IsOpen);
    EXPECT_TRUE(tool.IsOpen);
}

TEST_F(PopupsTest, OneThatGoesWithItsSceneLeavesNothingBehind) {
    // The popup is made on a canvas of its own that can be destroyed with everything on it, as a
    // scene would be.
    canvases.popupsCanvas = Object::Create("place");
    MakePopup<Offer>().Open();
    canvases.popupsCanvas->Destroy();
    // Asked before the next frame: a popup whose scene is being destroyed must stop counting as a
    // pause straight away. The count of open popups is asked for only after a step.
    EXPECT_FALSE(ui.AnyPausingPopupOpen());
    world.Step();
    EXPECT_EQ(ui.OpenedPopupsCount(), 0);

    canvases.popupsCanvas = Object::Create("popups");
    MakePopup<Notice>().Open();
    // The dim has to turn up on the new canvas, although the canvas it was last used on is gone.
    EXPECT_EQ(AboveDim(), "Notice");
}

TEST_F(PopupsTest, AListThatWasClosedOnItsWayCanBeTurnedAgain) {
    auto& list = MakePopup<ROOT_ScrollableListPopup>();
    list.scrollbar = Object::Create("bar", list.object).Add<engine::ScrollBar>();
    list.nextButton = Object::Create("next", list.object).Add<engine::Button>();
    list.prevButton = Object::Create("previous", list.object).Add<engine::Button>();
    // Bar and buttons are set before Init, as there is no prefab here that would bring them.
    list.Init();
    list.Open();
    list.nextButton->Click();
    for (int i = 0; i < 30; ++i) world.Step();
    EXPECT_FALSE(list.nextButton->IsInteractable()) << "it is on its way";
    // Cuts the turn off in the middle. The buttons were locked for its duration, and nothing would
    // unlock them if the closing or the next opening didn't.
    list.Close(true);
    list.Open();
    world.Step();
    EXPECT_TRUE(list.nextButton->IsInteractable());
    EXPECT_TRUE(list.prevButton->IsInteractable());
}

TEST_F(PopupsTest, TheCurtainLiftsInAPauseToo) {
    engine::Time::SetScale(0);
    ui.FadeOut(0);
    ui.FadeIn(0.1F);
    // The scale is 0, so the curtain has to go by real time. At 60 frames a second ten frames are
    // about 0.17, longer than the fade of 0.1.
    for (int i = 0; i < 10; ++i) world.Step();
    engine::Time::SetScale(1);
    EXPECT_FALSE(ui.IsCurtainActive());
}

TEST_F(PopupsTest, OfTwoFadesOfTheCurtainTheLastOneWins) {
    Object& curtain = *canvases.mainCanvas->FindChild("Curtain");
    ui.FadeIn(0);
    ui.FadeOut(0.5F);
    for (int i = 0; i < 15; ++i) world.Step();
    // At 60 frames a second 15 frames are 0.25, half of the fade of 0.5, so about half of the
    // opacity is reached.
    EXPECT_NEAR(curtain.Get<engine::Image>()->color.a, 0.5F, 0.1F);
    ui.FadeIn(0);
    EXPECT_FALSE(curtain.IsActive());
    // Long enough for the rest of the broken-off fade, which would bring the curtain back if it
    // still ran.
    for (int i = 0; i < 30; ++i) world.Step();
    EXPECT_FALSE(curtain.IsActive());
}

TEST_F(PopupsTest, OnSheetsThatTheGameLeavesOutNothingIsSeen) {
    // The fixture sets up nothing for bubbles, flying things or labels. The canvases can still be
    // asked for, and showing something on them fails quietly by returning false.
    EXPECT_FALSE(ui.UITutorialBubbleCanvas()->ShowBubble({.Argument = "Words"}));
    EXPECT_FALSE(ui.FlyingCanvas()->FlyItem({}));
    world.Step();
    ui.ScoreLabelCanvas()->ShowTextLabel({}, "+1");
    ui.ScoreLabelCanvas()->ShowWarningLabel(&Object::Create("somebody").Add<BubbleSpeaker>(), "Full!");
    // Neither label may leave an object behind.
    EXPECT_TRUE(ui.ScoreLabelCanvas()->object->Children().empty());
}

TEST_F(PopupsTest, WordsStandStillThoughThoseBeforeWereOnTheirWay) {
    Object& sheet = Object::Create("words", canvases.popupsCanvas);
    // Kept inactive until its fields are filled, so the component becomes active with its text
    // already in place.
    sheet.SetActive(false);
    auto& words = sheet.Add<ROOT_GameTextInfo>();
    words.gameplayTextInfo = Object::Create("text", &sheet);
    words.gameplayTextInfoText = words.gameplayTextInfo->Add<Text>();
    sheet.SetActive(true);
    words.ShowGameplayTextInfo({.CallbackType = GameplayTextInfoCallback::FlyToPosition, .PositionToFly = {6, 3}});
    // No animator plays here, so the end of the animation is reported by hand; that sets off the
    // flight to the position given above.
    words.OnGameplayTextInfoAnimationEnds();
    for (int i = 0; i < 10; ++i) world.Step();
    EXPECT_GT(words.gameplayTextInfo->transform.Position().x, 0);
    words.ShowGameplayTextInfo({});
    for (int i = 0; i < 10; ++i) world.Step();
    // New words without a target begin at 0 and stay there. Had the earlier flight gone on, these
    // ten frames would have moved them.
    EXPECT_EQ(words.gameplayTextInfo->transform.Position().x, 0);
}

}  // namespace
}  // namespace Root
