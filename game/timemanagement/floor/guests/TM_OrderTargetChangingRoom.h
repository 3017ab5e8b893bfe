#pragma once

#include "game/timemanagement/floor/guests/TM_OrderTargetOccupiable.h"

namespace TimeManagement {

/// A room that guests go into to consume: to change, or to stay at a hotel. For a hotel room they wait until the
/// player taps a free one.
class TM_OrderTargetChangingRoom : public TM_OrderTargetOccupiable {
    DESCRIBED(TM_OrderTargetChangingRoom, TM_OrderTargetOccupiable)
public:
    using Rooms = std::vector<TM_OrderTargetChangingRoom*>;

    Ref<Root::ROOT_PathTarget> insideTarget;
    std::vector<Ref<Root::ROOT_PathTarget>> followersInsideTargets;
    Ref<Object> outline;  ///< around a free room while somebody waits for one

    TM_OrderTargetChangingRoom() { type = OrderTargetType::ChangingRoom; }

    bool IsFree() const { return !IsOccupied && !IsDirty; }
    void ToggleOutline(bool active) const;
    /// Nobody, or the first one who waits for a hotel room.
    static TM_Customer* TryGetAnyWaitingCustomer();
    void HandleWaitingCustomer(TM_Customer* customer);

    /// Those hotel rooms of the level that a guest could have now; false when there is none.
    static bool TryGetAvailableHotelRooms(Rooms& rooms);
    static void HideOutlines();

    Routine Consume() override;
};

}  // namespace TimeManagement
