/*
 * Moves one picture along a five-point arc and destroys its object after the arrival. The setters
 * come first, since the flight reads what they leave: type, pictures, scale and fade. Fly goes
 * through OnAppearAnimationFinish, at once or after a star's appearance, while FlyWithSpeed skips
 * that. Both lead to PlayFlyAnimation, which starts the movement, the count of flown, pulse, fade
 * and the routine of animator states side by side. When the movement ends, TargetReached calls
 * back and Leave cleans up.
 */
#include "game/ui/flying/ROOT_FlyingObject.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"

namespace Root {

DESCRIBE(ROOT_FlyingObject) {
    FIELDS(image, animator, peakOffset, itemMaxScale, itemLoopTime, flyingTime, fadeTime);
    CALLS(OnAppearAnimationFinish);
}

void ROOT_FlyingObject::Created() {
    if (image) image->SetEnabled(false);
}

// Replaces the template's values, except that a star keeps its own flyingTime.
void ROOT_FlyingObject::SetFlyingObjectParams(FlyingObjectType type) {
    flyingObjectType = type;
    peakOffset = 100;
    switch (type) {
        case FlyingObjectType::Item:
            flyingTime = 0.5F, fadeTime = 0.1F, itemMaxScale = 1.2F, itemLoopTime = 5;
            break;
        case FlyingObjectType::Coin: flyingTime = 1, fadeTime = 0.1F, itemMaxScale = 2, itemLoopTime = 0.25F; break;
        case FlyingObjectType::Star: fadeTime = 0.1F, itemMaxScale = 1, itemLoopTime = 0.25F; break;
        case FlyingObjectType::Spell: flyingTime = 5, fadeTime = 1, itemMaxScale = 10.2F, itemLoopTime = 5; break;
        default: flyingTime = 10, fadeTime = 0.1F, itemMaxScale = 1.2F, itemLoopTime = 5;
    }
}

void ROOT_FlyingObject::SetSprites(std::vector<Ref<Sprite>> newSprites, bool scalesImage, Vector2 size) {
    scaleImage = scalesImage;
    spriteIndex = 0;
    // An empty list keeps the pictures that are there.
    if (!newSprites.empty()) {
        sprites = std::move(newSprites);
        ShowSprite();
        // Comes after ShowSprite, whose SetNativeSize would otherwise undo the size.
        if (image && sprites.front() && scaleImage && size != Vector2()) image->object->transform.SetSize(size);
    }
    // A coin's loop of 0.25 seconds with 5 pictures gives each 0.05 seconds.
    timeForChangeSprite = sprites.empty() ? 0 : itemLoopTime / static_cast<float>(sprites.size());
}

// The list must not be empty here; both callers see to that. An empty entry in it turns the image
// off.
void ROOT_FlyingObject::ShowSprite() {
    if (!image) return;
    image->sprite = sprites[spriteIndex];
    image->SetEnabled(image->sprite);
    if (image->sprite && scaleImage) image->SetNativeSize();
}

void ROOT_FlyingObject::Update() {
    if (sprites.size() < 2 || targetReached) return;
    timeForChangeSprite -= engine::Time::Delta();
    if (timeForChangeSprite > 0) return;
    // Starts anew instead of carrying over the rest, so a long frame moves on by one picture only.
    timeForChangeSprite = itemLoopTime / static_cast<float>(sprites.size());
    spriteIndex = (spriteIndex + 1) % sprites.size();
    ShowSprite();
}

void ROOT_FlyingObject::SetParams(FadeType newFade, bool pulses, const Vector3& destination) {
    fade = newFade;
    scale = pulses;
    _to = destination;
}

void ROOT_FlyingObject::SetFlightParameters(Vector2 from, Vector2 to, Action onArrival, bool peakInX,
                                            FlyingAnimationType animation) {
    _beginPos = from;
    _endPos = to;
    _callback = std::move(onArrival);
    _peakInX = peakInX;
    _flyingAnimationType = animation;
}

void ROOT_FlyingObject::Fly(Vector2 from, Vector2 to, Action onArrival, bool peakInX,
                            FlyingAnimationType animation) {
    SetFlightParameters(from, to, std::move(onArrival), peakInX, animation);
    if (!animator || flyingObjectType != FlyingObjectType::Star)
        OnAppearAnimationFinish();
    else
        Start(AppearAtLast());
}

/// Its clip says when it has appeared. One that never does would keep the level waiting.
Routine ROOT_FlyingObject::AppearAtLast() {
    constexpr float longest = 3;
    co_await Seconds(longest);
    OnAppearAnimationFinish();
}

void ROOT_FlyingObject::FlyWithSpeed(Vector2 from, Vector2 to, float seconds, Action onArrival, bool peakInX,
                                     FlyingAnimationType animation) {
    SetFlightParameters(from, to, std::move(onArrival), peakInX, animation);
    // Keeps a later call from a clip from starting a second flight.
    hasAppeared = true;
    PlayFlyAnimation(seconds);
}

void ROOT_FlyingObject::OnAppearAnimationFinish() {
    // The clip and AppearAtLast may both come here: the first starts the flight, the other finds
    // it done.
    if (std::exchange(hasAppeared, true)) return;
    if (image) image->SetEnabled(image->sprite);
    PlayFlyAnimation(flyingTime);
}

ROOT_FlyingObject::Path ROOT_FlyingObject::MakePath(Vector2 from, Vector2 to, bool peakInX, float peakOffset,
                                                    const engine::Rect& room, Vector2 margin) {
    // The same arc either way, told for one that swings upwards.
    const auto turned = [peakInX](Vector2 point) { return peakInX ? Vector2{point.y, point.x} : point; };
    // Swapping x and y undoes itself, so the same function serves for the way in and the way back.
    const Vector2 begin = turned(from);
    const Vector2 end = turned(to);
    // The higher end plus the offset, cut where the picture's margin would leave the room. From
    // (0, 0) to (400, 200) with an offset of 100 and a limit of 450 the peak is 300, and the inner
    // points are (100, 225), (200, 300) and (300, 275).
    const float peak = std::min(peakOffset + std::max(begin.y, end.y), turned(room.max).y - turned(margin).y);
    const auto along = [&](float share) { return std::lerp(begin.x, end.x, share); };
    return {from, turned({along(0.25F), std::lerp(begin.y, peak, 0.75F)}), turned({along(0.5F), peak}),
            turned({along(0.75F), std::lerp(end.y, peak, 0.75F)}), to};
}

void ROOT_FlyingObject::PlayFlyAnimation(float seconds) {
    const Object* const canvas = object->Parent();
    const Vector2 size = image ? image->object->transform.Size() : Vector2();
    // The margin is half the picture at its largest: a size of 80 that pulses up to 2 needs 80.
    const Path path = MakePath(_beginPos, _endPos, _peakInX, peakOffset, canvas->transform.LocalRect(),
                               size / 2 * (scale ? itemMaxScale : 1));
    std::vector<Vector2> way;
    for (const Vector2 point : path) way.push_back(canvas->transform.ToWorld(point));
    engine::MoveAlong(*object, std::move(way), seconds, engine::Course::Straight)
        .Then(this, &ROOT_FlyingObject::TargetReached);
    // Reset before AnimateFlyingObject starts, whose waits compare with it.
    flown = 0;
    engine::Change(*this, 0, 1, seconds, [this](float share) { flown = share; }).With(engine::Ease::Linear);
    StartPulse(seconds);
    StartFade(seconds);
    Start(AnimateFlyingObject());
}

void ROOT_FlyingObject::StartPulse(float seconds) {
    if (!image) return;
    // A pulsing picture starts from nothing and reaches itemMaxScale at half the flight.
    image->object->transform.SetScale(scale ? 0.0F : 1.0F);
    if (scale)
        engine::ScaleTo(*image->object, itemMaxScale, seconds / 2).With(engine::Ease::Linear).Repeat(-1, true);
}

void ROOT_FlyingObject::StartFade(float seconds) {
    ChangeAlpha(fade == FadeType::FadeIn ? 0.0F : 1.0F);
    if (fade == FadeType::None) return;
    const bool fadesIn = fade == FadeType::FadeIn;
    // A flight of 2 seconds with a fadeTime of 0.1 fades for 0.2 seconds: at the start for FadeIn,
    // from 1.8 on for FadeOut.
    engine::Change(*this, fadesIn ? 0.0F : 1.0F, fadesIn ? 1.0F : 0.0F, fadeTime * seconds,
                   [this](float alpha) { ChangeAlpha(alpha); })
        .After(fadesIn ? 0 : (1 - fadeTime) * seconds)
        .With(engine::Ease::Linear);
}

void ROOT_FlyingObject::ChangeAlpha(float alpha) {
    if (image) image->color.a = std::clamp(alpha, 0.0F, 1.0F);
}

/// Its beats go by the flight, so that they fit whatever the pace of the game is. The last one is its arrival.
Routine ROOT_FlyingObject::AnimateFlyingObject() {
    if (_flyingAnimationType == FlyingAnimationType::PURCHASE) {
        object->transform.SetDepth(-1);
        // In a flight of 2 seconds Grow comes after 1 second and Shrink after 1.9.
        co_await Until([this] { return flown >= 0.5F; });
        PlayState("Grow");
        co_await Until([this] { return flown >= 0.95F; });
        PlayState("Shrink");
    } else if (_flyingAnimationType == FlyingAnimationType::RESTOCKER) {
        co_await Until([this] { return flown >= 0.8F; });
        PlayState("LevelButtunUnlockerIndicatorControllerLanding");
    }
}

void ROOT_FlyingObject::PlayState(const char* state) const {
    if (animator && animator->HasState(state)) animator->Play(state);
}

ROOT_ResourceId ROOT_FlyingObject::HighlightTargetPosition(const Vector3& destination) const {
    ROOT_ResourcesCountersController* counters = nullptr;
    const bool isKnown = Managers::UIManager()->TryGetResourcesCountersController(counters);
    // The comparison is exact, so the destination has to be the counter's very position, handed on
    // unchanged from SetParams.
    return isKnown && destination == counters->GetCounterPosition(ROOT_ResourcesIds::Premium)
               ? ROOT_ResourcesIds::Premium
               : ROOT_ResourcesIds::None;
}

void ROOT_FlyingObject::TargetReached() {
    // From here on Update leaves the picture alone.
    targetReached = true;
    if (_flyingAnimationType == FlyingAnimationType::PURCHASE) {
        PlayState("Hide");
        ROOT_ResourcesCountersController* counters = nullptr;
        if (Managers::UIManager()->TryGetResourcesCountersController(counters))
            counters->AnimateFlyingObjects(HighlightTargetPosition(_to));
    }
    // Taken out before the call, so that a flight calls it once at most and it stays alive while
    // it runs.
    if (const Action callback = std::exchange(_callback, nullptr)) callback();
    Start(Leave());
}

Routine ROOT_FlyingObject::Leave() {
    KillTweens();
    co_await NextFrame();
    object->Destroy();
}

// The tweens have three owners: this for flown and the fade, the object for the movement, the
// image's object for the pulse.
void ROOT_FlyingObject::KillTweens() {
    engine::KillTweens(*this);
    engine::KillTweens(*object);
    if (image) engine::KillTweens(*image->object);
}

}  // namespace Root
