#include "game/match3/level/M3_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/data/Tables.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_LevelData.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_ObjectivesManager.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(M3_PlayerProfile) {}

Root::LevelRewardData M3_PlayerProfile::HandleScore(const std::string& levelId) {
    Root::LevelRewardData rewards;
    if (M3_Managers::LevelManager()->IsLevelCompleted()) {
        HandleMainObjective(levelId, rewards);
        HandleSideObjectives(levelId, rewards);
    }
    rewards.SetScore(Managers::ScoreManager()->Score());
    M3_Managers::EventManager()->LevelRewardsHandling.Raise(&rewards);
    return rewards;
}

void M3_PlayerProfile::HandleMainObjective(const std::string& levelId, Root::LevelRewardData& rewards) {
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    Root::LevelData* const level = profile.IsLevelStory(levelId) ? profile.GetAllLevelData(levelId) : nullptr;
    if (!level || !Root::tables::StoryLevels()) return;
    M3_LevelManager& manager = *M3_Managers::LevelManager();
    const M3_GameplayCore& core = *manager.GameplayCore();
    Managers::ScoreManager()->HandleStars({rewards, level->MechanicData(), levelId, level->RootData(),
                                           core.StarsReached(), core.CurrentDifficulty()});
    const auto perStar = static_cast<std::uint32_t>(
        Root::tables::StoryLevels()->GetPremiumResourceForDifficulty(levelId, profile.CurrentDifficulty()));
    std::uint32_t total = 0;
    for (std::size_t i = 0; i < rewards.MainRewards.size(); ++i) {
        if (!rewards.MainRewards[i].IsNewlyEarned) continue;
        manager.animationData.AnimateStarByIndex(static_cast<int>(i));
        Managers::ResourcesManager()->EarnResource({Root::CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, perStar,
                                                    "LevelComplete", "NewStarReward_" + levelId});
        total += perStar;
    }
    rewards.AddGatheredResource(Root::ROOT_ResourcesIds::Premium, total);
}

/// In the places that the map shows.
void M3_PlayerProfile::HandleSideObjectives(const std::string& levelId, Root::LevelRewardData& rewards) {
    Root::LevelData* const level = Managers::PlayerProfile()->GetAllLevelData(levelId);
    auto* const record = level ? dynamic_cast<M3_LevelData*>(level->MechanicData()) : nullptr;
    if (!record) return;
    const Root::Difficulty difficulty = M3_Managers::GameplayCore()->CurrentDifficulty();
    std::size_t place = 0;
    for (const M3_Objective* const objective : M3_Managers::ObjectivesManager()->Objectives()) {
        if (!objective->IsSideGoal()) continue;
        if (place == record->sideObjectives.size()) return;
        HandleSideGoal(rewards, record->sideObjectives[place++], difficulty,
                       objective->ObjectiveStatus == M3_Objective::ObjectiveStatusEnum::Success);
    }
}

}  // namespace Match3
