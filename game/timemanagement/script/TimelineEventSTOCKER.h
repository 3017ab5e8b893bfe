#pragma once

#include <string>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace TimeManagement {

class TM_Stocker;

/// STOCKER: how much a station has left: "4", or so much more or less than now: "+2", "-2".
class TimelineEventSTOCKER : public Root::InstantTimelineEvent {
public:
    TimelineEventSTOCKER(std::string stockerName, std::string change)
        : stockerName(std::move(stockerName)), change(std::move(change)) {}

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    const std::string stockerName;
    const std::string change;
    Ref<TM_Stocker> stocker;
    int count = 0;
};

}  // namespace TimeManagement
