/*
 * Checks how raw SDL events become the engine's input and how the screen measures itself, on a
 * real but unseen window. The tests put hand-made events into SDL's queue, run a frame that
 * collects them and then advances the input, and read Input or Screen afterwards. FingersTest
 * opens no window of its own: it resizes the screen, starts SDL's event subsystem and steps a
 * world after the input, so that touches reach a button. Both fixtures reset Input when they end,
 * because it is global and outlives a test.
 */
#include <gtest/gtest.h>

#include <SDL2/SDL.h>

#include "engine/app/WindowEvents.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"
#include "tests/engine/ui/Stage.h"

namespace engine {
namespace {

/// A window that nobody sees, and what the system tells it.
class WindowTest : public testing::Test {
protected:
    // A skip here leaves out the test's body, but TearDown still runs, even though WindowEvents
    // was not opened.
    void SetUp() override {
        if (!Screen::Open({.title = "A window", .width = 6000, .height = 3000}))
            GTEST_SKIP() << "no such windows here";
        WindowEvents::Open();
    }
    void TearDown() override {
        Input::Reset();
        Screen::Close();
        SDL_Quit();
    }

    World world;

    static void Frame() {
        WindowEvents::Collect();
        Input::Advance();
    }
    static void Press(unsigned kind, SDL_Scancode place, SDL_Keycode letter) {
        SDL_Event event{};
        event.type = kind;
        event.key.keysym.scancode = place;
        event.key.keysym.sym = letter;
        SDL_PushEvent(&event);
        Frame();
    }
    // True if the newest event of the frame is the right trigger going down. A frame without
    // events and a last event of another kind both count as not pulled.
    static bool IsPulled(int trigger, std::int16_t by) {
        SDL_Event event{};
        event.type = SDL_CONTROLLERAXISMOTION;
        event.caxis.axis = static_cast<std::uint8_t>(trigger);
        event.caxis.value = by;
        SDL_PushEvent(&event);
        Frame();
        const auto* const button =
            Input::Events().empty() ? nullptr : std::get_if<InputEvent::PadButton>(&Input::Events().back().what);
        return button && button->key == PadKey::RightTrigger && button->isDown;
    }
};

TEST_F(WindowTest, FitsTheMonitorInItsOwnShape) {
    SDL_Rect room;
    ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &room), 0);
    const Vector2 size = Screen::Size();
    EXPECT_LE(size.x, static_cast<float>(room.w));
    EXPECT_LT(size.y, static_cast<float>(room.h));
    EXPECT_NEAR(size.x / size.y, 2, 0.02);
}

TEST_F(WindowTest, LettersGoByTheirPlaceWhereTheLayoutHasOthers) {
    // The Cyrillic letter that a Russian layout has on the A key. It is no Latin letter, so the
    // place on the keyboard decides.
    constexpr SDL_Keycode russianEf = 0x444;
    Press(SDL_KEYDOWN, SDL_SCANCODE_A, russianEf);
    EXPECT_TRUE(Input::Of(Key::A).isHeld);
    // The release names Q but comes from the place that went down as A, so it has to end A; going
    // by the letter would leave A held.
    Press(SDL_KEYUP, SDL_SCANCODE_A, SDLK_q);  // the layout has changed meanwhile
    EXPECT_FALSE(Input::Of(Key::A).isHeld);
    Press(SDL_KEYDOWN, SDL_SCANCODE_Q, SDLK_a);  // a French one
    EXPECT_TRUE(Input::Of(Key::A).isHeld);
}

TEST_F(WindowTest, TriggersAreButtonsAndTextIsTakenOnlyWhileSomebodyWrites) {
    EXPECT_TRUE(IsPulled(SDL_CONTROLLER_AXIS_TRIGGERRIGHT, 30000));
    // An axis runs to 32767, so 30000 is about 0.92 of the way and 2000 about 0.06; the point
    // where the trigger becomes a button lies between them.
    EXPECT_FALSE(IsPulled(SDL_CONTROLLER_AXIS_TRIGGERRIGHT, 2000));
    EXPECT_FALSE(SDL_IsTextInputActive());
    Input::SetWriting(true);
    Frame();
    EXPECT_TRUE(SDL_IsTextInputActive());
    Input::SetWriting(false);
    Frame();
    EXPECT_FALSE(SDL_IsTextInputActive());
}

