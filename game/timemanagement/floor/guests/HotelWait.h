#pragma once

#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {
class Bubble;
}

namespace TimeManagement {

class TM_Customer;
class TM_OrderTarget;

/// A guest of a hotel who waits for a room. The player chooses it, before the time in the bubble has run out.
class HotelWait {
public:
    explicit HotelWait(TM_Customer& guest) : guest(guest) {}

    void Init(float seconds) { secondsLeft = seconds; }
    /// Lets the player choose, also when the room that was wanted is taken.
    void OfferRooms(const TM_OrderTarget& wanted);
    void StopTimer() { running.Stop(); }
    void ShowTime() const;
    /// Where the guest is, as long as patience lasts.
    Routine PlayOrderOnceARoomIsFree() const;

private:
    Routine RunDown();

    TM_Customer& guest;
    Ref<Root::Bubble> bubble;
    float secondsLeft = 0;
    Running running;
};

}  // namespace TimeManagement
