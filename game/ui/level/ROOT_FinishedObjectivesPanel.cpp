/*
 * Rebuilds the row of icons for the goals of a finished level. Init removes the old icons, then
 * adds the caller's pictures and after them the genre's side objectives, each with a mark for
 * success or failure. It can be called repeatedly without icons piling up.
 */
#include "game/ui/level/ROOT_FinishedObjectivesPanel.h"

#include "game/core/genre/IObjectivesManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_FinishedObjectiveIcon) {
    FIELDS(icon, successMark);
}
DESCRIBE(ROOT_FinishedObjectivesPanel) {
    FIELDS(objectiveIconPrefab, objectiveIconParent);
}

void ROOT_FinishedObjectiveIcon::Init(Sprite* sprite, bool success) const {
    icon->sprite = sprite;
    successMark->SetSkin(success ? ImageSkinType::IconObjectiveSuccess : ImageSkinType::IconObjectiveFailure);
}

void ROOT_FinishedObjectivesPanel::Init(const Elements& additionalElements) const {
    // The list is kept as a copy, so destroying the icons can't disturb the loop over them.
    const std::vector<Object*> earlier = objectiveIconParent->Children();
    for (Object* const icon : earlier) icon->Destroy();
    const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
    // The old icons are gone by now, so without a genre the row stays empty, and the caller's
    // pictures are left out too.
    if (!genre) return;
    const auto add = [this](Sprite* sprite, bool success) {
        if (const auto* const icon = objectiveIconPrefab.Copy(objectiveIconParent)) icon->Init(sprite, success);
    };
    for (const auto& [sprite, success] : additionalElements) add(sprite, success);
    // A genre without an objectives manager still shows the pictures added above.
    if (!genre->ObjectivesManager) return;
    // Objectives that ask to be hidden in the summary are passed over. Any status other than
    // Success gets the failure mark, also that of a goal which was merely not finished.
    for (const ROOT_Objective* const objective : genre->ObjectivesManager->SideObjectives())
        if (!objective->hideOnObjectivesSummary)
            add(objective->icon, objective->ObjectiveStatus == ROOT_Objective::ObjectiveStatusEnum::Success);
}

}  // namespace Root
