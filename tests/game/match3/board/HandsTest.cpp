/*
 * Plays levels of the running game by feeding input events of keys, gamepads and pointers, and
 * then looks at the selection, the board and the events that were raised. Swap ties the helpers
 * together: it takes a possible move from the core, reads the selection after each push to steer
 * towards the piece, then picks it and sends it off. The hasty tests leave the devices out and
 * give random moves straight to the pieces and the movement manager until the level ends.
 */
#include <algorithm>
#include <cstdlib>

#include "game/match3/core/M3_EventManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/Match3Player.h"

namespace Match3 {
namespace {

/// Lets the core see each touch before anybody else.
class EarlyCore : public Component {
    DESCRIBED(EarlyCore, Component)
public:
    void FixedUpdate() override { M3_Managers::GameplayCore()->OnUpdate(0); }
};
DESCRIBE(EarlyCore) {}

using engine::InputEvent;
using engine::Key;
using engine::PadKey;
using Root::Managers;

/// A way to play without a pointer.
struct Device {
    const char* name;
    int player;
    int pad;  ///< none for the keyboard
};

/// Whatever a player holds in the hand, in the game itself.
class HandsTest : public Match3Game {
protected:
    struct Button {
        Key key;
        PadKey padKey;
    };
    // A negative pad means the keyboard. Press and release are each followed by two frames, so the
    // game sees the button down before it comes up again.
    void Push(const Device& device, const Button& button) {
        for (const bool isDown : {true, false}) {
            if (device.pad >= 0)
                engine::Input::Feed({InputEvent::PadButton{device.pad, button.padKey, isDown}});
            else if (isDown)
                engine::Input::Feed({InputEvent::KeyDown{button.key}});
            else
                engine::Input::Feed({InputEvent::KeyUp{button.key}});
            Step(2);
        }
    }
    // Makes one push, however far the way is: {3, 0} gives a single Right. A sideways part goes
    // first, and the way must not be zero.
    void Point(const Device& device, const Cell& way) {
        const Button across = way.x > 0 ? Button{Key::Right, PadKey::Right} : Button{Key::Left, PadKey::Left};
        const Button along = way.y > 0 ? Button{Key::Down, PadKey::Down} : Button{Key::Up, PadKey::Up};
        Push(device, way.x != 0 ? across : along);
    }
    // Gives {-1, -1} both when nothing is selected and when the selected object is no piece, such
    // as a button.
    static Cell Selected(const Device& device) {
        const Root::SelectableObject* const selected = Managers::InputManager()->SelectedBy(device.player);
        const Piece* const piece = selected ? selected->object->Get<Piece>() : nullptr;
        return piece ? piece->Index() : Cell{-1, -1};
    }
    /// Goes to a piece that can be moved, picks it and sends it on its way.
    void Swap(const Device& device) {
        const std::vector<MoveSearch::Move> moves = M3_Managers::GameplayCore()->PossibleMoves();
        const Cell taken = Selected({"the other player", 1 - device.player, 0});  // nobody else can choose it
        const auto free = std::ranges::find_if(moves, [&](const auto& one) { return one.piece != taken; });
        ASSERT_NE(free, moves.end());
        const MoveSearch::Move move = *free;
        if (Selected(device) == Cell{-1, -1})
            Push(device, {Key::E, PadKey::East});  // from the buttons to the board
        // The selection is read anew after each push, first for the column and then for the row:
        // from {1, 4} to {3, 2} it goes right twice, then up twice. The limit of 30 ends the loop
        // when the selection gets stuck.
        for (int i = 0; i < 30 && Selected(device) != move.piece; ++i) {
            const Cell way = move.piece - Selected(device);
            Point(device, way.x != 0 ? Cell{way.x, 0} : Cell{0, way.y});
        }
        ASSERT_EQ(Selected(device), move.piece);
        Push(device, {Key::Return, PadKey::South});
        Point(device, move.direction);
        Point(device, {1, 0});  // on to the next piece, while these still fall
        // With the pieces still falling, the push to the right must select nothing at all.
        EXPECT_FALSE(Managers::InputManager()->SelectedBy(device.player)) << "not the buttons beside the board";
        Await([] { return !M3_Managers::PieceMovementManager()->IsBoardMoving; });
    }
};

TEST_F(HandsTest, PiecesAreSwappedByKeysAndByEachPlayersGamepad) {
    Managers::MainManager()->GameplayType = Root::GameplayType::Multiplayer;
    Begin("2_1");
    Root::InputView& view = *Managers::InputManager()->CurrentView();
    view.Control = Root::ControlType::Multiplayer;
    view.SetPlayersHandlers();
    int moves = 0;
    M3_EventManager& events = *M3_Managers::EventManager();
    events.PlayerPerformedAction.Connect(&events, [&moves] { ++moves; });
    // The keyboard and the first gamepad both belong to player 0, the second gamepad to player 1.
    // Each must cause exactly one move, so an input that is handled twice fails as well as one
    // that is lost.
    for (const Device& device :
         {Device{"keyboard", 0, -1}, Device{"first gamepad", 0, 0}, Device{"second gamepad", 1, 1}}) {
        SCOPED_TRACE(device.name);
        moves = 0;
        Swap(device);
        EXPECT_EQ(moves, 1);
        AwaitTurn();
    }
}

TEST_F(HandsTest, NoPieceGlowsThatFallsInWhileAButtonIsHeld) {
    Begin("2_1");
    const Device pad{"first gamepad", 0, 0};
    Point(pad, {1, 0});
    // Fed by hand because Push would release the button at once. It has to stay down during the
    // whole fall, which is also why the swap below is made by a call.
    engine::Input::Feed({InputEvent::PadButton{0, PadKey::South, true}});
    Step(2);
    const MoveSearch::Move move = M3_Managers::GameplayCore()->PossibleMoves().front();
    M3_Managers::PieceMovementManager()->TryToSwapPieces(move.piece, move.piece + move.direction);
    Step(2);
    Await([] { return !M3_Managers::PieceMovementManager()->IsBoardMoving; });
    engine::Input::Feed({InputEvent::PadButton{0, PadKey::South, false}});
    Step(2);
    for (const Piece* const piece : M3_Managers::BoardManager()->GetPiecesOfType())
        EXPECT_FALSE(piece->movableTileHighlight->IsActive()) << piece->object->Name();
}

TEST_F(HandsTest, ASpellTakesThePieceThatIsTouchedAndATouchBesideTheBoardCallsItOff) {
    Begin("2_1");
    M3_GameplayCore& core = *M3_Managers::GameplayCore();
    // The core now handles the press first and may leave selection mode before the movement code
    // sees the same drag. That drag must still not turn into a swap.
    Object::Create("early").Add<EarlyCore>();
    Match3Player player(world, 1);
    std::vector<Cell> chosen;
    const auto choose = [&chosen](Piece& piece) { chosen.push_back(piece.Index()); };
    core.SwitchIntoNodeSelectionMode(choose);
    player.Drag({2, 2}, {2, 3});
    EXPECT_THAT(chosen, testing::ElementsAre(Cell{2, 2}));
    EXPECT_FALSE(core.InSelectionMode);
    EXPECT_FALSE(M3_Managers::PieceMovementManager()->IsBoardMoving) << "nothing was swapped";

    core.SwitchIntoNodeSelectionMode(choose);
    engine::Input::Feed({InputEvent::PointerMoved{0, {1, 1}}});
    engine::Input::Feed({InputEvent::PointerDown{0, {1, 1}}});
    Step(2);
    engine::Input::Feed({InputEvent::PointerUp{0}});
    Step(2);
    EXPECT_FALSE(core.InSelectionMode);
    // With the mode called off this is an ordinary drag, so the list keeps its single cell.
    player.Drag({2, 2}, {2, 3});
    EXPECT_EQ(chosen.size(), 1U);

    AwaitTurn();
    const Device pad{"first gamepad", 0, 0};
    Point(pad, {1, 0});
    core.SwitchIntoNodeSelectionMode(choose);
    // The same button that led from the buttons to the board in Swap calls off the choice here.
    Push(pad, {Key::E, PadKey::East});
    EXPECT_FALSE(core.InSelectionMode);
}

TEST_F(HandsTest, ADuelEndsTheLevelForBothSides) {
    int heard = 0;
    M3_EventManager& events = *M3_Managers::EventManager();
    // Connected once, outside the loop; a connection in each round would count the second round's
    // event twice.
    events.EndLevelStarted.Connect(&events, [&heard] { ++heard; });
    for (const bool isWon : {false, true}) {
        Begin("2_1");
        heard = 0;
        M3_LevelFinishManager& finish = *M3_Managers::LevelFinishManager();
        finish.TriggerEndGameWithDelay(isWon);
        finish.TriggerEndGameWithDelay(!isWon);  // the first one decides
        EXPECT_EQ(heard, 1);
        // A won level completes without an answer, while a lost one puts a question to the player
        // first.
        if (isWon)
            Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
        else
            Answer(false);
    }
}

class HastyHandsTest : public Match3Game, public testing::WithParamInterface<const char*> {};

/// With all that lies on the shipped boards: the next move comes while the last one still falls.
TEST_P(HastyHandsTest, EveryLevelComesToItsEnd) {
    // Sets how many games each level gets, one if it is unset. With 5, the seeds 1 to 5 are
    // played.
    const char* const wanted = std::getenv("LQ_GAMES");
    for (int game = 1; game <= (wanted ? std::atoi(wanted) : 1); ++game) {
        SCOPED_TRACE("game " + std::to_string(game));
        engine::Random::Shared().Seed(static_cast<std::uint64_t>(game));
        // The player's choices have a generator of their own, so they take no numbers from the
        // shared one. The game's number is the seed of both, which lets a failed game be played
        // again.
        engine::Random random(static_cast<std::uint64_t>(game));
        Begin(GetParam());
        const M3_GameplayCore& core = *M3_Managers::GameplayCore();
        const M3_LevelFinishManager& finish = *M3_Managers::LevelFinishManager();
        int frames = 0;
        for (; !finish.IsGameEndInProgress() && frames < 30'000; ++frames, Step()) {
            // A move is tried in about one of ten frames in which input is open. Skipping still
            // counts the frame and steps the world, as both happen in the loop's header.
            if (core.BlockPlayerGameplayInput() || !random.Chance(0.1F)) continue;
            const std::vector<MoveSearch::Move> moves = core.PossibleMoves();
            if (moves.empty()) continue;
            const auto& [cell, direction] = random.Pick(moves);
            Piece* piece = nullptr;
            M3_Managers::BoardManager()->NodeAt(cell)->TryGetPiece(piece);
            // A move without a direction is a power-up that goes off by a double click where it
            // lies.
            if (direction == Cell{})
                piece->PointerDoubleClick.Raise();
            else
                M3_Managers::PieceMovementManager()->TryToSwapPieces(cell, cell + direction);
        }
        ASSERT_LT(frames, 30'000);
        Await([] { return M3_Managers::LevelManager()->IsLevelCompleted() || Question().IsOpen; });
        // A fatal failure inside a helper ends only that helper, so the test has to stop itself
        // before it loads the map.
        if (HasFatalFailure()) return;
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
}
INSTANTIATE_TEST_SUITE_P(All, HastyHandsTest,
                         testing::Values("2_1", "2_2", "2_3", "2_4", "2_5", "2_6", "2_7", "2_8", "2_9", "2_10"));

}  // namespace
}  // namespace Match3
