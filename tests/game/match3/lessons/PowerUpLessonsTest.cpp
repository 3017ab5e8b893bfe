/*
 * Checks when the lessons about power-ups start, wait and end. A test begins a level, places a
 * line piece with PutLine instead of matching for it, and then taps or feeds raw pointer events.
 * Lights tells whether the lesson is pointing at something, Packages whether one is active, and
 * IsKnown whether it was completed for good. The cases go on to pieces that vanish, still fall or
 * are held, and to a level that is already decided.
 */
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/M3_LineDestroyPiece.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "tests/game/tutorial/LessonGame.h"

namespace Match3 {
namespace {

using Root::Managers;

class PowerUpLessonsTest : public Root::LessonGame {
protected:
    static M3_BoardManager& Board() { return *M3_Managers::BoardManager(); }
    static M3_LineDestroyPiece* Line() {
        // Null once no line piece is left, which is how a test sees that the piece has gone off.
        const auto lines = Board().GetPiecesOfType<M3_LineDestroyPiece>();
        return lines.empty() ? nullptr : lines.front();
    }
    static void PutLine(const Mechanics::Cell& cell = {2, 2}) {
        PieceTypeId type;
        ASSERT_TRUE(M3_Managers::PiecesManager()->IsPieceSheetIdValid("power_row", type));
        Board().Spawning().ForceChangeValueAtPoint(cell, type);
        ASSERT_TRUE(Line());
    }
    /// On a board that waits for the player.
    void BeginLevel() {
        // Marks the level's other lesson as seen, so that it doesn't stand in front of the one
        // about the power-up.
        Managers::PlayerProfile()->AddSeenTutorial("m3_2_2_four");
        PlayLevel("2_2");
        Await([] { return !M3_Managers::GameplayCore()->BlockPlayerGameplayInput(); });
    }
    static bool IsKnown() { return Managers::PlayerProfile()->CheckTutorialPackageCompleted("power_line"); }
};

TEST_F(PowerUpLessonsTest, EndByTheTwoTapsThatTheyAskFor) {
    BeginLevel();
    PutLine();
    ASSERT_TRUE(Packages().TutorialActive());
    // The piece goes before anybody was shown it. The lesson must end but not count as known, or
    // the second PutLine below would bring no lesson.
    Line()->InstantRemoveOfPiece();
    Await([] { return !Packages().TutorialActive(); });
    EXPECT_FALSE(IsKnown()) << "nobody has seen it";
    ExpectFreedom("a lesson about nothing");

    PutLine();
    Await([] { return !Lights().empty(); });
    hand.Tap({20, 20}, 2);
    hand.Wait(60);
    EXPECT_TRUE(Packages().TutorialActive()) << "by a tap elsewhere";
    // Two single taps with a pause of 60 between them. The first must leave the lesson open, and
    // the second still has to end it.
    hand.Tap(engine::Hand::PixelOf(*Line()->object));
    hand.Wait(60);
    EXPECT_TRUE(Packages().TutorialActive()) << "by one tap";
    hand.Tap(engine::Hand::PixelOf(*Line()->object));  // by somebody with slow hands
    Await(IsKnown);
    Await([] { return !Line(); });
    ExpectFreedom("the lesson");
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(PowerUpLessonsTest, EndByAnyOfThosePiecesThatTheyLight) {
    BeginLevel();
    PutLine({2, 2});
    PutLine({5, 5});
    Await([] { return Lights().size() == 2; });
    Step(30);
    // Kept as a value, since the lights go out when the lesson ends. The last light is tapped to
    // show that the first isn't the only one that works.
    const Vector2 second = Lights().back();
    for (int i = 0; i < 2; ++i) hand.Tap(second, 2);
    Await(IsKnown);
    // Fewer than two rather than exactly one, so it also holds if both pieces are gone.
    Await([] { return Board().GetPiecesOfType<M3_LineDestroyPiece>().size() < 2; });
    ExpectFreedom("the lesson");
}

TEST_F(PowerUpLessonsTest, WaitForTheirMomentAlsoWhilePiecesFall) {
    BeginLevel();
    // Set by hand, so the board counts as moving although the new piece is already there. No light
    // may come in the 60 frames that follow.
    M3_Managers::PieceMovementManager()->IsBoardMoving = true;
    PutLine();
    Step(60);
    EXPECT_THAT(Lights(), testing::IsEmpty());
    Await([] { return !Lights().empty(); });
}

/// The hand may be quicker than the match from which the power-up comes.
TEST_F(PowerUpLessonsTest, SendThePieceHomeThatIsLetGoUnderThem) {
    BeginLevel();
    const M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    const Vector2 place = engine::Hand::PixelOf(*Board().NodeAt({5, 5})->object);
    // The pointer goes down here and comes up only after the lesson has lit its piece, so the
    // lesson begins with a piece in the hand.
    engine::Input::Feed({engine::InputEvent::PointerMoved{0, place}});
    engine::Input::Feed({engine::InputEvent::PointerDown{0, place}});
    hand.Wait(2);
    ASSERT_TRUE(movements.CurrentSelectedPiece());
    PutLine();
    Await([] { return !Lights().empty(); });
    // The release has to get through to the board despite the lesson, or the piece would stay
    // selected.
    engine::Input::Feed({engine::InputEvent::PointerUp{0}});
    hand.Wait(2);
    EXPECT_FALSE(movements.CurrentSelectedPiece());
}

/// Nothing matched any more.
TEST_F(PowerUpLessonsTest, TellOnceWhyAllPiecesAreNew) {
    BeginLevel();
    // The same event twice: the first brings the lesson and the second must not. The board has to
    // be free after both.
    for (const bool isNews : {true, false}) {
        M3_Managers::EventManager()->NoPossibleMovesOnBoard.Raise();
        Step(60);
        EXPECT_EQ(Packages().TutorialActive(), isNews);
        hand.Tap({20, 20});
        hand.Wait(60);
        ExpectFreedom("the lesson");
    }
}

TEST_F(PowerUpLessonsTest, LeaveTheWayFreeOnceTheLevelIsDecided) {
    BeginLevel();
    PutLine();
    ASSERT_TRUE(Packages().TutorialActive());
    M3_Managers::LevelFinishManager()->TriggerEndGame(false, "");
    // A power-up that appears after the end must not start a lesson that blocks the input again.
    PutLine();  // pieces may still fall
    hand.Wait(60);
    EXPECT_FALSE(Managers::InputManager()->inputBlocker->Blocking) << "the player is asked whether to try again";
}

}  // namespace
}  // namespace Match3
