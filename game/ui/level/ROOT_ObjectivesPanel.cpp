/*
 * Hands the side goals of the running level out to the panels placed in that level. Special panels
 * keep the goal they already hold, and the regular ones are filled in order from what is left. A
 * panel that gets no goal is switched off, and goals left without a panel are reported as an
 * error.
 */
#include "game/ui/level/ROOT_ObjectivesPanel.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/core/genre/IObjectivesManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace Root {

DESCRIBE(ROOT_ObjectivesPanel) {
    FIELDS(hudOrientation, regularObjectivesUI, specialObjectivesUI);
}

namespace {

void Show(ROOT_ObjectivesUI* panel, ROOT_Objective* objective) {
    if (!panel) return;
    panel->object->SetActive(objective);
    if (objective) panel->Init(objective);
}

}  // namespace

void ROOT_ObjectivesPanel::Init() const {
    auto* const goals = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::ObjectivesManager);
    if (!goals) return;
    std::vector<ROOT_Objective*> objectives = goals->SideObjectives();
    for (const Ref<ROOT_ObjectivesUI>& panel : specialObjectivesUI) {
        ROOT_Objective* const own = panel ? panel->Objective() : nullptr;
        // The list is a copy, so striking a goal here leaves the manager's own untouched. Without
        // it a regular panel would show the same goal again.
        std::erase(objectives, own);
        Show(panel, own);
    }
    // With three regular panels and two goals left, the third gets null and is switched off.
    for (std::size_t i = 0; i < regularObjectivesUI.size(); ++i)
        Show(regularObjectivesUI[i], i < objectives.size() ? objectives[i] : nullptr);
    if (regularObjectivesUI.size() < objectives.size())
        Report::InspectorError(
            "There are {0} non-assigned objectives found in level prefab, but only {1} regular "
            "objectiveUIs in custom objectives panel from level prefab",
            objectives.size(), regularObjectivesUI.size());
}

ROOT_ObjectivesPanel::Panels ROOT_ObjectivesPanel::ObjectivesUI() const {
    Panels all;
    for (const Panels* const panels : {&regularObjectivesUI, &specialObjectivesUI})
        for (const Ref<ROOT_ObjectivesUI>& panel : *panels)
            if (std::ranges::find(all, panel) == all.end()) all.push_back(panel);
    return all;
}

}  // namespace Root
