/*
 * Acts as the root over the trees of collectibles in a scene. Started finds the scene controller,
 * and from then on RefreshAndUpdate hands it to the top collectibles, updates their states, works
 * out the cheapest price and saves the profile. The same round runs whenever the component is
 * enabled or disabled. Sums and checks ask only the top collectibles, which answer for their
 * branches, while the button methods reach collectibles at any depth.
 */
#include "game/meta/collectibles/ROOT_CollectiblesParent.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/meta/collectibles/ROOT_CollectibleButton.h"
#include "game/meta/collectibles/ROOT_CollectiblesSceneController.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {
namespace {

// Goes through the whole tree, not just the top level, and leaves out collectibles without a
// button, so callers needn't check for null.
std::vector<ROOT_CollectibleButton*> ButtonsBelow(const Object& root) {
    std::vector<ROOT_CollectibleButton*> buttons;
    for (const ROOT_Collectible* const collectible : root.GetAllBelow<ROOT_Collectible>(engine::Seek::All))
        if (collectible->collectibleButton) buttons.push_back(collectible->collectibleButton);
    return buttons;
}

}  // namespace

DESCRIBE(ROOT_CollectiblesParent) {}

/// By then the controller has made a record for what the player has here.
void ROOT_CollectiblesParent::Started() {
    scene = engine::Find<ROOT_CollectiblesSceneController>();
    // Without a controller nothing is connected, and RefreshAndUpdate goes on doing nothing.
    if (!scene) return;
    Managers::CameraManager()->InitMenuCalculation(true);
    RefreshAndUpdate();
    ROOT_EventManager& events = *Managers::EventManager();
    events.CollectibleVariantsMenuShow.Connect(this, &ROOT_CollectiblesParent::OnCollectiblesVariantMenuOpen);
    events.CollectibleVariantsMenuHide.Connect(this, &ROOT_CollectiblesParent::OnCollectiblesVariantMenuClose);
}

void ROOT_CollectiblesParent::RefreshCollectiblesChildren() {
    for (ROOT_Collectible* const collectible : ROOT_Collectible::ChildrenOf(*object)) collectible->Init(*scene);
}

// Purchased goes to the top collectibles because they can be had from the start. The price is
// worked out after the states, and the save comes last to hold both.
void ROOT_CollectiblesParent::UpdateState() {
    for (ROOT_Collectible* const collectible : ROOT_Collectible::ChildrenOf(*object))
        collectible->UpdateState(ROOT_Collectible::State::Purchased);
    UpdateCheapestUnlockedPrice();
    Managers::PlayerProfile()->Save();
}

void ROOT_CollectiblesParent::RefreshAndUpdate() {
    // Enabled may come before Started has set the scene, and the profile may be missing; both
    // cases are passed over.
    if (!scene || !Managers::PlayerProfile()) return;
    RefreshCollectiblesChildren();
    UpdateState();
}

void ROOT_CollectiblesParent::UpdateCheapestUnlockedPrice() const {
    const auto collectibles = ROOT_Collectible::ChildrenOf(*object);
    ROOT_CollectiblesSlotData* data = nullptr;
    if (collectibles.empty() || !Managers::PlayerProfile()->TryGetCollectibleData(scene->SceneName(), data)) return;
    // Starts from the value for "nothing to buy" and takes the lowest of the branches: 300, 120
    // and NothingToBuy give 120. This needs NothingToBuy to lie above any real price. If no branch
    // has something to offer, it stays.
    data->CheapestPrice = ROOT_Collectible::NothingToBuy;
    for (const ROOT_Collectible* const collectible : collectibles)
        data->CheapestPrice = std::min(data->CheapestPrice, collectible->CheapestUnlockedInBranch());
}

void ROOT_CollectiblesParent::UpdatePriceLabels() const {
    for (ROOT_CollectibleButton* const button : ButtonsBelow(*object)) button->UpdatePriceLabel();
}

// True also for a scene without collectibles, as there is none that fails the check.
bool ROOT_CollectiblesParent::AllCollectiblesPurchased() const {
    return std::ranges::all_of(ROOT_Collectible::ChildrenOf(*object), &ROOT_Collectible::BranchPurchased);
}

std::uint32_t ROOT_CollectiblesParent::GetCostOfPurchasedCollectibles() const {
    std::uint32_t cost = 0;
    for (const ROOT_Collectible* const collectible : ROOT_Collectible::ChildrenOf(*object))
        cost += collectible->GetCostOfPurchasedCollectibles();
    return cost;
}

void ROOT_CollectiblesParent::ToggleButtons(bool on, bool hideVariantSelector) const {
    for (ROOT_CollectibleButton* const button : ButtonsBelow(*object))
        button->ToggleButton(on, hideVariantSelector, true);
}

// Switches the canvases themselves and doesn't call ToggleButton, so whatever ToggleButtons has
// set is left alone.
void ROOT_CollectiblesParent::ToggleButtonsCanvases(bool on) const {
    for (const ROOT_CollectibleButton* const button : ButtonsBelow(*object))
        for (engine::Canvas* const canvas : button->object->GetAllBelow<engine::Canvas>(engine::Seek::All))
            canvas->SetEnabled(on);
}

}  // namespace Root
