/*
 * Checks how goals and achievements count, mostly by raising the game's events by hand instead of
 * playing. A test begins a real level, takes pieces from its board, and either uses the level's
 * own goals or puts in others with Add and Watch. Those start to listen before the events are
 * raised, and their counts, targets and completion are read straight afterwards. The last two
 * tests look at what must carry over or be undone: scoring after a duel, and a turn limit that is
 * raised again.
 */
#include "game/match3/battle/M3_Character.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/goals/M3_Achievements.h"
#include "game/match3/goals/M3_ObjectiveCombo.h"
#include "game/match3/goals/M3_ObjectiveDamagePieces.h"
#include "game/match3/goals/M3_ObjectiveDestroyLayerPieces.h"
#include "game/match3/goals/M3_ObjectiveDestroyPieces.h"
#include "game/match3/goals/M3_ObjectiveFillBoardBackground.h"
#include "game/match3/goals/M3_ObjectiveFire.h"
#include "game/match3/goals/M3_ObjectiveMatchMoreThan3.h"
#include "game/match3/goals/M3_ObjectiveMergePiece.h"
#include "game/match3/goals/M3_ObjectiveTurnLimit.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/pieces/SpecialPieces.h"
#include "tests/game/match3/Match3Game.h"

namespace Match3 {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::SizeIs;

/// A level into which a test puts further goals.
class Match3ObjectivesTest : public Match3Game {
protected:
    // The order matters: prepare runs after the default goal, so it can replace the 100, and
    // before Init, so that Init finds the target pieces. A goal of 100 is far above what the tests
    // raise, which keeps it from completing halfway.
    template <class TObjective, class Prepare>
    TObjective& Add(const Prepare& prepare) {
        auto& goal = Content().Add<TObjective>();
        goal.goal = 100;
        prepare(goal);
        goal.Init();
        return goal;
    }
    /// Counts from now on.
    template <class TAchievement, class Kinds>
    static TAchievement& Watch(Ref<Kinds> TAchievement::*kinds, const Ref<Kinds>& watched) {
        // Named after its class, so the achievements watched side by side have different IDs. It
        // starts from a progress of 0, loaded before Init.
        auto& achievement = Object::Create("Achievement").Add<TAchievement>();
        achievement.AchievementID = TAchievement::ClassType().Name();
        achievement.stages = {{.goal = 100}};
        // The field comes in as a pointer to member because the classes call it pieces or
        // piecesConfigs.
        achievement.*kinds = watched;
        achievement.LoadState(0, false);
        achievement.Init();
        return achievement;
    }
    // Looks the manager up at each call, so it stays right when a test leaves one level and begins
    // another.
    static M3_EventManager& Events() { return *M3_Managers::EventManager(); }
    static M3_BoardManager& Board() { return *M3_Managers::BoardManager(); }
};

// One piece serves for all the goals here. It is of the kind the level's own destroy goal asks
// for, so that goal's targets can be compared with the number of such pieces on the board.
TEST_F(Match3ObjectivesTest, EachKindCountsWhatItIsAbout) {
    Begin("2_1");
    Piece& fish = *Board()
                       .GetPiecesOfType([](const Piece& piece) {
                           return piece.TypeId == Goal<M3_ObjectiveDestroyPieces>().targetPieces.front()->TypeId;
                       })
                       .front();

    auto& combo = Add<M3_ObjectiveCombo>([](M3_ObjectiveCombo&) {});
    // PlayerPerformedAction opens a new move. Each move then reports three combos, six in all, and
    // still adds just one.
    for (int move = 0; move < 2; ++move) {
        Events().PlayerPerformedAction.Raise();
        for (const int groups : {1, 2, 3}) Events().ComboMatched.Raise(groups);
    }
    EXPECT_EQ(combo.Count(), 2) << "once for each move";

    auto& large = Add<M3_ObjectiveMatchMoreThan3>([&](auto& goal) {
        goal.targetPieces = {fish.PieceConfigData};
        goal.maxGroupLengthToScore = 5;
    });
    // With 5 as the longest group that scores, 3 is too short and 6 too long, so 4 and 5 make the
    // count of 2.
    for (const int size : {3, 4, 5, 6}) {
        Cells cells;
        for (int x = 0; x < size; ++x) cells.Add({x, 0});
        // Lives for one round and is passed by pointer, so listeners can use it just while Raise
        // runs.
        MatchedGroup group(fish.TypeId, cells);
        Events().GroupScoredByMove.Raise(&group);
    }
    EXPECT_EQ(large.Count(), 2);

    auto& hits = Add<M3_ObjectiveDamagePieces>([&](auto& goal) { goal.targetPieces = {fish.PieceConfigData}; });
    // For the same kind of piece the damage goal names a single target, where the destroy goal
    // names all of them.
    EXPECT_THAT(hits.GetTargets(DamageInstance(DamageType::Match), false), SizeIs(1));
    EXPECT_THAT(Goal<M3_ObjectiveDestroyPieces>().GetTargets(DamageInstance(DamageType::Match), false),
                SizeIs(Board().NumberOfPiecesOfType(fish.TypeId)));
    EXPECT_THAT(hits.GetTargets(DamageInstance(DamageType::NeighMatch), false), SizeIs(0))
        << "which fish don't mind";
    Events().OnPieceDamaged(&fish);
    // The same event is raised with scoring off and must be lost, not kept for later: the count
    // stays at 1 after scoring is on again.
    M3_Managers::ObjectivesManager()->ToggleScoring(false);
    Events().OnPieceDamaged(&fish);
    M3_Managers::ObjectivesManager()->ToggleScoring(true);
    EXPECT_EQ(hits.Count(), 1) << "not in the other side's turn";
    hits.SubtractScore();
    // Taken off once more than was counted, to show that the count stops at 0 and doesn't go
    // negative.
    hits.SubtractScore();
    EXPECT_EQ(hits.Count(), 0);

    // A goal without target pieces has to complain in the log rather than stay silent.
    Add<M3_ObjectiveDestroyPieces>([](auto&) {});
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("TargetNodes list is empty")));
}

