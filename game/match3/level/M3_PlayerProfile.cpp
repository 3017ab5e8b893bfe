/*
 * Adds what is special to match-3 to the rewards of a level. The base class works out the score
 * first, and then listeners may change the result. Side goals are passed on one by one with their
 * places, followed by experience and a possible item for the inventory.
 */
#include "game/match3/level/M3_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/match3/battle/M3_PlayerInventoryManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Match3 {

DESCRIBE(M3_PlayerProfile) {}

Root::LevelRewardData M3_PlayerProfile::HandleScore(const std::string& levelId) {
    Root::LevelRewardData rewards = BasePlayerProfile::HandleScore(levelId);
    // Listeners get a pointer to the local rewards, so what they change is returned. They must not
    // keep the pointer.
    M3_Managers::EventManager()->LevelRewardsHandling.Raise(&rewards);
    return rewards;
}

bool M3_PlayerProfile::HasStars(const std::string& levelId) const {
    return Root::Managers::PlayerProfile()->IsLevelStory(levelId);
}

/// In the places that the map shows. Two players are each other's goal, and a level that developers complete
/// without play has none.
std::uint32_t M3_PlayerProfile::HandleGoals(const Root::RewardsHandlingData& data) {
    const bool hasGoals = !Root::IsGameForTwo() && Root::PlayedContent::Now().LevelID == data.LevelId;
    // Counts side goals only. With a main goal followed by two side goals, the side goals get
    // places 0 and 1.
    std::size_t place = 0;
    for (const M3_Objective* const objective : M3_Managers::ObjectivesManager()->Objectives())
        if (hasGoals && objective->IsSideGoal())
            HandleSideGoal(data, place++, objective->ObjectiveStatus == M3_Objective::ObjectiveStatusEnum::Success);
    // Runs even if the level has no goals to show.
    HandleAdditionalRewards(data);
    return 0;
}

/// Whoever fights with what was found gets better at it, too.
void M3_PlayerProfile::HandleAdditionalRewards(const Root::RewardsHandlingData& data) {
    const Ref<M3_PlayerInventoryManager> items = M3_Managers::PlayerInventoryManager();
    Root::ROOT_PlayerInventoryManager& inventory = *Root::Managers::PlayerInventoryManager();
    std::string item;
    bool isCompatible = false;
    if (!items || !Root::Managers::PlayerProfile()->CanUseInventory(Root::MechanicsEnum::MATCH_3)) return;
    // Experience comes before the item is looked up, so a level without an item, or with one
    // already owned, still gives it.
    inventory.EarnExperience(data.LevelRewardData.Score);
    if (!items->TryGetItemToGainOnLevel(data.LevelId, item, isCompatible) || inventory.HasItemOfName(item)) return;
    // The tag is set before the item enters the inventory.
    if (!isCompatible) Root::Managers::ResourcesManager()->AddTagToResource(inventory.INCOMPATIBLE_ITEM_TAG, item);
    inventory.CurrentlySelectedMechanicsEnum = Root::MechanicsEnum::MATCH_3;  // there may have been no briefing
    inventory.AddItemToInventory(item);
    data.LevelRewardData.AddAdditionalReward({item, 1, true}, Root::RewardGroup::Second);
}

}  // namespace Match3
