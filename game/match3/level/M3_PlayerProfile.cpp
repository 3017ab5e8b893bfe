#include "game/match3/level/M3_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/data/Tables.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_ObjectivesManager.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Match3 {

DESCRIBE(M3_PlayerProfile) {}

Root::LevelRewardData M3_PlayerProfile::HandleScore(const std::string& levelId) {
    Root::LevelRewardData rewards = BasePlayerProfile::HandleScore(levelId);
    M3_Managers::EventManager()->LevelRewardsHandling.Raise(&rewards);
    return rewards;
}

bool M3_PlayerProfile::HasStars(const std::string& levelId) const {
    return Root::Managers::PlayerProfile()->IsLevelStory(levelId);
}

/// In the places that the map shows.
std::uint32_t M3_PlayerProfile::HandleGoals(const Root::RewardsHandlingData& data) {
    std::size_t place = 0;
    for (const M3_Objective* const objective : M3_Managers::ObjectivesManager()->Objectives())
        if (objective->IsSideGoal())
            HandleSideGoal(data, place++, objective->ObjectiveStatus == M3_Objective::ObjectiveStatusEnum::Success);
    return 0;
}

}  // namespace Match3
