#include "game/timemanagement/floor/guests/HotelWait.h"

#include "engine/scene/Time.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"

namespace TimeManagement {

void HotelWait::OfferRooms(const TM_OrderTarget& wanted) {
    const auto rooms = TM_OrderTargetChangingRoom::FreeHotelRooms();
    const TM_CustomerTarget* const next = guest.CurrentTarget ? guest.CurrentTarget.Get() : &wanted;
    if (rooms.empty() || !dynamic_cast<const TM_OrderTargetChangingRoom*>(next)) return;
    guest.CurrentTarget = nullptr;
    guest.IsWaitingForHotelRoom = guest.HotelMechanic = true;
    for (const TM_OrderTargetChangingRoom* const room : rooms) room->ToggleOutline(true);
    bubble = guest.ShowBubble({.Argument = Ref<Sprite>(GuestBubbles::ExclamationMark()),
                               .Type = Root::BubbleType::Fill,
                               .TryToTakeFromPool = false});
    ShowTime();
    guest.satisfactionDropAllowed = true;
    guest.Start(RunDown(), running);
}

void HotelWait::ShowTime() const {
    if (bubble) bubble->SetMood(secondsLeft);
}

Routine HotelWait::RunDown() {
    for (; secondsLeft > 0; co_await NextFrame()) secondsLeft -= engine::Time::Delta();
    guest.Satisfaction = 0;
    guest.IsWaitingForHotelRoom = false;
    TM_OrderTargetChangingRoom::HideOutlines();
}

Routine HotelWait::PlayOrderOnceARoomIsFree() const {
    while (TM_OrderTargetChangingRoom::FreeHotelRooms().empty()) {
        guest.satisfactionDropAllowed = true;
        co_await NextFrame();
    }
    guest.PlayOrder(*guest.Order, false);
}

}  // namespace TimeManagement
