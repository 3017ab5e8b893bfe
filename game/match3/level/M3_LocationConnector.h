#pragma once

#include "game/mechanics/BaseLocationConnector.h"

namespace Match3 {

/// Tells the level manager of the place in which pieces are matched.
class M3_LocationConnector : public Mechanics::BaseLocationConnector {
    DESCRIBED(M3_LocationConnector, Mechanics::BaseLocationConnector)
};

}  // namespace Match3
