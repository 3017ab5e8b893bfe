/*
 * Feeds device events frame by frame and checks what becomes of them: stick directions, action
 * buttons, the choice selected on a screen, and clicks on objects, widgets and the input blocker.
 * The fixture sets up a world with an event manager, a debug manager and an input manager for one
 * player. A test then calls Frame() to make events current and asks the code under test to read
 * them, because Frame() advances the input alone and not the world. Where time matters, a test
 * steps the world itself.
 */
#include <gmock/gmock.h>

#include "engine/collide/Collider.h"
#include "engine/data/Asset.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/selection/SelectableWidgets.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::InputEvent;
using engine::Key;
using engine::Object;
using EventType = ActionButtonEventType;

// A view that adds nothing, so what the tests see is the behaviour of InputView itself.
class Screen : public InputView {
    DESCRIBED(Screen, InputView)
};
DESCRIBE(Screen) {}

class PlayerInputTest : public testing::Test {
protected:
    // The managers declared below are already built when this body runs, so input can be set up
    // here. The config is put in place before tables::Config() is used to change it.
    PlayerInputTest() {
        engine::Assets::AddFolder("content");
        LoadedTables::Config = Make<ROOT_MainConfig>();
        tables::Config()->useController = true;
        input.playerColors.resize(2);
        input.SetSinglePlayerInput();
    }
    // This body runs before the members go, so input and assets are reset while the world still
    // exists.
    ~PlayerInputTest() override {
        engine::Input::Reset();
        engine::Assets::Clear();
    }

    template <class T>
    static T& Make() {
        return Object::Create("thing").Add<T>();
    }
    /// With so many things to select.
    Screen& MakeScreen(int count = 1) {
        // The choices hang below the screen's object before Init() is called. Choice() then finds
        // them by their index in SelectableObjects().
        auto& screen = Make<Screen>();
        for (int i = 0; i < count; ++i) Object::Create("choice", screen.object).Add<SelectableObject>();
        screen.Init();
        return screen;
    }
    static SelectableObject* Choice(Screen& screen, std::size_t index) { return screen.SelectableObjects()[index]; }

    template <class... Events>
    static void Frame(const Events&... events) {
        (engine::Input::Feed({events}), ...);
        engine::Input::Advance();
    }
    void UseKeys() {  // until then the pointer is in use, and hides what is selected
        Frame(InputEvent::KeyDown{Key::Q});
        // The controller has to look between press and release, while the key is still down.
        input.CurrentPlayerControllers()[0]->HandleInput();
        Frame(InputEvent::KeyUp{Key::Q});
    }

    // Members are built in this order. The world comes first because the initializers of the three
    // managers already create objects.
    engine::World world;
    engine::Mistakes mistakes;
    ROOT_EventManager& events = Make<ROOT_EventManager>();
    ROOT_DebugManager& log = Make<ROOT_DebugManager>();
    ROOT_InputManager& input = Make<ROOT_InputManager>();
};

TEST_F(PlayerInputTest, AStickPointsInOneOfEightDirections) {
    using enum AxisDirection;
    // The table probes the edges of the eight directions. A push of only 0.25 is None. The point
    // (1, 0.3) lies about 17 degrees off east, less than half of a 45 degree sector, and stays E,
    // while (0.5, 1) lies about 27 degrees off north and becomes NE.
    for (const auto& [x, y, wanted] : {std::tuple{0.0F, 0.25F, None},
                                       {0.0F, 1.0F, N},
                                       {-1.0F, 0.0F, W},
                                       {0.7F, -0.7F, SE},
                                       {0.0F, -1.0F, S},
                                       {-0.1F, -1.0F, S},
                                       {-0.7F, 0.7F, NW},
                                       {1.0F, 0.3F, E},
                                       {0.5F, 1.0F, NE},
                                       {-0.5F, -1.0F, SW}})
        EXPECT_EQ(ROOT_InputManager::GetAxisDirection({x, y}), wanted) << x << " " << y;
    // The directions form a ring, so stepping past either end wraps around.
    EXPECT_EQ(ROOT_InputManager::GetNextDirection(NW), N);
    EXPECT_EQ(ROOT_InputManager::GetPreviousDirection(N), NW);
}

