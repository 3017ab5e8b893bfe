/*
 * Fills a debug popup with one button for each object that the random pickers of the open
 * collectibles scene may pick, in one colour while the object is shown and in another while it is
 * hidden. Refresh rebuilds the buttons together with the lists ofPurchased and ofShownVariants,
 * and the handlers bound in Build read whatever these hold at the click. Changes to many objects
 * end in SetAllButtonsColor, so the colours follow the scene. ResetCollectibles stands apart: it
 * refunds, clears the saved data, saves, and has the scene loaded again.
 */
#include "game/debug/ROOT_CollectiblesDebugPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Extensions.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/meta/collectibles/CollectiblesState.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/meta/collectibles/ROOT_CollectibleVariant.h"
#include "game/meta/collectibles/ROOT_CollectiblesParent.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/scenery/ROOT_RandomObjectPicker.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_CollectiblesDebugPopup) {
    // The content is used without a check when the buttons are made. The buttons listed below it
    // may be absent, as Build tests each before it connects anything.
    NEEDS(collectiblesContent);
    FIELDS(showAllButton, hideAllButton, showPurchasedButton, showActiveVariantsButton, resetCollectiblesButton,
           selectedButtonColor, unselectedButtonColor);
}

void ROOT_CollectiblesDebugPopup::Build() {
    const auto bind = [this](engine::Button* button, std::function<void()> onClick) {
        if (button) button->clicked.Connect(this, std::move(onClick));
    };
    bind(showAllButton, [this] { SetVisibilityOfAllRandomObjects(true); });
    bind(hideAllButton, [this] { SetVisibilityOfAllRandomObjects(false); });
    // Hiding everything first leaves just the purchased objects visible. The button for the
    // variants hides nothing, so it adds to what is already shown.
    bind(showPurchasedButton, [this] {
        SetVisibilityOfAllRandomObjects(false);
        Show(ofPurchased);
    });
    bind(showActiveVariantsButton, [this] { Show(ofShownVariants); });
    bind(resetCollectiblesButton, [this] { ResetCollectibles(); });
}

/// The scene may be another one than the last time.
void ROOT_CollectiblesDebugPopup::Refresh() {
    // Clearing the list alone would leave the old widgets standing in the content, so their
    // objects are destroyed first. Without a scene all three lists stay empty and the buttons for
    // many objects have nothing to act on.
    for (const auto& [button, shown] : buttons) button->object->Destroy();
    buttons.clear();
    ofPurchased.clear();
    ofShownVariants.clear();
    if (const auto* const scene = engine::Find<ROOT_CollectiblesParent>()) InitRandomObjectsButtons(*scene);
}

void ROOT_CollectiblesDebugPopup::InitRandomObjectsButtons(const ROOT_CollectiblesParent& scene) {
    // What holds for the picker's own object holds for all that it may pick: a purchased
    // collectible with three objects gives three buttons and three entries in ofPurchased. Both
    // states are read once, so a later purchase counts only after the next Refresh.
    for (const auto* const picker : scene.object->GetAllBelow<ROOT_RandomObjectPicker>()) {
        const auto* const collectible = picker->object->Get<ROOT_Collectible>();
        const bool isPurchased = collectible && collectible->CurrentState() == ROOT_Collectible::State::Purchased;
        const auto* const variant = picker->object->Get<ROOT_CollectibleVariant>();
        const bool isShownVariant = variant && variant->IsShown();
        for (const auto& data : picker->GetAllObjects()) {
            const Ref<Object> thing = data.objectToPick;
            if (!thing) continue;
            if (isPurchased) ofPurchased.push_back(thing);
            if (isShownVariant) ofShownVariants.push_back(thing);
            const Ref added = Managers::DebugManager()->CreateDebugButton(
                collectiblesContent, thing->Name(), [this, thing](engine::Button& button) {
                    // The click comes long after this loop, so the reference is captured by value
                    // and tested again in case the object has gone.
                    if (!thing) return;
                    thing->SetActive(!thing->IsActive());
                    ChangeColor(button, thing->IsActive() ? selectedButtonColor : unselectedButtonColor);
                });
            added->object->SetName(thing->Name() + "Button");
            buttons.emplace_back(added, thing);
        }
    }
    SetAllButtonsColor();
}

void ROOT_CollectiblesDebugPopup::SetVisibilityOfAllRandomObjects(bool visible) const {
    for (const auto& [button, thing] : buttons)
        if (thing) thing->SetActive(visible);
    SetAllButtonsColor();
}

void ROOT_CollectiblesDebugPopup::Show(const Objects& objects) const {
    for (const Ref<Object>& thing : objects)
        if (thing) thing->SetActive(true);
    SetAllButtonsColor();
}

void ROOT_CollectiblesDebugPopup::SetAllButtonsColor() const {
    // An object that has gone gets the colour of a hidden one.
    for (const auto& [button, thing] : buttons)
        ChangeColor(*button, thing && thing->IsActiveSelf() ? selectedButtonColor : unselectedButtonColor);
}

/// The player gets back what was paid in this scene, and comes into it anew.
void ROOT_CollectiblesDebugPopup::ResetCollectibles() {
    const auto* const parent = engine::Find<ROOT_CollectiblesParent>();
    if (!parent) return Managers::DebugManager()->LogError("No collectibles menu available");
    const std::string scene = Extensions::GetSceneName(parent->object);
    // The cost is asked for while the purchases still stand, before they are cleared below. Saving
    // comes after both steps, so that the refund and the cleared data are stored together.
    Managers::ResourcesManager()->EarnResource(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME,
                                               parent->GetCostOfPurchasedCollectibles());
    Managers::EventManager()->OnResourcesChangedWithDebug();
    for (auto& [name, data] : Managers::PlayerProfile()->SelectedSlot().collectiblesData) data.Clear();
    Managers::PlayerProfile()->Save();
    // Captures a copy of the scene's name and neither this nor the parent, since it runs once the
    // state has been popped, when the popup and the old scene may be gone.
    const auto comeBack = [scene] {
        ROOT_MainManager& game = *Managers::MainManager();
        // The name is stored before the load is requested, so that it is there for the state that
        // comes up.
        game.StateManager->TransitionInformation.AddSingleTimeReadStringInformation("collectiblesSceneToLaunch",
                                                                                    scene);
        game.LoadAdditionalScene<CollectiblesState>([] {
            if (ROOT_NavbarPopup* levels = nullptr; Managers::UIManager()->TryGetUIElement(levels)) levels->Close();
        });
    };
    Managers::MainManager()->PopWithFadeOut(0, {}, [comeBack] { FUNCTIONS::DoActionWithDelay(comeBack, 0); });
    object->SetActive(false);
}

}  // namespace Root
