/*
 * Finds the configuration objects in the loaded scene, keeps references to them and then
 * initialises them. The main configuration is required and goes first; without the others Init()
 * still runs to its end.
 */
#include "game/data/ROOT_ConfigManager.h"

#include <stdexcept>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/IConfig.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/DebugLogConfig.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/ServicesConfig.h"

namespace Root {

LOCATED_AS(ConfigManager, ROOT_ConfigManager)
DESCRIBE(ROOT_ConfigManager) {}

void ROOT_ConfigManager::Init() {
    MainConfig = engine::Find<ROOT_MainConfig>();
    if (!MainConfig) throw std::runtime_error("MainConfig not found!");
    MainConfig->Init();

    // The publishing manager is taken from the main configuration's own object, so it has to be
    // attached to that one.
    PublishingManager = MainConfig->object->Get<IPublishingManager>();
    if (!PublishingManager)
        Report::InspectorError(
            "<color=red> NO PUBLISHING MANAGER CONNECTED </color>|| "
            "Add publishing manager component to main config in config scene");
    LanguageConfig = engine::Find<Root::LanguageConfig>();
    ServicesConfig = engine::Find<Root::ServicesConfig>();
    DebugLogConfig = engine::Find<Root::DebugLogConfig>();
    // The references above are set before this loop, so a config's Init() can already read them
    // from here.
    for (IConfig* const config : engine::FindAll<IConfig>()) config->Init();
    if (!DebugLogConfig) Report::InspectorWarning("Add debug log config to the config scene.");
}

}  // namespace Root
