/*
 * Collects a level's side goals and goal panels from the objects below the assets manager's
 * content object, and resets the goals for play. The two Prepare methods fill their lists anew and
 * need the level's content to be there; the lists hold Refs, so goals that have gone are left out
 * when SideObjectives is asked.
 */
#include "game/mechanics/GenreObjectivesManager.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ObjectivesPanel.h"

namespace Mechanics {

DESCRIBE(GenreObjectivesManager) {}

namespace {

const Object* Content() {
    const Root::ROOT_AssetsManager* const assets = Root::Managers::AssetsManager();
    return assets ? assets->ContentObject.Get() : nullptr;
}

}  // namespace

void GenreObjectivesManager::Started() {
    Model().ObjectivesManager = this;
}

// Builds a new list of plain pointers at each call, so it is meant for use at once and not for
// keeping.
std::vector<Root::ROOT_Objective*> GenreObjectivesManager::SideObjectives() const {
    std::vector<Root::ROOT_Objective*> present;
    for (const Ref<Root::ROOT_Objective>& objective : objectives)
        if (objective) present.push_back(objective);
    return present;
}

void GenreObjectivesManager::PrepareObjectivesForGameplay() {
    const Object* const content = Content();
    // Without content the method leaves before clearing, so the former list stays and no goal is
    // reset.
    if (!content) return;
    objectives.clear();
    for (Root::ROOT_Objective* const objective : content->GetAllBelow<Root::ROOT_Objective>())
        if (IsOwnObjective(*objective)) objectives.emplace_back(objective);
    ResetObjectives();
}

void GenreObjectivesManager::PrepareObjectivesUI() {
    const Object* const content = Content();
    if (!content) return;
    customObjectivesPanels.clear();
    for (Root::ROOT_ObjectivesPanel* const panel :
         content->GetAllBelow<Root::ROOT_ObjectivesPanel>(engine::Seek::All))
        customObjectivesPanels.emplace_back(panel);
    PrepareObjectivesUIInternal();
}

// Two passes, so that every goal is cleared before the first one is set up and none starts beside
// leftovers of another. The list is fetched again for the second pass, which drops goals that went
// away during the first.
void GenreObjectivesManager::ResetObjectives() const {
    for (Root::ROOT_Objective* const objective : SideObjectives()) objective->Clear();
    for (Root::ROOT_Objective* const objective : SideObjectives()) objective->Init();
}

}  // namespace Mechanics
