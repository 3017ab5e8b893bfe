/*
 * Fades a hint in and closes it at the player's next action. Created connects the signals that can
 * close it, Show notes the frame and the opener, and the handlers check these before they call
 * Hide.
 */
#include "game/match3/ui/duel/FadingHint.h"

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(FadingHint) {
    CALLS(Show, Hide, Toggle);
}

namespace {

constexpr float fadeSeconds = 0.25F;
constexpr int firstPlayer = 0;

}  // namespace

void FadingHint::Created() {
    home = object->transform.AnchoredPosition();
    M3_Managers::EventManager()->ActionButtonEvent.Connect(this, &FadingHint::OnActionButton);
    Managers::EventManager()->SelectableObjectSelect.Connect(this, &FadingHint::OnOtherThing);
    Managers::EventManager()->ButtonClick.Connect(this, &FadingHint::OnOtherThing);
}

bool FadingHint::IsShown() const {
    return object->IsActiveSelf() && !isLeaving;
}

void FadingHint::Show() {
    isLeaving = false;
    opener = Managers::InputManager()->SelectedBy(firstPlayer);
    frame = engine::Time::Frame();
    object->SetActive(true);
    engine::Transform& place = object->transform;
    // Back to the designer's place first, or the corrections of earlier openings would add up.
    place.SetAnchoredPosition(home);
    Extensions::CorrectTextPosition(place, place.WorldPosition(), place.WorldBounds().Width());
    object->Need<engine::Group>().alpha = 0;
    engine::FadeTo(*object, 1, fadeSeconds);
}

void FadingHint::Hide() {
    // IsShown is already false during the fade, so a second Hide doesn't start it over.
    if (!IsShown()) return;
    isLeaving = true;
    engine::FadeTo(*object, 0, fadeSeconds).Then(this, [this] {
        isLeaving = false;
        object->SetActive(false);
    });
}

void FadingHint::OnActionButton(Root::ActionButtonEventType event) {
    // A release on the opener is left to the opener. If the hint were hidden here first, a Toggle
    // from the same press would find it closed and show it again.
    const bool isOpeners = opener && Managers::InputManager()->CheckIfOccupy(*opener);
    if (event == Root::ActionButtonEventType::ButtonUp && frame != engine::Time::Frame() && !isOpeners) Hide();
}

void FadingHint::OnOtherThing() {
    if (frame != engine::Time::Frame()) Hide();
}

}  // namespace Match3
