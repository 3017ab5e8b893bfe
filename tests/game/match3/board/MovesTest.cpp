/*
 * Plays moves on drawn boards and checks what comes of them: matches, power-ups, crates, refills,
 * shuffles and hints. The constructor ties four counters to events, and a test reads them after
 * Swap or a direct call has started something and Settle has let the board come to rest. The
 * drawings are chosen so that the first step is certain, while the pieces that fall in later are
 * random; that is why many checks ask for at least one group or for a board without mistakes, not
 * for an exact picture.
 */
#include "engine/input/Input.h"
#include "engine/sound/SoundSource.h"
#include "game/match3/board/M3_BoardSounds.h"
#include "tests/game/match3/pieces/PiecesTest.h"

namespace Match3 {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class MovesTest : public BoardTest {
protected:
    MovesTest() {
        events->PlayerPerformedAction.Connect(events.Get(), [this] { ++actions; });
        events->BoardFinishedMoving.Connect(events.Get(), [this] { ++rests; });
        events->AnyGroupMatched.Connect(events.Get(), [this](MatchedGroup*) { ++groups; });
        movements->onMissMatch.Connect(events.Get(), [this] { ++misses; });
    }
    /// By clicks, as a player does who doesn't drag.
    void Swap(const Cell& from, const Cell& to) {
        // The first click chooses a piece and the second one swaps. No frame follows the last
        // release, so a test can check at once whether the swap counted as a move. A failed
        // assertion ends only this helper, not the test.
        for (const Cell& cell : {from, to}) {
            Piece* piece = nullptr;
            ASSERT_TRUE(board->NodeAt(cell)->TryGetPiece(piece));
            movements->OnPiecePointerDown(piece);
            Step();
            movements->OnPiecePointerUp();
        }
    }

