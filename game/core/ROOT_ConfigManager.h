#pragma once

#include "engine/scene/Component.h"
#include "game/publisher/IPublishingManager.h"

namespace Root {

class ROOT_MainConfig;

/// Collects the configuration objects of the configuration scene and hands them out.
class ROOT_ConfigManager : public engine::Component {
    DESCRIBED(ROOT_ConfigManager, engine::Component)
public:
    engine::Ref<IPublishingManager> PublishingManager;
    engine::Ref<ROOT_MainConfig> MainConfig;
};

}  // namespace Root
