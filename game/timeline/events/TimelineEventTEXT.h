#pragma once

#include <string>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace Root {

/// TEXT: words over the scene, until the next TEXT, which may be empty.
class TimelineEventTEXT : public InstantTimelineEvent {
public:
    explicit TimelineEventTEXT(std::string text) : _text(std::move(text)) {}

protected:
    void Play() override;

private:
    std::string _text;
};

}  // namespace Root
