/*
 * Gives the genres their shared settings. The config component hooks itself into the config
 * manager when it starts, and MaxSizeOfPiece() reads it through that manager, with the usual size
 * as the answer if either is absent.
 */
#include "game/mechanics/COMMON_Managers.h"

#include "engine/data/Describe.h"

namespace Common {

DESCRIBE(COMMON_MainConfig) {
    FIELDS(maxSizeOfPiece);
}
DESCRIBE(COMMON_ConfigManager) {
    FIELDS(MainConfig);
}
DESCRIBE(COMMON_EventManager) {}

void COMMON_MainConfig::Started() {
    if (COMMON_ConfigManager* const manager = COMMON_Managers::ConfigManager()) manager->MainConfig = this;
}

Ref<COMMON_ConfigManager> COMMON_Managers::ConfigManager() {
    return Locate<COMMON_ConfigManager>();
}
Ref<COMMON_EventManager> COMMON_Managers::EventManager() {
    return Locate<COMMON_EventManager>();
}

float COMMON_Managers::MaxSizeOfPiece() {
    const COMMON_ConfigManager* const manager = ConfigManager();
    const COMMON_MainConfig* const config = manager ? manager->MainConfig.Get() : nullptr;
    return config ? config->maxSizeOfPiece : COMMON_MainConfig::usualMaxSizeOfPiece;
}

}  // namespace Common
