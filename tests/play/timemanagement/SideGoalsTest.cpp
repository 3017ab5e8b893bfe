#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/ui/level/ROOT_Objective.h"
#include "tests/play/timemanagement/TeaHouseGame.h"
#include "tests/play/timemanagement/TeaHousePlayer.h"

namespace TimeManagement {
namespace {

using Status = Root::ROOT_Objective::ObjectiveStatusEnum;

/// Serves nobody, and taps one kind of place whenever nobody works there: all lamps, or the oven, whose pies burn.
template <class Place>
struct Dreamer {
    engine::Hand hand;

    void Act() {
        hand.Wait(60);
        for (Place* const place : engine::FindAll<Place>()) {
            if (!IsWanted(*place)) continue;
            const auto* const area = place->object->template Get<engine::Collider>();
            return hand.Tap(engine::Camera::Main()->WorldToScreen(area->WorldBounds().Center()));
        }
    }
    static bool IsWanted(const TM_ProgressPoint& lamp) {
        const TM_Operative* const worker = TM_Managers::LevelManager()->GetOperativeByRole(lamp.Role());
        return lamp.Progress() < 1 && worker && !worker->IsBusy && !worker->HasyAnyTargetInSchedule();
    }
    static bool IsWanted(const ItemCooker& oven) {
        return !oven.unburnable && oven.CurrentState() == ItemCooker::State::Idle;
    }
};

/// The goal of each evening beside its stars.
class SideGoalsTest : public TeaHouseGame, public testing::WithParamInterface<int> {
protected:
    /// What has become of the goal when the level is over.
    template <class Player>
    Status Decide(Player player, std::uint64_t seed) {
        Begin("1_" + std::to_string(GetParam()), seed);
        const Ref<Root::ROOT_Objective> goal = TM_Managers::GameplayCore()->CurrentSideObjective();
        PlayToTheEnd(player);
        const Status status = goal->ObjectiveStatus;
        GoOn();
        return status;
    }
    Status DecideBy(std::size_t kind, std::uint64_t seed) {
        return Decide(TeaHousePlayer(world, TeaHousePlayer::kinds[kind], seed), seed);
    }
};

/// Some goals aren't reached every time, or missed.
constexpr std::uint64_t tries = 12;

TEST_P(SideGoalsTest, CanBeReached) {
    Status status = Status::None;
    for (std::uint64_t seed = 1; seed <= tries && status != Status::Success; ++seed)
        status =
            GetParam() == 10 ? Decide(Dreamer<TM_ProgressPoint>{engine::Hand(world)}, seed) : DecideBy(2, seed);
    EXPECT_EQ(status, Status::Success);
}

/// Whoever does nothing makes no mistake either.
TEST_P(SideGoalsTest, CanBeMissed) {
    Status status = Status::None;
    for (std::uint64_t seed = 1; seed <= tries && status != Status::Fail; ++seed)
        status = GetParam() == 2 ? DecideBy(0, seed) : Decide(Dreamer<ItemCooker>{engine::Hand(world)}, seed);
    EXPECT_EQ(status, Status::Fail);
}

INSTANTIATE_TEST_SUITE_P(TeaHouse, SideGoalsTest, testing::Range(1, 11));

}  // namespace
}  // namespace TimeManagement
