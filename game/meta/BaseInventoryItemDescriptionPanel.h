#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Shows what an item is; each genre has its own. There is none yet.
class BaseInventoryItemDescriptionPanel : public engine::Component {
    DESCRIBED(BaseInventoryItemDescriptionPanel, engine::Component)
public:
};

}  // namespace Root
