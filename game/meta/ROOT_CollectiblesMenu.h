#pragma once

#include "game/ui/Menu.h"

namespace Root {

/// The controls over a scene with collectibles. There are none yet.
class ROOT_CollectiblesMenu : public Menu {
    DESCRIBED(ROOT_CollectiblesMenu, Menu)
};

}  // namespace Root
