#pragma once

#include <string>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace Root {

/// ACHIEVEMENT: the story hands out a poster, "poster_1(pop)". With "pop" the player is told at once.
class TimelineEventSTORYACHIEVEMENT : public InstantTimelineEvent {
public:
    explicit TimelineEventSTORYACHIEVEMENT(std::string argument) : argument(std::move(argument)) {}

protected:
    void Play() override;

private:
    std::string argument;
};

}  // namespace Root
