/*
 * Runs the controls that lie over a decorated scene. Enable gathers the scene's selectable
 * objects, turns buttons and counters on and asks the counters controller to show Premium and
 * Virtual; Disabled takes that request back. The scene's root is looked up anew at each use, so
 * that without a scene the menu still opens and has nothing to toggle there. When the variants
 * menu shows or hides, the menu raises an event of its own.
 */
#include "game/meta/collectibles/ROOT_CollectiblesMenu.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/collectibles/ROOT_CollectiblesParent.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/UIElements.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

const ForbidBaseInstanceReplacement collectiblesMenu(ROOT_CollectiblesMenu::ClassType());

DESCRIBE(ROOT_CollectiblesMenu) {
    NEEDS(resourcesCountersContainer);
    FIELDS(toggleCollectiblesButtonsBtn, onVariantMenuShown, onVariantMenuClosed);
    CALLS(ToggleCollectibleButtonsCanvases);
}

void ROOT_CollectiblesMenu::Created() {
    ROOT_BackButtonMenu::Created();
    // The button is optional. Its click calls the overload without an argument, which flips
    // uiElementsShown.
    if (toggleCollectiblesButtonsBtn)
        toggleCollectiblesButtonsBtn->clicked.Connect(this, [this] { ToggleUIElements(); });
    ROOT_EventManager& events = *Managers::EventManager();
    events.CollectibleVariantsMenuShow.Connect(this, [this] { onVariantMenuShown.Raise(); });
    events.CollectibleVariantsMenuHide.Connect(this, [this] { onVariantMenuClosed.Raise(); });
}

ROOT_CollectiblesParent* ROOT_CollectiblesMenu::CollectiblesParent() {
    return engine::Find<ROOT_CollectiblesParent>(engine::Seek::All);
}

// Enable and Disabled both take their placements from here, so that the same container and ids are
// given back as were asked for.
ROOT_ResourcesCountersPlacements ROOT_CollectiblesMenu::Counters() const {
    return {resourcesCountersContainer,
            ROOT_ResourcesIdsBitMap({ROOT_ResourcesIds::Premium, ROOT_ResourcesIds::Virtual})};
}

void ROOT_CollectiblesMenu::Enable() {
    ROOT_BackButtonMenu::Enable();
    LoadContent();
    // The player may have cleared the view before leaving; this brings the controls back, whatever
    // uiElementsShown was.
    ToggleUIElements(true);
    ROOT_ResourcesCountersController* counters = nullptr;
    if (Managers::UIManager()->TryGetResourcesCountersController(counters)) counters->ShowResourcesIn(Counters());
}

void ROOT_CollectiblesMenu::LoadContent() {
    const ROOT_CollectiblesParent* const parent = CollectiblesParent();
    if (!parent) return;
    ClearView();  // what can be had goes first, and then the way back
    AddSlotsToView(parent->object->GetAllBelow<SelectableObject>(engine::Seek::All));
    CollectSelectableObjectsFromChildren();
}

void ROOT_CollectiblesMenu::Disable(const std::function<void()>& onFinish) {
    ROOT_BackButtonMenu::Disable(onFinish);
    BackActionFinished();
}

void ROOT_CollectiblesMenu::Disabled() {
    ROOT_BackButtonMenu::Disabled();
    ROOT_ResourcesCountersController* counters = nullptr;
    // Unlike Enable, this copes with a UI manager that is already gone.
    if (Managers::UIManager() && Managers::UIManager()->TryGetResourcesCountersController(counters))
        counters->StopShowingResourcesIn(Counters());
}

void ROOT_CollectiblesMenu::ToggleUIElements(bool on) {
    // Kept even when there is no scene, so that the next click still flips the right way. The
    // second argument below also hides an open variant selector.
    uiElementsShown = on;
    if (const ROOT_CollectiblesParent* const parent = CollectiblesParent()) parent->ToggleButtons(on, true);
    resourcesCountersContainer->SetActive(on);
}

void ROOT_CollectiblesMenu::ToggleCollectibleButtonsCanvases(bool on) {
    if (const ROOT_CollectiblesParent* const parent = CollectiblesParent()) parent->ToggleButtonsCanvases(on);
}

void ROOT_CollectiblesMenu::OnBackButtonClick() {
    Managers::Flow()->PopWithFadeOut(CONSTANTS::FADE_DURATION);
}

}  // namespace Root
