/*
 * Advances the running tweens once a frame and settles which of them moves an object. Start and
 * Add put a state in the list, Motion sets its clock, and a tween about to show itself calls
 * Claim, which may kill the one it displaces. Those that are over stay in the list until Motion
 * has gone through it, then leave together.
 */
#include "engine/motion/Tweens.h"

#include "engine/base/Log.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

TweenState& WholeOf(TweenState& part) {
    TweenState* whole = &part;
    while (whole->whole) whole = whole->whole;
    return *whole;
}

}  // namespace

Tweens::~Tweens() {
    // The flags alone are set: no farewells run here.
    for (const auto& tween : running) tween->isOver = tween->isKilled = true;  // some are still held
}

Tween Tweens::Start(std::shared_ptr<TweenState> state) {
    World::Part<Tweens>().Add(state);
    Tween tween;
    tween.state = std::move(state);
    return tween;
}

void Tweens::Add(const std::shared_ptr<TweenState>& state) {
    // Listed twice, a tween would be advanced twice a frame.
    if (!std::exchange(state->isListed, true)) running.push_back(state);
}

void Tweens::Kill(const Referable& owner) {
    for (std::size_t i = 0; i < running.size(); ++i)  // farewells may begin new ones
        if (TweenState& tween = *running[i]; !tween.whole && tween.Moves(owner)) tween.Kill();
}

void Tweens::Claim(TweenState& state) {
    state.isMover = true;
    if (state.moved == Moved::Nothing) return;
    // The shift binds tighter than the xor, so the kind goes into the top byte of the hash.
    TweenState*& mover = movers[state.owner.Hash() ^ static_cast<std::size_t>(state.moved) << 56U];
    TweenState* const old = std::exchange(mover, &state);
    if (!old) return;
    old->isMover = false;
    TweenState& whole = WholeOf(*old);
    // Parts of one sequence may take turns on the same object. A paused rival lives on and claims
    // again when it next shows itself.
    if (&whole != &WholeOf(state) && !old->isOver && !whole.isOver && !whole.isPaused) whole.Kill();
}

void Tweens::Motion() {
    const std::size_t count = running.size();  // new ones begin with the next frame
    bool areSomeOver = false;
    for (std::size_t i = 0; i < count; ++i) {
        TweenState& tween = *running[i];
        if (!tween.isOver && !tween.isPaused && !tween.whole) Advance(tween);
        areSomeOver = areSomeOver || tween.isOver || tween.whole;
    }
    if (areSomeOver) DropThoseThatAreOver();
}

void Tweens::Advance(TweenState& tween) try {
    const double seconds = (tween.isUnscaled ? Time::UnscaledDelta() : Time::Delta()) * tween.speed;
    if (tween.isGoingBack) {
        tween.GoBackTo(std::max(tween.time - seconds, tween.delay));
        // Back at its start a tween runs its farewells but not its ends.
        if (!tween.isOver && tween.time <= tween.delay) tween.Finish(false);
    } else if (seconds > 0 || tween.time >= tween.End()) {
        // While time stands still, only a tween already at its end gets here, so one without
        // length can still finish.
        tween.GoTo(tween.time + seconds);
    }
} catch (...) {
    Log::Exception(tween.Name());
    tween.Kill();
}

void Tweens::DropThoseThatAreOver() {
    const auto isOver = [](const auto& tween) { return tween->isOver || tween->whole; };
    const auto dropped = std::ranges::stable_partition(running, std::not_fn(isOver));
    // This has to happen before the states are released, since movers holds plain pointers.
    std::erase_if(movers, [](const auto& mover) {
        if (!WholeOf(*mover.second).isOver) return false;
        mover.second->isMover = false;
        return true;
    });
    // What their callbacks hold may start and end tweens while it is released.
    const std::vector over(std::move_iterator(dropped.begin()), std::move_iterator(dropped.end()));
    running.erase(dropped.begin(), dropped.end());
    for (const auto& tween : over) tween->isListed = false;
}

}  // namespace engine
