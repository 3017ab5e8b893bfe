#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/level/ExternalPanel.h"

namespace Root {

/// Prepares the briefing before a level. There is none yet.
class ROOT_BriefingManager : public Component {
    DESCRIBED(ROOT_BriefingManager, Component)
public:
    std::vector<Ref<ExternalPanel>> CurrentExternalPanels;
};

}  // namespace Root
