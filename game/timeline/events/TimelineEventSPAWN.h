#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"
#include "game/timeline/events/TimelinePlace.h"

namespace Root {

/// SPAWN: somebody comes into the scene, or takes a new place in it.
class TimelineEventSPAWN : public TimelineEvent {
public:
    TimelineEventSPAWN(std::string actor, TimelinePlace place, std::string initAnimation)
        : _actor(std::move(actor)), _place(std::move(place)), _initAnimation(std::move(initAnimation)) {}

    void Skip() override;
    /// Puts on the player's character what is in its slots.
    static void ToggleItemsOnPlayer(ROOT_Actor& actor);

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    Object* FindOrMake() const;
    void Spawn();

    std::string _actor;
    TimelinePlace _place;
    std::string _initAnimation;
    bool _done = false;
};

}  // namespace Root
