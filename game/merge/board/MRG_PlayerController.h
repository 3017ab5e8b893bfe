#pragma once

#include "game/mechanics/BoardPlayerController.h"

namespace Merge {

/// The players' input in merge levels.
class MRG_PlayerController : public Mechanics::BoardPlayerController {
    DESCRIBED(MRG_PlayerController, Mechanics::BoardPlayerController)
};

}  // namespace Merge