TEST_F(PlayerInputTest, ActionButtonsGoBeforeTheMouseInTheirOrder) {
    ROOT_InputData data(0);
    Frame(InputEvent::PointerDown{0, {5, 5}});
    data.Refresh();
    EXPECT_TRUE(data.MouseButtonClicked);
    // The pointer sets the event type but no button type, so a click of the mouse can be told from
    // an action button.
    EXPECT_EQ(data.ButtonType, ActionButtonType::None);
    EXPECT_EQ(data.ActionButtonEventType, EventType::ButtonDown);

    // The pointer from the frame before was not released, yet the keys win and MouseButtonClicked
    // turns false.
    Frame(InputEvent::KeyDown{Key::Return}, InputEvent::KeyDown{Key::E});
    data.Refresh();
    EXPECT_FALSE(data.MouseButtonClicked);
    EXPECT_EQ(data.ButtonType, ActionButtonType::ButtonDown);
    // Saved before the next Refresh(), so that this ButtonDown can be read back as
    // PreviousEventType.
    data.SavePrevInput();
    // Return stays down here and the event is still ButtonUp, so of the two keys it is E that
    // counts.
    Frame(InputEvent::KeyUp{Key::E});
    data.Refresh();
    EXPECT_EQ(data.PreviousEventType, EventType::ButtonDown);
    EXPECT_EQ(data.ActionButtonEventType, EventType::ButtonUp);
}

TEST_F(PlayerInputTest, EachScreenRemembersWhatWasSelectedUntilFourOthersCameAfterIt) {
    Screen& first = MakeScreen(2);
    input.SetView(first);
    UseKeys();
    // The second choice is taken on purpose. A fresh screen starts with its first, as the next one
    // shows, so finding index 1 again after the return proves that it was remembered.
    input.SetSelectableObject(0, Choice(first, 1));
    Screen& second = MakeScreen();
    input.SetView(second);
    EXPECT_EQ(input.SelectedBy(0), Choice(second, 0));
    input.ReturnToPreviousView();
    EXPECT_EQ(input.CurrentView(), &first);
    EXPECT_EQ(input.SelectedBy(0), Choice(first, 1));

    // Six screens are more than the history holds. The first one loses its remembered selection,
    // and going back six times does not reach it either.
    for (int i = 0; i < 6; ++i) input.SetView(MakeScreen());
    EXPECT_EQ(first.LastSeen(0), nullptr);
    for (int i = 0; i < 6; ++i) input.ReturnToPreviousView();
    EXPECT_NE(input.CurrentView(), &first);
}

TEST_F(PlayerInputTest, AScreenThatHasGoneIsNoPlaceToReturnTo) {
    Screen& menu = MakeScreen();
    Screen& popup = MakeScreen();
    Screen& question = MakeScreen();
    for (Screen* const screen : {&menu, &popup, &question}) input.SetView(*screen);
    // The popup would be next in line when the question closes. Being inactive it is skipped, and
    // the menu comes up instead.
    popup.object->SetActive(false);
    input.ReturnToPreviousView(question);
    EXPECT_EQ(input.CurrentView(), &menu);
}

TEST_F(PlayerInputTest, TwoPlayersSelectDifferentThings) {
    Screen& screen = MakeScreen(3);
    screen.Control = ControlType::Multiplayer;
    // The first choice is kept for player two, so player one has to pass over it and lands on
    // index 1.
    Choice(screen, 0)->PlayerController = PlayerControllerEnum::PlayerTwo;
    auto& game = Make<ROOT_MainManager>();
    // The manager is wanted for its gameplay type alone, so it is disabled.
    game.SetEnabled(false);
    game.GameplayType = GameplayType::Multiplayer;
    input.SetView(screen);
    // One player presses a key and the other a pad button in the same frame. Both controllers then
    // handle that frame, each with its own selection.
    Frame(InputEvent::KeyDown{Key::Q}, InputEvent::PadButton{1, engine::PadKey::West, true});
    for (const auto& controller : input.CurrentPlayerControllers()) controller->HandleInput();
    EXPECT_EQ(input.SelectedBy(0), Choice(screen, 1));
    EXPECT_EQ(input.SelectedBy(1), Choice(screen, 0));
}

