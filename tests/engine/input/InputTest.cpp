/*
 * Feeds made-up key, gamepad and pointer events to Input and checks what actions, axes and
 * pointers show frame by frame. Events wait until Input::Advance begins the next frame, so the
 * tests go through Frame, which feeds its events in order and then advances. Input's state is
 * static and shared by the tests, hence the Reset before and after each one.
 */
#include <gmock/gmock.h>

#include "engine/base/Signal.h"
#include "engine/data/Asset.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

// The three values say whether the press began in this frame, whether it is still down at the
// frame's end, and whether it was released in this frame. A tap within one frame is therefore
// true, false, true.
constexpr Press none{};
constexpr Press down{true, true, false};
constexpr Press held{false, true, false};
constexpr Press up{false, false, true};
constexpr Press tapped{true, false, true};

/// With the game's own actions.
class InputTest : public testing::Test {
protected:
    void SetUp() override {
        Input::Reset();
        Assets::AddFolder("content");
        Log::Written().Connect(&listener, [this](Log::Level, const std::string& line) { log += line; });
    }
    void TearDown() override {
        Input::Reset();
        Assets::Clear();
        // Any line logged during a test makes it fail, so asking for an unknown action or feeding
        // an unused pad must also stay silent.
        EXPECT_EQ(log, "");
    }

    // Without events it just lets a frame pass, which turns down into held and up into none.
    template <class... Events>
    static void Frame(const Events&... events) {
        (Input::Feed({events}), ...);
        Input::Advance();
    }
    using KeyDown = InputEvent::KeyDown;
    using KeyUp = InputEvent::KeyUp;
    using PadButton = InputEvent::PadButton;

    Referable listener;
    std::string log;
};

TEST_F(InputTest, APressShowsDownHeldAndUpForOneFrameEach) {
    Input::Feed({KeyDown{Key::Space}});
    EXPECT_EQ(Input::Of("Action Right"), none) << "not before the frame begins";
    Frame();
    EXPECT_EQ(Input::Of("Action Right"), down);
    Frame(KeyDown{Key::Space});  // repeats
    EXPECT_EQ(Input::Of("Action Right"), held);
    Frame(KeyUp{Key::Space});
    EXPECT_EQ(Input::Of("Action Right"), up);
    Frame(KeyDown{Key::Space}, KeyUp{Key::Space});
    EXPECT_EQ(Input::Of("Action Right"), tapped);
    Frame();
    EXPECT_EQ(Input::Of("Action Right"), none);
    EXPECT_EQ(Input::Of("no such action"), none);
}

TEST_F(InputTest, KeysOfOneActionCountAsOne) {
    Frame(KeyDown{Key::Space});
    Frame(KeyDown{Key::Return});
    EXPECT_EQ(Input::Of("Action Right"), held);
    Frame(KeyUp{Key::Space});
    // Return still holds the action, so only the release of the last key counts as up.
    EXPECT_EQ(Input::Of("Action Right"), held);
    Frame(KeyUp{Key::Return});
    EXPECT_EQ(Input::Of("Action Right"), up);
}

TEST_F(InputTest, EachPlayerHasAPadAndTheFirstTheKeyboardToo) {
    // Pad 1 belongs to player 1, and pad 9 has no effect on player 0 or 1.
    Frame(KeyDown{Key::Escape}, PadButton{1, PadKey::South, true}, PadButton{9, PadKey::South, true},
          InputEvent::PadStick{1, PadAxis::LeftX, -0.5F});
    EXPECT_EQ(Input::Of("Escape", 0), down);
    EXPECT_EQ(Input::Of("Escape", 1), none);
    EXPECT_EQ(Input::Of("Action Right", 0), none);
    EXPECT_EQ(Input::Of("Action Right", 1), down);
    EXPECT_EQ(Input::Axis("Move Horizontal", 1), -0.5F);
    EXPECT_EQ(Input::Of("Action Right", 9), none);

    // Sharing takes effect at once: player 0 sees the press of pad 1 without another frame.
    Input::ShareGamepads(true);
    EXPECT_EQ(Input::Of("Action Right", 0), down);
    EXPECT_EQ(Input::Axis("Move Horizontal", 0), -0.5F);
    Input::ShareGamepads(false);

    Frame(KeyDown{Key::Left});
    EXPECT_EQ(Input::Axis("Move Horizontal"), -1);
    Frame(KeyDown{Key::D});
    // Left is still down and gives -1, D gives 1, and together they make 0.
    EXPECT_EQ(Input::Axis("Move Horizontal"), 0);
}

TEST_F(InputTest, AKeyThatWritesIsNoActionUntilItIsReleased) {
    Input::SetWriting(true);
    Frame(KeyDown{Key::Return}, InputEvent::Typed{"é"});
    EXPECT_EQ(Input::Typed(), "é");
    EXPECT_EQ(Input::Of(Key::Return), down);
    EXPECT_EQ(Input::Of("Action Right"), none);
    Input::SetWriting(false);
    Frame();
    // The key is still down from the writing, so the action stays none, and its release isn't
    // shown as up either. Only a new press counts.
    EXPECT_EQ(Input::Of("Action Right"), none);
    Frame(KeyUp{Key::Return});
    EXPECT_EQ(Input::Of("Action Right"), none);
    Frame(KeyDown{Key::Return});
    EXPECT_EQ(Input::Of("Action Right"), down);
}

TEST_F(InputTest, FingersComeAndGoAndTheMouseStays) {
    // Pointer 0 is the mouse and comes first in the list; 3 is a finger, which appears with its
    // first touch.
    Frame(InputEvent::PointerMoved{0, {10, 20}}, InputEvent::PointerDown{3, {30, 40}});
    ASSERT_EQ(Input::Pointers().size(), 2U);
    EXPECT_EQ(Input::Main().press, none);
    EXPECT_EQ(Input::Pointers()[1].press, down);
    EXPECT_EQ(Input::Pointers()[1].position, (Vector2{30, 40}));

    Frame(InputEvent::PointerUp{3, true}, InputEvent::PointerDown{0, {11, 20}}, InputEvent::PointerUp{0});
    // A lifted finger stays in the list for the frame of its release, so that up can be seen, and
    // is gone in the next.
    EXPECT_EQ(Input::Pointers()[1].press, up);
    EXPECT_FALSE(Input::Pointers()[1].isOver);
    EXPECT_EQ(Input::Main().press, tapped);
    Frame();
    ASSERT_EQ(Input::Pointers().size(), 1U);
    EXPECT_TRUE(Input::Main().isOver);
}

}  // namespace
}  // namespace engine
