/*
 * Switches a list of objects to one common state, and can give each the state it had in the scene.
 * Toggle and Reset both begin by recording the active flags, which happens once. Reset reads them
 * by index, so the list has to keep its order and length after the first use.
 */
#include "game/scenery/togglables/ObjectTogglable.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(ObjectTogglable) {
    FIELDS(objectsToToggle);
}

void ObjectTogglable::RememberScene() {
    // A filled list means the scene was recorded already; recording again would store toggled
    // states as the original ones.
    if (!initStates.empty()) return;
    for (const Ref<Object>& toggled : objectsToToggle) initStates.push_back(toggled && toggled->IsActiveSelf());
    // One active object is enough: with on, off, off this counts as on, and the first toggle
    // without a name turns all three off.
    isOn = std::ranges::count(initStates, true) > 0;
}

std::string ObjectTogglable::TroubleWith(const std::string& newState) const {
    const bool isKnown = newState.empty() || engine::text::ToInteger(newState);
    return isKnown ? "" : "TOGGLE cannot find state \"" + newState + "\"";
}

void ObjectTogglable::Toggle(const std::string& newState) {
    RememberScene();
    CheckState(newState);
    // Text that isn't a number compares unequal to 1, so it turns the objects off after the
    // warning.
    isOn = newState.empty() ? !isOn : engine::text::ToInteger(newState) == 1;
    for (const Ref<Object>& toggled : objectsToToggle) {
        if (toggled)
            toggled->SetActive(isOn);
        else
            Report::InspectorWarning(object->Name() + " : Objects To Toggle contains null.");
    }
}

void ObjectTogglable::Reset() {
    RememberScene();
    for (std::size_t i = 0; i < objectsToToggle.size(); ++i)
        if (objectsToToggle[i]) objectsToToggle[i]->SetActive(initStates[i]);
    isOn = std::ranges::count(initStates, true) > 0;
    // The base class warns about an object without children, which is a normal case here.
    if (!object->Children().empty()) Togglable::Reset();
}

}  // namespace Root
