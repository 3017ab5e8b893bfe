/*
 * Keeps the open popups in order of opening, raises the events for opening and closing, and moves
 * a single dim object to just below the newest popup that wants it. SetDim has to come first,
 * while the dim is still at home, since that place is where ResetDim returns it. The list holds
 * references that may have become empty, so its readers test them.
 */
#include "game/ui/popups/OpenedPopups.h"

#include <algorithm>
#include <ranges>

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

void OpenedPopups::Add(ROOT_Popup& popup) {
    // Taken out before the count below: a popup opened again when it is the only interactive one
    // counts as the first once more.
    std::erase(popups, &popup);
    ROOT_EventManager& events = *Managers::EventManager();
    if (popup.Interactive() && InteractiveCount() == 0) events.OnFirstInteractivePopupOpened(&popup);
    popups.emplace_back(popup);
    events.OnPopupOpened(&popup);
}

void OpenedPopups::Remove(ROOT_Popup& popup) {
    // A popup that isn't in the list raises no events.
    if (std::ranges::find(popups, Ref(popup)) == popups.end()) return;
    ROOT_EventManager& events = *Managers::EventManager();
    // The popup is still in the list here, so a count of 1 means that it is the last one itself.
    if (popup.Interactive() && InteractiveCount() == 1) events.OnLastInteractivePopupClosed(&popup);
    std::erase(popups, &popup);
    events.OnPopupClosed(&popup);
}

int OpenedPopups::InteractiveCount() const {
    return static_cast<int>(
        std::ranges::count_if(popups, [](const Ref<ROOT_Popup>& popup) { return popup && popup->Interactive(); }));
}

int OpenedPopups::HighestIndex() const {
    int highest = 0;
    for (const Ref<ROOT_Popup>& popup : popups)
        if (popup) highest = std::max(highest, popup->object->Index());
    return highest;
}

bool OpenedPopups::TryHandlingEscape() {
    const Popups asked = popups;  // they close meanwhile
    // Goes from the newest to the oldest and stops at the first that returns true; one that
    // returns false passes the question on.
    return std::ranges::any_of(std::views::reverse(asked),
                               [](const Ref<ROOT_Popup>& popup) { return popup && popup->TryHandlingEscape(); });
}

void OpenedPopups::SetDim(Object& newDim) {
    dim = newDim;
    dimHome = newDim.Parent();
    dimHomeIndex = newDim.Index();
}

void OpenedPopups::ShowDim() {
    UpdateDim();
    // UpdateDim switches the dim off when no popup wants it, so this has to come after. UpdateDim
    // itself never switches it on.
    if (dim) dim->SetActive(true);
}

void OpenedPopups::UpdateDim() {
    if (!dim) return;
    const auto wantsDim = [](const Ref<ROOT_Popup>& popup) { return popup && popup->showPopupDim; };
    const auto newest = std::ranges::find_if(std::views::reverse(popups), wantsDim);
    if (newest == popups.rend()) {
        dim->SetActive(false);
        return ResetDim();  // the last popup's parent may go with its scene
    }

    Object& popup = *(*newest)->object;
    if (dim->Parent() != popup.Parent()) dim->SetParent(popup.Parent(), engine::Keep::Local);
    dim->SetIndex(popup.Index());
    // Moving the dim up within the same parent can push the popup below it. With the dim at 0 and
    // the popup at 3, the dim goes to 3 and the popup slips to 2; setting the popup to 3 puts the
    // dim back under it.
    if (dim->Index() > popup.Index()) popup.SetIndex(dim->Index());
}

void OpenedPopups::ResetDim() {
    if (!dim || !dimHome) return;
    if (dim->Parent() != dimHome) dim->SetParent(dimHome, engine::Keep::Local);
    // The index counts among the children of the home parent, so the parent has to be set before
    // it.
    dim->SetIndex(dimHomeIndex);
}

}  // namespace Root