TEST_F(WindowTest, ASwipeWithinOneSlowFrameIsSeenFromItsBeginningToItsEnd) {
    const auto push = [](unsigned kind, int x) {
        SDL_Event event{};
        event.type = kind;
        if (kind == SDL_MOUSEMOTION) event.motion.x = x;
        // The members of SDL_Event share their memory, so assigning a whole button event wipes the
        // type set above and has to bring it along.
        if (kind != SDL_MOUSEMOTION) event.button = {.type = kind, .button = SDL_BUTTON_LEFT, .x = x};
        SDL_PushEvent(&event);
    };
    // Takes whatever opening the window has queued, so that the four frames below begin with the
    // pushed events.
    Frame();
    for (const int x : {50, 100}) push(SDL_MOUSEMOTION, x);
    push(SDL_MOUSEBUTTONDOWN, 100);
    push(SDL_MOUSEMOTION, 300);
    push(SDL_MOUSEBUTTONUP, 300);
    push(SDL_MOUSEMOTION, 500);
    std::vector<std::pair<engine::Press, int>> seen;
    // The movements before the press join it in the first frame, 50 and 100 giving 100; the drag
    // to 300, the release there and the movement to 500 then take a frame each.
    for (int i = 0; i < 4; ++i) {
        Frame();
        seen.emplace_back(Input::Main().press, std::lround(Input::Main().position.x));
    }
    const std::vector<std::pair<engine::Press, int>> expected{
        {{true, true, false}, 100}, {{false, true, false}, 300}, {{false, false, true}, 300}, {{}, 500}};
    EXPECT_EQ(seen, expected);
}

TEST_F(WindowTest, APictureLiesInTheMiddleOfAWindowThatIsWider) {
    Screen::Resize(1000, 200);
    // 480 is 2.4 times the height of 200, which leaves (1000 - 480) / 2 = 260 on either side. The
    // pointer is measured from the picture's edge: 270 - 260 = 10, while 100 would be -160 and is
    // held at 0.
    EXPECT_EQ(Screen::Size(), (Vector2{480, 200}));
    const auto pointedAt = [](int x) {
        SDL_Event event{};
        event.type = SDL_MOUSEMOTION;
        event.motion.x = x;
        SDL_PushEvent(&event);
        Frame();
        return Input::Main().position.x;
    };
    EXPECT_EQ(pointedAt(500), 240);
    EXPECT_EQ(pointedAt(270), 10);
    EXPECT_EQ(pointedAt(100), 0) << "nothing is met beside it";
}

TEST_F(WindowTest, AThumbThatRestsLeavesThePlayToTheNextFingerAndWhoeverCarriesKeepsIt) {
    const auto touch = [](unsigned kind, SDL_FingerID finger, float x, unsigned milliseconds) {
        SDL_Event event{};
        event.tfinger = {.type = kind, .timestamp = milliseconds, .fingerId = finger, .x = x, .y = 0.5F};
        // SDL_PushEvent would put the current time over the timestamp; adding the event through
        // SDL_PeepEvents keeps the test's own.
        SDL_PeepEvents(&event, 1, SDL_ADDEVENT, 0, 0);
        Frame();
        return std::lround(10 * Input::Main().position.x / Screen::Size().x);
    };
    constexpr SDL_FingerID thumb = 5;
    touch(SDL_FINGERDOWN, thumb, 0.1F, 0);
    EXPECT_EQ(touch(SDL_FINGERDOWN, 6, 0.2F, 100), 1) << "a tap isn't over yet";
    touch(SDL_FINGERUP, 6, 0.2F, 200);
    // The thumb has been down for 900 ms by now, against 100 when finger 6 came. It counts as
    // resting and is let go in this frame, and finger 7 leads from the next one on.
    touch(SDL_FINGERDOWN, 7, 0.3F, 900);
    EXPECT_TRUE(Input::Main().press.wentUp);
    EXPECT_EQ(touch(SDL_FINGERMOTION, 7, 0.3F, 950), 3);
    EXPECT_EQ(touch(SDL_FINGERMOTION, 7, 0.5F, 1000), 5);
    EXPECT_EQ(touch(SDL_FINGERUP, thumb, 0.1F, 1800), 5);
    EXPECT_EQ(touch(SDL_FINGERDOWN, 8, 0.9F, 1900), 5);
    EXPECT_TRUE(Input::Main().press.isHeld);
    for (const SDL_FingerID finger : {7, 8}) touch(SDL_FINGERUP, finger, 0, 2000);
    EXPECT_FALSE(Input::Main().isOver);
}

