/*
 * Carries a button through waiting for a touch, spending a use and handing the cell to the derived
 * class. While it waits, its sub-controller is attached to the player controller of the genre and
 * the static active refers to it, so two buttons can't wait at once. The way back ends in
 * OnCleared, which empties active and raises onDeactivation.
 */
#include "game/match3/ui/boosters/NodeSelectionButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_Node.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/boosters/Uses.h"
#include "game/mechanics/BasePlayerController.h"
#include "game/ui/widgets/Button.h"

namespace Match3 {

using Root::MechanicsConnector;
using Root::MechanicsEnum;

DESCRIBE(NodeSelectionButton) {
    NEEDS(activateButton);
    FIELDS(counter, onActivation, onDeactivation, onSelected);
    CALLS(AddUse, SetCount, ResetCount);
}

void NodeSelectionButton::Created() {
    subController.OnSelected.Connect(this, &NodeSelectionButton::NodeSelected);
    subController.Cleared.Connect(this, &NodeSelectionButton::OnCleared);
    activateButton->clicked.Connect(this, &NodeSelectionButton::OnClick);
    // Closing the input ends the waiting, but opening it again doesn't resume it: the player has
    // to press once more.
    M3_Managers::PieceMovementManager()->OnPlayerInputToggled.Connect(this, [this](bool isOn) {
        if (!isOn) Deactivate();
    });
}

void NodeSelectionButton::InitCount() {
    SetCount(UsesLeft(*object, 0));
}

void NodeSelectionButton::AddUse() {
    if (object->IsActive()) SetCount(uses + 1);
}

// The field, the kept value and the label change together here, so they can't drift apart.
void NodeSelectionButton::SetCount(int count) {
    uses = count;
    KeepUsesLeft(*object, uses);
    ShowUses(uses, activateButton, counter);
}

Mechanics::BasePlayerController* NodeSelectionButton::MainPlayerController() {
    const auto* const genre = MechanicsConnector::GetMechanicsModel(MechanicsEnum::MATCH_3);
    return dynamic_cast<Mechanics::BasePlayerController*>(genre->PlayerController.Get());
}

void NodeSelectionButton::OnClick() {
    // Comes before the other tests, so a waiting button can be called off even while input is
    // blocked.
    if (active == this) return Deactivate();
    if (uses > 0 && !M3_Managers::GameplayCore()->BlockPlayerGameplayInput()) Activate();
}

void NodeSelectionButton::Activate() {
    Mechanics::BasePlayerController* const controller = MainPlayerController();
    if (!controller) return;
    // Has to happen before active changes: the other button's Deactivate returns early once active
    // is no longer that button.
    if (active) active->Deactivate();
    active = this;
    controller->AddSubController(&subController);
    onActivation.Raise();
}

void NodeSelectionButton::Deactivate() {
    if (active != this) return;
    Mechanics::BasePlayerController* const controller = MainPlayerController();
    // Without a controller there is nothing to detach from, so OnCleared is called directly;
    // otherwise active would go on naming this button.
    controller ? controller->RemoveSubController(&subController) : OnCleared();  // it goes before its board does
}

void NodeSelectionButton::OnCleared() {
    // Lets a signal pass that comes when this button isn't waiting, so onDeactivation isn't raised
    // without an activation.
    if (active != this) return;
    active = nullptr;
    onDeactivation.Raise();
}

void NodeSelectionButton::NodeSelected(M3_Node* node) {
    // A touch that is refused costs nothing and leaves the button waiting for another.
    if (uses <= 0 || !node || !CanBeSelected(*node)) return;
    onSelected.Raise();
    // Waiting ends and the use is taken before the strike begins. With 2 uses, OnNodeSelected
    // receives 1, the number that remains.
    Deactivate();
    SetCount(uses - 1);
    OnNodeSelected(*node, uses);
}

}  // namespace Match3
