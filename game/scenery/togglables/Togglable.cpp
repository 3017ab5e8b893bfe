/*
 * Shows one child of its object at a time and keeps that child's index in state. An empty name
 * steps to the next child, and a given name is compared with each child's. CheckState only reports
 * what TroubleWith finds, so Toggle carries on after a warning.
 */
#include "game/scenery/togglables/Togglable.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/PlayedContent.h"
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

std::string Togglable::TroubleWith(const std::string& newState) const {
    const auto isWanted = [&newState](const Object* child) { return child->Name() == newState; };
    if (newState.empty() || std::ranges::any_of(object->Children(), isWanted)) return "";
    return object->Name() + " has not child named: " + newState + ". Togglable state is not correct.";
}

void Togglable::CheckState(const std::string& newState) const {
    const std::string trouble = TroubleWith(newState);
    if (trouble.empty()) return;
    if (const ROOT_Timeline* const script = PlayedContent::Now().CurrentTimeline())
        Report::TimelineWarning(script, trouble);
    else
        Report::InspectorWarning("{0}", trouble);
}

void Togglable::Toggle(const std::string& newState) {
    if (!HasStates()) return;
    CheckState(newState);
    const std::vector<Object*> states = object->Children();
    if (newState.empty()) {
        // With three children, state 1 gives 2, which hides the second child and shows the third.
        // From there it gives 3, past the end, and Reset returns to the first.
        const std::size_t next = static_cast<std::size_t>(state) + 1;
        if (next >= states.size()) return Reset();
        // Only this one child is hidden, so a step relies on state matching what is shown.
        states[next - 1]->SetActive(false);
        states[next]->SetActive(true);
        state = static_cast<int>(next);
        return;
    }
    // An unknown name hides all children and leaves state as it was. If several share the name,
    // all of them are shown and state is the last one's index.
    for (std::size_t i = 0; i < states.size(); ++i) {
        const bool isWanted = states[i]->Name() == newState;
        states[i]->SetActive(isWanted);
        if (isWanted) state = static_cast<int>(i);
    }
}

void Togglable::Reset() {
    if (!HasStates()) return;
    const std::vector<Object*> states = object->Children();
    // front() needs at least one child, which HasStates has made sure of.
    for (Object* child : states) child->SetActive(child == states.front());
    state = 0;
}

}  // namespace Root
