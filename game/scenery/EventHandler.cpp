/*
 * Raises its list of calls when triggered: at once if uiElementName is empty, otherwise only if
 * CheckConditions accepts that name.
 */
#include "game/scenery/EventHandler.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_FeaturesFlagsManager.h"

namespace Root {

DESCRIBE(EventHandler) {
    FIELDS(_action, uiElementName);
    CALLS(OnTriggerEvent);
}

void EventHandler::OnTriggerEvent() {
    if (uiElementName.empty() || Managers::FlagsManager()->CheckConditions(uiElementName)) _action.Raise();
}

}  // namespace Root
