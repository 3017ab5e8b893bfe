/*
 * Describes the marker's one field, the label of its button.
 */
#include "game/debug/ROOT_DebugButtonsPanel.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_DebugButtonsPanel) {
    FIELDS(buttonName);
}

}  // namespace Root
