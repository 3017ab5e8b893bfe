#pragma once

#include <string>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace Root {

/// THEME: other music, also when the scene is skipped.
class TimelineEventTHEME : public InstantTimelineEvent {
public:
    explicit TimelineEventTHEME(std::string name) : _name(std::move(name)) {}

protected:
    void Play() override;

private:
    std::string _name;
};

}  // namespace Root
