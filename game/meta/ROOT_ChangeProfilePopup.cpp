/*
 * Describes the popup to the engine, with no fields listed.
 */
#include "game/meta/ROOT_ChangeProfilePopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_ChangeProfilePopup) {}

}  // namespace Root
