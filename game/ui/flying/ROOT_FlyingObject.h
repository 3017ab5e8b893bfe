#pragma once

#include <array>
#include <functional>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/ROOT_ResourcesIds.h"

namespace engine {
class Image;
}

namespace Root {

enum class FlyingObjectType { Item = 0, Coin = 1, Star = 2, Spell = 3 };
enum class FadeType { None = 0, FadeIn = 1, FadeOut = 2 };
enum class FlyingAnimationType {
    PURCHASE = 0,
    SIDE_OBJECTIVE = 1,
    RESTOCKER = 2,
    FLOWER = 3,
    BUBBLE = 4,
    NONE = 5
};

/// Flies once, in an arc that stays on its canvas, and is gone. On its way its picture may pulse, fade and change.
class ROOT_FlyingObject : public Component {
    DESCRIBED(ROOT_FlyingObject, Component)
public:
    using Action = std::function<void()>;
    using Path = std::array<Vector2, 5>;

    Ref<engine::Image> image;
    Ref<Animator> animator;  ///< a star's may call OnAppearAnimationFinish, and only then it flies
    float peakOffset = 100;
    float itemMaxScale = 1.2F;  ///< of a pulsing picture
    float itemLoopTime = 5;     ///< for all pictures once
    float flyingTime = 10;
    float fadeTime = 0.1F;  ///< the share of the flight in which it fades

    void Created() override;
    void Update() override;

    /// The usual times of its kind.
    void SetFlyingObjectParams(FlyingObjectType type);
    /// An empty size is the picture's own.
    void SetSprites(std::vector<Ref<Sprite>> newSprites, bool scaleImage, Vector2 size);
    /// The destination is in the world: a counter may be told that something comes.
    void SetParams(FadeType newFade, bool pulses, const Vector3& destination);
    // Points of the canvas
    void Fly(Vector2 from, Vector2 to, Action onArrival, bool peakInX, FlyingAnimationType animation);
    void FlyWithSpeed(Vector2 from, Vector2 to, float seconds, Action onArrival, bool peakInX,
                      FlyingAnimationType animation);
    void OnAppearAnimationFinish();
    void FlyWithSpecificTime(float seconds) { PlayFlyAnimation(seconds); }
    bool IsTargetReached() const { return targetReached; }
    void ChangeAlpha(float alpha);
    void KillTweens();

    /// Up or sideways by the offset, but never out of the room, in which the picture needs some margin.
    static Path MakePath(Vector2 from, Vector2 to, bool peakInX, float peakOffset, const engine::Rect& room,
                         Vector2 margin);

protected:
    /// The counter that feels it land.
    virtual ROOT_ResourceId HighlightTargetPosition(const Vector3& destination) const;
    virtual Routine AnimateFlyingObject();

private:
    void SetFlightParameters(Vector2 from, Vector2 to, Action onArrival, bool peakInX,
                             FlyingAnimationType animation);
    Routine AppearAtLast();
    void PlayFlyAnimation(float seconds);
    void StartPulse(float seconds);
    void StartFade(float seconds);
    void ShowSprite();
    void TargetReached();
    Routine Leave();
    void PlayState(const char* state) const;

    FlyingObjectType flyingObjectType = FlyingObjectType::Item;
    FlyingAnimationType _flyingAnimationType = FlyingAnimationType::NONE;
    Vector2 _beginPos;
    Vector2 _endPos;
    Vector3 _to;
    Action _callback;
    std::vector<Ref<Sprite>> sprites;
    std::size_t spriteIndex = 0;
    float timeForChangeSprite = 0;
    FadeType fade = FadeType::None;
    bool scale = false;
    bool scaleImage = true;
    bool _peakInX = false;
    bool hasAppeared = false;
    bool targetReached = false;
    float flown = 0;  ///< the share of its way
};

}  // namespace Root
