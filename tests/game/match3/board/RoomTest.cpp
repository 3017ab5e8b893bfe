/*
 * Resizes the window around a running level and checks that the board follows. The test goes from
 * the title into a level, changes the screen while the board slides in, and waits until the pieces
 * lie on their nodes. Then it takes a wider screen and the first one again, and after each looks
 * at the view, the scale and the place of each piece.
 */
#include <algorithm>

#include "engine/draw/Camera.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "tests/game/WholeGame.h"

namespace Match3 {

class Match3RoomTest : public Root::WholeGame {
protected:
    Match3RoomTest() { GoToTitle(); }
    ~Match3RoomTest() override { Root::MechanicsConnector::Clear(); }
};

/// Full screen on and off, or a window that is pulled.
TEST_F(Match3RoomTest, TheBoardStaysWithinAWindowOfAnotherShape) {
    Root::Managers::MainManager()->Play("2_3", Root::Difficulty::Medium, true);
    Until([] { return static_cast<bool>(Root::Managers::LevelLauncher()); });
    Step(120);
    Root::Managers::LevelLauncher()->DoIntroSkip();
    Until([] { return Root::Managers::LevelLauncher()->IsPlayingGameplay() && M3_Managers::BoardManager(); });
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    Until([&] { return !board.ValidNodes().empty(); });
    Step(20);
    engine::Screen::Resize(1280, 1024);  // while it still slides in
    // A node without a piece counts as not landed, so the wait below also lasts until each valid
    // node is filled.
    const auto hasLanded = [](const Ref<M3_Node>& node) {
        Piece* piece = nullptr;
        return node->TryGetPiece(piece) &&
               Distance(piece->object->transform.AnchoredPosition(), node->AnchoredPosition()) < 0.01F;
    };
    Until([&] { return std::ranges::all_of(board.ValidNodes(), hasLanded); });
    // Measured at 1280, the width to which the loop returns last.
    const float before = board.SizeOfAPiece();
    const engine::Vector2 place = board.boardParent->transform.WorldPosition();
    for (const int width : {1820, 1280}) {
        Piece* covered = nullptr;  // it doesn't fall back into place by itself
        // Needs at least one such node in the level, since the result of the search is used at
        // once.
        const auto isCovered = [](const Ref<M3_Node>& node) { return node->ForegroundBlocksMovement(); };
        ASSERT_TRUE((*std::ranges::find_if(board.ValidNodes(), isCovered))->TryGetPiece(covered));
        covered->object->transform.SetAnchoredPosition({});
        using enum Mechanics::BoardType;
        board.boardBordersController->SetCurrentBoard(width == 1280 ? HORIZONTAL : VERTICAL);
        // Sent off before the resize, so its way home begins with the measures of the old screen
        // and has to end at those of the new one.
        covered->movement->MoveToNode();  // the pieces hear of the other room later
        engine::Screen::Resize(width, 1024);
        Step(60);
        const engine::Rect seen = engine::Camera::ScreenView();
        for (const Ref<M3_Node>& node : board.ValidNodes()) {
            Piece* piece = nullptr;
            ASSERT_TRUE(node->TryGetPiece(piece));
            EXPECT_TRUE(seen.Contains(piece->object->transform.WorldPosition())) << width << node->IndexName;
            EXPECT_NEAR(piece->object->transform.Scale().x, board.SizeOfAPiece(), 0.001F);
            EXPECT_TRUE(hasLanded(node)) << width << node->IndexName;
        }
        // The size must differ at 1820 and be exactly the old one at 1280, so a board that ignores
        // the resize fails in the first round.
        EXPECT_EQ(board.SizeOfAPiece() == before, width == 1280);
    }
    // The parent may not have drifted after both changes.
    EXPECT_EQ(engine::Vector2(board.boardParent->transform.WorldPosition()), place);
}

}  // namespace Match3
