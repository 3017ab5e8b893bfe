#include "game/merge/level/MRG_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/merge/board/MRG_GameplayCore.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/level/MRG_Managers.h"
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
    return rewards;
}

}  // namespace Merge
