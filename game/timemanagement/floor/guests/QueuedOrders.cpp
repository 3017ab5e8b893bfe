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

void QueuedOrders::ListenToScript() {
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
    const int* const last = TM_Managers::Timeline()->CustomerQueuedOrderPlayed.Find(guest.TimelineId);
    return last && *last >= guest.CurrentOrderIndex();
}

void QueuedOrders::WaitAt(TM_OrderTarget* waitingTarget) {
    if (IsReleased()) return guest.PlayNextOrder(false);
    if (waitingTarget == guest.CurrentTarget) return BeginWaiting();
    LeavePlaceFor(waitingTarget);
    guest.GoToOrderPoint(waitingTarget);
}

void QueuedOrders::LeavePlaceFor(const TM_OrderTarget* next) {
    if (!guest.OrderTarget || next == guest.OrderTarget) return;
    const Ref<TM_OrderTarget> left = std::exchange(guest.OrderTarget, nullptr);
    guest.FollowersRelease();
    left->StandUp(guest);
    if (left->cleanable && !left->stayOccupied) left->SetDirty(true);
    left->TryRelease();
}

void QueuedOrders::BeginWaiting() {
    guest.IsWaitingForQueuedOrder = true;
    guest.Idle("");
    if (auto* const place = dynamic_cast<TM_OrderTarget*>(guest.CurrentTarget.Get()))
        Root::GameplayRoutines::StartGameplayCoroutine(guest, place->Occupy());
    Check();
}

void QueuedOrders::Check() {
    if (!guest.IsWaitingForQueuedOrder || !IsReleased()) return;
    const bool isInQueue = !dynamic_cast<TM_OrderTarget*>(guest.CurrentTarget.Get());
    guest.PlayNextOrder(isInQueue);
}

}  // namespace TimeManagement
