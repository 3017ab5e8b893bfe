/*
 * Names the fields of DebugLogConfig for the engine's type description.
 */
#include "game/data/DebugLogConfig.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(DebugLogConfig) {
    FIELDS(showLogsForCompletedProject, showLogsForCompletedLocations, locationsCompletionStatus);
}

}  // namespace Root
