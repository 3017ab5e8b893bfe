#pragma once

#include <string>
#include <vector>

#include "game/timeline/events/InstantTimelineEvent.h"

namespace Root {

class ROOT_Movement;

/// ATTACH: things and people go wherever somebody goes; DETACH ends that.
class TimelineEventATTACH : public InstantTimelineEvent {
public:
    TimelineEventATTACH(std::string masterName, std::vector<std::string> slaveNames, bool attaches)
        : _masterName(std::move(masterName)), _slaveNames(std::move(slaveNames)), _attaches(attaches) {}

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    std::string _masterName;
    std::vector<std::string> _slaveNames;
    bool _attaches;
    Ref<ROOT_Movement> _master;
};

}  // namespace Root
