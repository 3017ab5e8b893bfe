#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// THEME: other music, also when the scene is skipped.
class TimelineEventTHEME : public TimelineEvent {
public:
    explicit TimelineEventTHEME(std::string name) : _name(std::move(name)) {}

    void Skip() override { TryPlaying(); }

protected:
    void Play() override;

private:
    std::string _name;
};

}  // namespace Root