TEST_F(Match3ObjectivesTest, LayersAreCountedFromTheTableAndForgottenOneByOne) {
    Begin("2_5");
    auto& ice = Goal<M3_ObjectiveDestroyLayerPieces>();
    // Asks anew at each call, so the same lambda shows 20 targets first and 19 once a layer is
    // gone.
    const auto targets = [&ice] { return ice.GetTargets(DamageInstance(DamageType::PowerUp), false); };
    ASSERT_EQ(ice.goal, 20);
    EXPECT_THAT(targets(), SizeIs(20));
    Root::BoardLevelSheetData::Layer* table = nullptr;
    M3_BoardManager::LevelDataSheet()->BoardLevelData->TryGetLayer(Root::BoardCONSTANTS::BOARD_BACKGROUND_LAYER,
                                                                   table);
    // Writes into the level's own table, through the pointer, an entry for a corner where the
    // board has no cell. It has to happen before Add, so that the new goal is set up with the
    // changed table: counting entries alone would give 21.
    table->front().front() = (*table)[1][4];
    const auto& all = Add<M3_ObjectiveDestroyLayerPieces>([&ice](M3_ObjectiveDestroyLayerPieces& goal) {
        goal.backgroundPiecesConfigs = ice.backgroundPiecesConfigs;
        goal.setGoalToAllOnBoard = true;
    });
    EXPECT_EQ(all.goal, 20) << "the board has no such cell";
    M3_Node& node = *targets().front().TargetNode;
    BackgroundPiece* piece = nullptr;
    ASSERT_TRUE(node.TryGetBackgroundPiece(piece));

    auto& full = Add<M3_ObjectiveFillBoardBackground>([&](auto& goal) { goal.targetPiece = piece->PieceConfig; });
    // This goal grows by one for each piece announced at the start. It counts the announcements,
    // so the same piece will do three times.
    for (int i = 0; i < 3; ++i) Events().StartingBackgroundPieceSpawned.Raise(piece);
    EXPECT_EQ(full.goal, 3);
    Events().OnBackPieceDestroyed(piece);
    EXPECT_EQ(full.Count(), 1);
    EXPECT_FALSE(full.IsValidTarget(node));
    // Takes the destruction back: the count falls from 1 to 0 and the node is a target again.
    Events().OnBackPieceReverted(piece);
    EXPECT_EQ(full.Count(), 0);
    EXPECT_TRUE(full.IsValidTarget(node));

    // Both goals heard of the destroyed piece, but the revert gives nothing back here. The count
    // stays at 1 and the node stays out, which leaves 20 - 1 = 19 targets.
    EXPECT_EQ(ice.Count(), 1);
    EXPECT_FALSE(ice.IsValidTarget(node));
    EXPECT_THAT(targets(), SizeIs(19));

    EXPECT_EQ(full.GetTargets(DamageInstance(DamageType::PowerUp), false).front().TargetNode, &node);
    bool isFilled = false;
    Events().BoardFilledBackground.Connect(nullptr, [&isFilled] { isFilled = true; });
    // The count is back at 0 and the goal is 3, so the third piece fills the board. The check
    // stands before each event and thus also proves that two are not enough.
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(isFilled);
        Events().OnBackPieceDestroyed(piece);
    }
    EXPECT_TRUE(isFilled);
}