TEST_F(PlayerInputTest, EveryKeyTakesOverFromThePointer) {
    input.SetView(MakeScreen());
    ROOT_PlayerUIController& player = *input.CurrentPlayerControllers()[0];
    ROOT_InputData data(0);
    const auto isPointingAfter = [&](const auto& event) {
        Frame(event);
        data.Refresh();
        player.HandlePointer(data);
        return player.IsPointing();
    };
    // Each round starts with the pointer again, so that every key has to take over by itself.
    // Letting go of the key must not bring the pointer back.
    for (const Key key : {Key::Q, Key::Right, Key::C, Key::M}) {
        EXPECT_TRUE(isPointingAfter(InputEvent::PointerDown{0, {5, 5}}));
        EXPECT_TRUE(isPointingAfter(InputEvent::PointerUp{0}));
        EXPECT_FALSE(isPointingAfter(InputEvent::KeyDown{key})) << static_cast<int>(key);
        EXPECT_FALSE(isPointingAfter(InputEvent::KeyUp{key}));
    }
}

TEST_F(PlayerInputTest, TheNearestThingUnderThePointerIsClicked) {
    const auto make = [](engine::Vector2 at, int layer) -> Object& {
        Object& thing = Object::Create("thing");
        thing.transform.SetPosition(at);
        thing.layer = layer;
        thing.Add<engine::BoxCollider>();
        return thing;
    };
    // Seen from x = 0.55, the object at 0 is 0.55 away and the one at 1.2 is 0.65 away, so the
    // first wins. The one at 0.1 would be nearer with 0.45, but its layer takes it out of the
    // search.
    Object& near = make({0, 0}, 0);
    make({1.2F, 0}, 0);
    make({0.1F, 0}, CONSTANTS::RAYCAST_ACCESSOR_LAYER_INDEX);
    Object* target = nullptr;
    EXPECT_TRUE(ROOT_PlayerController::TryGetTargetGameObject({0.55F, 0}, target));
    EXPECT_EQ(target, &near);
    EXPECT_FALSE(ROOT_PlayerController::TryGetTargetGameObject({0, 5}, target));

    int clicks = 0;
    auto& callback = near.Add<ROOT_ClickCallback>();
    callback.gameplayOnly = true;
    callback.AddAction(EventType::ButtonDown, nullptr, [&clicks] { ++clicks; });
    // A callback marked gameplayOnly stays silent until the input manager allows control, although
    // the object is hit.
    ROOT_PlayerController::TryToProcessClickCallbacks({0, 0}, EventType::ButtonDown);
    EXPECT_EQ(clicks, 0) << "no level is played";
    input.ControlAllowed = true;
    ROOT_PlayerController::TryToProcessClickCallbacks({0, 0}, EventType::ButtonDown);
    EXPECT_EQ(clicks, 1);
}

TEST_F(PlayerInputTest, ReleasesWithinHalfASecondAreDoubleClicks) {
    auto& callback = Make<ROOT_ClickCallback>();
    std::string heard;
    callback.AddAction(EventType::ButtonUp, nullptr, [&heard] { heard += "u"; });
    callback.AddAction(EventType::ButtonDoubleClick, nullptr, [&heard] { heard += "d"; });
    callback.StaticOnButtonUp = true;
    const auto click = [&callback](engine::Vector2 from, engine::Vector2 to) {
        callback.Click(EventType::ButtonDown, from);
        callback.Click(EventType::ButtonUp, to);
    };
    // These two clicks follow each other without a step of the world, so the second is heard as
    // "d", even though it is released 9 away from its press. The 40 steps after them let the half
    // second run out, and the third click is a plain "u" again.
    click({}, {});
    click({}, {9, 0});
    for (int i = 0; i < 40; ++i) world.Step();
    click({}, {});
    EXPECT_EQ(heard, "udu");
    callback.ToggleInteractible(false);
    click({}, {});
    EXPECT_EQ(heard, "udu");
}

