/*
 * Runs several tweens as one. Add, Join, Wait and Call lay the parts out on a common time line,
 * and Start hands the whole to Tweens like a single tween. With each step Show turns the share
 * into the sequence's own time and sets the parts that are due by it. A part points back to its
 * sequence through whole, which keeps it out of a second one.
 */
#include <algorithm>
#include <ranges>

#include "engine/base/Log.h"
#include "engine/motion/Tweens.h"

namespace engine {

/// Sets the clocks of its parts by its own: forwards in their order, and backwards against it, so that the
/// first one has the last word on where things began.
class SequenceState : public TweenState {
public:
    struct Part {
        double start;
        std::shared_ptr<TweenState> tween;
    };

    explicit SequenceState(Referable* owner) : TweenState(owner, Moved::Nothing) { ease = Ease::Linear; }
    // Tween handles elsewhere may keep a part alive longer than this, so parts are marked as
    // finished for good and lose their plain pointer to the sequence.
    ~SequenceState() override {
        for (const Part& part : parts) {
            part.tween->isOver = part.tween->isKilled = true;
            part.tween->whole = nullptr;
        }
    }

    void Kill() override {
        if (!isOver)
            for (const Part& part : parts) part.tween->Kill();
        TweenState::Kill();
    }

    bool IsLost() const override {
        if (owner.IsLost()) return true;
        // Parts without an owner, such as the moments of Call, neither keep a sequence alive nor
        // end it.
        const auto isThere = [](const Part& part) { return part.tween->owner && !part.tween->IsLost(); };
        return !owner && std::ranges::any_of(parts, [](const Part& part) { return part.tween->IsLost(); }) &&
               std::ranges::none_of(parts, isThere);
    }

    bool Moves(const Referable& one) const override {
        return TweenState::Moves(one) ||
               std::ranges::any_of(parts, [&](const Part& part) { return part.tween->Moves(one); });
    }

    std::vector<Part> parts;

protected:
    void Show(float share) override {
        const double before = std::exchange(now, share * seconds);
        if (now >= before) {
            for (const Part& part : parts) {
                // A callback of the part before may have killed the whole sequence.
                if (isKilled) return;
                const bool isDue = part.start <= now && !part.tween->isOver;
                // At the end each part due gets its own exact end, as now - part.start could fall
                // just short of it through rounding.
                if (isDue) part.tween->GoTo(share >= 1 ? part.tween->End() : now - part.start);
            }
        } else {
            for (const Part& part : std::views::reverse(parts))
                if (part.start <= before && now - part.start < part.tween->End())
                    part.tween->GoBackTo(now - part.start);
        }
    }

private:
    double now = 0;
};

namespace {

/// Only its callback counts.
class Moment : public TweenState {
public:
    Moment() : TweenState(nullptr, Moved::Nothing) {}

protected:
    void Show(float) override {}
};

}  // namespace

Sequence::Sequence(Referable* owner) : state(std::make_shared<SequenceState>(owner)) {}

Sequence& Sequence::AddAt(double start, const Tween& tween) {
    if (!tween.state || tween.state->whole) return *this;
    if (tween.state->times < 0) {
        Log::Warning("{}: what runs for ever can't be a part of a sequence, and runs once", tween.state->Name());
        tween.state->times = 1;
    }
    tween.state->whole = state.get();
    state->parts.push_back({start, tween.state});
    // The longest part decides: after one of 0.1 seconds, adding one of 0.2 starts it at 0.1 and
    // makes the whole 0.3 long; joining one of 0.5 to that makes it 0.6.
    state->seconds = std::max(state->seconds, start + tween.state->End());
    lastStart = start;
    return *this;
}

Sequence& Sequence::Add(const Tween& tween) {
    return AddAt(state->seconds, tween);
}

Sequence& Sequence::Join(const Tween& tween) {
    return AddAt(lastStart, tween);
}

Sequence& Sequence::Wait(float seconds) {
    // The last start moves too, so a Join after a Wait begins when the wait is over.
    lastStart = state->seconds += seconds;
    return *this;
}

Sequence& Sequence::Call(Tween::Call call) {
    Tween moment;
    moment.state = std::make_shared<Moment>();
    return Add(moment.Then(std::move(call)));
}

Tween Sequence::Start() {
    return Tweens::Start(state);
}

}  // namespace engine
