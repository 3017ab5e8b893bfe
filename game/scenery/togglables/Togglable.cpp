#include "game/scenery/togglables/Togglable.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(Togglable) {
    FIELDS(state);
    CALLS(Reset);
    fields.AddCall<Togglable, void, const std::string&>("Toggle", &Togglable::Toggle);
}

bool Togglable::HasStates() const {
    if (!object->Children().empty()) return true;
    Report::InspectorWarning(object->Name() + " has no children. Use SimpleTogglable component.");
    return false;
}

void Togglable::Toggle(const std::string& newState) {
    if (!HasStates()) return;
    const std::vector<Object*> states = object->Children();
    if (newState.empty()) {
        const std::size_t next = static_cast<std::size_t>(state) + 1;
        if (next >= states.size()) return Reset();
        states[next - 1]->SetActive(false);
        states[next]->SetActive(true);
        state = static_cast<int>(next);
        return;
    }
    bool isFound = false;
    for (std::size_t i = 0; i < states.size(); ++i) {
        const bool isWanted = states[i]->Name() == newState;
        states[i]->SetActive(isWanted);
        if (!isWanted) continue;
        state = static_cast<int>(i);
        isFound = true;
    }
    if (!isFound)
        Report::InspectorWarning("{0} has not child named: {1}. Togglable state is not correct.", object->Name(),
                                 newState);
}

void Togglable::Reset() {
    if (!HasStates()) return;
    const std::vector<Object*> states = object->Children();
    for (Object* child : states) child->SetActive(child == states.front());
    state = 0;
}

}  // namespace Root
