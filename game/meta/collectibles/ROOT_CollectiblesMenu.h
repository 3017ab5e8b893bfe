#pragma once

#include "engine/data/Event.h"
#include "game/ui/ROOT_BackButtonMenu.h"
#include "game/ui/counters/ROOT_ResourcesCountersPlacements.h"

namespace Root {

class ROOT_CollectiblesParent;

/// The controls over a scene that the player decorates: the way back, what there is to spend, and a button that
/// clears the view.
class ROOT_CollectiblesMenu : public ROOT_BackButtonMenu {
    DESCRIBED(ROOT_CollectiblesMenu, ROOT_BackButtonMenu)
public:
    Ref<engine::Button> toggleCollectiblesButtonsBtn;
    Ref<ROOT_ResourcesCountersContainer> resourcesCountersContainer;
    engine::Event<> onVariantMenuShown;
    engine::Event<> onVariantMenuClosed;

    void Created() override;
    void Disabled() override;
    void Enable() override;
    void Disable(const std::function<void()>& onFinish = {}) override;

    /// Of the scene below; none without one.
    static ROOT_CollectiblesParent* CollectiblesParent();
    void ToggleUIElements() { ToggleUIElements(!uiElementsShown); }
    void ToggleUIElements(bool on);
    void ToggleCollectibleButtonsCanvases(bool on);

protected:
    void OnBackButtonClick() override;

private:
    void LoadContent();
    ROOT_ResourcesCountersPlacements Counters() const;

    bool uiElementsShown = true;
};

}  // namespace Root
