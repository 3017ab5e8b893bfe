/*
 * Feeds pointer and key events through the input manager to a board controller and checks what a
 * single piece hears. The fixture builds a small world by hand, with a camera, the managers, a
 * board view and one piece whose click callback writes "down" or "up" into a list. Each test frame
 * feeds its events, advances the input, refreshes the player's data and lets the controller
 * interpret them, in that order. The last test puts further controllers on top, which take the
 * input away from the board.
 */
#include <gmock/gmock.h>

#include "engine/collide/Collider.h"
#include "engine/data/Asset.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/mechanics/board/BoardPlayerController.h"
#include "game/mechanics/board/ClickableNode.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

class TriedController : public Mechanics::BoardPlayerController {
    DESCRIBED(TriedController, Mechanics::BoardPlayerController)
public:
    // Opens up the controller's inner state: true while either the pointer or a button holds
    // something.
    bool IsHeld() const { return cursorDown || ControllerButtonDown(); }
};
DESCRIBE(TriedController) {}

class Board : public Root::InputView {
    DESCRIBED(Board, Root::InputView)
};
DESCRIBE(Board) {}

namespace {

using engine::InputEvent;
using engine::Key;
using testing::ElementsAre;
using EventType = Root::ActionButtonEventType;

/// One piece in the middle of the view, and who plays with it.
class BoardInputTest : public testing::Test {
protected:
    BoardInputTest() {
        engine::Assets::AddFolder("content");
        // Must be set before the next line, which reaches the configuration through the tables.
        Root::LoadedTables::Config = Object::Create("config").Add<Root::ROOT_MainConfig>();
        Root::tables::Config()->useController = true;
        input.playerColors.resize(1);
        input.SetSinglePlayerInput();
        board.Init();  // everything below it can be selected
        input.SetView(board);
        auto& callback = piece.Add<Root::ROOT_ClickCallback>();
        piece.Add<engine::BoxCollider>();
        piece.Add<Mechanics::ClickableNode>().clickCallback = callback;
        callback.AddAction(EventType::ButtonDown, &piece, [this] { heard.emplace_back("down"); });
        callback.AddAction(EventType::ButtonUp, &piece, [this] { heard.emplace_back("up"); });
    }
    ~BoardInputTest() override {
        // Input and assets are global and outlive the fixture, so a key still held here would
        // reach the next test.
        engine::Input::Reset();
        engine::Assets::Clear();
    }

    template <class... Events>
    void Frame(const Events&... events) {
        (engine::Input::Feed({events}), ...);
        engine::Input::Advance();
        data.Refresh();
        controller.InterpretInput(data);
    }
    Vector2 Middle() const { return camera.WorldToScreen(piece.transform.WorldPosition()); }

    // Declared first, so that it exists before the members below create their objects and is
    // destroyed after them.
    engine::World world;
    Camera& camera = Object::Create("camera").Add<Camera>();
    Root::ROOT_EventManager& events = Object::Create("events").Add<Root::ROOT_EventManager>();
    Root::ROOT_DebugManager& log = Object::Create("log").Add<Root::ROOT_DebugManager>();
    Root::ROOT_InputManager& input = Object::Create("input").Add<Root::ROOT_InputManager>();
    Board& board = Object::Create("board").Add<Board>();
    Object& piece = Object::Create("piece", board.object);
    std::vector<std::string> heard;
    Root::ROOT_InputData data{0};
    TriedController controller;
};

TEST_F(BoardInputTest, APieceHearsThePointerAndNothingElseMeanwhile) {
    Frame(InputEvent::PointerDown{0, Middle()});
    EXPECT_THAT(heard, ElementsAre("down"));
    input.SetSelectableObject(0, &piece.Add<Root::SelectableObject>());
    Frame(InputEvent::KeyDown{Key::Return});
    EXPECT_THAT(heard, ElementsAre("down")) << "one thing is held at a time";
    // The release of a key whose press was ignored must stay silent as well; the only "up" comes
    // from the pointer.
    Frame(InputEvent::KeyUp{Key::Return});
    Frame(InputEvent::PointerUp{0});
    EXPECT_THAT(heard, ElementsAre("down", "up"));
    EXPECT_FALSE(controller.IsHeld());
}

TEST_F(BoardInputTest, ASelectedPieceHearsTheRightButton) {
    Frame(InputEvent::KeyDown{Key::Q});  // until then the pointer is in use, and hides what is selected
    Frame(InputEvent::KeyUp{Key::Q});
    input.SetSelectableObject(0, &piece.Add<Root::SelectableObject>());
    Frame(InputEvent::KeyDown{Key::Return});
    EXPECT_THAT(heard, ElementsAre("down"));
    Frame(InputEvent::KeyUp{Key::Return});
    EXPECT_THAT(heard, ElementsAre("down", "up"));
}

// Counts the frames in which it is given the input and does nothing with them, so a frame that
// reaches it is lost to the board.
struct Booster : Mechanics::PlayerSubController {
    int frames = 0;
    void Init() override {}
    void InterpretInput(Root::ROOT_InputData&) override { ++frames; }
    void Clear() override {}
    using PlayerSubController::Detach;
};

TEST_F(BoardInputTest, WhoeverWasPutOnTopLastHasTheInput) {
    Booster first;
    Booster second;
    controller.AddSubController(&first);
    controller.AddSubController(&second);
    Frame(InputEvent::PointerDown{0, Middle()});
    EXPECT_EQ(second.frames, 1);
    second.Detach();
    Frame();
    // One and not two: the first booster saw nothing while the second lay on top of it, and has
    // its turn only after that one is detached.
    EXPECT_EQ(first.frames, 1);
    EXPECT_THAT(heard, ElementsAre());
    first.Detach();
    // Releases the pointer pressed in the first frame, so that the next press is a new one. The
    // piece never heard that first press and hears no "up" for it either.
    Frame(InputEvent::PointerUp{0});
    Frame(InputEvent::PointerDown{0, Middle()});
    EXPECT_THAT(heard, ElementsAre("down"));
}

}  // namespace
}  // namespace Match3
