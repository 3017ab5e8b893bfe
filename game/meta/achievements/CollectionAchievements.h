#pragma once

#include <cstdint>
#include <string>

#include "game/meta/achievements/ROOT_Achievement.h"

namespace Root {

// What is achieved between the levels: earned, spent, bought and put up.

class ROOT_AchievementGetDiamonds : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementGetDiamonds, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;

private:
    void Gather(std::uint32_t amount, const std::string&, const std::string&);
};

class ROOT_AchievementSpendPremiumResource : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementSpendPremiumResource, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;

private:
    void Spend(std::uint32_t amount, const std::string&, const std::string&);
};

/// Things from the shop of one place.
class ROOT_AchievementBuyShopUpgradesOnLocation : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementBuyShopUpgradesOnLocation, ROOT_Achievement)
public:
    std::string locationID;

    int ExpectedProgress() const override;

protected:
    void SubscribeToEvents() override;
};

/// Things of one place that reach a stage for the first time.
class ROOT_AchievementUpgradeItemsOnLocation : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementUpgradeItemsOnLocation, ROOT_Achievement)
public:
    std::string locationID;
    int targetStage = 1;

protected:
    void SubscribeToEvents() override;
};

/// Of one scene; without a name of all.
class ROOT_AchievementPurchaseAllCollectibles : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementPurchaseAllCollectibles, ROOT_Achievement)
public:
    std::string locationName;

    int ExpectedProgress() const override;

protected:
    void SubscribeToEvents() override;

private:
    bool IsConsidered(const std::string& location) const;
};

class ROOT_AchievementUnlockAllStoryAchievements : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementUnlockAllStoryAchievements, ROOT_Achievement)
protected:
    /// The last of them may come from the journal, as any poster.
    bool CanProgress() const override { return true; }
    void SubscribeToEvents() override;
};

}  // namespace Root
