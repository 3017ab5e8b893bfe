/*
 * Keeps the views to return to in one list, the latest at the back, and drops one when an addition
 * makes it longer than four. A reference in it may be empty or its view no longer waiting, so such
 * entries are skipped or removed first.
 */
#include "game/ui/input/ViewHistory.h"

#include <algorithm>

#include "game/ui/input/InputView.h"

namespace Root {

bool ViewHistory::IsLatest(const InputView& view) const {
    return !views.empty() && views.back() == &view;
}

// Only a view above the screens is moved to the end when it is already listed; other views can be
// listed twice.
void ViewHistory::Add(InputView* view) {
    if (view && view->LiesAboveScreens()) std::erase(views, view);  // it has come up twice
    views.emplace_back(view);
    ForgetOldest();
}

void ViewHistory::AddBelowPopups(InputView& view) {
    std::erase(views, &view);
    const auto isPopup = [](const Ref<InputView>& one) { return one && one->LiesAboveScreens(); };
    // Inserted before the first popup, or at the end if there is none: a screen and a popup become
    // screen, new view, popup.
    views.insert(std::ranges::find_if(views, isPopup), view);
    ForgetOldest();
}

/// Those first to which nobody returns anyway. The screen below a pile of popups stays, however high that is.
void ViewHistory::ForgetOldest() {
    constexpr std::size_t most = 4;
    if (views.size() <= most) return;
    const auto isGone = [](const Ref<InputView>& one) { return !one || !one->IsWaiting(); };
    const auto gone = std::ranges::find_if(views, isGone);
    // Here no entry is gone, so views[1] can be used untested. If it is a popup, the front is the
    // screen below the pile, and the list may grow beyond four.
    if (gone == views.end() && views[1]->LiesAboveScreens()) return;
    const auto forgotten = gone == views.end() ? views.begin() : gone;
    if (*forgotten) (*forgotten)->Reset();
    views.erase(forgotten);
}

// Needs a list that isn't empty. The last remaining entry is returned even if it is gone, so the
// caller may get an empty reference.
Ref<InputView> ViewHistory::TakeLatest() {
    while (views.size() > 1 && !(views.back() && views.back()->IsWaiting())) views.pop_back();
    const Ref<InputView> latest = views.back();
    views.pop_back();
    return latest;
}

}  // namespace Root
