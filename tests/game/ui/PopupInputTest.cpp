/*
 * Follows the input while popups open and close over the title or over a level. The input manager
 * names one current view, which is the menu or an open popup that takes keys, and the tests
 * compare it after each change. Clicks and keys go in as events and are worked off by stepping
 * frames, so the number of steps decides whether a popup is still on its way out. Levels are stood
 * in for by small local classes that are hung into the match-3 genre and only note what reaches
 * them.
 */
#include <ranges>

#include "engine/draw/Camera.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IPlayerController.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/ui/Menu.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_CodePopup.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_ContinuePopup.h"
#include "game/ui/popups/ROOT_DescriptionPopup.h"
#include "game/ui/popups/ROOT_LanguagePopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "tests/game/PlainGenre.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using engine::Key;

// A menu without any content, enough to take the title's place as the current menu.
class Sheet : public Menu {
    DESCRIBED(Sheet, Menu)
};
DESCRIBE(Sheet) {}

/// Who hears what players do while popups come and go.
class PopupInputTest : public WholeGame {
protected:
    static InputView* View() { return Managers::InputManager()->CurrentView(); }
    template <class Element>
    static Element& The() {
        Element* found = nullptr;
        EXPECT_TRUE(Managers::UIManager()->TryGetUIElement(found));
        return *found;
    }
    /// By the pointer, within two frames.
    void Click(const Object& widget) {
        // The middle of the widget is taken from its world bounds through the main camera, so the
        // widget should have come to rest on the screen first.
        const Vector2 at = Camera::Main()->WorldToScreen(widget.transform.WorldBounds().Center());
        // Press and release are fed in separate frames, each followed by its own step.
        engine::Input::Feed({engine::InputEvent::PointerDown{0, at}});
        Step();
        engine::Input::Feed({engine::InputEvent::PointerUp{0}});
        Step();
    }
};

TEST_F(PopupInputTest, AnOpenPopupHasTheKeysUntilItCloses) {
    GoToTitle();
    auto& question = The<ROOT_ConfirmationPopup>();
    InputView* const title = View();
    Press(Key::Right);
    The<ROOT_ContinuePopup>().Open();
    EXPECT_EQ(View(), title) << "which only tells something";

    question.Open();
    EXPECT_EQ(View(), &question);
    // The new menu is put beside the title under the same parent while the question is open. It
    // becomes the current menu at once, but it gets the keys only when the question closes.
    Managers::UIManager()->ShowMenu(&Object::Create("Sheet", title->object->Parent()).Add<Sheet>());
    EXPECT_EQ(View(), &question) << "the menu comes up below it";
    question.Close();
    EXPECT_EQ(View(), Managers::UIManager()->CurrentMenu);
}

TEST_F(PopupInputTest, TheKeysComeBackInWhateverOrderPopupsClose) {
    GoToTitle();
    InputView* const title = View();
    auto& question = The<ROOT_ConfirmationPopup>();
    auto& words = The<ROOT_DescriptionPopup>();
    // The question is opened twice and closed once. The second opening must not count on its own,
    // or the keys would stay with a popup that has gone.
    for (ROOT_Popup* const one : std::vector<ROOT_Popup*>{&question, &words, &question}) one->Open();
    question.Close();
    EXPECT_EQ(View(), &words) << "which is open still";

    // Each goes when the next has come up over it.
    ROOT_Popup* last = &words;
    for (ROOT_Popup* const next : std::vector<ROOT_Popup*>{
             &question, &The<ROOT_LanguagePopup>(), &The<ROOT_CodePopup>(), &The<ROOT_SettingsPopup>(), &words}) {
        next->Open();
        // The exchange stores the new popup as the last one and hands back the former, which is
        // then closed. So "words" closes under the question, the question under the languages, and
        // so on, until "words" is open alone again.
        std::exchange(last, next)->Close();
    }
    words.Close();
    EXPECT_EQ(View(), title);

    const std::vector<ROOT_Popup*> pile{&question, &words, &The<ROOT_LanguagePopup>(), &The<ROOT_CodePopup>(),
                                        &The<ROOT_SettingsPopup>()};
    for (ROOT_Popup* const one : pile) one->Open();
    // Closed from the top down, the opposite of the handover above, where the lower one went
    // first.
    for (ROOT_Popup* const one : std::views::reverse(pile)) one->Close();
    EXPECT_EQ(View(), title) << "however many there were";
}

