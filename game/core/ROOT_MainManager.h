#pragma once

#include "engine/scene/Component.h"
#include "game/core/CONSTANTS.h"

namespace Root {

class ROOT_MainConfig;

/// The conductor: it brings the game from its first frame to its first screen, and from one screen to another.
class ROOT_MainManager : public engine::Component {
    DESCRIBED(ROOT_MainManager, engine::Component)
public:
    static inline engine::Ref<ROOT_MainConfig> Config;  ///< from the moment it is initialised
    static inline Root::DebugData DebugData;
};

}  // namespace Root
