/*
 * Declares an instant event that holds the names and the place it was built with until it is
 * played, and keeps the actor between preparation and play.
 */
#pragma once

#include <string>

#include "game/timeline/events/InstantTimelineEvent.h"
#include "game/timeline/events/TimelinePlace.h"

namespace Root {

/// TELEPORT: somebody is somewhere else at once.
class TimelineEventTELEPORT : public InstantTimelineEvent {
public:
    TimelineEventTELEPORT(std::string actor, TimelinePlace place, std::string animationName)
        : _actor(std::move(actor)), _place(std::move(place)), _animationName(std::move(animationName)) {}

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    std::string _actor;
    TimelinePlace _place;
    // If empty, the actor's animation is cleared.
    std::string _animationName;
    Ref<ROOT_Actor> _found;
};

}  // namespace Root
