/*
 * Lets one selected panel carry several buttons, each reached by its own gamepad button. A press
 * goes from TryHandleButtonEvent through Find to FireAction, which clicks the matching widget by
 * way of SelectableButton::Press. OnHover asks the input manager for hints and keeps them in
 * CurrHint, Update keeps them at their places, and OnDeselect lets go of them.
 */
#include "game/ui/selection/SelectableButtonGroup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {
namespace {

constexpr Color lockedHint{0.5F, 0.5F, 0.5F, 0.85F};

bool IsInteratable(const engine::Button& button) {
    return button.object->IsActiveSelf() && button.IsInteractable();
}

}  // namespace

DESCRIBE(SelectableButtonGroup::ButtonGroupElement) {
    FIELDS(interactionButton, actionType, hintMatch);
}
DESCRIBE(SelectableButtonGroup) {
    FIELDS(interactions, showHints);
}

const SelectableButtonGroup::ButtonGroupElement* SelectableButtonGroup::Find(ActionButtonType type) const {
    // The first entry wins when two share an action type.
    const auto found = std::ranges::find(interactions, type, &ButtonGroupElement::actionType);
    return found == interactions.end() ? nullptr : &*found;
}

bool SelectableButtonGroup::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) {
    // A listed button is taken even when its widget is locked: FireAction then does nothing, but
    // the press goes no further.
    if (eventType != ActionButtonEventType::ButtonDown || !Find(button) || !CheckIfActive()) return false;
    FireAction(button);
    return true;
}

void SelectableButtonGroup::FireAction(ActionButtonType type) const {
    const ButtonGroupElement* const element = Find(type);
    if (element && element->interactionButton && IsInteratable(*element->interactionButton))
        SelectableButton::Press(*element->interactionButton);
}

void SelectableButtonGroup::OnHover(int playerId) {
    SelectableObject::OnHover(playerId);
    if (!showHints) return;
    for (ButtonGroupElement& element : interactions) {
        if (!element.interactionButton || !element.interactionButton->object->IsActive()) continue;
        const bool works = IsInteratable(*element.interactionButton);
        element.CurrHint =
            Managers::InputManager()->ShowHint(playerId, element.actionType, works ? nullptr : &lockedHint);
        // Placed at once; Update repeats this, so the hint follows a place that moves.
        if (element.CurrHint && element.hintMatch) Extensions::MatchOther(*element.CurrHint, *element.hintMatch);
    }
}

void SelectableButtonGroup::OnDeselect(int playerId) {
    SelectableObject::OnDeselect(playerId);
    if (!showHints) return;
    // Forgotten before they are hidden, so that Update no longer moves hints that this group has
    // given up.
    for (ButtonGroupElement& element : interactions) element.CurrHint = nullptr;
    Managers::InputManager()->HideAllHintsForPlayer(playerId);
}

void SelectableButtonGroup::Update() {
    for (const ButtonGroupElement& element : interactions)
        if (element.CurrHint && element.hintMatch) Extensions::MatchOther(*element.CurrHint, *element.hintMatch);
}

}  // namespace Root
