/*
 * Turns a clock time into what a tween shows at that moment. GoTo and GoBackTo set the clock and
 * hand over to ShowPresent, which works out the round and the share in it, then runs the steps.
 * Reaching the end leads to Finish, a break to Kill; both take the farewells out before running
 * them, so that they run once.
 */
#include "engine/motion/TweenState.h"

#include <algorithm>
#include <limits>

#include "engine/base/Log.h"
#include "engine/motion/Tweens.h"

namespace engine {

double TweenState::End() const {
    return times < 0 ? std::numeric_limits<double>::infinity() : delay + seconds * times;
}

std::string TweenState::Name() const {
    const std::string whose = owner ? owner->ReferenceName() : "";
    return whose.empty() ? "tween" : "tween of " + whose;
}

void TweenState::GoTo(double newTime) {
    if (isKilled || IsLost()) {
        // A tween that has lost its object ends here without running its farewells.
        isOver = isKilled = true;
        return;
    }
    time = std::min(newTime, End());
    if (time < delay) return;
    ShowPresent(true);
    if (!isOver && time >= End() && !IsLost()) Finish(true);
}

void TweenState::GoBackTo(double newTime) {
    if (isKilled || IsLost()) return;
    isOver = false;
    time = std::max(newTime, 0.0);
    if (hasBegun) ShowPresent(false);
}

void TweenState::TurnBack() {
    isGoingBack = true;
    // Only the present share is covered again: with delay 1, seconds 2 and way 0.75 the time
    // becomes 2.5, which leaves 1.5 down to the delay.
    time = delay + way * seconds;
    round = 0;
}

void TweenState::ShowPresent(bool isForwards) {
    if (!isMover) World::Part<Tweens>().Claim(*this);
    if (isKilled) return;  // the one that it replaced said so in its farewell
    if (!std::exchange(hasBegun, true)) Begin();

    const double rounds = seconds > 0 ? std::max(time - delay, 0.0) / seconds : 0;
    constexpr int never = 1'000'000'000;
    const int last = (times < 0 ? never : std::max(times, 1)) - 1;
    // The cap keeps the end inside the last round: with delay 1, seconds 2 and times 3, time 7
    // gives 3 rounds but round 2, shown with share 1.
    const int newRound = seconds > 0 ? static_cast<int>(std::min<double>(rounds, last)) : last;
    const auto isBack = [this](int one) { return isThereAndBack && one % 2 == 1; };
    if (newRound > round && seconds > 0) {  // a sequence has to reach the turn, however long the frame is
        Show(Eased(ease, isBack(round) ? 0.0F : 1.0F));
        if (!isThereAndBack) Show(0);
    }
    round = newRound;
    const double inRound = isForwards && time >= End() ? 1 : seconds > 0 ? rounds - round : 0;
    way = isBack(round) ? 1 - inRound : inRound;
    Show(Eased(ease, static_cast<float>(way)));
    if (!isKilled && !IsLost()) Run(steps);
}

void TweenState::Complete() {
    isGoingBack = false;
    // An endless tween needs a number of rounds first, as its End is infinite.
    if (times < 0) times = round + 1;
    GoTo(End());
}

void TweenState::Finish(bool isAtEnd) {
    isOver = true;
    if (isAtEnd) Run(ends);
    Run(std::exchange(farewells, {}));
}

void TweenState::Kill() {
    if (std::exchange(isKilled, true) || std::exchange(isOver, true) || IsLost()) return;
    Run(std::exchange(farewells, {}));
}

void TweenState::Run(const Calls& calls) const {
    for (const Tween::Call& call : calls) {
        try {
            call();
        } catch (...) {
            Log::Exception(Name());
        }
    }
}

}  // namespace engine
