#pragma once

#include <string>
#include <vector>

#include "game/core/CONSTANTS.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {

// What is achieved by serving guests, over many evenings.

/// The base of them all.
class FloorAchievement : public Root::ROOT_Achievement {
    DESCRIBED(FloorAchievement, Root::ROOT_Achievement)
protected:
    bool HasSomethingToCount() const override;
};

/// Declares a kind that has no settings of its own.
#define FLOOR_ACHIEVEMENT(Name)            \
    class Name : public FloorAchievement { \
        DESCRIBED(Name, FloorAchievement)  \
    protected:                             \
        void SubscribeToEvents() override; \
    };

FLOOR_ACHIEVEMENT(TM_AchievementGetCritters)          ///< found for the first time
FLOOR_ACHIEVEMENT(TM_AchievementCrittersOnAllLevels)  ///< levels won whose animal was found, now or earlier
FLOOR_ACHIEVEMENT(TM_AchievementEarnDiamonds)
FLOOR_ACHIEVEMENT(TM_AchievementEarnCoinsForBonuses)
FLOOR_ACHIEVEMENT(TM_AchievementDontServeCustomers)
FLOOR_ACHIEVEMENT(TM_AchievementServeSatisfied)
FLOOR_ACHIEVEMENT(TM_AchievementSpawnOrderTargets)

#undef FLOOR_ACHIEVEMENT

class TM_AchievementGetBonuses : public FloorAchievement {
    DESCRIBED(TM_AchievementGetBonuses, FloorAchievement)
public:
    Root::BonusType bonusType{};
    std::string locationName;  ///< empty for all

protected:
    void SubscribeToEvents() override;
};

class TM_AchievementPickUpNItems : public FloorAchievement {
    DESCRIBED(TM_AchievementPickUpNItems, FloorAchievement)
public:
    std::vector<std::string> itemNames;  ///< empty for all

protected:
    void SubscribeToEvents() override;
};

class TM_AchievementServeNItems : public FloorAchievement {
    DESCRIBED(TM_AchievementServeNItems, FloorAchievement)
public:
    std::vector<std::string> itemNames;

protected:
    void SubscribeToEvents() override;
};

/// Orders served to guests who have been at such a place.
class TM_AchievementServeItemsToOrderTarget : public FloorAchievement {
    DESCRIBED(TM_AchievementServeItemsToOrderTarget, FloorAchievement)
public:
    bool countAllOrderTargets = false;
    TM_OrderTarget::OrderTargetType orderTargetType{};

protected:
    void SubscribeToEvents() override;
};

/// Guests who have paid, and been at such a place.
class TM_AchievementServeOrderTargetsOfType : public FloorAchievement {
    DESCRIBED(TM_AchievementServeOrderTargetsOfType, FloorAchievement)
public:
    TM_OrderTarget::OrderTargetType orderTargetType{};

protected:
    void SubscribeToEvents() override;
};

}  // namespace TimeManagement
