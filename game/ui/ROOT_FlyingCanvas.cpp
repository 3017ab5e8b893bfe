/*
 * Registers the canvas for description, with no fields of its own listed.
 */
#include "game/ui/ROOT_FlyingCanvas.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_FlyingCanvas) {}

}  // namespace Root
