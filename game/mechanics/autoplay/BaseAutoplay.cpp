/*
 * Enters itself in its genre's model on start, so it can be reached from there.
 */
#include "game/mechanics/autoplay/BaseAutoplay.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"

namespace Mechanics {

DESCRIBE(BaseAutoplay) {}

void BaseAutoplay::Started() {
    Model().Autoplay = this;
}

}  // namespace Mechanics
