#include "game/match3/level/M3_BriefingManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/data/LevelIds.h"
#include "game/level/ExternalPanel.h"
#include "game/level/LevelRewardUIData.h"
#include "game/level/ROOT_BriefingPopup.h"
#include "game/level/RewardPlaceHolder.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/objectives/M3_Objective.h"
#include "game/profile/LevelData.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Match3 {

using Root::CONSTANTS;
using Root::Managers;

M3_LOCATED_AS(BriefingManager, M3_BriefingManager)

DESCRIBE(M3_BriefingManager) {
    FIELDS(additionalPanelPrefab);
}

M3_BriefingManager::Rewards M3_BriefingManager::PrepareAndSpawnMainRewards(const Root::ROOT_LevelData& data,
                                                                           Root::ROOT_BriefingPopup& popup,
                                                                           Root::Difficulty,
                                                                           const std::string& levelId) {
    Rewards rewards;
    Root::ROOT_RewardPlaceholderPool* pool = nullptr;
    if (Root::LevelIds::IsLevelWithoutGameplay(levelId) ||
        !Managers::ConfigManager()->UIConfig->TryGetLevelRewardPool(CONSTANTS::STAR_ID, pool))
        return rewards;
    for (std::size_t i = 0; i < data.stars.size(); ++i) {
        Root::RewardPlaceHolder* const star = pool->GetFromPool();
        if (!star) continue;
        popup.SetupMainReward(*star, CONSTANTS::STAR_ID);
        star->Init();
        star->ToggleAnimator(false);
        star->ToggleIcon(data.HasStar(i));
        popup.ActivateDiamondsOnStars(static_cast<int>(i), !data.HasStar(i));
        if (data.HasStar(i)) star->ChangeIconSkinOnDifficulty(static_cast<Root::Difficulty>(data.stars[i]));
        star->ToggleAdditionalRewardMainParent(false);
        rewards.push_back(star);
    }
    popup.SetStarRewardsAmount(levelId);
    return rewards;
}

void M3_BriefingManager::PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) {
    if (!spawnedPrefab && additionalPanelPrefab) spawnedPrefab = additionalPanelPrefab.Copy(popup.mainLayout);
    const Template<Object> level("Level/" + levelId);  // the level itself isn't loaded yet
    if (!level) return;
    const std::vector<M3_Objective*> goals = level->GetAllBelow<M3_Objective>(engine::Seek::All);
    const auto side = std::ranges::find_if(goals, &M3_Objective::IsSideGoal);
    ShowSideGoal(popup, side == goals.end() ? nullptr : *side);
}

void M3_BriefingManager::OnBriefingOpenAction(const std::string&) {
    if (spawnedPrefab) spawnedPrefab->Show();
}
void M3_BriefingManager::OnBriefingClosedAction() {
    if (spawnedPrefab) spawnedPrefab->Hide();
}

}  // namespace Match3
