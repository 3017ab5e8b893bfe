/*
 * Moves the piece towards a destination that its minigame hands in with each update, and counts
 * the hits on crushable obstacles. On arrival the piece stops, sets CanCrush for the minigame to
 * collect, and raises the bump event unless it stands on the target.
 */
#include "game/minigames/slider/ROOT_SliderScript.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_AudioManager.h"

namespace Root {
namespace {

void PlaySound(MinigameSoundMarker marker, Object* at) {
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->PlaySound(marker, at);
}

}  // namespace

DESCRIBE(ROOT_SliderScript) {
    FIELDS(Moving, Lost, speed);
    CALLS(ChangeSpeed);
}

void ROOT_SliderScript::Init(Vector2 targetPosition, std::function<void()> onGameLost, const Bump& bumpAction) {
    _targetPosition = targetPosition;
    _onGameLost = std::move(onGameLost);
    _bumpAction = &bumpAction;
    Stop();
    object->transform.SetScale(1);
    if (auto* const animator = object->GetBelow<Animator>()) animator->SetFlag("onStart", true);
}

bool ROOT_SliderScript::IsAt(const Object& thing, Vector2 place) {
    return Distance(thing.transform.WorldPosition(), place) < 1e-3F;
}

void ROOT_SliderScript::SetAnimationDirection(SliderDirection direction) {
    // One angle for each SliderDirection, in its order. They are more than looks: a lost piece
    // flies the way it is turned, so Up at 90 degrees leads along {0, 1}.
    constexpr std::array degrees{90.0F, 270.0F, 180.0F, 0.0F};
    object->transform.SetWorldRotation(degrees.at(static_cast<std::size_t>(direction)));
}

void ROOT_SliderScript::OnUpdate(Vector2 destination, float seconds) {
    const Vector2 place = object->transform.WorldPosition();
    if (Lost) {
        const Vector2 ahead = engine::Rotated({1, 0}, object->transform.WorldRotation());
        return object->transform.SetWorldPosition(place + ahead * (speed * seconds));
    }
    if (IsAt(*object, destination)) {
        Moving = false;
        CanCrush = true;
        if (Distance(destination, _targetPosition) < 1e-3F) return;
        PlaySound(MinigameSoundMarker::SliderObstacleHit, object);
        return _bumpAction->Raise(Ref<Object>(object));
    }
    // Cannot be zero here, as a piece that is already there has returned above. At speed 5 and 0.1
    // seconds, a way of 2 gives a share of 0.25; a way of 0.3 is capped at 1, which lands exactly
    // and lets the next update notice the arrival.
    const float way = Distance(place, destination);
    object->transform.SetWorldPosition(place + (destination - place) * std::min(speed * seconds / way, 1.0F));
}

DESCRIBE(ROOT_CrushableObject) {
    CALLS(Crush, ResetObject);
}

void ROOT_CrushableObject::Init(int crushes) {
    _crushedRequiredCount = crushes;
    _crushCount = 0;
}

void ROOT_CrushableObject::Crush() {
    if (_crushCount >= _crushedRequiredCount) return;
    ++_crushCount;
    if (auto* const animator = object->Get<Animator>()) animator->SetTrigger("crush");
    PlaySound(MinigameSoundMarker::SliderCrushableObjectHit, object);
}

void ROOT_CrushableObject::ResetObject() {
    // Clears the count and tells whether there was one, so an obstacle that was not hit gets no
    // reset trigger.
    if (std::exchange(_crushCount, 0) == 0) return;
    if (auto* const animator = object->Get<Animator>()) animator->SetTrigger("reset");
}

}  // namespace Root
