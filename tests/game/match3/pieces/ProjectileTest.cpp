/*
 * Launches flying projectiles on a real level and checks how they share out their targets. A
 * projectile picks a node after its object is switched on, and holds a claim on it until it lands
 * or is switched off. The tests compare these claims with what the crate on that node can still
 * take.
 */
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/M3_FlyingProjectile.h"
#include "tests/game/match3/Match3Game.h"

namespace Match3 {
namespace {

class ProjectileTest : public Match3Game {
protected:
    /// From the middle of the board.
    M3_FlyingProjectile& Launch() {
        const M3_BoardManager& board = *M3_Managers::BoardManager();
        Object& thing = Object::Create("Gull", board.boardParent);
        // Kept off until position and picture are set, so that it wakes up complete. The step
        // afterwards gives it time to choose its target.
        thing.SetActive(false);
        thing.transform.MakeRect();
        thing.transform.SetAnchors({0, 1}, {0, 1});
        thing.transform.SetAnchoredPosition(board.GetPositionFromPoint({3, 3}));
        auto& gull = thing.Add<M3_FlyingProjectile>();
        gull.graphicTransform = Object::Create("Picture", &thing);
        thing.SetActive(true);
        Step();
        return gull;
    }
    static int Covers() {
        int count = 0;
        for (const auto& node : M3_Managers::BoardManager()->Layers().Foreground()) count += !node->IsNodeEmpty();
        return count;
    }
};

/// The goal of this level are crates.
TEST_F(ProjectileTest, HelpsWithAnOpenGoalAndNeverGoesForMoreThanThereIsToHit) {
    Begin("2_3");
    const int before = Covers();
    ASSERT_GT(before, 1);
    Ref<M3_FlyingProjectile> first = Launch();
    EXPECT_TRUE(M3_Managers::BoardManager()->IsAnythingMoving()) << "its move isn't over before it comes down";
    const Ref<M3_Node> target = first->TargetNode();
    ASSERT_TRUE(target && target->ForegroundExists());
    ForegroundPiece* crate = nullptr;
    target->TryGetForegroundPiece(crate);
    std::vector<Ref<M3_FlyingProjectile>> others;
    // Together with the first, this is one more than the crate can take. With a durability of 1,
    // for example, the first claims it and the one launched here must look elsewhere.
    for (int i = 0; i < crate->Durability(); ++i) others.emplace_back(Launch());
    EXPECT_NE(others.back()->TargetNode(), target) << "it has been taken";

    others.front()->object->SetActive(false);  // and is free again
    Step();
    // The Ref turns false because the object is gone, not merely hidden.
    EXPECT_FALSE(others.front());
    Await([&first] { return !first; });
    Await([&others] { return !others.back(); });
    Step(60);
    EXPECT_LE(Covers(), before);
}

}  // namespace
}  // namespace Match3