TEST_F(Match3ObjectivesTest, MergedPiecesAndAnOpponentOnFireCount) {
    Begin("2_1");
    Piece& fish = *Board().GetPiecesOfType().front();
    auto& merged = Add<M3_ObjectiveMergePiece>([&](auto& goal) {
        // Replaces the 100 from Add, so that the second merge completes the goal. The event has to
        // come then, once, and not at the first merge.
        goal.goal = 2;
        goal.targetPieces = {fish.PieceConfigData};
    });
    std::vector<PieceTypeId> reached;
    Events().AllRequiredPiecesMerged.Connect(nullptr, [&](const PieceTypeId& type) { reached.push_back(type); });
    Events().OnPieceMerged(&fish);
    EXPECT_THAT(reached, SizeIs(0));
    Events().OnPieceMerged(&fish);
    EXPECT_TRUE(merged.IsComplete());
    EXPECT_THAT(reached, testing::ElementsAre(fish.TypeId));

    const auto& burnt = Add<M3_ObjectiveFire>([](auto&) {});
    M3_Character player, opponent;
    opponent.Type = M3_CharacterType::AI_boss;
    // Both meters are full, but just the one of the boss counts.
    for (M3_Character* const one : {&player, &opponent}) Events().FireMeterFull.Raise(one);
    EXPECT_EQ(burnt.Count(), 1);
}

TEST_F(Match3ObjectivesTest, AchievementsCountWhatHappensToTheirPieces) {
    Begin("2_5");
    // A target of the layer goal, because its node has both a piece and a background piece, and
    // the achievements need one of each.
    const M3_Node& node = *Goal<M3_ObjectiveDestroyLayerPieces>()
                               .GetTargets(DamageInstance(DamageType::PowerUp), false)
                               .front()
                               .TargetNode;
    Piece* fish = nullptr;
    BackgroundPiece* ice = nullptr;
    ASSERT_TRUE(node.TryGetPiece(fish) && node.TryGetBackgroundPiece(ice));
    const Ref<PieceConfigBase> fishes(fish->PieceConfigData);
    const Ref<LayerPieceConfigBase> ices(ice->PieceConfig);
    // The order here is the order of the digits in progress, and the events below follow it.
    const std::vector<const Root::ROOT_Achievement*> all{
        &Watch(&M3_AchievementDamagePiece::pieces, fishes),
        &Watch(&M3_AchievementDestroyPiece::piecesConfigs, fishes),
        &Watch(&M3_AchievementCreatePiecesByMerging::piecesConfigs, fishes),
        &Watch(&M3_AchievementDamageLayerPiece::pieces, ices),
        &Watch(&M3_AchievementBackPieceReverted::pieces, ices)};
    Step();
    // One digit for each achievement. An event must turn exactly its own digit to 1: "11000" after
    // the second event means that damage and destruction are counted apart.
    const auto progress = [&all] {
        std::string told;
        for (const auto* const one : all) told += std::to_string(one->Progress);
        return told;
    };
    Events().OnPieceDamaged(fish);
    EXPECT_EQ(progress(), "10000");
    Events().OnPieceDestroyed(fish);
    EXPECT_EQ(progress(), "11000");
    Events().OnPieceSpawnedByMerging(fish);
    EXPECT_EQ(progress(), "11100");
    Events().OnBackPieceDamaged(ice);
    EXPECT_EQ(progress(), "11110");
    Events().OnBackPieceReverted(ice);
    EXPECT_EQ(progress(), "11111");
}

// Scoring is off when the duel is left in the middle of the other side's turn. The next level must
// not inherit that, or its first destroyed piece would go uncounted.
TEST_F(Match3ObjectivesTest, CountInTheLevelAfterADuelToo) {
    Begin("2_7");
    Events().BoardFinishedMoving.Raise();
    ASSERT_FALSE(M3_Managers::ObjectivesManager()->ObjectivesScoringEnabled()) << "it is the other side's turn";
    Root::Managers::MainManager()->LoadMap();
    ReachMap();
    Begin("2_8");
    Events().OnPieceDestroyed(Board().GetPiecesOfType<M3_DestructibleStaticPiece>().front());
    EXPECT_EQ(Goal<M3_ObjectiveDestroyPieces>().Count(), 1);
}

TEST_F(Match3ObjectivesTest, NewMovesReopenALevelThatWasAboutToBeLost) {
    Begin("2_1");
    auto& turns = Goal<M3_ObjectiveTurnLimit>();
    // Lowered from the level's own limit, so that two actions use it up. This goal counts down,
    // and it is complete when no turn is left.
    turns.goal = 2;
    Events().PlayerPerformedAction.Raise();
    Events().PlayerPerformedAction.Raise();
    EXPECT_EQ(turns.Count(), 0);
    EXPECT_TRUE(turns.IsComplete());
    EXPECT_TRUE(M3_Managers::GameplayCore()->BlockPlayerGameplayInput())
        << "nobody moves while it is being decided";
    Events().TurnLimitForceChanged.Raise(3);
    EXPECT_EQ(turns.Count(), 3);
    EXPECT_FALSE(turns.IsComplete());
    // The input is given back within these frames; the test doesn't ask for it at once.
    Step(60);
    EXPECT_FALSE(M3_Managers::GameplayCore()->BlockPlayerGameplayInput());
}

}  // namespace
}  // namespace Match3
