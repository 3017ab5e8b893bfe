#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// The map with its places. There is none yet.
class ROOT_MapController : public engine::Component {
    DESCRIBED(ROOT_MapController, engine::Component)
public:
    std::string RequiredLevelToUnlockBy;  ///< the numbers of the levels that open the one last tried
};

}  // namespace Root
