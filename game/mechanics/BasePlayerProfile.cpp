#include "game/mechanics/BasePlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/data/Tables.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/meta/CurrentLevelScoreAnimationData.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ResourceEntry.h"

namespace Mechanics {

using Root::CONSTANTS;
using Root::Managers;

DESCRIBE(BasePlayerProfile) {}

std::uint32_t BasePlayerProfile::HandleStars(const Root::RewardsHandlingData& data,
                                             Common::CurrentLevelScoreAnimationData& fresh) {
    Managers::ScoreManager()->HandleStars(data);
    const auto forStar = static_cast<std::uint32_t>(
        Root::tables::StoryLevels()->GetPremiumResourceForDifficulty(data.LevelId, data.Difficulty));
    std::uint32_t premium = 0;
    for (std::size_t i = 0; i < data.LevelRewardData.MainRewards.size(); ++i) {
        Root::LevelRewardEntity& star = data.LevelRewardData.MainRewards[i];
        if (!star.IsNewlyEarned) continue;
        fresh.AnimateStarByIndex(static_cast<int>(i));
        star.AddAdditionalReward({CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, forStar, true});
        premium += EarnPremium(forStar, "NewStarReward_" + data.LevelId);
    }
    return premium;
}

void BasePlayerProfile::HandleSideGoal(Root::LevelRewardData& rewards, int& best, Root::Difficulty difficulty,
                                       bool isReached) {
    if (isReached) best = std::max(best, static_cast<int>(difficulty));
    rewards.AddBonusReward({"Objective", 1, isReached}, Root::RewardGroup::Second);
}

std::uint32_t BasePlayerProfile::EarnPremium(std::uint32_t amount, const std::string& source) {
    Managers::ResourcesManager()->EarnResource(
        {CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, amount, "LevelComplete", source});
    return amount;
}

}  // namespace Mechanics
