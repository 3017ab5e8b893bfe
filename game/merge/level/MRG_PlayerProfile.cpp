#include "game/merge/level/MRG_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/merge/level/MRG_Managers.h"
#include "game/merge/level/MRG_ObjectivesManager.h"
#include "game/profile/LevelRewardData.h"

namespace Merge {

DESCRIBE(MRG_PlayerProfile) {}

bool MRG_PlayerProfile::HasStars(const std::string&) const {
    return Root::Managers::ScoreManager()->StarsCount() > 0;
}

std::uint32_t MRG_PlayerProfile::HandleGoals(const Root::RewardsHandlingData& data) {
    const MRG_ObjectivesManager& goals = *MRG_Managers::ObjectivesManager();
    for (const auto order : {ObjectiveOrderEnum::SIDE_1, ObjectiveOrderEnum::SIDE_2, ObjectiveOrderEnum::SIDE_3})
        if (const MRG_Objective* const goal = goals.GetObjective(order))
            HandleSideGoal(data, static_cast<std::size_t>(order), goal->IsComplete());
    return 0;
}

}  // namespace Merge
