/*
 * Gives the abstract base its type description, with no fields.
 */
#include "game/mechanics/ROOT_InteractableObject.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_InteractableObject) {}

}  // namespace Root
