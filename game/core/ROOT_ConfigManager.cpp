/*
 * Finds the configuration objects in the loaded scenes, keeps references to them and initialises
 * those that need it. The main configuration comes first, because nothing goes on without it and
 * the publishing manager is taken from its object. Other parts may be missing: they are skipped or
 * reported, and Init carries on.
 */
#include "game/core/ROOT_ConfigManager.h"

#include <stdexcept>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/DebugLogConfig.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/ServicesConfig.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/platform/ROOT_CameraConfig.h"
#include "game/platform/ThemeConfig.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Root {

LOCATED_AS(ConfigManager, ROOT_ConfigManager)
DESCRIBE(ROOT_ConfigManager) {}

void ROOT_ConfigManager::Init() {
    MainConfig = engine::Find<ROOT_MainConfig>();
    // Throwing here leaves all the later references unset.
    if (!MainConfig) throw std::runtime_error("MainConfig not found!");
    MainConfig->Init();

    PublishingManager = MainConfig->object->Get<IPublishingManager>();
    // Only reported, so PublishingManager can be null after Init and callers have to check it.
    if (!PublishingManager)
        Report::InspectorError(
            "<color=red> NO PUBLISHING MANAGER CONNECTED </color>|| "
            "Add publishing manager component to main config in config scene");
    LanguageConfig = engine::Find<Root::LanguageConfig>();
    UIConfig = engine::Find<ROOT_UIConfig>();
    if (UIConfig) UIConfig->Init();
    ServicesConfig = engine::Find<Root::ServicesConfig>();
    if (AchievementsConfig && CONSTANTS::IF_ENABLE_ACHIEVEMENTS) AchievementsConfig->Init();
    if (StoryAchievementsConfig) StoryAchievementsConfig->Init();
    DebugLogConfig = engine::Find<Root::DebugLogConfig>();
    // Cameras and themes are initialised but not kept here, as this class has no field for them.
    if (ROOT_CameraConfig* cameras = engine::Find<ROOT_CameraConfig>()) cameras->Init();
    if (ThemeConfig* themes = engine::Find<ThemeConfig>()) themes->Init();
    if (!DebugLogConfig) Report::InspectorWarning("Add debug log config to the config scene.");
}

}  // namespace Root
