/*
 * Ties the event handlers of a side goal to one run. Init makes a new owner for them before Listen
 * connects any, and UnsubscribeFromEvents destroys it.
 */
#include "game/timemanagement/goals/TM_Objective.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace TimeManagement {

DESCRIBE(TM_Objective) {
    CALLS(Score);  // for scenes whose goals count something of their own
}

void TM_Objective::Init() {
    run = std::make_unique<engine::Referable>();
    // Needs run, which On connects to, and comes before the base Init so that what Listen sets,
    // such as an icon, is there by then.
    Listen();
    ROOT_Objective::Init();
}

void TM_Objective::Complete(bool success) {
    if (Root::ROOT_ObjectivesUI* const panel = Panel()) panel->SetCompleted(success);
    ROOT_Objective::Complete(success);
}

TM_EventManager& TM_Objective::Events() {
    return *TM_Managers::EventManager();
}

void TM_Objective::ShowProgress(float share) {
    if (Root::ROOT_ObjectivesUI* const panel = Panel()) panel->SetProgress(share);
}

bool TM_Objective::IsOneOf(const Names& names, const Object* thing) {
    // An empty list accepts even null; any other list refuses it.
    return names.empty() || (thing && std::ranges::find(names, thing->Name()) != names.end());
}

}  // namespace TimeManagement
