#pragma once

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// A step that takes no time and that later ones build on: a scene that is skipped plays it too.
class InstantTimelineEvent : public TimelineEvent {
public:
    void Skip() override { TryPlaying(); }
};

}  // namespace Root
