#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Ref.h"
#include "engine/base/Vector.h"
#include "engine/motion/Ease.h"

namespace engine {

class Object;

/// A value on its way. It begins with the frame in which it was made, and is set up in one line:
///
///     MoveTo(*coin, counter, 0.4F).After(0.1F).With(Ease::InBack).Then([this] { AddCoin(); });
///
/// It runs on hidden objects too, and ends silently with a destroyed one. Copies are the same tween. By
/// itself it follows game time, quadratic out.
class Tween {
public:
    Tween& After(float seconds);
    Tween& With(Ease ease);
    Tween& Unscaled(bool on = true);
    /// Runs so many times in all, each time from the start or there and back; -1 is for ever.
    Tween& Repeat(int times, bool thereAndBack = false);
    /// Called at the end of the way; several are called in order. Not when it is killed.
    Tween& Then(std::function<void()> call);
    /// Called exactly once: at the end, or when it is killed.
    Tween& Finally(std::function<void()> call);
    Tween& OnStep(std::function<void()> call);

    void Pause();
    void Play();      ///< forwards
    void PlayBack();  ///< towards the start
    void Rewind();    ///< to the start, and stands there
    void SetSpeed(float factor);
    /// Stops where it is.
    void Kill();
    /// Jumps to the end.
    void Complete();

    bool IsRunning() const;  ///< not over yet; a paused one is running too
    bool IsDone() const { return !IsRunning(); }

private:
    friend class Tweens;
    friend class Sequence;
    struct State;
    std::shared_ptr<State> state;
};

/// Tweens one after another and side by side, steered as one.
///
///     Sequence().Add(ScaleTo(*star, 1.2F, 0.1F)).Join(FadeTo(*glow, 1, 0.1F)).Add(ScaleTo(*star, 1,
///     0.2F)).Start();
class Sequence {
public:
    Sequence& Add(Tween tween);   ///< after all that came before
    Sequence& Join(Tween tween);  ///< together with the one before
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> call);
    Tween Start();

private:
    struct Part {
        float at;
        Tween tween;
    };
    std::vector<Part> parts;
    float lastStart = 0;
    float length = 0;
};

/// Any value through a setter, for as long as the owner is there.
Tween Change(Referable& owner, float from, float to, float seconds, std::function<void(float)> set);
Tween Change(Referable& owner, Vector2 from, Vector2 to, float seconds, std::function<void(Vector2)> set);

// The end is fixed when the tween is made; the start is where the object is when the tween begins.
Tween MoveTo(Object& object, Vector2 worldPosition, float seconds);
Tween MoveLocallyTo(Object& object, Vector2 position, float seconds);
Tween MoveAnchoredTo(Object& object, Vector2 anchoredPosition, float seconds);
/// Smoothly through all points, from where it is.
Tween MoveAlong(Object& object, std::vector<Vector2> worldPoints, float seconds);
Tween ScaleTo(Object& object, float scale, float seconds);
Tween ScaleTo(Object& object, Vector2 scale, float seconds);
Tween TurnTo(Object& object, float degrees, float seconds);
/// Of the group on the object, else of the picture or text on it.
Tween FadeTo(Object& object, float alpha, float seconds);
Tween ColorTo(Object& object, const Color& color, float seconds);

/// A blow that swings out and comes back to where it began, also when one follows upon another.
/// Vibrato counts the swings; elasticity from 0 to 1 says how far they go back beyond the middle.
Tween PunchPosition(Object& object, Vector2 strength, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchScale(Object& object, Vector2 strength, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchRotation(Object& object, float degrees, float seconds, int vibrato = 10, float elasticity = 1);
Tween Shake(Object& object, float strength, float seconds, int vibrato = 10);

/// Ends every tween of this object, or of any other owner.
void KillTweens(const Referable& owner);

}  // namespace engine
