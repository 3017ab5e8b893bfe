/*
 * Plays through the special rules of pieces: growths, collectors, spawners, behaviours that the
 * catalogue attaches to a kind, and the filter that decides which damage gets through. Most tests
 * make their kinds, add a rule that names them, begin a small board and then set things going by
 * destroying a piece or raising an event by hand. They wait until the outcome shows and, where
 * pieces have moved, until the board has settled. Rules have to be in the catalogue before the
 * board begins. The filter test at the end needs no board.
 */
#include <map>

#include "engine/motion/Particles.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/level/DestroyedPiecesDuringLevel.h"
#include "game/match3/pieces/ArrivalBehaviours.h"
#include "game/match3/pieces/M3_GrowthNodePiece.h"
#include "game/match3/pieces/M3_ObjectSpawnerPiece.h"
#include "game/match3/pieces/M3_PiecesCollectorPiece.h"
#include "game/match3/pieces/PieceBehaviours.h"
#include "tests/game/match3/pieces/PiecesTest.h"

namespace Match3 {
namespace {

using testing::HasSubstr;

class RulesTest : public PiecesTest {
protected:
    // Five columns and four rows. Row 3 is the bottom, towards which pieces fall.
    const std::vector<std::string> rows = {".....", ".....", ".....", "....."};
};

TEST_F(RulesTest, GrowthTakesOneNeighbourAfterThePlayersTurnUnlessItWasHit) {
    Make<M3_GrowthNodePiece>("growth", false);
    Begin(rows);
    const PieceTypeId type = Put({2, 2}, "growth").TypeId;
    M3_Character player, opponent;
    opponent.Type = M3_CharacterType::AI_boss;
    // Plays one whole turn and returns how many growths there are after it. A hit falls between
    // the start and the end of the turn, as the growth looks at that span.
    const auto play = [&](M3_Character& character, bool hits) {
        events->TurnStarted.Raise(&character);
        if (hits) {
            board->GetPiecesOfType<M3_GrowthNodePiece>().front()->StartDestruction();
            Step();
        }
        events->TurnEnded.Raise(&character);
        return board->NumberOfPiecesOfType(type);
    };
    // The opponent's turn leaves 1, the player's makes it 2. The turn with a hit takes one away
    // and adds none, so 1, and the next one makes it 2 again.
    EXPECT_EQ(play(opponent, false), 1);
    EXPECT_EQ(play(player, false), 2);
    EXPECT_EQ(play(player, true), 1);
    EXPECT_EQ(play(player, false), 2) << "the next turn counts anew";
}

TEST_F(RulesTest, ACollectorIsGoneWhenItHasEnough) {
    auto& original = Make<M3_PiecesCollectorPiece>("collector", false);
    // Set on the template, so that the copy put on the board later has it, too.
    original.numberOfPiecesToDestroy = 2;
    original.pieceToDestroy = config->boardPiecesConfig->piecesConfigs.front();
    Begin({"a....", ".....", ".....", "....."});
    const Piece& collector = Put({2, 3}, "collector");
    // Only the event is raised and the piece stays in its cell, so the same "a" can be counted
    // twice. The first makes 1 of 2, the second completes the number.
    events->OnPieceDestroyed(At({0, 0}));
    EXPECT_FALSE(collector.IsNotOnBoard);
    events->OnPieceDestroyed(At({0, 0}));
    EXPECT_TRUE(collector.IsNotOnBoard);
}

TEST_F(RulesTest, SomePiecesLeaveTheBoardAtTheBottom) {
    Make<M3_DummyMovingPiece>("crab");
    PieceFallingOff rule;
    rule.behaviourTarget = made["crab"].get();
    config->boardPiecesConfig->piecesBehaviours.emplace_back(&rule);
    Begin(rows);
    Piece& crab = Put({1, 2}, "crab");
    // Takes away the support: the crab falls from row 2 to the bottom row, where its rule applies.
    At({1, 3})->StartDestruction();
    ASSERT_TRUE(StepUntil([&] { return crab.IsNotOnBoard; }, 600));
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(RulesTest, SomeJumpOntoAPieceBesideThem) {
    Make<M3_DummyMovingPiece>("crab");
    Make<M3_DummyStaticPiece>("bait", false);
    DestroyNeighbourTargetPiece rule;
    rule.behaviourTarget = made["crab"].get();
    rule.targetPieceToDestroy = made["bait"].get();
    config->boardPiecesConfig->piecesBehaviours.emplace_back(&rule);
    Begin(rows);
    Piece& crab = Put({1, 2}, "crab");
    const Piece& bait = Put({2, 3}, "bait");
    // The crab drops to {1, 3} and then has the bait at {2, 3} right beside it. Before that they
    // touch only at a corner.
    At({1, 3})->StartDestruction();
    ASSERT_TRUE(StepUntil([&] { return crab.IsNotOnBoard && bait.IsNotOnBoard; }, 600));
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(RulesTest, SomePiecesComeAndGoWithAnother) {
    Make<M3_DummyMovingPiece>("young");
    Make<M3_DestructibleStaticPiece>("root", false);
    DestroyIfPieceNotExistOnBoard rule;
    rule.behaviourTarget = made["young"].get();
    rule.targetPiece = made["root"].get();
    config->boardPiecesConfig->piecesBehaviours.emplace_back(&rule);
    Begin(rows);
    const Piece& young = Put({0, 0}, "young");
    Piece& first = Put({2, 3}, "root");
    Piece& last = Put({3, 3}, "root");
    // One root is left after this, so the young one must stay. Its rule asks whether there is any
    // root, not whether one has gone.
    first.StartDestruction();
    ASSERT_TRUE(Settle());
    EXPECT_FALSE(young.IsNotOnBoard);
    last.StartDestruction();
    ASSERT_TRUE(StepUntil([&] { return young.IsNotOnBoard; }, 300));
}

TEST_F(RulesTest, TheLastTwoOfAKindMayGoByMerging) {
    Make<M3_DummyMovingPiece>("young");
    // Two rules on one kind: the first lets it come only while there is a bomb, the second takes
    // it away when there is none.
    SpawnOnlyIfPieceExistOnBoard coming;
    DestroyIfPieceNotExistOnBoard going;
    PieceConfig* bomb = nullptr;
    for (const Ref<PieceConfig>& kind : config->boardPiecesConfig->piecesConfigs)
        if (kind->TypeId == Type('*')) bomb = kind;
    coming.behaviourTarget = going.behaviourTarget = made["young"].get();
    coming.targetPiece = going.targetPiece = bomb;
    for (PieceTypeBehaviour* const rule :
         {static_cast<PieceTypeBehaviour*>(&coming), static_cast<PieceTypeBehaviour*>(&going)})
        config->boardPiecesConfig->piecesBehaviours.emplace_back(rule);
    Begin({"efefe", "cd**c", "abdba", "efefe"});
    const Piece& young = Put({0, 3}, "young");
    // A heavy weight makes the kind very likely to fall in, so a rule that failed to stop it would
    // show in the count.
    board->Bag().SetWeight(young.TypeId, 100);
    board->Bag().StartSpawning(young.TypeId);
    // Swaps the two bombs in the middle of the second row with each other. They are the only ones
    // on the board, and after they merge no bomb keeps the young kind there.
    ASSERT_TRUE(movements->TryToSwapPieces({2, 1}, {3, 1}));
    ASSERT_TRUE(Settle());
    EXPECT_EQ(board->NumberOfPiecesOfType(young.TypeId), 0);
}

TEST_F(RulesTest, SomeLeaveWhenTheBackgroundIsFilled) {
    Make<M3_DummyMovingPiece>("crab");
    Make<M3_DummyMovingPiece>("gull");
    DestroyAndStopSpawnIfBoardFilled crabs;
    crabs.behaviourTarget = made["crab"].get();
    FlyAwayAndStopSpawnIfBoardFilled gulls;
    gulls.behaviourTarget = made["gull"].get();
    Object& wings = Object::Create("Wings");
    // Switched off, because it is only a template for what flies away.
    wings.SetActive(false);
    gulls.flyingObject = Template<Object>(&wings);
    for (PieceTypeBehaviour* const rule :
         {static_cast<PieceTypeBehaviour*>(&crabs), static_cast<PieceTypeBehaviour*>(&gulls)})
        config->boardPiecesConfig->piecesBehaviours.emplace_back(rule);
    Begin(rows);
    const Piece& crab = Put({1, 2}, "crab");
    const Piece& gull = Put({3, 2}, "gull");
    // Raised by hand, so the background needn't really be filled.
    events->BoardFilledBackground.Raise();
    ASSERT_TRUE(StepUntil([&] { return crab.IsNotOnBoard && gull.IsNotOnBoard; }, 300));
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(RulesTest, SomeLeaveSomethingWhereTheyWere) {
    Object& shell = Object::Create("EmptyShell");
    shell.SetActive(false);
    Make<M3_ObjectSpawnerPiece>("snail").objectToSpawn = Template<Object>(&shell);
    Begin(rows);
    Piece& snail = Put({2, 1}, "snail");
    // Place and parent are read before the destruction, since the piece may be elsewhere
    // afterwards.
    const engine::Vector2 place = snail.object->transform.WorldPosition();
    const Object& parent = *snail.object->Parent();
    snail.StartDestruction();
    // The spawned object is looked for under the parent of the snail, so it outlives the snail
    // itself.
    ASSERT_TRUE(StepUntil([&] { return parent.FindChild("EmptyShell"); }, 300));
    EXPECT_EQ(engine::Vector2(parent.FindChild("EmptyShell")->transform.WorldPosition()), place);
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
}

TEST_F(RulesTest, ALargePieceIsOneThatTakesSeveralCells) {
    Make<M3_DummyStaticPiece>("rock", false).width = 2;
    Begin(rows);
    // The rock put at {1, 1} is two cells wide and reaches into {2, 1}, so that cell is emptied
    // first.
    board->Spawning().ForcePieceRemoveAtPoint({2, 1});
    const Piece& rock = Put({1, 1}, "rock");
    EXPECT_THAT(board->GetPiecesOfType<M3_DummyStaticPiece>(), testing::ElementsAre(&rock));
    // This counts cells, so one rock gives 2, while the list above names it once.
    EXPECT_EQ(board->NumberOfPiecesOfType(rock.TypeId), 2);
}

TEST_F(RulesTest, WhatNeverMovesLiesInItsPlaceWhateverFellThere) {
    Make<M3_DummyStaticPiece>("rock", false);
    Begin(rows);
    At({1, 3})->StartDestruction();
    // Waits for the moment when a piece belongs to the cell but is still on its way there. The
    // cell may be empty for a while, hence the check for null first.
    ASSERT_TRUE(StepUntil([this] { return At({1, 3}) && At({1, 3})->IsMoving(); }));
    // Replaces the falling piece in mid-flight. The rock has no movement that could finish that
    // fall, so it must lie in its place at once.
    Put({1, 3}, "rock");
    ASSERT_TRUE(Settle()) << "others wait above it";
    EXPECT_EQ(Mistake(), "");
    // Puts the rock into the list of what comes next, and the gap made in the top row below has to
    // be filled from there.
    board->Bag().AddToList(made.at("rock")->TypeId, 1);
    At({3, 0})->StartDestruction();
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "") << "the level's list may name it, too";
}

TEST_F(RulesTest, WhatGlowsForEverGoesLikeTheOthers) {
    auto& original = Make<M3_DummyMovingPiece>("firefly");
    // A looping effect doesn't end by itself, so the destruction mustn't wait for it to run out.
    Object::Create("Glow", original.object).Add<engine::Particles>().loops = true;
    Begin(rows);
    Put({1, 1}, "firefly").StartDestruction();
    EXPECT_TRUE(Settle()) << "else its move would never be over";
}

TEST_F(RulesTest, SettingsCountWhatIsDestroyedInALevel) {
    DestroyedPiecesDuringLevel fish;
    fish.pieces = config->boardPiecesConfig->piecesConfigs.front();
    fish.Init();
    Begin({"ab...", ".....", ".....", "....."});
    // Reports an "a" and a "b". Only the "a" is of the kind that is counted, so the value is 1.
    for (const int x : {0, 1}) events->OnPieceDestroyed(At({x, 0}));
    EXPECT_EQ(fish.Value(), 1);
    // A new level sets the count back to 0.
    Begin(rows);
    EXPECT_EQ(fish.Value(), 0);
}

TEST_F(RulesTest, DevelopersReadWhatIsDestroyed) {
    Begin(rows);
    std::vector<std::string> lines;
    engine::Log::Written().Connect(board.Get(), [&lines](auto, const std::string& line) { lines.push_back(line); });
    const Piece& piece = *At({1, 2});
    events->OnPieceDestroyed(At({1, 2}));
    // The cell is written column first: {1, 2} becomes [1][2]. Only the start of the line is
    // compared.
    EXPECT_THAT(lines, testing::Contains(
                           testing::StartsWith("PieceDestroyed: " + piece.TypeId.ToString() + " Piece[1][2]  ")));
}

TEST_F(RulesTest, AHintMayHaveAnAnimatorOfItsOwn) {
    auto& original = Make<M3_DummyMovingPiece>("crab");
    // The snail loses its animator on the template, so its copies have none either, and a hint for
    // it must be reported instead of played.
    Make<M3_DummyMovingPiece>("snail").object->Get<Animator>()->Destroy();
    const auto looks = engine::Assets::Load<engine::AnimatorFile>("match3/Piece");
    original.object->Get<Animator>()->SetFile(looks);
    Object::Create("Hint", original.object).Add<Animator>().SetFile(looks);
    Begin(rows);
    Piece& crab = Put({1, 1}, "crab");
    crab.HintPiece();
    const auto isHinted = [](const Object& shown) { return shown.Get<Animator>()->IsTriggerSet("ActivateHint"); };
    // The trigger goes to the animator of the child named "Hint" where there is one, and the
    // piece's own is left alone.
    EXPECT_TRUE(isHinted(*crab.object->FindChild("Hint")));
    EXPECT_FALSE(isHinted(*crab.object));
    Put({2, 1}, "snail").HintPiece();
    EXPECT_THAT(mistakes.lines, testing::Contains(HasSubstr("Pieces of type snail have no animator")));
}

TEST(DamageFilterTest, LetsThroughWhatIsListedFromWhomItIsListed) {
    PieceConfig bomb, row;
    bomb.sheetId = "bomb";
    row.sheetId = "row";
    bomb.InitId();
    row.InitId();
    M3_DamageFilter filter;
    // Matches pass from any source, power-ups only if they come from the bomb.
    filter.filters = {{.type = DamageType::Match},
                      {.type = DamageType::PowerUp, .limitSources = true, .sources = Ref<PieceConfigBase>(&bomb)}};
    const auto passes = [&](DamageType type, const PieceTypeId& source = {}) {
        return filter.CanPass(DamageInstance(type, source));
    };
    // Passes though the filter doesn't list it.
    EXPECT_TRUE(passes(DamageType::Unfiltered));
    EXPECT_TRUE(passes(DamageType::Match));
    EXPECT_TRUE(passes(DamageType::PowerUp, bomb.TypeId));
    EXPECT_FALSE(passes(DamageType::PowerUp, row.TypeId));
    // Without a source it can't be the listed one, so a limited entry turns it away.
    EXPECT_FALSE(passes(DamageType::PowerUp));
    EXPECT_FALSE(passes(DamageType::Superpower));
    // False because power-ups can pass as well, so matches aren't the only type.
    EXPECT_FALSE(filter.CanPassOnlyDamageType(DamageType::Match));
    // A kind without a filter takes unfiltered damage and nothing else, as the match below shows.
    EXPECT_TRUE(row.CanOnlyReceiveDamageType(DamageType::Unfiltered)) << "without a filter";
    EXPECT_FALSE(row.CanPassFilter(DamageInstance(DamageType::Match)));
}

}  // namespace
}  // namespace Match3
