#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/IPublishingManager.h"

namespace Root {

class DebugLogConfig;
class LanguageConfig;
class ROOT_MainConfig;
class ROOT_AchievementsConfig;
class ROOT_UIConfig;
class ServicesConfig;

/// Collects the configuration objects of the configuration scene and hands them out.
class ROOT_ConfigManager : public Component {
    DESCRIBED(ROOT_ConfigManager, Component)
public:
    Ref<IPublishingManager> PublishingManager;
    Ref<ROOT_MainConfig> MainConfig;
    Ref<Root::LanguageConfig> LanguageConfig;
    Ref<Root::ServicesConfig> ServicesConfig;
    Ref<Root::DebugLogConfig> DebugLogConfig;
    Ref<ROOT_AchievementsConfig> AchievementsConfig;
    Ref<ROOT_AchievementsConfig> StoryAchievementsConfig;
    Ref<ROOT_UIConfig> UIConfig;

    /// Once, when the configuration scene is there.
    void Init();
};

}  // namespace Root
