/*
 * Fills the briefing popup with a level's stars and its side goal. PrepareAndSpawnMainRewards
 * takes a holder from a pool for each star through TakeReward, places it in the popup and lets
 * PresentReward, which a genre may override, finish it. The holders are returned in the order of
 * the level's stars.
 */
#include "game/mechanics/BaseBriefingManager.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/profile/LevelData.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/level/ExternalPanel.h"
#include "game/ui/level/LevelRewardUIData.h"

namespace Mechanics {

using Root::Managers;

DESCRIBE(BaseBriefingManager) {
    FIELDS(sideGoalPanelPrefab);
}

void BaseBriefingManager::Started() {
    Model().BriefingManager = this;
}

void BaseBriefingManager::PrepareMechanicBriefingData(const std::string& levelId) {
    _location = Root::LevelIds::GetSceneForContent(levelId);
}

Root::RewardPlaceHolder* BaseBriefingManager::TakeReward(const std::string& rewardId, int earned) {
    Root::ROOT_RewardPlaceholderPool* pool = nullptr;
    // The pool is filled in by this call, so it may be used only after a true result.
    if (!Managers::ConfigManager()->UIConfig->TryGetLevelRewardPool(rewardId, pool)) return nullptr;
    Root::RewardPlaceHolder* const reward = pool->GetFromPool();
    if (!reward) return nullptr;
    reward->Init();
    reward->ToggleIcon(earned >= 0);
    // Only values from 0 up are turned into a Difficulty; a negative one marks a star not earned
    // and just switches the icon off.
    if (earned >= 0) reward->ChangeIconSkinOnDifficulty(static_cast<Root::Difficulty>(earned));
    return reward;
}

void BaseBriefingManager::PresentReward(Root::RewardPlaceHolder& reward) const {
    reward.ToggleAnimator(false);
}

BaseBriefingManager::Rewards BaseBriefingManager::PrepareAndSpawnMainRewards(const Root::ROOT_LevelData& data,
                                                                             Root::ROOT_BriefingPopup& popup,
                                                                             Root::Difficulty,
                                                                             const std::string& levelId) {
    Rewards stars;
    if (Root::LevelIds::IsLevelWithoutGameplay(levelId)) return stars;
    for (const int earned : data.stars) {
        Root::RewardPlaceHolder* const star = TakeReward(Root::CONSTANTS::STAR_ID, earned);
        if (!star) continue;
        popup.SetupMainReward(*star, Root::CONSTANTS::STAR_ID);
        PresentReward(*star);
        // The size before push_back is this star's index. For stars of 1, -1 and 2 the calls get
        // 0, 1 and 2, with true only for index 1. A star without a holder is skipped and takes no
        // index.
        popup.ActivateDiamondsOnStars(static_cast<int>(stars.size()), earned < 0);
        star->ToggleAdditionalRewardMainParent(false);
        stars.push_back(star);
    }
    popup.SetStarRewardsAmount(levelId);
    return stars;
}

void BaseBriefingManager::ShowSideGoal(const Root::ROOT_BriefingPopup& popup,
                                       const Root::ROOT_Objective* goal) const {
    Root::SideGoalPanel* const panel = goal ? sideGoalPanelPrefab.Copy(popup.mainLayout) : nullptr;
    // Covers a level without a goal as well as a copy that gave nothing.
    if (!panel) return;
    panel->SetGoal(*goal);
    Managers::BriefingManager()->CurrentExternalPanels.emplace_back(panel);
}

}  // namespace Mechanics
