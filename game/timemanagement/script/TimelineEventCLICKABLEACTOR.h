#pragma once

#include <string>
#include <vector>

#include "game/timeline/events/InstantTimelineEvent.h"

/// The rows of somebody whom the player sends home by a tap: one says who it is, others where they want to go.

namespace TimeManagement {

/// CLICKABLE_ACTOR: from now on a tap sends somebody home.
class TimelineEventCLICKABLEACTOR : public Root::InstantTimelineEvent {
public:
    TimelineEventCLICKABLEACTOR(std::string actor, std::string home, bool ignoreClicksBetweenStops)
        : actor(std::move(actor)), home(std::move(home)), ignoreClicksBetweenStops(ignoreClicksBetweenStops) {}

protected:
    void Play() override;

private:
    const std::string actor;
    const std::string home;
    const bool ignoreClicksBetweenStops;
};

/// TRY_REACH_TARGET: they set out, from stop to stop.
class TimelineEventTRYREACHTARGET : public Root::InstantTimelineEvent {
public:
    using Words = std::vector<std::string>;
    TimelineEventTRYREACHTARGET(Words actors, Words places, std::string walkAnimation)
        : actors(std::move(actors)), places(std::move(places)), walkAnimation(std::move(walkAnimation)) {}
    void Skip() override { Finish(); }

protected:
    void Play() override;

private:
    const Words actors;  ///< who goes, and then who looks on
    const Words places;
    const std::string walkAnimation;
};

}  // namespace TimeManagement