TEST_F(PopupInputTest, WhoeverHoldsTheInputBackIsNamedForEachPlace) {
    using enum InputHold::By;
    using testing::ElementsAre;
    // Asks all four places anew at each call, in the order screen, world, level, lesson; the
    // expected lists below follow that order.
    const auto holders = [] {
        return std::array{InputHold::OnScreen().by, InputHold::InWorld().by, InputHold::InLevel().by,
                          InputHold::ForLesson().by};
    };
    GoToTitle();
    EXPECT_THAT(holders(), ElementsAre(Nobody, Nobody, Scene, Nobody)) << "no level is played";
    // Allowing control frees the level alone; the other places were free already.
    Managers::InputManager()->ControlAllowed = true;
    EXPECT_THAT(holders(), ElementsAre(Nobody, Nobody, Nobody, Nobody));
    Managers::UIManager()->FadeOut(0);
    // From here on nothing is undone: curtain, popup, loading dim, transition and blocker pile up.
    // Each list therefore shows which of the present holders is named first.
    EXPECT_THAT(holders(), ElementsAre(Curtain, Curtain, Curtain, Nobody));
    The<ROOT_ConfirmationPopup>().Open();
    EXPECT_THAT(holders(), ElementsAre(Nobody, Popup, Popup, Nobody)) << "popups lie above the curtain";
    Managers::UIManager()->ShowLoadingDimOnTop();
    EXPECT_THAT(holders(), ElementsAre(LoadingDim, LoadingDim, LoadingDim, Nobody));
    Managers::InputManager()->StartTransition();
    Managers::InputManager()->ShowInputBlocker();
    // The transition is named before the loading dim, the popup and the curtain, which are all
    // still there. The input blocker shows up in the last place only.
    EXPECT_THAT(holders(), ElementsAre(Transition, Transition, Transition, Lesson));
}

TEST_F(PopupInputTest, AQuestionIsAnsweredOnceAndTheNextOneNotAtAll) {
    GoToTitle();
    auto& question = The<ROOT_ConfirmationPopup>();
    int answers = 0;
    const auto answer = [&answers] { ++answers; };
    ROOT_ConfirmationPopup::AskYesOrNo({.title = "First", .confirm = answer});
    Step(60);
    const Object& yes = *question.confirmButton->object;
    Click(yes);
    // The answer is taken within the two frames of the click, while the popup itself needs longer
    // to disappear.
    EXPECT_FALSE(question.IsWaiting());
    EXPECT_TRUE(question.IsOpen) << "it is on its way out";
    // This click lands on the button of a question that is already answered, so the count must
    // stay at 1.
    Click(yes);
    Step(60);
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(question.IsOpen);

    // Asks the second question from the closing of the first, on the same popup object. The popup
    // must not carry the first answer over to it.
    const auto askNext = [&] { ROOT_ConfirmationPopup::AskYesOrNo({.title = "Second", .confirm = answer}); };
    ROOT_ConfirmationPopup::AskYesOrNo({.title = "First", .onClose = askNext});
    Step(60);
    // The first question has no confirm callback this time, so the click only closes it and leaves
    // the count at 1.
    Click(yes);
    Step(60);
    EXPECT_EQ(answers, 1);
    // The second question has come up by now and still waits for its own answer.
    EXPECT_TRUE(question.IsWaiting());
    Press(Key::Return);  // shows what is selected
    Press(Key::Return);
    EXPECT_EQ(answers, 2);
}

TEST_F(PopupInputTest, AQuestionCanBeAnsweredAlsoDuringALesson) {
    GoToTitle();
    auto& question = The<ROOT_ConfirmationPopup>();
    Managers::InputManager()->ShowInputBlocker();
    // The blocker of a lesson stays on through both rounds, and the question must take the click
    // whichever way setLast is given.
    for (const bool isLast : {true, false}) {
        question.Open({.title = "Well?", .setLast = isLast});
        Step(60);
        Click(*question.confirmButton->object);
        EXPECT_FALSE(Managers::UIManager()->IsOpened(question)) << isLast;
        // Lets the popup finish leaving before it is opened for the second round.
        Step(60);
    }
}

