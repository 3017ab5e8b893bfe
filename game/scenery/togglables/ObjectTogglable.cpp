#include "game/scenery/togglables/ObjectTogglable.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(ObjectTogglable) {
    FIELDS(objectsToToggle);
}

void ObjectTogglable::RememberScene() {
    if (!initStates.empty()) return;
    for (const Ref<Object>& toggled : objectsToToggle) initStates.push_back(toggled && toggled->IsActiveSelf());
    isOn = std::ranges::count(initStates, true) > 0;
}

bool ObjectTogglable::StateFrom(const std::string& newState) const {
    if (newState.empty()) return !isOn;
    if (const auto number = engine::text::ToInteger(newState)) return *number == 1;
    Report::TimelineWarning(PlayedContent::Now().CurrentTimeline(), "TOGGLE cannot find state", newState);
    return false;
}

void ObjectTogglable::Toggle(const std::string& newState) {
    RememberScene();
    isOn = StateFrom(newState);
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
    if (!object->Children().empty()) Togglable::Reset();
}

}  // namespace Root
