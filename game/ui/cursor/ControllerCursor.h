#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class CursorReceiver;
class SelectableObject;

/// Points anywhere on the screen for who plays with a gamepad: the stick moves it while its button is held during a
/// scene. As long as it is on, the mouse is left out, and a ReticleCursorInputModule beside it touches what it
/// shows.
class ControllerCursor : public Component {
    DESCRIBED(ControllerCursor, Component)
public:
    float interactionRange = 0.3F;  ///< units: how near it has to be to a receiver
    float speed = 5;                ///< units a second

    void SetActive(bool on) const;
    void ToggleActive() const { SetActive(!IsActive()); }
    /// By how far the stick is pushed. It stays on the screen.
    void Move(Vector2 axis);
    void SetPosition(const SelectableObject& target) const;
    void ResetCursorPosition() const;

    void RegisterReceiver(CursorReceiver& receiver) { _currentReceiver = receiver; }
    void UnregisterReceiver(const CursorReceiver& receiver);
    /// What it can act on in the world just now.
    Object* GetReceiver();

    void Enabled() override;
    void Disabled() override;

private:
    Ref<CursorReceiver> _currentReceiver;
};

/// Something in the world, with an area, that a gamepad's cursor can act on when it is near.
class CursorReceiver : public Component {
    DESCRIBED(CursorReceiver, Component)
public:
    /// On, and its area too.
    bool CanReceive() const;
    bool CheckIfInCursorRange() const;

    void Update() override;
};

}  // namespace Root
