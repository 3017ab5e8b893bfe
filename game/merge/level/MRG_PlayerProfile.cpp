#include "game/merge/level/MRG_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/merge/MRG_LevelData.h"
#include "game/merge/board/MRG_GameplayCore.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/level/MRG_Managers.h"
#include "game/merge/level/MRG_ObjectivesManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_PlayerProfile) {}

Root::LevelRewardData MRG_PlayerProfile::HandleScore(const std::string& levelId) {
    Root::LevelRewardData rewards(Managers::ScoreManager()->Score());
    Root::LevelData* const level = Managers::PlayerProfile()->GetAllLevelData(levelId);
    MRG_LevelManager& manager = *MRG_Managers::LevelManager();
    if (!level || !manager.IsLevelCompleted() || Managers::ScoreManager()->StarsCount() == 0) return rewards;
    const MRG_GameplayCore& core = *manager.GameplayCore();
    const std::uint32_t premium = HandleStars(
        {rewards, level->MechanicData(), levelId, level->RootData(), core.StarsReached(), core.CurrentDifficulty()},
        manager.animationData);
    rewards.AddGatheredResource(Root::ROOT_ResourcesIds::Premium, premium);
    auto* const record = dynamic_cast<MRG_LevelData*>(level->MechanicData());
    for (std::size_t place = 0; record && place < record->sideObjectives.size(); ++place) {
        const auto order = static_cast<ObjectiveOrderEnum>(place);  // those of the side goals come first
        if (const MRG_Objective* const goal = MRG_Managers::ObjectivesManager()->GetObjective(order))
            HandleSideGoal(rewards, record->sideObjectives[place], core.CurrentDifficulty(), goal->IsComplete());
    }
    return rewards;
}

}  // namespace Merge
