#pragma once

#include <string>
#include <vector>

#include "game/timeline/events/TimelineEvent.h"

namespace TimeManagement {

/// INIT_SC: somebody of the story sits down, with company, and from now on may be given orders like a guest.
class TimelineEventINITSC : public Root::TimelineEvent {
public:
    TimelineEventINITSC(std::vector<std::string> actors, std::string place)
        : actors(std::move(actors)), place(std::move(place)) {}
    void Skip() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override { Finish(); }

private:
    Object* Find(const std::string& name) const;

    const std::vector<std::string> actors;  ///< the guest, and then the company
    const std::string place;
};

}  // namespace TimeManagement
