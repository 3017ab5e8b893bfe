#pragma once

#include "engine/scene/Object.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

enum class RotationState { NotRotating, RightRotation, LeftRotation };

/// A wheel that turns others whose teeth it touches. Its two circles are the teeth and the hub.
class Gear : public MinigameElementButton {
    DESCRIBED(Gear, MinigameElementButton)
public:
    RotationState rotationState = RotationState::NotRotating;
    bool isPlaced = false;
    bool gearIsLocked = false;  ///< where it belongs; it stays there

    /// Where it lies now is where it goes back to. Called once.
    void SetUp();
    /// As quick as one of this pitch that turns by so many degrees a second.
    void SetSpeed(float pitch, float angle);
    void SetReach(float scale) { reach = colliderRadius * scale; }

    /// The radius at which it rolls upon others.
    float Pitch() const;
    bool MeshesWith(const Gear& other) const;
    /// Its teeth would cover the other one's hub.
    bool Covers(const Gear& other) const;
    bool IsTurning() const { return rotationState != RotationState::NotRotating; }
    RotationState Opposite() const;

    void OnUpdate(float seconds) const;
    /// A short way on and back.
    void JammingAnimation() const;
    void StandStill();
    void Lock();
    void ReturnToOriginalColor() const;
    void ReturnToInitialScale() const { object->transform.SetScale(initialScale); }
    /// To where it lay, quickly or at once.
    void ReturnToInitialPosition(bool isInstant);
    void RestartGear();

private:
    float Way() const;
    void Tint(float brightness) const;

    Vector3 initialPosition;
    float initialRotation = 0;
    Vector2 initialScale;
    float colliderRadius = 0;
    float minColliderRadius = 0;
    float reach = 0;  ///< as far as it looks for others
    float gearAngle = 0;
};

}  // namespace Root
