/*
 * Holds one gear's measures, turning state and way home. SetUp has to run first: it records the
 * resting place and takes the radii from the circle colliders, on which Pitch, MeshesWith and
 * Covers rest. The owner sets rotationState and then calls OnUpdate to turn the gear or
 * JammingAnimation to twitch it.
 */
#include "game/minigames/gears/Gear.h"

#include <algorithm>
#include <vector>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "engine/motion/Tween.h"

namespace Root {
namespace {

constexpr float toothDepth = 0.25F;
constexpr float jamSeconds = 0.7F;
constexpr float flightSeconds = 0.22F;

}  // namespace

DESCRIBE(Gear) {
    FIELDS(rotationState, isPlaced, gearIsLocked);
}

void Gear::SetUp() {
    initialPosition = object->transform.Position();
    initialRotation = object->transform.Rotation();
    initialScale = object->transform.Scale();
    std::vector<float> radii;
    for (const engine::CircleCollider* const circle : object->GetAll<engine::CircleCollider>())
        radii.push_back(circle->WorldBounds().Size().x / 2);
    // Without circles the radii stay 0; min and max must not be asked of an empty list. With a
    // single circle, teeth and hub are equally large.
    if (radii.empty()) return;
    minColliderRadius = std::ranges::min(radii);
    colliderRadius = std::ranges::max(radii);
    reach = colliderRadius;
}

float Gear::Pitch() const {
    // A radius of 1.25 rolls at 1. The lower bound keeps SetSpeed from dividing by zero for tiny
    // gears.
    return std::max(colliderRadius - toothDepth, 0.01F);
}

void Gear::SetSpeed(float pitch, float angle) {
    // Rims that touch move equally fast, so a larger gear turns slower: pitch 1 at 90 degrees
    // drives pitch 2 at 45.
    gearAngle = pitch / Pitch() * angle;
}

bool Gear::MeshesWith(const Gear& other) const {
    // Not symmetric once SetReach has changed reach: with radii of 1 and a reach of 1.2, this gear
    // finds another at 2.2, which does not find it back.
    return Distance(object->transform.WorldPosition(), other.object->transform.WorldPosition()) <=
           reach + other.colliderRadius;
}

bool Gear::Covers(const Gear& other) const {
    return Distance(object->transform.WorldPosition(), other.object->transform.WorldPosition()) <=
           colliderRadius + other.minColliderRadius;
}

RotationState Gear::Opposite() const {
    // Meant for a turning gear; one that stands still would give RightRotation.
    return rotationState == RotationState::RightRotation ? RotationState::LeftRotation
                                                         : RotationState::RightRotation;
}

/// Degrees a second; to the right is as the clock goes.
float Gear::Way() const {
    if (!IsTurning()) return 0;
    return rotationState == RotationState::RightRotation ? -gearAngle : gearAngle;
}

void Gear::OnUpdate(float seconds) const {
    object->transform.SetRotation(object->transform.Rotation() + Way() * seconds);
}

void Gear::StandStill() {
    // A tween still running would go on writing to the transform after the reset.
    engine::KillTweens(*object);
    rotationState = RotationState::NotRotating;
    object->transform.SetRotation(initialRotation);
}

void Gear::JammingAnimation() const {
    const float start = initialRotation;
    const auto turn = [this](float from, float to) {
        return engine::Change(*object, from, to, jamSeconds,
                              [thing = object](float angle) { thing->transform.SetRotation(angle); })
            .With(engine::Ease::Linear);
    };
    // Goes as far as one second of turning, then back, 0.7 seconds each way. Way is read now, so
    // rotationState must already be set: 30 degrees to the right goes from start to start - 30 and
    // back.
    engine::Sequence(object).Add(turn(start, start + Way())).Add(turn(start + Way(), start)).Start().Unscaled();
}

void Gear::Lock() {
    gearIsLocked = true;
    Tint(0.6F);
}

void Gear::ReturnToOriginalColor() const {
    Tint(1);
}

void Gear::Tint(float brightness) const {
    if (auto* const picture = object->Get<engine::Drawable>())
        picture->color = {brightness, brightness, brightness, 1};
}

void Gear::ReturnToInitialPosition(bool isInstant) {
    isPlaced = false;
    ReturnToInitialScale();
    object->transform.SetDepth(initialPosition.z);
    if (isInstant)
        object->transform.SetPosition(Vector2(initialPosition));
    else
        engine::MoveLocallyTo(*object, initialPosition, flightSeconds).Unscaled();
}

void Gear::RestartGear() {
    // Comes first, since it also ends a flight home that would move the gear after it is put back.
    StandStill();
    gearIsLocked = false;
    ReturnToOriginalColor();
    ReturnToInitialPosition(true);
}

}  // namespace Root
