#include <map>

#include <gtest/gtest.h>

#include "game/match3/board/SpawnBag.h"

namespace Match3 {
namespace {

class SpawnBagTest : public testing::Test {
protected:
    SpawnBagTest() {
        bag.SetWeight(fish, 1);
        bag.SetWeight(leaf, 3);
        bag.UpdateSpawningTypesRandomized();
    }

    /// How often each kind comes in a thousand draws.
    std::map<std::string, int> Draw() {
        std::map<std::string, int> counts;
        for (int i = 0; i < 1000; ++i) ++counts[bag.GetRandomPieceTypeForPosition({0, 0}).ToString()];
        return counts;
    }

    const PieceTypeId fish = PieceTypeId::CreateId("fish", 1);
    const PieceTypeId leaf = PieceTypeId::CreateId("leaf", 2);
    const PieceTypeId plum = PieceTypeId::CreateId("plum", 3);
    engine::Random random;
    SpawnBag bag{random};
};

TEST_F(SpawnBagTest, KindsComeByTheirWeights) {
    EXPECT_NEAR(Draw()["leaf"], 750, 60);
    bag.IncreaseTypeProbability(fish);
    bag.StartSpawning(fish);  // it is there already, and keeps its share
    EXPECT_NEAR(Draw()["leaf"], 600, 60);
    bag.StopSpawning(leaf);
    bag.StartSpawning(plum);  // without a weight it doesn't come
    EXPECT_EQ(Draw(), (std::map<std::string, int>{{"fish", 1000}}));
    bag.StartSpawning(leaf);
    EXPECT_NEAR(Draw()["leaf"], 600, 60);
}

TEST_F(SpawnBagTest, SomeKindsDoNotComeEverywhere) {
    bag.AddSpawnPositionCondition(leaf, [](const Cell& cell) { return cell.y > 0; });
    EXPECT_EQ(Draw()["leaf"], 0);
    EXPECT_TRUE(bag.IsAllowed(leaf, {0, 1}));
    // A cell never stays empty while anything has a weight.
    bag.AddSpawnPositionCondition(fish, [](const Cell&) { return false; });
    EXPECT_TRUE(bag.GetRandomPieceTypeForPosition({0, 0}));
}

TEST_F(SpawnBagTest, TheLevelsListComesFirst) {
    bag.AddToList(plum, 2);
    bag.AddToList(fish, 1);
    EXPECT_EQ(bag.GetNextRandomPieceId(), plum);
    EXPECT_EQ(bag.GetNextRandomPieceId(), plum);
    EXPECT_EQ(bag.GetNextRandomPieceId(), fish);
    EXPECT_NE(bag.GetNextRandomPieceId(), plum);
    bag.AddToList(plum, 1);
    bag.Reset();  // the next level knows nothing of it
    EXPECT_FALSE(bag.GetNextRandomPieceId());
}

}  // namespace
}  // namespace Match3
