/*
 * Gives the popup its description, which names no fields or needs.
 */
#include "game/meta/ROOT_PlayerInventoryPopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_PlayerInventoryPopup) {}

}  // namespace Root
