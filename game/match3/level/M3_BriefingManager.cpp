/*
 * Fills the briefing popup before a level and shows or hides an extra panel along with it.
 * PreparePopupUI makes that panel and keeps it for later briefings, then searches the level's
 * template for a side goal. The open and close actions only work on the panel it has made.
 */
#include "game/match3/level/M3_BriefingManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_Objective.h"
#include "game/ui/level/ExternalPanel.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(BriefingManager, M3_BriefingManager)

DESCRIBE(M3_BriefingManager) {
    FIELDS(additionalPanelPrefab);
}

void M3_BriefingManager::PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) {
    if (!spawnedPrefab && additionalPanelPrefab) spawnedPrefab = additionalPanelPrefab.Copy(popup.mainLayout);
    if (spawnedPrefab) spawnedPrefab->object->MoveToFront();  // the others are made anew each time
    const Template<Object> level("Level/" + levelId);         // the level itself isn't loaded yet
    // Without a template for this level the popup's side goal is left untouched.
    if (!level) return;
    const std::vector<M3_Objective*> goals = level->GetAllBelow<M3_Objective>(engine::Seek::All);
    const auto side = std::ranges::find_if(goals, &M3_Objective::IsSideGoal);
    // The end check is part of isShown, so side is read only when a goal was found.
    const bool isShown = side != goals.end() && !Root::IsGameForTwo();  // they are each other's goal
    ShowSideGoal(popup, isShown ? *side : nullptr);
}

void M3_BriefingManager::OnBriefingOpenAction(const std::string&) {
    if (spawnedPrefab) spawnedPrefab->Show();
}
void M3_BriefingManager::OnBriefingClosedAction() {
    if (spawnedPrefab) spawnedPrefab->Hide();
}

}  // namespace Match3
