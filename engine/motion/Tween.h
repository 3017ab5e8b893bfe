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
class SequenceState;
class TweenState;

/// A value on its way. It begins with the frame in which it was made, and is set up in one line:
///
///     MoveTo(*coin, counter, 0.4F).After(0.1F).With(Ease::InBack).Then(this, &Purse::AddCoin);
///
/// It runs on hidden objects too, and ends silently with a destroyed one. Copies are the same tween. By
/// itself it follows game time, quadratic out.
///
/// One thing moves one way at a time: a tween that begins to move, scale, turn, fade or colour an object kills
/// the one that did so before, with the whole sequence that it was a part of.
class Tween {
public:
    using Call = std::function<void()>;

    Tween& After(float seconds);
    Tween& With(Ease ease);
    Tween& Unscaled(bool on = true);
    /// Runs so many times in all, each time from the start or there and back; -1 is for ever.
    Tween& Repeat(int times, bool thereAndBack = false);
    /// Called at the end of the way; several are called in order. Not when it is killed.
    Tween& Then(Call call);
    /// Called exactly once: when it is over, or inside the call that kills it.
    Tween& Finally(Call call);
    Tween& OnStep(Call call);
    /// The same for who may be gone before the moving object is: it isn't called then.
    template <class Owner, class What>
    Tween& Then(Owner* owner, What call) {
        return Then(WhileThere(owner, std::move(call)));
    }
    template <class Owner, class What>
    Tween& Finally(Owner* owner, What call) {
        return Finally(WhileThere(owner, std::move(call)));
    }
    template <class Owner, class What>
    Tween& OnStep(Owner* owner, What call) {
        return OnStep(WhileThere(owner, std::move(call)));
    }

    void Pause();
    void Play();      ///< forwards, also when it was over
    void PlayBack();  ///< by the shortest way to the start, where it is over
    void Rewind();    ///< to the start, and stands there until it is played
    void SetSpeed(float factor);
    /// Another goal for a move, which starts again from where it is.
    void ChangeEnd(Vector2 end);
    /// Stops where it is, for good.
    void Kill();
    /// Jumps to the end.
    void Complete();

    bool IsRunning() const;  ///< not over yet; a paused one is running too
    bool IsDone() const { return !IsRunning(); }

private:
    friend class Tweens;
    friend class Sequence;

    /// A lambda, or one of the owner's operations.
    template <class Owner, class What>
    static Call WhileThere(Owner* owner, What call) {
        return [owner = Ref<Owner>(owner), call = std::move(call)] {
            if (!owner) return;
            if constexpr (std::is_member_pointer_v<What>)
                (owner.Get()->*call)();
            else
                call();
        };
    }

    bool CanBeSteered() const;

    std::shared_ptr<TweenState> state;
};

/// Tweens one after another and side by side, steered as one: their own pauses and speeds don't count.
///
///     Sequence().Add(ScaleTo(*star, 1.2F, 0.1F)).Join(FadeTo(*glow, 1, 0.1F))
///               .Add(ScaleTo(*star, 1, 0.2F)).Start();
class Sequence {
public:
    /// It ends with its owner; without one, when all that it moves is gone.
    explicit Sequence(Referable* owner = nullptr);

    Sequence& Add(const Tween& tween);   ///< after all that came before
    Sequence& Join(const Tween& tween);  ///< together with the one before
    Sequence& Wait(float seconds);
    Sequence& Call(Tween::Call call);
    Tween Start();

private:
    Sequence& AddAt(double start, const Tween& tween);

    std::shared_ptr<SequenceState> state;
    double lastStart = 0;
};

/// Any value through a setter, for as long as the owner is there.
Tween Change(Referable& owner, float from, float to, float seconds, std::function<void(float)> set);
Tween Change(Referable& owner, Vector2 from, Vector2 to, float seconds, std::function<void(Vector2)> set);

// The end is fixed when the tween is made; the start is where the object is when the tween begins.
Tween MoveTo(Object& object, Vector2 worldPosition, float seconds);
Tween MoveLocallyTo(Object& object, Vector2 position, float seconds);
Tween MoveAnchoredTo(Object& object, Vector2 anchoredPosition, float seconds);
/// Through all points, from where it is, at one speed.
enum class Course { Smooth, Straight };
Tween MoveAlong(Object& object, std::vector<Vector2> worldPoints, float seconds, Course course = Course::Smooth);
Tween ScaleTo(Object& object, float scale, float seconds);
Tween ScaleTo(Object& object, Vector2 scale, float seconds);
/// The shorter way round.
Tween TurnTo(Object& object, float degrees, float seconds);
/// Of the group on the object, else of the picture or text on it.
Tween FadeTo(Object& object, float alpha, float seconds);
Tween ColorTo(Object& object, const Color& color, float seconds);

/// A blow that swings out and comes back to where it began, also when it is killed or when one follows upon
/// another. Vibrato counts the swings; elasticity from 0 to 1 says how far they go back beyond the middle.
Tween PunchPosition(Object& object, Vector2 strength, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchScale(Object& object, Vector2 strength, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchRotation(Object& object, float degrees, float seconds, int vibrato = 10, float elasticity = 1);
/// The same in all directions.
Tween Shake(Object& object, float strength, float seconds, int vibrato = 10);

/// Ends every tween of this object, or of any other owner.
void KillTweens(const Referable& owner);

}  // namespace engine
