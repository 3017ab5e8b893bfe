/*
 * Moves a cursor object by an axis and keeps track of the one receiver it can act on. Receivers do
 * the searching: each Update measures the distance to the cursor and registers or unregisters
 * itself. GetReceiver checks the remembered one again before handing out its object.
 */
#include "game/ui/cursor/ControllerCursor.h"

#include "engine/app/WindowEvents.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ControllerCursor) {
    FIELDS(interactionRange, speed);
}
DESCRIBE(CursorReceiver) {}

void ControllerCursor::SetActive(bool on) const {
    object->SetActive(on);
}

void ControllerCursor::Enabled() {
    // Holds only while the cursor is enabled; Disabled takes it back.
    engine::WindowEvents::LeaveOutMouse(true);
}

void ControllerCursor::Disabled() {
    engine::WindowEvents::LeaveOutMouse(false);
}

void ControllerCursor::Move(Vector2 axis) {
    const Vector2 place = object->transform.WorldPosition();
    // Unscaled time keeps the cursor moving while the game's time is stopped. At speed 5, a full
    // axis over 0.02 seconds moves it by 0.1.
    object->transform.SetWorldPosition(place + axis * speed * engine::Time::UnscaledDelta());
    if (const Camera* const camera = ROOT_CameraManager::MainCamera())
        Managers::CameraManager()->ClampToBoundaries(*object, *camera, 0);
}

void ControllerCursor::SetPosition(const SelectableObject& target) const {
    object->transform.SetWorldPosition(target.GetCenter());
}

void ControllerCursor::ResetCursorPosition() const {
    object->transform.SetWorldPosition(Vector2{});
}

void ControllerCursor::UnregisterReceiver(const CursorReceiver& receiver) {
    // Every receiver out of range calls this on each update, so only the current one may clear the
    // reference.
    if (_currentReceiver == &receiver) _currentReceiver = nullptr;
}

Object* ControllerCursor::GetReceiver() {
    // A receiver that can no longer receive leaves its Update early and does not unregister
    // itself, so it is dropped here.
    if (_currentReceiver && !_currentReceiver->CanReceive()) _currentReceiver = nullptr;
    return _currentReceiver ? _currentReceiver->object : nullptr;
}

bool CursorReceiver::CanReceive() const {
    const auto* const area = object->Get<engine::Collider>();
    return object->IsActive() && area && area->IsEnabled();
}

// The edge counts as inside: with a range of 2, a distance of exactly 2 is enough. Without a
// cursor nothing is in range.
bool CursorReceiver::CheckIfInCursorRange() const {
    const ControllerCursor* const cursor = Managers::InputManager()->controllerCursor;
    return cursor && Distance(object->transform.WorldPosition(), cursor->object->transform.WorldPosition()) <=
                         cursor->interactionRange;
}

void CursorReceiver::Update() {
    ControllerCursor* const cursor = Managers::InputManager()->controllerCursor;
    if (!cursor || !CanReceive()) return;
    if (CheckIfInCursorRange())
        cursor->RegisterReceiver(*this);
    else
        cursor->UnregisterReceiver(*this);
}

}  // namespace Root
