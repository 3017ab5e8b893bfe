/*
 * Carries out what callers ask of a tween through handles that share one state. The chained
 * setters only write to that state, while Play, PlayBack and Rewind also give it back to Tweens,
 * since a finished tween has to be run again. An empty handle takes these calls and does nothing.
 */
#include "engine/motion/Tween.h"

#include "engine/motion/Tweens.h"

namespace engine {

Tween& Tween::After(float seconds) {
    if (state) state->delay = seconds;
    return *this;
}

Tween& Tween::With(Ease ease) {
    if (state) state->ease = ease;
    return *this;
}

Tween& Tween::Unscaled(bool on) {
    if (state) state->isUnscaled = on;
    return *this;
}

Tween& Tween::Repeat(int times, bool thereAndBack) {
    if (!state) return *this;
    state->times = times;
    state->isThereAndBack = thereAndBack;
    return *this;
}

Tween& Tween::Then(Call call) {
    if (state) state->ends.push_back(std::move(call));
    return *this;
}

Tween& Tween::Finally(Call call) {
    if (state) state->farewells.push_back(std::move(call));
    return *this;
}

Tween& Tween::OnStep(Call call) {
    if (state) state->steps.push_back(std::move(call));
    return *this;
}

void Tween::Pause() {
    if (state) state->isPaused = true;
}

void Tween::Play() {
    if (!CanBeSteered()) return;
    state->isPaused = state->isGoingBack = false;
    // Already finished at its end, so there is no way left; one that finished at its start after
    // PlayBack goes on below.
    if (state->isOver && state->time >= state->End()) return;
    state->isOver = false;
    World::Part<Tweens>().Add(state);
}

void Tween::PlayBack() {
    if (!CanBeSteered()) return;
    state->isPaused = false;
    if (state->isOver && state->isGoingBack) return;
    state->TurnBack();
    state->isOver = false;
    World::Part<Tweens>().Add(state);
}

void Tween::Rewind() {
    if (!CanBeSteered()) return;
    state->TurnBack();
    // Sets the start values at once instead of waiting for the next frame.
    state->GoBackTo(0);
    state->isGoingBack = false;
    state->isPaused = true;
    World::Part<Tweens>().Add(state);
}

void Tween::SetSpeed(float factor) {
    // Never negative: the direction is isGoingBack's business, and a speed of 0 makes it stand
    // still.
    if (state) state->speed = std::max(factor, 0.0F);
}

void Tween::ChangeEnd(Vector2 end) {
    if (IsRunning()) state->ChangeEnd(end);
}

void Tween::Kill() {
    if (const auto kept = state) kept->Kill();  // a callback may forget this tween
}

void Tween::Complete() {
    if (!CanBeSteered() || !IsRunning()) return;
    const auto kept = state;
    kept->Complete();
}

bool Tween::CanBeSteered() const {
    // A killed tween can't be revived, and a part of a sequence has its clock set by the whole, so
    // steering it alone would put the two at odds.
    return state && !state->isKilled && !state->whole;
}

bool Tween::IsRunning() const {
    return state && !state->isOver && !state->IsLost();
}

void KillTweens(const Referable& owner) {
    World::Part<Tweens>().Kill(owner);
}

}  // namespace engine
