#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/core/ROOT_ResourcesIds.h"

namespace Root {

class MechanicLevelData;
enum class Difficulty;
struct ROOT_LevelData;

/// The row in which the summary shows a reward.
enum class RewardGroup { First = 0, Second = 1, Third = 2 };

/// One thing that a level can earn: a star, a side goal, an amount of something.
class LevelRewardEntity {
public:
    std::string ID;  ///< CONSTANTS::SUMMARY_STAR_ID for a star; else of a resource or an objective
    std::uint32_t Amount = 0;
    bool IsEarned = false;       ///< now or earlier
    bool IsNewlyEarned = false;  ///< in this run for the first time
    std::shared_ptr<LevelRewardEntity> AdditionalReward;

    LevelRewardEntity() = default;
    LevelRewardEntity(std::string id, std::uint32_t amount, bool isEarned = false, bool isNewlyEarned = false)
        : ID(std::move(id)), Amount(amount), IsEarned(isEarned), IsNewlyEarned(isNewlyEarned) {}

    void SetAmount(std::uint32_t amount) { Amount = amount; }
    void EntityEarned() { IsEarned = true; }
    void EntityNewlyEarned() { IsEarned = IsNewlyEarned = true; }
    void AddAdditionalReward(LevelRewardEntity reward) {
        AdditionalReward = std::make_shared<LevelRewardEntity>(std::move(reward));
    }
};

/// All that one run of a level has earned. The genre fills it when the level is won, and the summary shows it.
class LevelRewardData {
public:
    using Rewards = std::vector<LevelRewardEntity>;
    using Groups = OrderedMap<RewardGroup, Rewards>;

    Rewards MainRewards;       ///< one for each star
    Groups BonusRewards;       ///< for side goals
    Groups AdditionalRewards;  ///< for whatever else was found
    std::uint32_t Score = 0;
    // Of two, who has won
    std::string PlayerName;
    int PlayerNumber = 0;  ///< the first is 0

    LevelRewardData() = default;
    explicit LevelRewardData(std::uint32_t score) : Score(score) {}

    void InitRewards() {
        MainRewards.clear();
        BonusRewards.Clear();
        AdditionalRewards.Clear();
    }
    void AddMainReward(LevelRewardEntity reward) { MainRewards.push_back(std::move(reward)); }
    void AddBonusReward(LevelRewardEntity reward, RewardGroup group) {
        BonusRewards[group].push_back(std::move(reward));
    }
    void AddAdditionalReward(LevelRewardEntity reward, RewardGroup group) {
        AdditionalRewards[group].push_back(std::move(reward));
    }

    /// What came into the player's pocket during the run; the counters of the summary begin without it.
    void AddGatheredResource(ROOT_ResourceId id, std::uint32_t amount) { _gatheredResources[id.Value()] += amount; }
    std::uint32_t GetGatheredResource(ROOT_ResourceId id) const {
        const std::uint32_t* const amount = _gatheredResources.Find(id.Value());
        return amount ? *amount : 0;
    }

    void SetScore(std::uint32_t score) { Score = score; }

private:
    OrderedMap<std::uint64_t, std::uint32_t> _gatheredResources;
};

/// What a genre needs to know to give the rewards of a level that was won.
struct RewardsHandlingData {
    Root::LevelRewardData& LevelRewardData;  ///< to be filled
    MechanicLevelData* MechanicData;         ///< none for a genre that keeps nothing of its own
    const std::string& LevelId;
    ROOT_LevelData& RootLevelData;  ///< its stars are recorded here
    std::uint32_t StarsReached;
    Root::Difficulty Difficulty;
};

}  // namespace Root
