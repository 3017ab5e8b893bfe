/*
 * Holds a guest back until the script has played the row that frees its next order. WaitAt sends
 * it to the place or lets it order at once, BeginWaiting marks it as waiting, and Check, called
 * for each queued row played, lets it go on. SetTimelineId connects to the script, and
 * StopListening has to undo this when the guest goes.
 */
#include "game/timemanagement/floor/guests/QueuedOrders.h"

#include <algorithm>

#include "game/core/GameplayRoutines.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/script/TM_Timeline.h"

namespace TimeManagement {

void QueuedOrders::SetTimelineId(const std::string& id) {
    timelineId = id;
    isWaiting = false;
    if (Root::ROOT_Timeline* const script = TM_Managers::LevelManager()->GameplayTimeline())
        script->onQueuedEventPlayed.Connect(this, &QueuedOrders::Check);
}

void QueuedOrders::StopListening() {
    if (Root::ROOT_Timeline* const script = TM_Managers::LevelManager()->GameplayTimeline())
        script->onQueuedEventPlayed.Disconnect(this, &QueuedOrders::Check);
}

bool QueuedOrders::IsNext() const {
    return std::ranges::find(indexes, guest.CurrentOrderIndex()) != indexes.end();
}

bool QueuedOrders::IsReleased() const {
    const int* const last = TM_Managers::Timeline()->CustomerQueuedOrderPlayed.Find(timelineId);
    // One row frees all orders up to its number: after 2, orders 0 to 2 may be played and order 3
    // still waits. With no row played yet, nothing is free.
    return last && *last >= guest.CurrentOrderIndex();
}

void QueuedOrders::WaitAt(TM_OrderTarget* waitingTarget) {
    if (IsReleased()) return guest.PlayOrder(false);
    if (waitingTarget == guest.CurrentTarget()) return BeginWaiting();
    if (guest.OrderTarget()) guest.LeavePlace();
    guest.GoToOrderPoint(waitingTarget);
}

void QueuedOrders::BeginWaiting() {
    isWaiting = true;
    guest.Idle("");
    if (guest.OrderTarget()) Root::GameplayRoutines::StartGameplayCoroutine(guest, guest.OrderTarget()->Occupy());
    // The row may have been played while the guest was walking, when Check ignored it because
    // nobody was waiting yet.
    Check();
}

void QueuedOrders::Check() {
    if (!isWaiting || !IsReleased()) return;
    // Cleared before the order is played, so that another row can't start it a second time.
    isWaiting = false;
    // Without a place the guest still stands in a queue; there its patience runs on, and PlayOrder
    // leaves the moving to the queue.
    const bool isInQueue = !guest.OrderTarget();
    guest.PlayOrder(isInQueue);
}

}  // namespace TimeManagement
