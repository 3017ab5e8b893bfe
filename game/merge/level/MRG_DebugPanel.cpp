/*
 * Lets a developer tick goals and reports the ticked ones. Checkboxes pairs each goal with its
 * toggle, and the other methods go through that list, so a new goal needs a field and an entry
 * there.
 */
#include "game/merge/level/MRG_DebugPanel.h"

#include "engine/data/Describe.h"
#include "engine/ui/Toggle.h"
#include "game/merge/goals/MRG_Objective.h"

namespace Merge {

DESCRIBE(MRG_DebugPanel) {
    FIELDS(mainObjectiveCheckbox, side1ObjectiveCheckbox, side2ObjectiveCheckbox, side3ObjectiveCheckbox);
}

std::vector<std::pair<ObjectiveOrderEnum, engine::Toggle*>> MRG_DebugPanel::Checkboxes() const {
    using enum ObjectiveOrderEnum;
    std::vector<std::pair<ObjectiveOrderEnum, engine::Toggle*>> all{{MAIN, mainObjectiveCheckbox},
                                                                    {SIDE_1, side1ObjectiveCheckbox},
                                                                    {SIDE_2, side2ObjectiveCheckbox},
                                                                    {SIDE_3, side3ObjectiveCheckbox}};
    // Toggles that aren't set drop out here, which is why the callers use the pointers without a
    // check.
    std::erase_if(all, [](const auto& one) { return !one.second; });
    return all;
}

// Keeps the order of Checkboxes: with MAIN and SIDE_2 ticked, the result is MAIN, SIDE_2.
std::vector<ObjectiveOrderEnum> MRG_DebugPanel::WantedObjectives() const {
    std::vector<ObjectiveOrderEnum> wanted;
    for (const auto& [objective, checkbox] : Checkboxes())
        if (checkbox->IsOn()) wanted.push_back(objective);
    return wanted;
}

void MRG_DebugPanel::InitButtons() {
    for (const auto& [objective, checkbox] : Checkboxes()) AddButton(checkbox);
}

// Ticks from the last time don't carry over.
void MRG_DebugPanel::OnShow() {
    for (const auto& [objective, checkbox] : Checkboxes()) checkbox->Set(false);
}

}  // namespace Merge
