/*
 * Builds a board by hand from two rooms of known size and checks how room and grid turn into piece
 * size and positions. The same fixture then shows how cells lead to nodes, and which of several
 * boards counts as the registered one of its genre. HoleyBoard leaves one cell without a node, so
 * gaps are tested along with cells outside the grid. The registration is kept in
 * MechanicsConnector and not in the world, so the fixture clears it after each test.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/mechanics/board/BoardManager.h"

namespace Merge {

/// A board that leaves its first cell out.
class HoleyBoard : public Mechanics::BoardManager<Mechanics::Node> {
    DESCRIBED(HoleyBoard, Mechanics::BoardManager<Mechanics::Node>)
protected:
    bool IsEmptyOnInit(int column, int row) const override { return column == 0 && row == 0; }
};
DESCRIBE(HoleyBoard) {}

namespace {

using Mechanics::Cell;
using Mechanics::Node;

class BoardTest : public testing::Test {
protected:
    BoardTest() {
        auto& borders = Object::Create("Borders").Add<Mechanics::BoardBordersController>();
        borders.boardVertical = Room("Vertical", {7, 9});
        borders.boardHorizontal = Room("Horizontal", {14, 4.5F});
        borders.Created();
        board = MakeBoard(&borders);
    }
    ~BoardTest() override { Root::MechanicsConnector::Clear(); }

    static Object* Room(const char* name, Vector2 size) {
        Object& room = Object::Create(name);
        room.transform.MakeRect();
        room.transform.SetSize(size);
        return &room;
    }
    HoleyBoard* MakeBoard(Mechanics::BoardBordersController* borders) {
        auto& made = Object::Create("Board").Add<HoleyBoard>();
        made.boardBordersController = borders;
        made.backgroundParent = Object::Create("Background");
        made.nodePrefab = &Object::Create("Cell").Add<Node>();
        return &made;
    }

    // Declared before the board, so that it exists when the constructor body creates objects and
    // is destroyed only after the Ref to one of them.
    engine::World world;
    Ref<HoleyBoard> board;
};

TEST_F(BoardTest, PiecesFillTheRoomUpToTheirLargestSize) {
    // The tighter direction decides: 7/7 and 9/9 both give 1. Positions are the centres of cells,
    // half a piece in from the corner, with y running downwards.
    board->Init(7, 9);
    EXPECT_FLOAT_EQ(board->SizeOfAPiece(), 1);
    EXPECT_EQ(board->GetPositionFromPoint(0, 0), Vector2(0.5F, -0.5F));
    EXPECT_EQ(board->GetPositionFromPoint(2, 3), Vector2(2.5F, -3.5F));
    // 7/2 and 9/2 would allow 3.5, so here the upper limit of 1.5 decides.
    board->Init(2, 2);
    EXPECT_FLOAT_EQ(board->SizeOfAPiece(), 1.5F);
    board->BoardBordersController()->SetCurrentBoard(Mechanics::BoardType::HORIZONTAL);
    // The width would allow 14/7 = 2, but the height only 4.5/9 = 0.5.
    board->Init(7, 9);
    EXPECT_FLOAT_EQ(board->SizeOfAPiece(), 0.5F);
    // A type that is neither of the two rooms leaves the size as it was.
    board->BoardBordersController()->SetCurrentBoard(static_cast<Mechanics::BoardType>(7));
    EXPECT_FLOAT_EQ(board->SizeOfAPiece(), 0.5F);
}

TEST_F(BoardTest, NodesAreFoundByTheirCells) {
    // Four by two makes eight cells, less the one left out.
    board->Init(4, 2);
    EXPECT_EQ(board->ValidNodes().size(), 7U);
    EXPECT_EQ(board->NodeAt({3, 0})->object->Name(), "Node[3][0]");
    for (const Cell& nowhere : {Cell{0, 0}, Cell{-1, 0}, Cell{4, 0}, Cell{0, 2}}) {
        // Starts from a real node, to show that a failed search also sets it to null.
        Node* node = board->NodeAt({3, 0});
        EXPECT_FALSE(board->TryGetNode(nowhere, node));
        EXPECT_FALSE(node);
    }
    Node& late = board->CreateNode({0, 0});
    board->SetBoardPiece(&late);
    EXPECT_EQ(board->NodeAt({0, 0}), &late);
    late.Index = {9, 9};
    board->SetBoardPiece(&late);  // outside: left out
    EXPECT_EQ(board->ValidNodes().size(), 8U);
}

TEST_F(BoardTest, TheFirstBoardStaysTheGenresUntilItIsGone) {
    const auto registered = [] {
        return Root::MechanicsConnector::GetMechanicsModel(Root::MechanicsEnum::MERGE)->BoardManager.Get();
    };
    world.Step();
    EXPECT_EQ(registered(), board.Get());
    const Ref<HoleyBoard> second = MakeBoard(board->boardBordersController);
    world.Step();
    EXPECT_EQ(registered(), board.Get());
    // The second board does not move up when the first one goes. The place stays empty until a
    // board made later takes it in its first step.
    board->object->Destroy();
    EXPECT_EQ(registered(), nullptr);
    const Ref<HoleyBoard> third = MakeBoard(second->boardBordersController);
    world.Step();
    EXPECT_EQ(registered(), third.Get());
}

}  // namespace
}  // namespace Merge
