#pragma once

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// Does nothing and is over. It keeps the shape of a script where a row can't be played, and stands for rows that
/// only say something of the others, such as CLOCK_TIME.
class TimelineEventDummy : public TimelineEvent {
protected:
    void Play() override { Finish(); }
};

}  // namespace Root
