/*
 * Switches an object on or off for scripts and reports each Toggle, while Reset restores initState
 * silently.
 */
#include "game/platform/SimpleTogglable.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"

namespace Root {

DESCRIBE(SimpleTogglable) {
    FIELDS(initState);
    CALLS(Toggle, Reset);
}

void SimpleTogglable::Toggle(bool on) {
    object->SetActive(on);
    // Sent for off as well as on.
    if (ROOT_EventManager* events = Managers::EventManager()) events->OnTogglableEnabled(object);
}

void SimpleTogglable::Reset() {
    object->SetActive(initState);
}

}  // namespace Root