/// A button in the middle of the screen, and fingers on it and beside it.
class FingersTest : public Stage {
protected:
    FingersTest() {
        SDL_InitSubSystem(SDL_INIT_EVENTS);
        Screen::Resize(1820, 1024);
        World::Part<Pointers>();
        Make(R"({ "name": "button", "rect": { "size": [200, 200] }, "Image": {}, "Button": {} })")
            .Get<Button>()
            ->clicked.Connect(&listener, [this] { ++clicks; });
        world.Step();
    }
    ~FingersTest() override {
        Input::Reset();
        SDL_QuitSubSystem(SDL_INIT_EVENTS);
    }
    void Touch(unsigned kind, SDL_FingerID finger, float x, unsigned milliseconds) {
        SDL_Event event{};
        event.tfinger = {.type = kind, .timestamp = milliseconds, .fingerId = finger, .x = x, .y = 0.5F};
        SDL_PeepEvents(&event, 1, SDL_ADDEVENT, 0, 0);
        for (int i = 0; i < 2; ++i) {  // one that lets go of a thumb has a frame for itself
            WindowEvents::Collect();
            Input::Advance();
            world.Step();
        }
    }

    // Owns the subscription to the button. It is destroyed before the base and its world, so a
    // later click can't reach a counter that is gone.
    Referable listener;
    int clicks = 0;
};

TEST_F(FingersTest, APalmOrAThumbThatRestsOnAButtonDoesNotPressIt) {
    constexpr float onButton = 0.5F;
    constexpr float beside = 0.1F;
    Touch(SDL_FINGERDOWN, 1, onButton, 0);
    Touch(SDL_FINGERUP, 1, onButton, 1500);
    EXPECT_EQ(clicks, 1) << "a slow finger is alone";

    Touch(SDL_FINGERDOWN, 2, beside, 2000);
    // Finger 3 is on the button for 150 ms here and for 1950 ms in the next round. Beside another
    // finger the short touch is a click and the long one isn't, though finger 1 clicked after 1500
    // ms alone.
    Touch(SDL_FINGERDOWN, 3, onButton, 2050);
    Touch(SDL_FINGERUP, 2, beside, 2100);
    Touch(SDL_FINGERUP, 3, onButton, 2200);
    EXPECT_EQ(clicks, 2) << "two thumbs play";

    Touch(SDL_FINGERDOWN, 2, beside, 3000);
    Touch(SDL_FINGERDOWN, 3, onButton, 3050);  // the palm
    Touch(SDL_FINGERUP, 2, beside, 3100);
    Touch(SDL_FINGERUP, 3, onButton, 5000);
    EXPECT_EQ(clicks, 2);

    Touch(SDL_FINGERDOWN, 4, onButton, 6000);  // a thumb that holds the tablet
    // The thumb was alone for two seconds, yet a finger that joins before it lifts is enough to
    // take its click away.
    Touch(SDL_FINGERDOWN, 5, beside, 8000);
    Touch(SDL_FINGERUP, 5, beside, 8100);
    Touch(SDL_FINGERUP, 4, onButton, 9000);
    EXPECT_EQ(clicks, 2);
}

TEST_F(WindowTest, APadThatGoesAwayLetsGoInItsOwnName) {
    // The window is hidden, and without focus SDL drops joystick events unless this hint is set.
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
    std::vector<int> places;
    for (int i = 0; i < 2; ++i)
        places.push_back(SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, 6, 15, 0));
    // SDL_JoystickFromPlayerIndex finds only joysticks that are open, so a frame has to open the
    // new pads first.
    Frame();
    SDL_Joystick* const second = SDL_JoystickFromPlayerIndex(1);
    ASSERT_TRUE(second) << SDL_GetError();
    const auto stick = [] {
        Frame();
        for (const InputEvent& event : Input::Events())
            if (const auto* const moved = std::get_if<InputEvent::PadStick>(&event.what))
                return std::pair(moved->pad, std::lround(moved->value));
        // Pad -1 stands for no stick event, so that silence differs from pad 1 coming back to 0.
        return std::pair(-1, 0L);
    };
    SDL_JoystickSetVirtualAxis(second, SDL_CONTROLLER_AXIS_LEFTX, SDL_JOYSTICK_AXIS_MAX);
    EXPECT_EQ(stick(), std::pair(1, 1L));
    // Nothing moves the stick back, so the 0 expected next has to come from the pad's leaving and
    // still carry its number.
    SDL_JoystickDetachVirtual(places[1]);
    EXPECT_EQ(stick(), std::pair(1, 0L));
}

}  // namespace
}  // namespace engine
