#pragma once

#include "engine/scene/Component.h"
#include "game/publisher/IPublishingManager.h"

namespace Root {

class DebugLogConfig;
class LanguageConfig;
class ROOT_MainConfig;
class ROOT_AchievementsConfig;
class ROOT_UIConfig;
class ServicesConfig;

/// Collects the configuration objects of the configuration scene and hands them out.
class ROOT_ConfigManager : public engine::Component {
    DESCRIBED(ROOT_ConfigManager, engine::Component)
public:
    engine::Ref<IPublishingManager> PublishingManager;
    engine::Ref<ROOT_MainConfig> MainConfig;
    engine::Ref<Root::LanguageConfig> LanguageConfig;
    engine::Ref<Root::ServicesConfig> ServicesConfig;
    engine::Ref<Root::DebugLogConfig> DebugLogConfig;
    engine::Ref<ROOT_AchievementsConfig> AchievementsConfig;
    engine::Ref<ROOT_AchievementsConfig> StoryAchievementsConfig;
    engine::Ref<ROOT_UIConfig> UIConfig;

    /// Once, when the configuration scene is there.
    void Init();
};

}  // namespace Root
