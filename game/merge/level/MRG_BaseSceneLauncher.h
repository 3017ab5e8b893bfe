#pragma once

#include "game/flow/ROOT_BaseSceneLauncher.h"

namespace Merge {

/// Starts the game with a level of a place in which things are merged.
class MRG_BaseSceneLauncher : public Root::ROOT_BaseSceneLauncher {
    DESCRIBED(MRG_BaseSceneLauncher, Root::ROOT_BaseSceneLauncher)
};

}  // namespace Merge
