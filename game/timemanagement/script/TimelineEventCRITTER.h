#pragma once

#include <deque>
#include <string>
#include <vector>

#include "game/timeline/events/TimelineEvent.h"

namespace TimeManagement {

/// CRITTER: from now on these hidden animals peep out, one of them at once if so wanted.
class TimelineEventCRITTER : public Root::TimelineEvent {
public:
    TimelineEventCRITTER(std::vector<std::string> names, const std::deque<std::string>& args);

    void Init(std::string name, Root::ROOT_Timeline& timeline, float delay, int sourceRow) override;
    void Skip() override;

protected:
    void Play() override { Skip(); }

private:
    const std::vector<std::string> names;
    const bool instantShow;
    const bool dontHide;
};

}  // namespace TimeManagement
