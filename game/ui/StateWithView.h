#pragma once

#include <stdexcept>

#include "engine/data/Asset.h"
#include "game/Forward.h"
#include "game/core/Managers.h"
#include "game/core/states/State.h"
#include "game/core/states/StateManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/ROOT_ViewsManager.h"

namespace Root {

/// A state with a full-screen view of its own, found by its class. The screen is dark until the view is there.
template <class ViewType>
class StateWithView : public State {
public:
    Ref<ViewType> View;

    Routine Init() override {
        ROOT_ViewsManager& views = *Managers::ViewsManager();
        views.HideViews();
        ViewType* found = nullptr;
        if (!views.TryGetView(found))
            throw std::runtime_error(std::string(ViewType::ClassType().Name()) +
                                     " not found! Remember to add it to gameObject representing view in scene!");
        View = found;
        views.PrepareView(found);
        co_await RealSeconds(0.1F);
        const auto isPainted = [] { return engine::Assets::Underway() == 0; };
        if (!isPainted()) co_await Until(isPainted);  // the large pictures of the view begin with it
        Managers::UIManager()->FadeIn(0.5F);
        views.ShowView(View);
    }
    void OnResume() override { Managers::ViewsManager()->ShowView(View); }

protected:
    /// Nobody stays on a screen that has nothing to touch.
    static void NeedMenu() {
        if (!Managers::UIManager()->CurrentMenu) throw std::runtime_error("there is no menu for this screen");
    }
};

}  // namespace Root