    int actions = 0;
    int rests = 0;
    int groups = 0;
    // One wrong swap raises this twice, so a single try gives 2.
    int misses = 0;
};

TEST_F(MovesTest, ASwapThatMatchesIsAMoveAndTheBoardFillsUp) {
    Begin({"fefe", "aabd", "cdab", "efef", "fefe"});
    // The a from {2, 2} moves up and makes row 1 "aaad", while the b goes down and makes row 2
    // "cdbb", which is only a pair. The same drawing serves several tests below.
    Swap({2, 1}, {2, 2});
    EXPECT_EQ(actions, 1);
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
    EXPECT_GE(groups, 1);
    EXPECT_EQ(rests, 1);
    EXPECT_EQ(misses, 0);
    EXPECT_EQ(LetterAt({2, 2}), 'b') << "the other piece moved over";
}

TEST_F(MovesTest, AWrongSwapComesBackAndCostsNothing) {
    Begin({"fefe", "aabd", "cdab", "efef", "fefe"});
    const auto before = Drawn();
    Swap({0, 0}, {1, 0});
    ASSERT_TRUE(Settle());
    EXPECT_EQ(misses, 2);
    // A swap that is taken back is neither a move nor a rest of the board, so whatever counts
    // turns hears nothing.
    EXPECT_EQ(actions + rests + groups, 0);
    EXPECT_EQ(Drawn(), before);
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, ASwapThatMatchesOnBothSidesIsHeardOnce) {
    engine::Assets::AddFolder("content");
    Begin({"fefe", "aabd", "cdab", "efef", "fefe"});
    Object& object = Object::Create("sounds");
    auto& sounds = object.Add<M3_BoardSounds>();
    sounds.source = object.Add<engine::SoundSource>();
    sounds.source->volume = 0.25F;
    sounds.swap = engine::Assets::Load<engine::SoundClip>("effects/piece-swap");
    sounds.matches = {engine::Assets::Load<engine::SoundClip>("effects/kettle")};  // begins softly
    Step();
    const auto loudness = [this](int sides) {
        for (int side = 0; side < sides; ++side) {
            events->PieceSwapped.Raise(nullptr);
            events->ComboMatched.Raise(1);
        }
        // Only the first 1/25 of a second is mixed. Two copies of a clip that start together would
        // add up to a higher peak there.
        std::vector<float> heard(engine::Sound::SampleRate / 25);
        engine::Sound::Mix(heard);
        // Lets the sounds fade before the next measurement, so it doesn't matter which of the two
        // calls below runs first.
        Step(120);
        return *std::ranges::max_element(heard);
    };
    EXPECT_FLOAT_EQ(loudness(2), loudness(1));
}

TEST_F(MovesTest, NoMatchIsLeftWhenTheBoardComesToRest) {
    Begin({"fefefefe", "aabdccbf", "cdabefef", "efeffefe", "fefeefef"});
    Piece* piece = nullptr;
    // Row 1 now has c at {4, 1}, {5, 1} and {6, 1}, but this call starts no check. The swap below
    // matches elsewhere, and the board must find the forgotten group before it rests.
    ASSERT_TRUE(board->Spawning().TryToForceChangeValueAt({6, 1}, Type('c'), piece)) << "which nobody notices";
    Swap({2, 1}, {2, 2});
    ASSERT_TRUE(Settle());
    EXPECT_GE(groups, 2);
    EXPECT_TRUE(board->Groups().MatchGroupsOnBoard().IsEmpty());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, WhatPiecesAreTurnedIntoMatchesWithoutAMove) {
    Begin({"fefe", "aabd", "cdab", "efef", "fefe"});
    board->Spawning().ForceChangeValueAtPoint({0, 0}, Type('c'));
    ASSERT_TRUE(Settle());
    EXPECT_EQ(groups + rests, 0);
    // Row 1 becomes "aaad". Unlike TryToForceChangeValueAt in the test above, this call leads to a
    // check, so the group goes without any swap.
    board->Spawning().ForceChangeValueAtPoint({2, 1}, Type('a'));
    ASSERT_TRUE(Settle());
    EXPECT_GE(groups, 1);
    EXPECT_EQ(rests, 1);
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, ShapesLeavePowerUpsWhereThePieceWentAndTheseClearTheirLine) {
    Begin({"efefe", "aabaa", "cdacd", "efefe", "fefef"});
    // The a moves up between two pairs and makes five in a row. The power-up has to appear at {2,
    // 1}, where the moved piece went.
    Swap({2, 2}, {2, 1});
    ASSERT_TRUE(Settle());
    EXPECT_EQ(LetterAt({2, 1}), '-') << testing::PrintToString(Drawn());
    EXPECT_EQ(Mistake(), "");
    const auto row = Drawn()[3];
    board->TryToDoDamageAtPoint({2, 1});
    ASSERT_TRUE(Settle());
    // Gaps are filled from above, so clearing row 1 may change rows 0 and 1 but not row 3.
    EXPECT_EQ(Drawn()[3], row) << "lower rows stay";
    EXPECT_THAT(Drawn()[1], testing::Not(HasSubstr("-")));
}

TEST_F(MovesTest, ABoardMayBeClearedWhileAPowerUpComesTogether) {
    // Clears the board at 13 different moments, from frame 1 to frame 37, and then runs on so that
    // anything still under way meets the empty board.
    for (int frames = 1; frames < 40; frames += 3) {
        Begin({"efefe", "aabaa", "cdacd", "efefe", "fefef"});
        Swap({2, 2}, {2, 1});
        Step(frames);
        board->ClearBoard();
        Step(60);
    }
    EXPECT_THAT(mistakes.lines, ElementsAre());
}

/// It may be one that was used again meanwhile.
TEST_F(MovesTest, AMatchDoesNotWaitForAPieceInTheHand) {
    Begin({"efefe", "aabaa", "cdacd", "efefe", "fefef"});
    Piece* held = nullptr;
    ASSERT_TRUE(board->NodeAt({0, 1})->TryGetPiece(held));
    Swap({2, 2}, {2, 1});
    Step(20);
    // The piece now follows the pointer instead of going to its place. A match that waited for it
    // to arrive would never end, and Settle would run out of frames.
    held->movement->StartFollowing();
    EXPECT_TRUE(Settle());
}

TEST_F(MovesTest, TwoBombsMergeIntoOneBlow) {
    Begin({"efefe", "cd**c", "abdba", "efefe", "fefef"});
    Swap({2, 1}, {3, 1});
    EXPECT_EQ(actions, 1);
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
    for (const std::string& row : Drawn()) EXPECT_THAT(row, testing::Not(HasSubstr("*")));
}

TEST_F(MovesTest, ACrateHoldsItsPieceUntilItBreaks) {
    Begin({"efefe", "aabdc", "cdadc", "efefe", "fefef"}, {".....", "...2.", ".....", ".....", "....."});
    const Ref<M3_Node> node = board->NodeAt({3, 1});
    Piece* held = nullptr;
    ASSERT_TRUE(node->TryGetPiece(held));
    EXPECT_FALSE(held->CanBeMoved());
    board->TryToDoDamageAtPoint({3, 1});
    Step();
    EXPECT_TRUE(node->ForegroundExists());
    // What lies below falls away, and the held piece stays.
    board->TryToDoDamageAtPoint({3, 2});
    // The held piece cannot fall into the gap at {3, 2} right below it, so that gap has to be
    // filled from beside.
    ASSERT_TRUE(Settle());
    EXPECT_TRUE(node->TryGetPiece(held));
    // This is the second hit on the cell of a crate that takes two. The hit on the cell below must
    // not have counted.
    board->TryToDoDamageAtPoint({3, 1});
    ASSERT_TRUE(Settle());
    EXPECT_FALSE(node->ForegroundExists());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, AMoveIsOverAlsoWhenItSetsNothingInMotion) {
    Begin({"fefe", "a*bd", "cdab", "efef", "fefe"}, {"....", ".2..", "....", "....", "...."});
    Piece* bomb = nullptr;
    ASSERT_TRUE(board->NodeAt({1, 1})->TryGetPiece(bomb));
    bomb->PointerDoubleClick.Raise();  // only its crate is hit
    ASSERT_TRUE(Settle());
    EXPECT_EQ(actions, 1);
    // No piece moved, yet the end of the move is announced; whatever waits for that event would
    // otherwise wait on.
    EXPECT_EQ(rests, 1);
}

TEST_F(MovesTest, ThePiecesAreExchangedOnlyWhileNothingMoves) {
    Begin({"fefe", "a**d", "cdab", "efef", "fefe"});
    Swap({1, 1}, {2, 1});
    EXPECT_FALSE(board->Sequences().TryResetBoard()) << "they merge";
    ASSERT_TRUE(Settle());
    EXPECT_TRUE(board->Sequences().TryResetBoard());
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, WhatNoMatchCanBreakDoesNotMatchForEver) {
    // Pieces under crates may now match. The change below puts three c's under the crates of row
    // 1, and if the same group were found again at each check, the board would never rest.
    config->boardPiecesConfig->foregroundPiecesConfigs.front()->blockMatching = false;
    Begin({"fefe", "bcac", "fefe", "efef"}, {"....", ".111", "....", "...."});
    board->Spawning().ForceChangeValueAtPoint({2, 1}, Type('c'));
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, AMoveEndsAlsoWhereAllNewPiecesAreOfOneKind) {
    // The swap makes "bbb" at the left of row 3. The columns above drop by one, and the three new
    // pieces in row 0 are all of one kind, so they match at once and are replaced by three more.
    // Without some limit this chain would go on for ever.
    Begin({"bcdeb", "cdebc", "debcd", "bbcbe", "cdecd"}, {}, 1);
    ASSERT_TRUE(movements->TryToSwapPieces({2, 3}, {3, 3}));
    EXPECT_TRUE(StepUntil([this] { return !movements->IsBoardMoving; }, 6000));
}

TEST_F(MovesTest, GapsUnderBlocksAreFilledFromAside) {
    Begin({"fefef", "cd#cd", "abdba", "efefe", "fefef"});
    // With false the line is the column: the block at {2, 1} lies in it and is destroyed with the
    // rest.
    board->DestroyPieceLine({2, 2}, false);  // the block goes too
    ASSERT_TRUE(Settle());
    Begin({"fefef", "cd#cd", "abdba", "efefe", "fefef"});
    // Nothing can fall through the block, so these three cells are filled from columns 1 and 3.
    for (const int y : {2, 3, 4}) board->TryToDoDamageAtPoint({2, y});
    ASSERT_TRUE(Settle());
    EXPECT_EQ(LetterAt({2, 1}), '#');
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, ABoardWithoutAMoveIsShuffled) {
    int stuck = 0;
    int refilled = 0;
    events->NoPossibleMovesOnBoard.Connect(events.Get(), [&stuck] { ++stuck; });
    events->BoardRefilled.Connect(events.Get(), [&refilled] { ++refilled; });
    Begin({"...", "...", "..."}, {}, 5);
    // Whatever the first board was, the player always has a move in the end.
    for (int i = 0; i < 100 && stuck == 0; ++i) {
        // Settle also covers a shuffle, so there has to be a move in every round. The loop ends
        // with the first board that got stuck, which a field of nine cells soon does.
        const auto moves = core->FindAllPossibleMoves();
        ASSERT_FALSE(moves.empty());
        moves.front().Move();
        ASSERT_TRUE(Settle());
    }
    EXPECT_GT(stuck, 0);
    EXPECT_EQ(refilled, 1) << "whoever plays without a pointer has to find it again";
    EXPECT_FALSE(core->FindAllPossibleMoves().empty());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, NobodyElseTakesPiecesThatMerge) {
    Begin({"efefe", "cd**c", "abdba", "efefe", "fefef"});
    int destroyed = 0;
    Ear ear;
    ear.heard = [&destroyed](Piece*) { ++destroyed; };
    events->PieceDestroyed.Subscribe(Type('*'), &ear, &Ear::Hear);
    ASSERT_TRUE(movements->TryToSwapPieces({2, 1}, {3, 1}));
    Step();
    // Both bombs are already taken by the merge. If these hits counted, their destruction would be
    // heard more than twice.
    board->TryToDoDamageAtPoint({2, 1});
    board->TryToDoDamageAtPoint({3, 1});
    ASSERT_TRUE(Settle());
    EXPECT_EQ(destroyed, 2);
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, TheLastPowerUpsComeToAnEndAlsoWhereTheyFallInLikeOtherPieces) {
    Begin({"efefe", "cd*bc", "abdba", "efefe", "fefef"});
    for (const char powerUp : {'-', '|', '*'}) {
        // Power-ups now come in with the refill, so setting one off can bring the next. The
        // sequence below has to finish all the same.
        board->Bag().SetWeight(Type(powerUp), 5);
        board->Bag().StartSpawning(Type(powerUp));
    }
    M3_Managers::LevelFinishManager()->endGameInProgress = true;
    const Running end = board->Start(board->Sequences().TriggerAllPowerUps());
    EXPECT_TRUE(StepUntil([&end] { return end.IsDone(); }));
    EXPECT_EQ(Mistake(), "") << "the gaps are filled, too";
}

TEST_F(MovesTest, SomePairsOnlyTakeEachOtherAway) {
    Begin({"efefe", "cdabc", "dcede", "efefe", "fefef"});
    PieceConfig* first = nullptr;
    PieceConfig* second = nullptr;
    const M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    ASSERT_TRUE(kinds.TryGetPieceConfig(Type('a'), first) && kinds.TryGetPieceConfig(Type('b'), second));
    auto& pairs = config->boardPiecesConfig->piecesMergesConfig->mergeCombinations;
    pairs.push_back({.firstPiece = first, .secondPiece = second, .singleDirection = true});
    pairs.back().Init();
    std::string gone;
    Ear ear;
    ear.heard = [&](Piece* piece) { gone += piece->TypeId == first->TypeId ? 'a' : 'b'; };
    for (const char kind : {'a', 'b'}) events->PieceDestroyed.Subscribe(Type(kind), &ear, &Ear::Hear);
    // The rule names a first and b second. Here b is moved onto a, the wrong way round, and
    // neither order makes a match, so a piece that goes can only go by the rule.
    movements->TryToSwapPieces({3, 1}, {2, 1});
    ASSERT_TRUE(Settle());
    EXPECT_EQ(gone, "") << "only the first one may be moved";
    ASSERT_TRUE(movements->TryToSwapPieces({2, 1}, {3, 1}));
    // Read as soon as two are gone, since matches among the later pieces could add more letters.
    ASSERT_TRUE(StepUntil([&gone] { return gone.size() == 2; }, 60));
    EXPECT_EQ(gone, "ab");
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(MovesTest, AChosenPieceThatIsGoneIsChosenNoLonger) {
    Begin({"fefe", "aabd", "cdab", "efef", "fefe"});
    Piece* piece = nullptr;
    ASSERT_TRUE(board->NodeAt({2, 2})->TryGetPiece(piece));
    movements->SelectPieceToSwap(*piece);
    board->TryToDoDamageAtPoint({2, 2});
    ASSERT_TRUE(Settle());
    EXPECT_FALSE(movements->CurrentSelectedPiece());
}

TEST_F(MovesTest, APowerUpGoesOffAtTheSecondTapHoweverLateThatIs) {
    Begin({"a#b", "#*#", "c#d"});
    Piece* bomb = nullptr;
    ASSERT_TRUE(board->NodeAt({1, 1})->TryGetPiece(bomb));
    const auto tap = [&] {
        movements->OnPiecePointerDown(bomb);
        Step();
        movements->OnPiecePointerUp();
        // The long pause sets the taps far apart, so they cannot pass for a quick double click.
        // The first only chooses the bomb and costs nothing; the second sets it off.
        Step(180);
    };
    tap();
    EXPECT_EQ(movements->CurrentSelectedPiece(), bomb);
    EXPECT_EQ(actions, 0);
    tap();
    EXPECT_EQ(actions, 1);
}

TEST_F(MovesTest, ADoubleClickIsHintedOnlyWhereItIsWanted) {
    Begin({"a#b", "#*#", "c#d"});
    int hints = 0;
    M3_HintManager& manager = *M3_Managers::HintManager();
    manager.onHint.Connect(events.Get(), [&hints] { ++hints; });
    // The bomb is shut in by blocks, so its double click is the only move there is to hint at.
    manager.HintRandomPotentialMove();
    EXPECT_EQ(hints, 0);
    config->hintDoubleClick = true;
    Piece* bomb = nullptr;
    ASSERT_TRUE(board->NodeAt({1, 1})->TryGetPiece(bomb));
    const Vector2 scale(bomb->object->transform.Scale());
    manager.HintRandomPotentialMove();
    EXPECT_EQ(hints, 1);
    Step(6);
    EXPECT_GT(bomb->object->transform.Scale().x, scale.x);
    // The hint is over by now, and the bomb must have exactly its old size, or it would grow a
    // little with each hint.
    Step(60);
    EXPECT_EQ(Vector2(bomb->object->transform.Scale()), scale);
}

TEST_F(MovesTest, TheFingerLeadsAPieceAndABlockSendsItHome) {
    Begin({"fefe", "aabd", "cdab", "efef", "fefe"});
    Piece* piece = nullptr;
    ASSERT_TRUE(board->NodeAt({2, 2})->TryGetPiece(piece));
    const Vector2 home = piece->object->transform.AnchoredPosition();
    const auto moveTo = [this](Vector2 world) {
        engine::Input::Feed({engine::InputEvent::PointerMoved{0, engine::Camera::Main()->WorldToScreen(world)}});
        engine::Input::Advance();
        Step(30);
    };
    const Vector2 place = piece->object->transform.WorldPosition();
    moveTo(place);
    movements->OnPiecePointerDown(piece);
    moveTo(place + Vector2{0.03F, 0.05F});
    EXPECT_FALSE(movements->TrySwap()) << "a finger that taps isn't steady";
    // World y points up while rows count down, so a finger that goes up by 0.4 leads from {2, 2}
    // to {2, 1}. The piece keeps to the line of the swap: the 0.05 sideways is dropped.
    moveTo(place + Vector2{0.05F, 0.4F});
    EXPECT_TRUE(movements->TrySwap());
    EXPECT_EQ(movements->SwapTargetIndex(), (Cell{2, 1}));
    const Vector2 led = piece->object->transform.AnchoredPosition();
    EXPECT_NEAR(led.x, home.x, 0.001F);
    EXPECT_NEAR(led.y - home.y, 0.4F, 0.02F);

    // Blocks are kept by reason. Lifting Pause alone leaves Objectives in force, and a release
    // during a block sends the piece home without a move.
    movements->TogglePlayerInput(false, InputBlock::Pause);
    movements->TogglePlayerInput(false, InputBlock::Objectives);
    movements->OnPiecePointerUp();
    EXPECT_EQ(actions, 0);
    movements->TogglePlayerInput(true, InputBlock::Pause);
    EXPECT_TRUE(movements->InputBlocked()) << "the other one still holds";
    movements->TogglePlayerInput(true, InputBlock::Objectives);
    ASSERT_TRUE(Settle());
    EXPECT_NEAR(Distance(piece->object->transform.AnchoredPosition(), home), 0, 0.001F);
    EXPECT_FALSE(movements->CurrentSelectedPiece());
    // The fed pointer is not part of this fixture's world, so its state would stay for the tests
    // that follow.
    engine::Input::Reset();
}

}  // namespace
}  // namespace Match3
