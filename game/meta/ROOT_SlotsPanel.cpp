/*
 * Gives the panel its description; MultiplayerPlayerIndex is not among its fields.
 */
#include "game/meta/ROOT_SlotsPanel.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_SlotsPanel) {}

}  // namespace Root
