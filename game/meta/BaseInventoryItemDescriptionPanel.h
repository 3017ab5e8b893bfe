#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Shows what an item is; each genre has its own. There is none yet.
class BaseInventoryItemDescriptionPanel : public Component {
    DESCRIBED(BaseInventoryItemDescriptionPanel, Component)
public:
};

}  // namespace Root
