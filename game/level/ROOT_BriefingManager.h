#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/level/ExternalPanel.h"

namespace Root {

/// Prepares the briefing before a level. There is none yet.
class ROOT_BriefingManager : public engine::Component {
    DESCRIBED(ROOT_BriefingManager, engine::Component)
public:
    std::vector<engine::Ref<ExternalPanel>> CurrentExternalPanels;
};

}  // namespace Root
