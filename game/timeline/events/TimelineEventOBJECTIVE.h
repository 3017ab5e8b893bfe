#pragma once

#include <string>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace Root {

/// OBJECTIVE: tells in the level's small panel what is to be done, with an empty bar if it comes in steps:
/// "(pgf=3)".
class TimelineEventOBJECTIVE : public InstantTimelineEvent {
public:
    TimelineEventOBJECTIVE(std::string text, std::string params)
        : _text(std::move(text)), _params(std::move(params)) {}

protected:
    void Play() override;

private:
    std::string _text;
    std::string _params;
};

}  // namespace Root
