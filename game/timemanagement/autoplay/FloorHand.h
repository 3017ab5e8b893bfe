#pragma once

#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace TimeManagement {

class OperativeTarget;

/// The hand of somebody who plays by himself: it taps what stands on the floor with the pointer, one thing after
/// the other, and sees whether anybody goes there.
class FloorHand : public engine::Referable {
public:
    /// From now on it hears of whom it sends.
    void Listen();
    /// Waits for its turn, and until nothing covers the thing: the end of a fade, or a notice that goes by itself.
    Routine Tap(Ref<Object> thing);
    /// Where somebody was sent to by the last tap. Guests who want to pay are dealt with at the desk.
    OperativeTarget* Heard() const { return heard; }
    /// Places that were tapped and to which nobody went.
    const std::vector<std::string>& UnheardTaps() const { return unheardTaps; }
    void ForgetUnheardTaps() { unheardTaps.clear(); }

    /// Where it is tapped on the screen: its middle, unless a bubble hangs there.
    static Vector2 PixelOf(const Object& thing);

private:
    /// Ends also with a routine that is stopped.
    struct Turn {
        explicit Turn(FloorHand& hand) : hand(hand) { hand.isTapping = true; }
        Turn(const Turn&) = delete;
        ~Turn() {
            if (hand) hand->isTapping = false;
        }
        const Ref<FloorHand> hand;
    };
    void CheckWhetherHeard(const Object& thing);

    Ref<OperativeTarget> heard;
    std::vector<std::string> unheardTaps;
    bool isTapping = false;
};

}  // namespace TimeManagement
