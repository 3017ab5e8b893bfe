#pragma once

#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {
class Bubble;
}

namespace TimeManagement {

class TM_Customer;
class TM_CustomerTarget;

/// A guest of a hotel who waits for a room. The player chooses it, before the time in the bubble has run out.
class HotelWait {
public:
    explicit HotelWait(TM_Customer& guest) : guest(guest) {}

    void Init();
    /// Lets the player choose among those that are free, if the guest is about to go to a room.
    bool TryOfferRooms(const TM_CustomerTarget& next);
    bool IsWaitingForHotelRoom() const { return isWaiting; }
    /// Rooms have been offered to this guest.
    bool HotelMechanic() const { return isHotelGuest; }
    /// A room has been chosen, or the guest no longer wants one.
    void StopHotelTimer();
    void ShowTime() const;
    /// Until then the guest stays at its place, as long as patience lasts.
    Routine PlayOrderOnceARoomIsFree() const;

private:
    Routine RunDown();

    TM_Customer& guest;
    Ref<Root::Bubble> bubble;
    float secondsLeft = 0;
    bool isWaiting = false;
    bool isHotelGuest = false;
    Running running;
};

}  // namespace TimeManagement
