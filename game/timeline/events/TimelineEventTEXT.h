#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// TEXT: words in the middle of the screen, until the next TEXT, which may be empty.
class TimelineEventTEXT : public TimelineEvent {
public:
    explicit TimelineEventTEXT(std::string text) : _text(std::move(text)) {}

    void Skip() override { TryPlaying(); }

protected:
    bool TryPrepareForPlay() override { return true; }
    void Play() override;
    void NotPlay() override { Finish(); }

private:
    std::string _text;
};

}  // namespace Root
