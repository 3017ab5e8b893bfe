/*
 * Switches between the registered views, with one sub-view at most over them. Showing takes two
 * steps: PrepareView hides the others, activates the view and sets it up, then ShowView makes it
 * current, shows it and tells the listeners. Hiding a view closes the sub-view first. HideViews
 * remembers what was active, for RestorePreviousView.
 */
#include "game/ui/ROOT_ViewsManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"

namespace Root {
namespace {

template <class Known>
void AddOnce(std::vector<Ref<Known>>& all, Known& one) {
    if (std::ranges::find(all, Ref(one)) == all.end()) all.emplace_back(one);
}

template <class Known>
bool FindByName(const std::vector<Ref<Known>>& all, std::string_view name, Known*& found) {
    const auto place =
        std::ranges::find_if(all, [name](const Ref<Known>& one) { return one && one->object->Name() == name; });
    found = place == all.end() ? nullptr : place->Get();
    return found;
}

}  // namespace

LOCATED_AS(ViewsManager, ROOT_ViewsManager)
DESCRIBE(ROOT_ViewsManager) {}

void ROOT_ViewsManager::AddView(ROOT_View& view) {
    AddOnce(views, view);
}

void ROOT_ViewsManager::AddSubView(ROOT_SubView& subView) {
    AddOnce(subViews, subView);
}

bool ROOT_ViewsManager::TryGetView(std::string_view name, ROOT_View*& view) const {
    return FindByName(views, name, view);
}

bool ROOT_ViewsManager::TryGetSubView(std::string_view name, ROOT_SubView*& subView) const {
    return FindByName(subViews, name, subView);
}

// It is enough that one is registered; it needn't be shown.
bool ROOT_ViewsManager::HasSubView(const engine::Type& type) const {
    return std::ranges::any_of(subViews, [&type](const auto& one) { return one && one->GetType().Is(type); });
}

void ROOT_ViewsManager::PrepareView(ROOT_View* view) {
    if (!view) return;
    AddView(*view);
    for (const Ref<ROOT_View>& other : std::vector(views))
        if (other != view) HideView(other);
    // Active before Init, so that InnerInit works on an object that is on. It becomes current only
    // in ShowView.
    view->object->SetActive(true);
    view->Init();
}

void ROOT_ViewsManager::ShowView(ROOT_View* view) {
    if (!view) return;
    // The current view shown again isn't hidden first.
    if (currentView != view) HideView(currentView);
    currentView = view;
    view->Show();
    Managers::EventManager()->OnViewShown(view);
}

void ROOT_ViewsManager::HideViews() {
    std::erase(views, nullptr);
    for (const Ref<ROOT_View>& view : std::vector(views)) {
        // Noted before HideView switches it off. Of several active views the last one counts; with
        // none, the earlier note stays.
        if (view && view->object->IsActive()) previousView = view;
        HideView(view);
    }
}

void ROOT_ViewsManager::HideView(ROOT_View* view) {
    if (!view) return;
    HideSubView();
    view->Hide();
}

void ROOT_ViewsManager::ShowFirstView() {
    if (views.empty()) return;
    const Ref<ROOT_View> first = views.front();
    PrepareView(first);
    ShowView(first);
}

void ROOT_ViewsManager::RestorePreviousView() {
    HideView(currentView);
    // Taken and emptied in one step, so a second call only hides the current view.
    const Ref<ROOT_View> previous = std::exchange(previousView, nullptr);
    if (!previous) return;
    previous->object->SetActive(true);
    previous->Init();
    ShowView(previous);
}

void ROOT_ViewsManager::ShowSubView(ROOT_SubView* subView) {
    HideSubView();
    // Null is allowed: it just closes the present sub-view.
    currentSubView = subView;
    if (!subView) return;
    subView->Init();
    subView->Show();
    Managers::EventManager()->OnSubViewShown(subView);
}

void ROOT_ViewsManager::HideSubView(ROOT_SubView* subView) {
    if (!subView) return;
    // Emptied before Hide, so OnHide finds no current sub-view any more.
    if (currentSubView == subView) currentSubView = nullptr;
    subView->Hide();
}

}  // namespace Root
