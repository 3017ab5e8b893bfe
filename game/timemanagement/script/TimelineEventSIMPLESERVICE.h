#pragma once

#include "game/timemanagement/script/TimelineEventORDER.h"

namespace TimeManagement {

/// SIMPLE_SERVICE: a guest comes for something that a worker does on the spot, and may then go on to another place:
///
///     NewsRack(tgt=Table1)
class TimelineEventSIMPLESERVICE : public TimelineEventORDER {
public:
    using TimelineEventORDER::TimelineEventORDER;
    static constexpr const char* NAME = "SIMPLE_SERVICE";

    Ref<TM_OrderTarget> afterServiceOrderTarget;

protected:
    bool TryPrepareForPlay() override;
};

}  // namespace TimeManagement
