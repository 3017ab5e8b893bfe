/*
 * Checks how the pieces manager reads the catalogue and how it hands out pieces from its pool. One
 * test feeds it faulty entries, one changes the catalogue between two levels, and one counts the
 * pieces made in advance and takes some by hand. The catalogue is read when a board begins, so
 * each test sets it up before the Begin that is meant to see it.
 */
#include <algorithm>

#include "tests/game/match3/pieces/PiecesTest.h"

namespace Match3 {
namespace {

using testing::Contains;
using testing::HasSubstr;

class PiecesManagerTest : public PiecesTest {
protected:
    M3_PiecesManager& manager = *M3_Managers::PiecesManager();
    int Made(char letter) {
        return static_cast<int>(
            std::ranges::count_if(engine::FindAll<Piece>(engine::Seek::All),
                                  [&](const Piece* piece) { return piece->TypeId == Type(letter); }));
    }
};

TEST_F(PiecesManagerTest, AFaultyCatalogueIsToldAndTheRestWorks) {
    BoardPiecesConfig& catalogue = *config->boardPiecesConfig;
    PieceConfig empty;
    empty.sheetId = "empty";
    empty.InitId();
    // The first kind, "a", now stands in the list twice. It has to stay usable, while the kind
    // without a prefab is refused.
    catalogue.piecesConfigs.push_back(catalogue.piecesConfigs.front());
    catalogue.piecesConfigs.emplace_back(&empty);
    Begin({".....", ".....", "....."});
    EXPECT_THAT(mistakes.lines,
                Contains(HasSubstr("Two pieces in pieces config have the same id: a. This is not allowed!")));
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Piece with id: empty has no prefab connected!")));
    PieceTypeId type;
    EXPECT_TRUE(manager.IsPieceSheetIdValid("a", type));
    EXPECT_EQ(type, Type('a'));
    // Ids are told apart by case.
    EXPECT_FALSE(manager.IsPieceSheetIdValid("A", type));
    EXPECT_FALSE(manager.IsPieceSheetIdValid("empty", type));
}

TEST_F(PiecesManagerTest, ALaterLevelMayBringItsOwnCatalogue) {
    const std::vector<std::string> rows(4, ".....");
    Begin(rows);
    // Made after the first Begin, so the manager can know it only by reading the catalogue again.
    Make<M3_BasicPiece>("snowflake");
    const BoardPiecesConfig& usual = *config->boardPiecesConfig;
    BoardPiecesConfig winter;
    winter.noTileId = usual.noTileId;
    winter.groupsConfig = usual.groupsConfig;
    // Leaves out the first kind, "a", and keeps the rest, with the new snowflake at the end.
    winter.piecesConfigs.assign(usual.piecesConfigs.begin() + 1, usual.piecesConfigs.end());
    config->boardPiecesConfig = winter;
    Begin(rows);
    PieceTypeId type;
    EXPECT_TRUE(manager.IsPieceSheetIdValid("snowflake", type));
    EXPECT_FALSE(manager.IsPieceSheetIdValid("a", type));
}

TEST_F(PiecesManagerTest, PiecesWaitBeforeTheyAreNeededAndComeAgain) {
    Draw(std::vector<std::string>(7, "........."));
    ASSERT_TRUE(StepUntil([this] { return manager.IsPoolInitialized(); }));
    // The board has 9 columns and 7 rows, so the longer side is 9 and its half, rounded down, is
    // 4.
    EXPECT_EQ(Made('a'), 9) << "the longer side, for kinds that fall in";
    EXPECT_EQ(Made('*'), 4) << "half of it, for kinds that only matches leave";
    EXPECT_EQ(Made('f'), 0);
    Piece* const first = manager.GetPieceByNodeId(Type('f'));
    EXPECT_NE(manager.GetPieceByNodeId(Type('f')), first);
    // Switching a piece off is what makes it free again. While the first was active, the request
    // above had to yield another.
    first->object->SetActive(false);
    board->boardBordersController->SetCurrentBoard(Mechanics::BoardType::CENTER);  // a smaller one
    EXPECT_EQ(manager.GetPieceByNodeId(Type('f')), first);
    EXPECT_FLOAT_EQ(first->object->transform.Scale().x, board->SizeOfAPiece());
    // An empty type gives null instead of a piece.
    EXPECT_EQ(manager.GetPieceByNodeId({}), nullptr);
}

}  // namespace
}  // namespace Match3
