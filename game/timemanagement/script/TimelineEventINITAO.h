#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace TimeManagement {

/// INIT_AO: somebody whom the script has brought in begins to help with a skill of their own.
class TimelineEventINITAO : public Root::TimelineEvent {
public:
    TimelineEventINITAO(const std::string& actorWithParams, std::string place);
    void Skip() override { TryPlaying(); }

protected:
    bool TryPrepareForPlay() override;
    void Play() override { Finish(); }

private:
    void Employ(Object& person, std::size_t role) const;

    const std::string actor;
    const std::string place;  ///< at home there
};

}  // namespace TimeManagement
