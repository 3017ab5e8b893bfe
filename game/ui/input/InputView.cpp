/*
 * Keeps the list of what can be selected on a screen, and passes input to those things that react
 * without being selected. The list is gathered lazily: SelectableObjects compares the tree's
 * present state with the one last seen and adds what is new below the object, so methods that need
 * a complete list go through it. Removing a slot or clearing the view ends the gathering until
 * CollectSelectableObjectsFromChildren starts it again. On activation, SetPlayersHandlers decides
 * which players get control.
 */
#include "game/ui/input/InputView.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerController.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {

DESCRIBE(InputView) {
    FIELDS(rayIterations, baseAngle, isInRows, supportHoldingButton, startSlot, Control);
}

const InputView::Selectables& InputView::SelectableObjects() {
    // A list made by hand is returned as it stands, and so is a gathered one while the tree hasn't
    // changed.
    if (!takesAllBelow || collectedFrom == Object::Structure()) return selectables;
    collectedFrom = Object::Structure();
    // Dead entries are removed, the others keep their places and new ones go to the end. The order
    // matters, because GetDefaultSelectableObject takes the first that fits.
    RefreshView();
    for (SelectableObject* const below : object->GetAllBelow<SelectableObject>(engine::Seek::All))
        if (std::ranges::find(selectables, Ref(below)) == selectables.end()) selectables.emplace_back(below);
    return selectables;
}

bool InputView::HasSelectableObject(const SelectableObject& selectable) {
    const Selectables& all = SelectableObjects();
    return std::ranges::any_of(all, [&selectable](const auto& one) { return one.Get() == &selectable; });
}

void InputView::CollectSelectableObjectsFromChildren() {
    // Children are dropped as well, to be found again by the next SelectableObjects. What lies
    // elsewhere has to stay, for a search below this object wouldn't bring it back.
    std::erase_if(selectables, [this](const auto& one) { return !one || one->object->IsBelow(*object); });
    takesAllBelow = true;
    collectedFrom = 0;
}

void InputView::OverrideStartSlot(SelectableObject* selectable) {
    // Null is reported and leaves the former start slot in place.
    if (!selectable) return Report::InspectorError("Can't set null as start selectableObject!");
    startSlot = selectable;
}

// Doesn't look for duplicates; Offer does.
void InputView::AddSlotToView(SelectableObject& selectable) {
    SelectableObjects();  // what is there already goes first
    selectables.emplace_back(selectable);
}

void InputView::AddSlotsToView(const std::vector<SelectableObject*>& added) {
    for (SelectableObject* const one : added) AddSlotToView(*one);
}

void InputView::Offer(SelectableObject& selectable) {
    if (!HasSelectableObject(selectable)) AddSlotToView(selectable);
}

void InputView::AddPicture(const Object& picture) {
    for (SelectableObject* const one : picture.GetAllBelow<SelectableObject>(engine::Seek::All)) Offer(*one);
}

void InputView::RemoveSlotFromView(const SelectableObject& selectable) {
    // Gathers one last time, so that the list is complete when it turns into one made by hand.
    SelectableObjects();
    // Otherwise the next change in the tree would add the removed one again, as it may still lie
    // below.
    takesAllBelow = false;
    const auto found =
        std::ranges::find_if(selectables, [&selectable](const auto& one) { return one.Get() == &selectable; });
    if (found != selectables.end()) selectables.erase(found);
}

void InputView::RefreshView() {
    std::erase(selectables, nullptr);
}

void InputView::ClearView() {
    selectables.clear();
    takesAllBelow = false;
}

SelectableObject* InputView::GetDefaultSelectableObject(const ROOT_PlayerController* controller) const {
    // The cast is needed because asking for the list may gather it anew, even from a const method.
    for (const Ref<SelectableObject>& one : const_cast<InputView*>(this)->SelectableObjects())
        if (one && (controller ? controller->CanBeSelected(one) : one->CanBeSelected())) return one;
    return nullptr;
}

void InputView::SaveLastSeenSelectableObject(int playerIndex, SelectableObject* selectable) {
    // Valid indexes are 0 to 3. For others at() throws, also for -1, which the cast turns into a
    // huge number.
    lastSelectableObjects.at(static_cast<std::size_t>(playerIndex)) = selectable;
}

SelectableObject* InputView::LastSeen(int playerIndex) const {
    return lastSelectableObjects.at(static_cast<std::size_t>(playerIndex));
}

InputView::Selectables InputView::ActiveWithoutSelect() {
    // A copy, so that handlers can change the view's list while the callers loop over theirs.
    Selectables active = SelectableObjects();
    std::erase_if(active, [](const auto& one) { return !one || !one->DontRequireSelect || !one->CheckIfActive(); });
    return active;
}

bool InputView::IsHeard(ActionButtonType button) {
    return std::ranges::any_of(ActiveWithoutSelect(), [button](const Ref<SelectableObject>& one) {
        const auto* const clicked = dynamic_cast<const SelectableButton*>(one.Get());
        return clicked &&
               std::ranges::find(clicked->interactionButtons, button) != clicked->interactionButtons.end();
    });
}

void InputView::ProcessInputForDontRequireSelectButtons(ActionButtonType button, ActionButtonEventType eventType) {
    // A handler may destroy one that comes later in the copy, hence the check inside the loop.
    for (const Ref<SelectableObject>& one : ActiveWithoutSelect())
        if (one) one->TryHandleButtonEvent(button, eventType);
}

void InputView::ProcessDirectionInputForDontRequireSelectButtons(AxisDirection direction, AxisDirection previous,
                                                                 ActionButtonEventType eventType) {
    for (const Ref<SelectableObject>& one : ActiveWithoutSelect())
        if (one) one->TryHandleDirection(direction, previous, eventType);
}

void InputView::ReturnToPreviousView() {
    ROOT_InputManager* const input = Managers::InputManager();
    if (input && input->CurrentView() == this) input->ReturnToPreviousView();
}

// Index 1 is activated only in a game for two with ControlType::PlayerTwo. Alone, both PlayerTwo
// and Multiplayer come down to index 0. With two players and None, the cursors are toggled but
// nobody is activated.
void InputView::SetPlayersHandlers() const {
    ROOT_InputManager& input = *Managers::InputManager();
    const bool areTwo = IsGameForTwo();
    engine::Input::ShareGamepads(!areTwo);
    if (areTwo) input.SetMultiplayerInput();
    if (areTwo && Control == ControlType::Multiplayer) return input.ActivateAll();
    if (!areTwo && Control == ControlType::None) return input.DeactivateAll();
    input.ToggleAllCursors(false, true);
    if (Control != ControlType::None)
        input.ActivatePlayer(areTwo && Control == ControlType::PlayerTwo ? 1 : 0, true);
}

void InputView::ResetSelectableObjectsForController() {
    Control = ControlType::Singleplayer;
    for (SelectableObject* const one : object->GetAllBelow<SelectableObject>())
        one->PlayerController = PlayerControllerEnum::Everyone;
}

}  // namespace Root
