/*
 * Shows or hides its own object instead of choosing among children. A flag goes through Switch,
 * which also tells the event manager; text and Reset set the object without telling it.
 */
#include "game/scenery/togglables/SimpleTogglable.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"

namespace Root {

DESCRIBE(SimpleTogglable) {
    FIELDS(initState);
}

void SimpleTogglable::Switch(bool on) {
    object->SetActive(on);
    // This is sent for switching off as well as on.
    if (ROOT_EventManager* events = Managers::EventManager()) events->OnTogglableEnabled(object);
}

std::string SimpleTogglable::TroubleWith(const std::string& newState) const {
    const bool isKnown = newState.empty() || engine::text::ToInteger(newState);
    return isKnown ? "" : object->Name() + " is only on or off, and not \"" + newState + "\"";
}

void SimpleTogglable::Toggle(const std::string& newState) {
    CheckState(newState);
    // Text that isn't a number counts as 0 and so as off, while "2" is on. For empty text this
    // value goes unused, and the object's own active flag is reversed.
    const bool isOn = engine::text::ToInteger(newState).value_or(0) != 0;
    object->SetActive(newState.empty() ? !object->IsActiveSelf() : isOn);
}

void SimpleTogglable::Reset() {
    object->SetActive(initState);
}

}  // namespace Root
