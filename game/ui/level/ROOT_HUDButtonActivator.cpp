/*
 * Switches its own object on or off by a condition, which it asks when it is enabled and at each
 * HUDSelected event. Without a condition the object stays as it is.
 */
#include "game/ui/level/ROOT_HUDButtonActivator.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ConfigCondition.h"

namespace Root {

DESCRIBE(ROOT_HUDButtonActivator) {
    FIELDS(visibilityCondition);
}

void ROOT_HUDButtonActivator::Created() {
    Managers::EventManager()->HUDSelected.Connect(this, &ROOT_HUDButtonActivator::Refresh);
}

void ROOT_HUDButtonActivator::Refresh() {
    if (visibilityCondition) object->SetActive(visibilityCondition->Met());
}

}  // namespace Root
