/*
 * Keeps a table from class to element in which one element may fill several places, its own class
 * and its bases. PlacesOf walks up the base classes to find them, and two sets of classes, filled
 * by the constructors of the Forbid types, cut that walk short. Add writes all the places or none,
 * and Remove clears them together.
 */
#include "game/ui/UIElements.h"

#include <algorithm>
#include <unordered_set>

#include "engine/scene/Object.h"
#include "game/core/DebugReports.h"
#include "game/ui/Menu.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {
namespace {

using Types = std::unordered_set<const engine::Type*>;

Types& OnlyThemselves() {
    // Made at first use, because the constants that register classes are initialized in other
    // source files, in no fixed order.
    static Types types;
    return types;
}

Types& Irreplaceable() {
    static Types types;
    return types;
}

bool IsFramework(const engine::Type* type) {
    // These two are common bases. If they were places, the first popup would take ROOT_Popup and
    // every later one would be refused.
    return type == &ROOT_Popup::ClassType() || type == &Menu::ClassType();
}

/// The classes that an element of this class stands for.
std::vector<const engine::Type*> PlacesOf(const engine::Type& type) {
    std::vector<const engine::Type*> places;
    for (const engine::Type* one = &type; one && !IsFramework(one); one = one->Base()) {
        // The class itself is exempt, so an irreplaceable one still gets its own place. With C
        // from B from ROOT_Popup the places are C and B, but C alone if B is irreplaceable.
        if (one != &type && Irreplaceable().contains(one)) break;
        places.push_back(one);
        // Checked after the push: such a class keeps its own place and gives up those above it.
        if (OnlyThemselves().contains(one)) break;
    }
    return places;
}

}  // namespace

ForbidBaseInstanceReplacement::ForbidBaseInstanceReplacement(const engine::Type& type) {
    OnlyThemselves().insert(&type);
}

ForbidReplacementFromDerived::ForbidReplacementFromDerived(const engine::Type& type) {
    Irreplaceable().insert(&type);
}

void UIElements::Add(Component& element) {
    const std::vector<const engine::Type*> places = PlacesOf(element.GetType());
    // Asking with [] may leave an empty entry. It counts as free, Find returns null for it, and
    // Remove sweeps it out.
    const auto isTaken = [this](const engine::Type* place) { return elements[place] != nullptr; };
    if (std::ranges::any_of(places, isTaken))
        return DebugReports::NoConfigLogError(
            "While adding: " + element.object->Name() +
                " : Popup with type type already added or its replacement is already added. Skipping...",
            "");
    for (const engine::Type* const place : places) elements[place] = element;
}

void UIElements::Remove(const Component& element) {
    std::erase_if(elements, [&element](const auto& entry) { return !entry.second || entry.second == &element; });
}

}  // namespace Root
