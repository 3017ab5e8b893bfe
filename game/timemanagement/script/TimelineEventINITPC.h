#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace TimeManagement {

class TM_Operative;

/// INIT_PC: somebody comes to work, or begins to work where the intro has left them.
class TimelineEventINITPC : public Root::TimelineEvent {
public:
    explicit TimelineEventINITPC(const std::string& actorWithParams);
    /// Who it is, without what stands in brackets.
    static std::string NameOf(const std::string& actorWithParams);

    void Skip() override { TryPlaying(); }

protected:
    bool TryPrepareForPlay() override;
    void Play() override { Finish(); }

private:
    void Employ(Object& person, Ref<TM_Operative>& slot, int role) const;

    const std::string actor;
    const bool ignoreIdleAnimation;
};

}  // namespace TimeManagement