TEST_F(PlayerInputTest, TheBlockerLetsOneButtonThroughWhereItLies) {
    Object& sheet = Object::Create("sheet");
    sheet.Add<BlockerButton>();
    auto& blocker = sheet.Add<ROOT_InputBlocker>();
    blocker.Init();
    auto& camera = Make<engine::Camera>();
    Object& button = Object::Create("button");
    button.transform.SetSize({2, 2});
    int clicks = 0;
    button.Add<engine::Button>().clicked.Connect([&clicks] { ++clicks; });

    blocker.LetThrough(*button.Get<engine::Button>());
    EXPECT_TRUE(blocker.Blocking);
    // Pointer events carry screen positions, so the world position is converted first. The click
    // always goes to the sheet's own button, and the blocker decides by where the pointer was
    // whether to pass it on. With a size of 2 by 2, (4, 0) misses and (0.5, 0.5) hits.
    const auto clickAt = [&](engine::Vector2 world) {
        const engine::Vector2 at = camera.WorldToScreen(world);
        Frame(InputEvent::PointerDown{0, at});
        blocker.Update();
        Frame(InputEvent::PointerUp{0});
        blocker.Update();
        blocker.Button()->Click();
    };
    clickAt({4, 0});
    EXPECT_EQ(clicks, 0);
    clickAt({0.5F, 0.5F});
    EXPECT_EQ(clicks, 1);
    blocker.Hide();
    EXPECT_FALSE(sheet.IsActive());
}

TEST_F(PlayerInputTest, WhatIsHeldThroughTheBlockerIsPressedOnce) {
    Object& sheet = Object::Create("sheet");
    auto& button = sheet.Add<BlockerButton>();
    auto& blocker = sheet.Add<ROOT_InputBlocker>();
    blocker.Init();
    const engine::Vector2 middle = Make<engine::Camera>().WorldToScreen({0, 0});
    auto& thing = Make<ROOT_ClickCallback>();
    thing.object->Add<engine::BoxCollider>();
    std::string heard;
    // Each event adds its own letter, so one string shows both the order and the number of calls.
    for (const auto& [event, letter] :
         {std::pair{EventType::ButtonDown, "d"}, {EventType::ButtonHold, "h"}, {EventType::ButtonUp, "u"}})
        thing.AddAction(event, nullptr, [&heard, letter] { heard += letter; });

    blocker.LetThrough(thing);
    Frame(InputEvent::PointerDown{0, middle});
    button.PointerEntered({});
    button.PointerDown({});
    // One press and three updates give one "d" and an "h" for each update.
    for (int i = 0; i < 3; ++i) blocker.Update();
    EXPECT_EQ(heard, "dhhh");
    button.PointerUp({});
    // The click that follows the release adds nothing, so the two together leave a single "u".
    button.Click();
    EXPECT_EQ(heard, "dhhhu");
}

TEST_F(PlayerInputTest, ASliderMovesAStepWithEachPress) {
    auto& slider = Make<engine::Slider>();
    auto& selectable = slider.object->Add<SelectableSlider>();
    using enum AxisDirection;
    // The second argument is the direction held before. None makes each call a new press, and six
    // of them bring the slider to 1.
    for (int i = 0; i < 6; ++i) EXPECT_TRUE(selectable.TryHandleDirection(E, None, EventType::None));
    EXPECT_FLOAT_EQ(slider.Get(), 1);
    // The same direction twice means it is still held. The slider reports it as handled, so that
    // the selection does not wander off, but keeps its value.
    EXPECT_TRUE(selectable.TryHandleDirection(W, W, EventType::None)) << "a held one is taken, too";
    EXPECT_FLOAT_EQ(slider.Get(), 1);
    EXPECT_FALSE(selectable.TryHandleDirection(N, None, EventType::None)) << "that leads to another widget";
}

}  // namespace
}  // namespace Root
