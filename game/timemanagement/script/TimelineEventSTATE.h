#pragma once

#include <string>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace TimeManagement {

/// STATE: what all guests of a group wear from now on when they come in, such as coats in the rain.
class TimelineEventSTATE : public Root::InstantTimelineEvent {
public:
    TimelineEventSTATE(std::string group, std::string attachment)
        : group(std::move(group)), attachment(std::move(attachment)) {}

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    const std::string group;
    const std::string attachment;
};

}  // namespace TimeManagement
