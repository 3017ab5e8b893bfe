/*
 * Raises the one event that the type selects, with the argument stored for it.
 */
#include "game/debug/ROOT_DebugClick.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_DebugClick) {
    FIELDS(type, basicEvent, stringEvent, stringArgument, intEvent, intArgument);
    CALLS(CallEvent);
}

void ROOT_DebugClick::CallEvent() {
    // A number outside the enum raises nothing.
    switch (type) {
        case EventType::Basic: return basicEvent.Raise();
        case EventType::String: return stringEvent.Raise(stringArgument);
        case EventType::Int: return intEvent.Raise(intArgument);
    }
}

}  // namespace Root
