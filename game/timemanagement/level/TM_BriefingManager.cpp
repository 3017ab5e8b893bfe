#include "game/timemanagement/level/TM_BriefingManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/goals/TM_Objective.h"
#include "game/ui/level/LevelRewardUIData.h"
#include "game/ui/level/RewardPlaceHolder.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_BriefingManager) {}

void TM_BriefingManager::PresentReward(Root::RewardPlaceHolder& reward) const {
    reward.SetAnimationTrigger("Show");
}

TM_BriefingManager::Rewards TM_BriefingManager::PrepareAndSpawnBonusRewards(const Root::LevelData& data,
                                                                            Root::ROOT_BriefingPopup& popup,
                                                                            Root::Difficulty, const std::string&) {
    popup.ToggleBonusRewardParent(true);
    const auto* const own = dynamic_cast<const TM_LevelData*>(data.MechanicData());
    const int critter = own ? own->critter : -1;
    const int objective = data.RootData().diamond;
    Rewards rewards;
    for (const auto& [id, earned] : {std::pair("Critter", critter), std::pair("Objective", objective)}) {
        if (id == std::string_view("Critter") && earned < 0) continue;  // who hides isn't told beforehand
        Root::RewardPlaceHolder* const reward = TakeReward(id, earned);
        if (!reward) {
            Root::Report::CodeError("Was not able to get rewardUIPool for: {0}", id);
            continue;
        }
        popup.SetupBonusReward(*reward, id);
        PresentReward(*reward);
        rewards.push_back(reward);
    }
    popup.ActivateDiamondsOnCritterObjective(critter < 0, objective < 0);
    return rewards;
}

void TM_BriefingManager::PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) {
    if (!Root::tables::StoryLevels()->Rows.Contains(levelId))
        return Root::Report::InspectorWarning("Level {0} not declared", levelId);
    popup.ToggleNoGameplayHeader(false);
    ShowSideGoal(popup, Template<TM_Objective>("Level/" + levelId).Get());  // the level itself isn't loaded yet
}

}  // namespace TimeManagement
