#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Search.h"
#include "game/Forward.h"
#include "game/ui/ROOT_View.h"

namespace Root {

/// Knows the views and what lies over them, and shows one at a time.
class ROOT_ViewsManager : public Component {
    DESCRIBED(ROOT_ViewsManager, Component)
public:
    void AddView(ROOT_View& view);
    void RemoveView(ROOT_View& view) { std::erase(views, &view); }
    void AddSubView(ROOT_SubView& subView);
    void RemoveSubView(ROOT_SubView& subView) { std::erase(subViews, &subView); }

    bool TryGetView(std::string_view name, ROOT_View*& view) const;
    bool TryGetSubView(std::string_view name, ROOT_SubView*& subView) const;
    /// By class, also one that has never been shown.
    template <class ViewType>
    bool TryGetView(ViewType*& view) {
        if ((view = FirstOf<ViewType>(views))) return true;
        if ((view = engine::Find<ViewType>(engine::Seek::All))) AddView(*view);
        return view;
    }
    template <class ViewType>
    bool TryGetSubView(ViewType*& subView) {
        if ((subView = FirstOf<ViewType>(subViews))) return true;
        if ((subView = engine::Find<ViewType>())) AddSubView(*subView);
        return subView;
    }

    /// One of this class, or of one that derives from it.
    bool HasSubView(const engine::Type& type) const;

    /// Makes it ready and all others invisible. It isn't the current one before it is shown.
    void PrepareView(ROOT_View* view);
    void ShowView(ROOT_View* view);
    /// The one that was seen can be restored.
    void HideViews();
    void ShowFirstView();
    void RestorePreviousView();

    void ShowSubView(ROOT_SubView* subView);
    void HideSubView() { HideSubView(currentSubView); }
    void HideSubView(ROOT_SubView* subView);
    bool SubViewVisible() const { return currentSubView && currentSubView->IsVisible(); }

private:
    template <class Wanted, class Known>
    static Wanted* FirstOf(const std::vector<Ref<Known>>& all) {
        for (const Ref<Known>& one : all)
            if (Wanted* const found = dynamic_cast<Wanted*>(one.Get())) return found;
        return nullptr;
    }
    void HideView(ROOT_View* view);

    std::vector<Ref<ROOT_View>> views;
    std::vector<Ref<ROOT_SubView>> subViews;
    Ref<ROOT_View> currentView;
    Ref<ROOT_View> previousView;
    Ref<ROOT_SubView> currentSubView;
};

}  // namespace Root
