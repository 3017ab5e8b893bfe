/*
 * Enters itself in its genre's model as Autoplay when it starts.
 */
#include "game/mechanics/BaseAutoplay.h"

#include "engine/data/Describe.h"
#include "game/core/MechanicsModel.h"

namespace Mechanics {

DESCRIBE(BaseAutoplay) {}

void BaseAutoplay::Started() {
    Model().Autoplay = this;
}

}  // namespace Mechanics
