/*
 * Sends pictures of rewards flying from a start point to where each reward belongs. Premium
 * contents become a list of rewards whose amounts are text; AnimateReward reads the text back into
 * a number and starts a routine that hands pictures to the flying canvas at intervals. The amount
 * decides how many pictures fly, up to a limit.
 */
#include "game/ui/flying/ROOT_RewardManager.h"

#include <algorithm>

#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/StringExtension.h"
#include "game/profile/ROOT_PurchaseManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"

namespace Root {

LOCATED_AS(RewardManager, ROOT_RewardManager)
DESCRIBE(ROOT_RewardManager) {
    FIELDS(timeBetweenSendingRewards, flyingRewardPrefab);
}

ROOT_RewardManager::Rewards ROOT_RewardManager::GetRewardsByPremiumContent(
    const OrderedMap<std::string, int>& contents) const {
    Rewards rewards;
    for (const auto& [name, amount] : contents) {
        // Other names are passed over, so contents without the premium currency give an empty
        // list.
        if (name != CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME) continue;
        Sprite* const icon = Managers::PurchaseManager()->GetSpriteForResource(ROOT_ResourcesIds::Premium);
        if (!icon) continue;
        ROOT_ResourcesCountersController* counters = nullptr;
        // Without a counter the reward is still listed, with a default Vector3 as its target.
        const bool hasCounter = Managers::UIManager()->TryGetResourcesCountersController(counters);
        rewards.push_back({icon, StringExtension::FromAmount(amount),
                           hasCounter ? counters->GetCounterPosition(name) : Vector3(),
                           RewardType::PremiumCurrency});
    }
    return rewards;
}

void ROOT_RewardManager::AnimateRewards(const Rewards& rewards, const Vector3& startPosition) {
    for (const PlayerReward& reward : rewards) AnimateReward(reward, startPosition);
}

void ROOT_RewardManager::AnimateReward(const PlayerReward& reward, const Vector3& startPosition) {
    // An amount that ToAmount can't read starts no flight.
    if (const std::optional<std::uint32_t> quantity = StringExtension::ToAmount(reward.RewardQuantity))
        PlayRewardAnimation(*quantity, GetFlyingObjectsToSpawnLimit(reward.RewardType), startPosition,
                            reward.RewardTargetPosition, reward, FadeType::None);
}

Routine ROOT_RewardManager::PlayRewardAnimation(FlyingItem reward, std::uint32_t rewardsCount, float delay,
                                                bool inGameTime) {
    // These three settings replace whatever the caller put into the item.
    reward.type = FlyingObjectType::Coin;
    reward.animation = FlyingAnimationType::PURCHASE;
    reward.peakInX = true;
    for (; rewardsCount > 0; --rewardsCount) {
        // Looked up anew for each picture, since time passes between them. Without a canvas that
        // picture is dropped, but it still counts and its delay still passes.
        const ROOT_UIManager* const screens = Managers::UIManager();
        ROOT_FlyingCanvas* const canvas = screens ? screens->FlyingCanvasOnTop() : nullptr;
        if (canvas) canvas->FlyItem(reward);
        if (inGameTime)
            co_await Seconds(delay);
        else
            co_await RealSeconds(delay);
    }
}

void ROOT_RewardManager::PlayRewardAnimation(std::uint32_t count, std::uint32_t maximum, const Vector3& start,
                                             const Vector3& target, const PlayerReward& reward, FadeType fade) {
    FlyingItem item{.prefab = flyingRewardPrefab, .from = start, .to = target, .fade = fade};
    if (reward.RewardIcon) item.sprites = {reward.RewardIcon};
    // With a limit of 10, an amount of 250 sends 10 pictures and an amount of 3 sends 3. At the
    // default spacing of 0.1 seconds the tenth leaves about 0.9 seconds after the first.
    Start(PlayRewardAnimation(std::move(item), std::min(count, maximum), timeBetweenSendingRewards));
}

}  // namespace Root
