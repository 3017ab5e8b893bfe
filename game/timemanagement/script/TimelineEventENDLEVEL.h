#pragma once

#include "game/timeline/TimelineBlock.h"
#include "game/timeline/events/TimelineEventDummy.h"

namespace TimeManagement {

/// ENDLEVEL: nobody comes any more, and the last guest is called out. What stands below it in the script isn't
/// played.
class TimelineEventENDLEVEL : public Root::TimelineEventDummy {
public:
    static constexpr const char* NAME = "ENDLEVEL";

    void ConnectToBlock(Root::TimelineBlock& block) override {
        if (!block.events.empty() && block.events.back() == this) block.DontPlayNextBlock();
    }

protected:
    void Play() override;
};

}  // namespace TimeManagement
