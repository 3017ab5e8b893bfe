#pragma once

#include <list>

#include "engine/motion/Tween.h"

namespace engine {

/// What a tween changes about an object. A new one of the same kind replaces the one before.
enum class Moved : std::uint8_t { Nothing, Place, Scale, Turn, Alpha, Color, PlaceBlow, ScaleBlow, TurnBlow };

/// The inside of a tween: a clock that is set to a time, and shows what that time means. The frame sets the
/// clocks of tweens, and a sequence those of its parts.
class TweenState {
public:
    using Calls = std::list<Tween::Call>;  // a call may add further ones

    TweenState(Referable* owner, Moved moved) : owner(owner), moved(moved) {}
    virtual ~TweenState() = default;
    TweenState(const TweenState&) = delete;
    TweenState& operator=(const TweenState&) = delete;

    void GoTo(double newTime);
    void GoBackTo(double newTime);
    /// Has it go on backwards, without the rounds that it has behind it.
    void TurnBack();
    /// Jumps to the end; what runs for ever ends with its present round.
    void Complete();
    void Finish(bool isAtEnd);
    virtual void Kill();

    /// From the moment it was made, with its delay and all its rounds.
    double End() const;
    /// Nothing is left that it could move.
    virtual bool IsLost() const { return owner.IsLost(); }
    virtual bool Moves(const Referable& one) const { return owner.Get() == &one; }
    virtual void ChangeEnd(Vector2) {}
    std::string Name() const;

    const Ref<Referable> owner;
    const Moved moved;
    Ease ease = Ease::OutQuad;
    bool isThereAndBack = false;
    bool isUnscaled = false;
    bool isPaused = false;
    bool isGoingBack = false;
    bool isOver = false;
    bool isKilled = false;
    bool isListed = false;  ///< the frame has it in its list
    bool isMover = false;   ///< nobody else has moved the same thing since
    int times = 1;
    float speed = 1;
    double delay = 0;
    double seconds = 0;
    double time = 0;
    TweenState* whole = nullptr;  ///< the sequence that sets the clock
    Calls steps, ends, farewells;

protected:
    virtual void Begin() {}
    virtual void Show(float share) = 0;

    bool hasBegun = false;

private:
    void ShowPresent(bool isForwards);
    void Run(const Calls& calls) const;

    int round = 0;
    double way = 0;  ///< the share of it at the present time, before easing
};

}  // namespace engine
