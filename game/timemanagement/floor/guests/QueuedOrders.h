#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"

namespace TimeManagement {

class TM_Customer;
class TM_OrderTarget;

/// Orders of a guest that later rows of the script set free. Until then the guest waits at the place where the next
/// one will be played.
class QueuedOrders : public engine::Referable {
public:
    explicit QueuedOrders(TM_Customer& guest) : guest(guest) {}

    /// Which of the guest's orders they are.
    void SetQueuedOrdersIndexes(std::vector<int> queued) { indexes = std::move(queued); }
    /// By which those rows name the guest.
    void SetTimelineId(const std::string& id);
    /// The guest's present order is one of them.
    bool IsNext() const;
    /// Goes there, unless the row has come already.
    void WaitAt(TM_OrderTarget* waitingTarget);
    /// The guest is at the place.
    void BeginWaiting();
    bool IsWaitingForQueuedOrder() const { return isWaiting; }
    void StopListening();

private:
    bool IsReleased() const;
    void Check();

    TM_Customer& guest;
    std::string timelineId;
    std::vector<int> indexes;
    bool isWaiting = false;
};

}  // namespace TimeManagement
