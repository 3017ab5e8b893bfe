#include "game/scenery/EventHandler.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(EventHandler) {
    FIELDS(_action);
    CALLS(OnTriggerEvent);
}

}  // namespace Root
