#pragma once

#include "game/timemanagement/floor/guests/TM_OrderTargetOccupiable.h"

namespace TimeManagement {

/// A room that guests go into to consume: to change, or to stay at a hotel. For a hotel room they wait until the
/// player taps a free one.
class TM_OrderTargetChangingRoom : public TM_OrderTargetOccupiable {
    DESCRIBED(TM_OrderTargetChangingRoom, TM_OrderTargetOccupiable)
public:
    Ref<Root::ROOT_PathTarget> insideTarget;
    std::vector<Ref<Root::ROOT_PathTarget>> followersInsideTargets;
    Ref<Object> outline;  ///< around a free room while somebody waits for one

    TM_OrderTargetChangingRoom() { type = OrderTargetType::ChangingRoom; }

    void ToggleOutline(bool active) const;
    /// The first one who waits for a hotel room, or nobody.
    static TM_Customer* TryGetAnyWaitingCustomer();
    /// The player has chosen this room for somebody.
    void HandleWaitingCustomer(TM_Customer* customer);

    Routine Consume() override;

    // The level's hotel rooms
    static bool HasHotelRooms();
    static bool HasFreeRoom();
    static std::vector<TM_OrderTargetChangingRoom*> FreeHotelRooms();
    static void HideOutlines();
};

}  // namespace TimeManagement