TEST_F(PopupInputTest, WhoLooksAwayWhileAPopupStillClosesFindsTheGameWaiting) {
    GoToTitle();
    auto& pause = The<ROOT_SettingsPopup>();
    // In the first round the popup that is leaving is the pause itself, which then has to come
    // back; in the second it is another one that must not keep the pause from opening.
    for (ROOT_Popup* const leaving : std::vector<ROOT_Popup*>{&pause, &The<ROOT_ConfirmationPopup>()}) {
        leaving->Open();
        Step(60);
        leaving->Close();
        // Two frames are few enough for the popup to be still on its way out when the game is
        // paused.
        Step(2);
        Managers::EventManager()->OnGamePaused();
        Step(60);
        EXPECT_TRUE(Managers::UIManager()->IsOpened(pause)) << leaving->object->Name();
        pause.Close();
        Step(60);
    }
}

TEST_F(PopupInputTest, OnlyPopupsThatWereOpenAreReportedAsGone) {
    std::vector<std::string> gone;
    // The connection has to exist before the title is reached, since what is hidden on the way
    // there is what counts. Hence the wait for the event manager first.
    Until([] { return Managers::EventManager(); });
    Managers::EventManager()->PopupHide.Connect(
        [&gone](const Subject<ROOT_Popup>& popup) { gone.push_back(popup.object->Name()); });
    GoToTitle();
    // One name only: popups that are merely put away without having been open must not be
    // reported.
    EXPECT_THAT(gone, testing::ElementsAre("NewProfilePopup"));
}

TEST_F(PopupInputTest, ALevelUnderAnOpenPopupHearsNothing) {
    // Stands in for the player's hands in a level and counts the frames in which input is handed
    // to it.
    struct Hands : engine::Referable, Mechanics::IPlayerController {
        int frames = 0;
        void InterpretInput(ROOT_InputData&) override { ++frames; }
        void OnAutoplayTargetFound(Object&, int) override {}
        void Clear() override {}
    } hands;
    struct Level : engine::Referable, Mechanics::PlainLevelManager {
    } level;
    GoToTitle();
    auto& genre = *MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3);
    genre.LevelManager = &level;
    genre.PlayerController = &hands;
    // Level and controller are put into the genre first, so they are in place once it becomes the
    // current one.
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::MATCH_3);
    Step();
    // One step with no popup open hands the input over once, which shows that the count works
    // before it is used below.
    EXPECT_EQ(hands.frames, 1);

    bool isAnswered = false;
    // Return confirms and Escape declines. Both lead to the same callback, as it matters only that
    // the question was answered.
    for (const Key key : {Key::Return, Key::Escape}) {
        const auto answer = [&isAnswered] { isAnswered = true; };
        ROOT_ConfirmationPopup::AskYesOrNo({.confirm = answer, .decline = answer});
        Step(60);
        Press(Key::Right);
        // Reset after the Right key, so that only the answering key is measured.
        hands.frames = 0;
        isAnswered = false;
        Press(key);
        EXPECT_TRUE(isAnswered);
        EXPECT_LE(hands.frames, 1) << "which comes after the answer";
        Step(60);
    }
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::NONE);
}

/// Also when they go at once, with a scene or because a level begins: nobody else would let it go on.
TEST_F(PopupInputTest, ALevelWaitsUntilTheLastPopupThatStopsItHasGone) {
    struct Level : engine::Referable, Mechanics::PlainLevelManager {
        bool isWaiting = false;
        // The argument says whether to go on: false makes the level wait, true frees it.
        void PauseGame(bool unpause) override { isWaiting = !unpause; }
    } level;
    GoToTitle();
    MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3)->LevelManager = &level;
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::MATCH_3);
    auto& pause = The<ROOT_SettingsPopup>();
    auto& question = The<ROOT_ConfirmationPopup>();
    // Once with the usual way out and once without it, as the level has to be freed in both cases.
    for (const bool isAtOnce : {false, true}) {
        pause.Open();
        question.Open();
        // The cast picks the Close of the base class, which takes the flag for closing at once.
        static_cast<ROOT_Popup&>(question).Close(isAtOnce);
        // The pause is still open beneath the question, so closing one of the two must not free
        // the level.
        EXPECT_TRUE(level.isWaiting);
        static_cast<ROOT_Popup&>(pause).Close(isAtOnce);
        EXPECT_FALSE(level.isWaiting);
        Step(60);
    }
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::NONE);
}

}  // namespace
}  // namespace Root
