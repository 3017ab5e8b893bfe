#include "game/match3/level/M3_PlayerProfile.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_LevelData.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_ObjectivesManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(M3_PlayerProfile) {}

namespace {

/// The side goals that were reached, in the places that the map shows.
void KeepSideObjectives(M3_LevelData& record) {
    std::size_t place = 0;
    for (const M3_Objective* const objective : M3_Managers::ObjectivesManager()->Objectives()) {
        if (objective->isWinCondition || objective->isLoseCondition || place >= record.sideObjectives.size())
            continue;
        if (objective->ObjectiveStatus == M3_Objective::ObjectiveStatusEnum::Success)
            record.sideObjectives[place] = static_cast<int>(Managers::PlayerProfile()->CurrentDifficulty());
        ++place;
    }
}

}  // namespace

Root::LevelRewardData M3_PlayerProfile::HandleScore(const std::string& levelId) {
    Root::LevelRewardData rewards(Managers::ScoreManager()->Score());
    Root::LevelData* const level = Managers::PlayerProfile()->GetAllLevelData(levelId);
    const M3_LevelManager& manager = *M3_Managers::LevelManager();
    if (level && manager.IsLevelCompleted()) {
        const M3_GameplayCore& core = *manager.GameplayCore();
        if (auto* const record = dynamic_cast<M3_LevelData*>(level->MechanicData())) KeepSideObjectives(*record);
        Managers::ScoreManager()->HandleStars({rewards, level->MechanicData(), levelId, level->RootData(),
                                               core.StarsReached(), core.CurrentDifficulty()});
    }
    M3_Managers::EventManager()->LevelRewardsHandling.Raise(&rewards);
    return rewards;
}

}  // namespace Match3
