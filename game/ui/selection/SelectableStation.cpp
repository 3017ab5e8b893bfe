/*
 * Turns a place in a level into something with up to four actions, and decides whether it can be
 * used and which object a button is meant for. Started has to run first: it gathers the
 * interactions that have an object and gives each its button, and the queries and hints work from
 * that list. An override object takes the place of all of them while it is set. Select shows the
 * hints and OnDeselect hides them, which also ends the grace period that ResetOverrideGameObject
 * begins.
 */
#include "game/ui/selection/SelectableStation.h"

#include <algorithm>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

using Buttons = std::vector<ActionButtonType>;
using enum ActionButtonType;
/// By how many things there are to do.
const std::array<Buttons, 5> usualButtons{Buttons{},
                                          {ActionButtonType::None},
                                          {ButtonLeft, ButtonRight},
                                          {ButtonLeft, ButtonUp, ButtonRight},
                                          {ButtonLeft, ButtonUp, ButtonRight, ButtonDown}};
constexpr Color idleHint{0.5F, 0.5F, 0.5F, 0.7F};

}  // namespace

DESCRIBE(SelectableStation::Interaction) {
    // The fourth field, interactionButton, is not listed because Started works it out.
    FIELDS(interactionObject, controllerHintPlaceTransform, customInteractionButton);
}
DESCRIBE(SelectableStation) {
    FIELDS(keyObjectType, interaction1, interaction2, interaction3, interaction4, spriteRenderer,
           overrideControllerHintPlaceTransform);
}

bool SelectableStation::Interaction::IsActive() const {
    return interactionObject && interactionObject->IsActive();
}

Vector2 SelectableStation::Interaction::GetBottomRightCorner() const {
    if (!interactionObject) return {};
    // Half the width, at the height of the object's own position: a sprite 3 wide gives (1.5, 0).
    // A box collider serves where there is no sprite.
    if (const auto* const sprite = interactionObject->Get<engine::SpriteRenderer>())
        return {sprite->WorldBounds().Width() / 2, 0};
    const auto* const area = interactionObject->Get<engine::BoxCollider>();
    return {area ? area->WorldBounds().Width() / 2 : 0, 0};
}

void SelectableStation::Started() {
    interactions.clear();
    // The list points into this component's own members and skips empty ones, so a position in it
    // need not match the interaction's number.
    for (Interaction* const one : {&interaction1, &interaction2, &interaction3, &interaction4})
        if (one->interactionObject) interactions.push_back(one);
    if (interactions.empty())
        Report::InspectorWarning("SelectableStation: " + object->Name() + " has no interactions");
    // With a single interaction the button no longer matters, not even a custom one; that still
    // decides which hint is shown.
    interactOnAnyButton = interactions.size() == 1;
    for (std::size_t i = 0; i < interactions.size(); ++i) {
        const ActionButtonType custom = interactions[i]->customInteractionButton;
        // The usual button depends on the place among the filled interactions. If 1, 2 and 4 have
        // objects, they get left, up and right.
        interactions[i]->interactionButton =
            custom == ActionButtonType::None ? usualButtons.at(interactions.size())[i] : custom;
    }
}

void SelectableStation::SetOverrideGameObject(Object* other) {
    overrideGameObject = other;
    // Decided once, at this call: an object that is off now is not used as the override even if it
    // comes on later.
    useOverrideGameObject = other && other->IsActive();
}

void SelectableStation::ResetOverrideGameObject() {
    SetOverrideGameObject(nullptr);
    // Stands in for an active interaction in AnyObjectActive until OnDeselect clears it. The key
    // object and the conditions are still asked.
    toDeselectFlag = true;
}

bool SelectableStation::CheckIfActive() const {
    return object->IsActive() && AnyObjectActive() && KeyObjectActive() && AllConditionsAreMet();
}

bool SelectableStation::AnyObjectActive() const {
    return useOverrideGameObject || toDeselectFlag || std::ranges::any_of(interactions, &Interaction::IsActive);
}

bool SelectableStation::KeyObjectActive() const {
    // The override may have been switched off since it was set, and the station can't be used
    // then.
    if (useOverrideGameObject) return overrideGameObject && overrideGameObject->IsActive();
    if (keyObjectType == ObjectType::None) return true;
    // Looks among all four members, not the filtered list, because the enum counts those:
    // Interaction3 is index 2 even when interaction1 is empty.
    const std::array all{&interaction1, &interaction2, &interaction3, &interaction4};
    return all.at(static_cast<std::size_t>(keyObjectType) - 1)->IsActive();
}

bool SelectableStation::AllConditionsAreMet() const {
    // A station without conditions passes.
    return std::ranges::all_of(object->GetAll<ISelectableActivationCondition>(),
                               [](const auto* condition) { return condition->ConditionIsMet(); });
}

Object* SelectableStation::GetInteractionGameObject(ActionButtonType button) const {
    if (useOverrideGameObject) return overrideGameObject;
    // The first active match wins if two interactions share a button; without a match the station
    // itself is the answer.
    for (const Interaction* const one : interactions)
        if (one->IsActive() && (interactOnAnyButton || one->interactionButton == button))
            return one->interactionObject;
    return object;
}

void SelectableStation::Select(int playerId) {
    // An override has one hint of its own, bound to no button, in place of those of the
    // interactions.
    if (useOverrideGameObject)
        return DisplayControllerHint(playerId, nullptr, overrideControllerHintPlaceTransform,
                                     ActionButtonType::None);
    for (const Interaction* const one : interactions)
        DisplayControllerHint(playerId, one, one->interactionObject, one->interactionButton);
}

void SelectableStation::DisplayControllerHint(int playerId, const Interaction* interaction, const Object* shown,
                                              ActionButtonType button) const {
    if (!shown) return;
    // An interaction whose object is off still gets its hint, but in the idle colour.
    const bool works = shown->IsActive() || (useOverrideGameObject && overrideGameObject);
    Object* const hint = Managers::InputManager()->ShowHint(playerId, button, works ? nullptr : &idleHint);
    if (!hint) return;
    const bool hasPlace = interaction && interaction->controllerHintPlaceTransform;
    const Object& place = hasPlace ? *interaction->controllerHintPlaceTransform : *shown;
    // Only a hint without a place of its own is moved to the object's right edge; a given place is
    // used exactly.
    const Vector2 aside = interaction && !hasPlace ? interaction->GetBottomRightCorner() : Vector2{};
    hint->transform.SetWorldPosition(Vector2(place.transform.WorldPosition()) + aside);
}

void SelectableStation::OnDeselect(int playerId) {
    if (spriteRenderer) spriteRenderer->color = {};
    toDeselectFlag = false;
    Managers::InputManager()->HideAllHintsForPlayer(playerId);
}

}  // namespace Root
