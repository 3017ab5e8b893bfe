/*
 * Runs the time in which a player may choose a room for a hotel guest. Init loads the seconds,
 * TryOfferRooms outlines the free rooms and starts the countdown, and StopHotelTimer ends it. If
 * the time runs out first, the guest's satisfaction drops to zero.
 */
#include "game/timemanagement/floor/guests/HotelWait.h"

#include <utility>

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"

namespace TimeManagement {

// Has to come before TryOfferRooms: secondsLeft starts at zero, with which the countdown would be
// over at once.
void HotelWait::Init() {
    secondsLeft = Root::Managers::BalanceManager()->GetValueForObject(TM_MasterValuesNames::HOTEL_BUBBLE_TIMER,
                                                                      *guest.object);
}

bool HotelWait::TryOfferRooms(const TM_CustomerTarget& next) {
    const auto rooms = TM_OrderTargetChangingRoom::FreeHotelRooms();
    // Nothing has been changed yet at this point, so after false the guest can go on as if no
    // rooms had been considered.
    if (rooms.empty() || !dynamic_cast<const TM_OrderTargetChangingRoom*>(&next)) return false;
    isWaiting = isHotelGuest = true;
    for (const TM_OrderTargetChangingRoom* const room : rooms) room->ToggleOutline(true);
    bubble = guest.ShowBubble({.Argument = Ref<Sprite>(GuestBubbles::ExclamationMark()),
                               .Type = Root::BubbleType::Fill,
                               .TryToTakeFromPool = false});
    ShowTime();
    guest.patience.AllowSatisfactionDrop(true);
    guest.Start(RunDown(), running);
    return true;
}

void HotelWait::StopHotelTimer() {
    // Makes a second call harmless: the countdown and the outlines are touched only while the
    // guest is waiting.
    if (!std::exchange(isWaiting, false)) return;
    running.Stop();
    TM_OrderTargetChangingRoom::HideOutlines();
}

void HotelWait::ShowTime() const {
    if (bubble) bubble->SetMood(secondsLeft);
}

Routine HotelWait::RunDown() {
    // Floor::Delta is taken off once a frame, so the last step may end slightly below zero.
    for (; secondsLeft > 0; co_await NextFrame()) secondsLeft -= Floor::Delta();
    guest.patience.SetSatisfaction(0);
    StopHotelTimer();
}

Routine HotelWait::PlayOrderOnceARoomIsFree() const {
    // Looks again in each frame and keeps allowing satisfaction to drop meanwhile. If a room is
    // free at the start, the order is played without any wait.
    while (TM_OrderTargetChangingRoom::FreeHotelRooms().empty()) {
        guest.patience.AllowSatisfactionDrop(true);
        co_await NextFrame();
    }
    guest.PlayOrder(false);
}

}  // namespace TimeManagement
