/*
 * Lets keys or a gamepad select cells and pick up, carry and lay down items. Each input first
 * refreshes the selectable places if needed; then an item held by keys takes the input for itself,
 * and otherwise it goes on to the base controller. The flag isCarried remembers whether the held
 * item has been moved, which decides what letting go of the button means.
 */
#include "game/merge/board/MRG_PlayerController.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_MoveOnBoardManager.h"
#include "game/merge/board/MRG_SelectablePlace.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_NodeData.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"

namespace Merge {

using Root::ActionButtonEventType;
using Root::ActionButtonType;
using Root::Managers;

DESCRIBE(MRG_PlayerController) {}

namespace {

Root::ROOT_PlayerUIController& PlayerOf(const Root::ROOT_InputData& input) {
    // The player's number is an index into the current controllers; at() throws if it is out of
    // range.
    return *Managers::InputManager()->CurrentPlayerControllers().at(static_cast<std::size_t>(input.InputPlayer));
}

/// By keys or gamepad, and the button of the scene before has gone.
bool HasNothingSelected(const Root::ROOT_PlayerUIController& player) {
    const Root::SelectableObject* const selected = player.CurSelectedObject;
    return !player.IsPointing() && !Root::InputHold::ForLesson() && !(selected && selected->object->IsActive());
}

}  // namespace

void MRG_PlayerController::InterpretInputInternal(Root::ROOT_InputData& input) {
    const bool isNewPress = input.ActionButtonEventType == ActionButtonEventType::ButtonDown ||
                            input.AxisDirection != input.PreviousDirection;
    const bool isLost = HasNothingSelected(PlayerOf(input));
    if (isNewPress || isLost) MRG_SelectablePlace::AddAllTo(*Managers::InputManager()->CurrentView());
    if (isLost) PlayerOf(input).SelectAgain();

    // Escape skips the handling of a held item and leaves the input to the base controller.
    const MRG_NodeData* const held = input.Escape ? nullptr : HeldByKeys();
    if (held && !input.MouseButtonClicked) return HandleHeld(*held, input);
    if (held) LayDown();  // the pointer takes over
    isCarried = false;
    BoardPlayerController::InterpretInputInternal(input);
}

MRG_NodeData* MRG_PlayerController::HeldByKeys() const {
    // While the cursor is down the pointer does the holding, not the keys.
    const auto* const visual = cursorDown ? nullptr : dynamic_cast<const MRG_ClickableNode*>(clickableNode.Get());
    MRG_NodeData* const item = visual ? visual->ParentNode() : nullptr;
    return item && item->IsBeingDragged() ? item : nullptr;
}

void MRG_PlayerController::HandleHeld(const MRG_NodeData& item, Root::ROOT_InputData& input) {
    const bool isRelease = input.ActionButtonEventType == ActionButtonEventType::ButtonUp;
    const bool isPress = input.ActionButtonEventType == ActionButtonEventType::ButtonDown;
    // Press, move and release lays the item down on release. A press and release without a move
    // keeps it in hand, so it can be carried with the button up until the next press. What is off
    // the board or can be tapped doesn't wait for that.
    const bool isDone = isCarried || item.IsOutOfBoard || item.IsItemInteractable();
    if (isPress || (isRelease && isDone))
        LayDown();
    else if (isRelease)
        faceButtonDown = ActionButtonType::None;
    else if (!item.IsOutOfBoard)
        Carry(input);
    // The base controller isn't reached on this path, and the next input is compared with this
    // one's direction.
    input.SavePrevInput();
}

void MRG_PlayerController::LayDown() {
    faceButtonDown = ActionButtonType::None;
    ReleaseNode();
}

void MRG_PlayerController::Carry(const Root::ROOT_InputData& input) {
    Root::ROOT_PlayerUIController& player = PlayerOf(input);
    // Only a step that really selects another cell counts as carrying.
    if (!player.TryHandleStick(input, MRG_SelectablePlace::Cells())) return;
    isCarried = true;
    MRG_Managers::MoveOnBoardManager()->CarryTo(
        player.CurSelectedObject->object->Need<MRG_ClickableNode>().Index());
}

}  // namespace Merge
