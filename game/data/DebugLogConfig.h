#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Which places are finished, so that the log viewer shows what is wrong with these and not with the others.
class DebugLogConfig : public Component {
    DESCRIBED(DebugLogConfig, Component)
public:
    bool showLogsForCompletedProject = false;
    bool showLogsForCompletedLocations = false;
    OrderedMap<std::string, bool> locationsCompletionStatus;  ///< by place
};

}  // namespace Root
