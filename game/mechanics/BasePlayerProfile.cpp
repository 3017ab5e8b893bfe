/*
 * Turns the score of a level into its rewards. HandleScore() begins with the score alone and, for
 * a completed level, lets HandleStars() and then the genre's HandleGoals() add to the same reward
 * data. Premium currency is paid through EarnPremium() on the way, and the sums that come back are
 * noted in the rewards.
 */
#include "game/mechanics/BasePlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/mechanics/board/BoardLevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ResourceEntry.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Mechanics {

using Root::CONSTANTS;
using Root::Managers;

DESCRIBE(BasePlayerProfile) {}

Root::LevelRewardData BasePlayerProfile::HandleScore(const std::string& levelId) {
    Root::LevelRewardData rewards(Managers::ScoreManager()->Score());
    Root::LevelData* const level = Managers::PlayerProfile()->GetAllLevelData(levelId);
    if (!level || !Model().LevelManager->IsLevelCompleted()) return rewards;
    const IGameplayCore& core = *Model().GameplayCore;
    // This refers to rewards instead of copying it, so what the handlers add through it is in the
    // object returned below.
    const Root::RewardsHandlingData data{rewards,           level->MechanicData(), levelId,
                                         level->RootData(), core.StarsReached(),   core.CurrentDifficulty()};
    rewards.AddGatheredResource(Root::ROOT_ResourcesIds::Premium, HasStars(levelId) ? HandleStars(data) : 0);
    rewards.AddGatheredResource(Root::ROOT_ResourcesIds::Premium, HandleGoals(data));
    return rewards;
}

std::uint32_t BasePlayerProfile::HandleStars(const Root::RewardsHandlingData& data) const {
    Managers::ScoreManager()->HandleStars(data);
    const auto& story = Root::tables::StoryLevels();
    // Without the sheet of story levels a star is worth 0, but it is still marked as news.
    const auto forStar = static_cast<std::uint32_t>(
        story ? story->GetPremiumResourceForDifficulty(data.LevelId, data.Difficulty) : 0);
    std::uint32_t premium = 0;
    for (std::size_t i = 0; i < data.LevelRewardData.MainRewards.size(); ++i) {
        Root::LevelRewardEntity& star = data.LevelRewardData.MainRewards[i];
        // With 20 for a star and two of three newly earned, the result is 40. The star earned
        // before is skipped and not paid again.
        if (!star.IsNewlyEarned) continue;
        Managers::PlayerProfile()->News.Stars.insert(i);
        star.AddAdditionalReward({CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, forStar, true});
        premium += EarnPremium(forStar, "NewStarReward_" + data.LevelId);
    }
    return premium;
}

void BasePlayerProfile::HandleSideGoal(const Root::RewardsHandlingData& data, std::size_t place,
                                       bool isReached) const {
    auto* const record = dynamic_cast<BoardLevelData*>(data.MechanicData);
    // Data that isn't a board's, or has no entry for this goal, ends it here, and then no crown is
    // added either.
    if (!record || place >= record->sideObjectives.size()) return;
    int& best = record->sideObjectives[place];
    // Below zero means not reached so far. This has to be tested before the next line raises the
    // value, or a first success would not become news.
    if (isReached && best < 0) Managers::PlayerProfile()->News.Awards.insert(place);
    // The record never falls: -1 becomes 1 after a win at difficulty 1, while 2 stays 2.
    if (isReached) best = std::max(best, static_cast<int>(data.Difficulty));
    data.LevelRewardData.AddBonusReward({"Objective", 1, isReached}, Root::RewardGroup::Second);
}

// Pays at once and hands the amount back, so that the caller can add up what it paid.
std::uint32_t BasePlayerProfile::EarnPremium(std::uint32_t amount, const std::string& source) {
    Managers::ResourcesManager()->EarnResource(
        {CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, amount, "LevelComplete", source});
    return amount;
}

}  // namespace Mechanics
