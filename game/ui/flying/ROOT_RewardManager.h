#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

struct FlyingItem;
enum class FadeType;

enum class RewardType { None = 0, VirtualCurrency = 1, PremiumCurrency = 2, Booster = 3, InfiniteLife = 4 };

/// A reward on its way to where it belongs.
struct PlayerReward {
    Ref<Sprite> RewardIcon;
    std::string RewardQuantity;  ///< an amount as the player reads it
    Vector3 RewardTargetPosition;
    Root::RewardType RewardType = Root::RewardType::None;
};

/// Shows rewards by flying pictures. What a reward of a table gives, games decide by deriving their own.
class ROOT_RewardManager : public Component {
    DESCRIBED(ROOT_RewardManager, Component)
public:
    using Action = std::function<void()>;
    using Rewards = std::vector<PlayerReward>;
    static constexpr std::uint32_t MostFlyingObjects = 10;

    float timeBetweenSendingRewards = 0.1F;
    Template<Object> flyingRewardPrefab;

    virtual void RewardPlayerUI(const std::string& rewardSheetType, const std::string& rewardId,
                                const Action& onSuccess, const Action& onClose, bool animateRewards,
                                const std::string& header, const std::string& description) {
        (void)rewardSheetType, (void)rewardId, (void)onSuccess, (void)onClose, (void)animateRewards, (void)header,
            (void)description;
    }
    virtual void RewardPlayerData(const std::string& rewardSheetType, const std::string& rewardId) {
        (void)rewardSheetType, (void)rewardId;
    }
    virtual void AddRewardData(const OrderedMap<std::string, int>& contents, const std::string& sourceType,
                               const std::string& source, bool takeBoosterCount) {
        (void)contents, (void)sourceType, (void)source, (void)takeBoosterCount;
    }
    virtual Rewards DecodeContentToSprite(const std::vector<std::string>& texts) const {
        (void)texts;
        return {};
    }

    /// Only the premium currency has a picture and a place to fly to.
    Rewards GetRewardsByPremiumContent(const OrderedMap<std::string, int>& contents) const;
    void AnimateRewards(const Rewards& rewards, const Vector3& startPosition);
    void AnimateReward(const PlayerReward& reward, const Vector3& startPosition);
    /// Sends so many on their way one after another. The delay is real time, unless it is to stand still in a
    /// pause.
    static Routine PlayRewardAnimation(FlyingItem reward, std::uint32_t rewardsCount, float delay,
                                       bool inGameTime = false);
    void PlayRewardAnimation(std::uint32_t count, std::uint32_t maximum, const Vector3& start,
                             const Vector3& target, const PlayerReward& reward, FadeType fade);
    std::uint32_t GetFlyingObjectsToSpawnLimit(RewardType) const { return MostFlyingObjects; }
};

}  // namespace Root
