/*
 * Waits for the side objective of the level being played and toggles when its outcome fits the
 * chosen mode. Started goes through the entries in order and connects for the first one whose
 * level matches.
 */
#include "game/scenery/togglables/ObjectiveDependentTogglable.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(ObjectiveDependentTogglable::DependentTogglableBehaviour) {
    FIELDS(toggleMode, stateName, influencedLevel);
}
DESCRIBE(ObjectiveDependentTogglable) {
    FIELDS(behaviours);
}

void ObjectiveDependentTogglable::Started() {
    const auto warn = [this](const char* problem) { Report::InspectorWarning(object->Name() + problem); };
    if (behaviours.empty())
        warn(
            " has ObjectiveDependentTogglable component, but there are no behaviours assigned. Use Togglable "
            "component instead.");
    for (const DependentTogglableBehaviour& behaviour : behaviours) {
        if (behaviour.influencedLevel.empty()) {
            warn(" has behaviour without specified influenced level!");
        } else if (behaviour.influencedLevel == PlayedContent::Now().LevelID) {
            // The handler holds its own copy of the entry, so later changes to the list don't
            // reach it.
            Managers::EventManager()->SideObjectiveComplete.Connect(
                this, [this, behaviour](Subject<ROOT_Objective>, bool withSuccess) {
                    // One comparison serves both modes: for ToggleOnFail the right side is false,
                    // so only a missed goal toggles.
                    if (withSuccess == (behaviour.toggleMode == ToggleMode::ToggleOnSuccess))
                        Toggle(behaviour.stateName);
                });
            // Later entries aren't looked at, so they give no warnings about an empty level
            // either.
            return;
        }
    }
}

}  // namespace Root
