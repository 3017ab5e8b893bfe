#pragma once

#include <string>
#include <vector>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace Root {

class Togglable;

/// TOGGLE and SCENE: a thing or a whole scene takes another state, or somebody puts something on or off.
class TimelineEventTOGGLE : public InstantTimelineEvent {
public:
    TimelineEventTOGGLE(std::string objectName, std::vector<std::string> states)
        : _objectName(std::move(objectName)), _states(std::move(states)) {}

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    bool WouldHidePlay() const;
    void Toggle();

    std::string _objectName;
    std::vector<std::string> _states;
    Ref<Togglable> _togglable;
};

}  // namespace Root
