/*
 * Turns the result of a won level into lasting records and rewards. HandleGoals goes through the
 * hidden critter, the side objective and, if upgrades are in use, the currency for stars. Raise
 * keeps the best difficulty for a goal and tells whether it was met for the first time, which
 * decides about premium currency and news. What was given is also put into the shared
 * LevelRewardData.
 */
#include "game/timemanagement/level/TM_PlayerProfile.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"

namespace TimeManagement {

using Root::CONSTANTS;
using Root::LevelRewardEntity;
using Root::Managers;

DESCRIBE(TM_PlayerProfile) {}

namespace {

constexpr const char* sourceType = "LevelComplete";

/// Records the difficulty, and answers whether it is the first time at any.
bool Raise(int& record, Root::Difficulty difficulty) {
    // A negative record means that the goal hasn't been met at any difficulty. From -1, a win at
    // difficulty 1 records 1 and answers true; a later win at 0 leaves 1 and answers false.
    const bool isFirst = record < 0;
    record = std::max(record, static_cast<int>(difficulty));
    return isFirst;
}

}  // namespace

TM_LevelData* TM_PlayerProfile::GetLevelData(const std::string& levelId) {
    const Root::LevelData* const level = Managers::PlayerProfile()->GetAllLevelData(levelId);
    // The cast yields null when the mechanic data belongs to another genre.
    return level ? dynamic_cast<TM_LevelData*>(level->MechanicData()) : nullptr;
}

std::uint32_t TM_PlayerProfile::HandleGoals(const Root::RewardsHandlingData& data) {
    const std::uint32_t forCritter = HandleCritter(data);
    const std::uint32_t forObjective = HandleSideObjective(data);
    // The virtual currency isn't part of the sum returned, which counts premium currency alone.
    if (Managers::PlayerProfile()->UseUpgrades()) GiveVirtualCurrency(data);
    return forCritter + forObjective;
}

std::uint32_t TM_PlayerProfile::HandleCritter(const Root::RewardsHandlingData& data) {
    auto* const own = dynamic_cast<TM_LevelData*>(data.MechanicData);
    LevelRewardEntity reward("Critter", 1);
    std::uint32_t premium = 0;
    if (TM_Managers::GameplayCore()->CritterFound()) {
        reward.EntityEarned();
        // Without data of this genre there is nowhere to record the find, so it counts as earned
        // but brings no premium. The same holds for a critter found on an earlier win.
        if (own && Raise(own->critter, data.Difficulty)) {
            Managers::PlayerProfile()->News.Awards.insert(TM_LevelData::CritterAward);
            reward.AddAdditionalReward({CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, 1, true});
            reward.EntityNewlyEarned();
            premium = EarnPremium(1, "CritterFoundReward_" + data.LevelId);
        }
    }
    // A level without a critter shows no such reward, unless one was found after all. IsEarned is
    // read before the reward is moved away.
    if (reward.IsEarned || Floor::Now()->HasCritter())
        data.LevelRewardData.AddBonusReward(std::move(reward), Root::RewardGroup::Second);
    return premium;
}

std::uint32_t TM_PlayerProfile::HandleSideObjective(const Root::RewardsHandlingData& data) {
    LevelRewardEntity reward("Objective", 1);
    std::uint32_t premium = 0;
    if (TM_Managers::GameplayCore()->IsObjectiveSuccess()) {
        reward.EntityEarned();
        // This record lies in the data common to all genres, so no cast is needed. Crown, news and
        // premium come with the first success; later ones can still raise the difficulty.
        if (Raise(data.RootLevelData.diamond, data.Difficulty)) {
            reward.EntityNewlyEarned();
            Managers::ResourcesManager()->EarnResource("crowns", 1);
            Managers::PlayerProfile()->News.Awards.insert(TM_LevelData::CrownAward);
            reward.AddAdditionalReward({CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, 1});
            premium = EarnPremium(1, "SideObjectiveReward_" + data.LevelId);
        }
    }
    // Added even when the objective was missed, so that it can be shown as not earned.
    data.LevelRewardData.AddBonusReward(std::move(reward), Root::RewardGroup::Second);
    return premium;
}

void TM_PlayerProfile::GiveVirtualCurrency(const Root::RewardsHandlingData& data) {
    std::uint32_t sum = 0;
    // Pays for all stars reached, not just the last: with 2 stars worth 10 and 15 the sum is 25. A
    // star without an entry in the table adds nothing.
    for (int star = 0; std::cmp_less(star, data.StarsReached); ++star) {
        int reward = 0;
        if (Root::tables::Main()->TryGetVirtualCurrencyRewardForIndex(data.LevelId, star, reward))
            sum += static_cast<std::uint32_t>(reward);
    }
    // The result lists the currency only if the resources manager has taken it.
    if (Managers::ResourcesManager()->TryEarningResource(
            {CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME, sum, sourceType, data.LevelId}))
        data.LevelRewardData.AddGatheredResource(Root::ROOT_ResourceId(8), sum);
}

}  // namespace TimeManagement
