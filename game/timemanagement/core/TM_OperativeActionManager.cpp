/*
 * Keeps the names of visited targets in the level's record in the player's profile, so the manager
 * itself has no state. Both methods fetch that record anew by the level's id, and a level without
 * one is no error: a visit to it is dropped, and its list is empty.
 */
#include "game/timemanagement/core/TM_OperativeActionManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_PlayerProfile.h"

namespace TimeManagement {

DESCRIBE(TM_OperativeActionManager) {}
TM_LOCATED_AS(OperativeActionManager, TM_OperativeActionManager)

void TM_OperativeActionManager::VisitOperativeTarget(const std::string& targetName, const std::string& levelId) {
    TM_LevelData* const level = TM_PlayerProfile::GetLevelData(levelId);
    if (!level) return;
    std::vector<std::string>& visited = level->visitedOperativeTargets;
    // A target is listed once however often it is visited, and the names stay in the order of the
    // first visits.
    if (std::ranges::find(visited, targetName) == visited.end()) visited.push_back(targetName);
}

std::vector<std::string> TM_OperativeActionManager::GetVisitedOperativeTargetNames(
    const std::string& levelId) const {
    const TM_LevelData* const level = TM_PlayerProfile::GetLevelData(levelId);
    return level ? level->visitedOperativeTargets : std::vector<std::string>();
}

}  // namespace TimeManagement
