#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace TimeManagement {

/// INVENTORY: how many goods a worker can carry.
class TimelineEventINVENTORY : public Root::TimelineEvent {
public:
    TimelineEventINVENTORY(std::string worker, int size) : worker(std::move(worker)), size(size) {}

    void Skip() override { TryPlaying(); }

protected:
    bool TryPrepareForPlay() override;
    void Play() override { Finish(); }

private:
    const std::string worker;
    const int size;
};

}  // namespace TimeManagement
