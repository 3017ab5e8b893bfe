#pragma once

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// START_LEVEL: play begins. Without an intro before it, this opens the curtain.
class TimelineEventStartLevel : public TimelineEvent {
public:
    static constexpr const char* NAME = "START_LEVEL";

protected:
    void Play() override;
};

}  // namespace Root
