/*
 * Copies popup templates under one parent, each at most once. Both ways of asking, by class or
 * simply for the next, pick an entry that isn't made yet and leave the copying and placing to the
 * private Make.
 */
#include "game/ui/popups/WaitingPopups.h"

#include <algorithm>

#include "engine/scene/Template.h"
#include "game/core/DebugReports.h"

namespace Root {

WaitingPopups::WaitingPopups(const OrderedMap<std::string, std::string>& templatesByClass, Object* parent)
    : parent(parent) {
    for (const auto& [className, path] : templatesByClass) {
        const engine::Type* const type = engine::Type::Find(className);
        if (type)
            entries.push_back({type, path, nullptr});
        else
            DebugReports::NoConfigLogError("There is no class " + className + " for the popup " + path, "");
    }
}

bool WaitingPopups::Make(const engine::Type& wanted) {
    const auto found = std::ranges::find_if(
        entries, [&wanted](const Entry& entry) { return !entry.isMade && entry.type->Is(wanted); });
    if (found == entries.end()) return false;
    Make(static_cast<std::size_t>(found - entries.begin()));
    return true;
}

bool WaitingPopups::MakeNext() {
    const auto found = std::ranges::find(entries, false, &Entry::isMade);
    if (found == entries.end()) return false;
    Make(static_cast<std::size_t>(found - entries.begin()));
    return true;
}

void WaitingPopups::Make(std::size_t index) {
    // Marked before the copy, so that a template that gives no object isn't tried again and
    // MakeNext can move on.
    entries[index].isMade = true;
    Object* const made = Template<>(entries[index].path).Copy(parent);
    if (!made) return;
    entries[index].popup = made;
    // Takes the index of the nearest later popup still under the parent, which moves up by one. If
    // C of A, B, C was made first, B goes to index 0 and C to 1.
    for (std::size_t i = index + 1; i < entries.size(); ++i) {
        const Object* const above = entries[i].popup;
        if (above && above->Parent() == parent) return made->SetIndex(above->Index());
    }
}

}  // namespace Root
