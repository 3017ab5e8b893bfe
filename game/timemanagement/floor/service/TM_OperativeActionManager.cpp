/*
 * Gives the effect of a skill shown at a guest's place, and keeps the list of places visited in
 * each level. The effect works on the patience of the guest who sits there and stores nothing
 * here. The other two methods share one list in the level data of the player's profile: one adds
 * names to it, the other hands it out.
 */
#include "game/timemanagement/floor/service/TM_OperativeActionManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_ActionOperativeTarget.h"
#include "game/timemanagement/level/TM_PlayerProfile.h"

namespace TimeManagement {

DESCRIBE(TM_OperativeActionManager) {}
TM_LOCATED_AS(OperativeActionManager, TM_OperativeActionManager)

void TM_OperativeActionManager::ActivateOperativeTargetAction(const TM_ActionOperativeTarget& target) const {
    const auto* const place = target.object->Get<TM_OrderTarget>();
    const bool givesHeart = target.operativeAction == TM_ActionOperativeTarget::OperativeAction::AddHeart;
    // Any other action, an object without a guest's place or a place with nobody at it leaves
    // everything as it was.
    if (!givesHeart || !place || !place->IsOccupied || !place->Customer) return;
    // A heart that has been begun is filled up first. Only with a full current heart does the
    // guest gain one more.
    if (place->Customer->patience.CurrentHeartIsFull())
        place->Customer->patience.AddHeart();
    else
        place->Customer->patience.RefillCurrentHeart();
}

void TM_OperativeActionManager::VisitOperativeTarget(const std::string& targetName, const std::string& levelId) {
    TM_LevelData* const level = TM_PlayerProfile::GetLevelData(levelId);
    if (!level) return;
    // This must stay a reference, or the new name would land in a copy and be lost.
    std::vector<std::string>& visited = level->visitedOperativeTargets;
    // Each name is kept once, in the order of first visits.
    if (std::ranges::find(visited, targetName) == visited.end()) visited.push_back(targetName);
}

std::vector<std::string> TM_OperativeActionManager::GetVisitedOperativeTargetNames(
    const std::string& levelId) const {
    const TM_LevelData* const level = TM_PlayerProfile::GetLevelData(levelId);
    // The caller gets a copy. An unknown level looks the same as one without visits.
    return level ? level->visitedOperativeTargets : std::vector<std::string>();
}

}  // namespace TimeManagement
