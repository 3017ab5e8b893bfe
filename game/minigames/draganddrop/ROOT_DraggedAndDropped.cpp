/*
 * Registers the five events of a carried thing as fields of its description.
 */
#include "game/minigames/draganddrop/ROOT_DraggedAndDropped.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_DraggedAndDropped) {
    FIELDS(onDroppedOnProper, onDroppedOnWrong, onDroppedNotOnProper, onPickedUp, onReset);
}

}  // namespace Root
