/*
 * Each getter asks Locate for its manager by type. The header only declares the four classes, so
 * the functions stand here, where the full definitions are included; a new manager needs its
 * include here too.
 */
#include "game/match3/battle/rpg/RPG_Managers.h"

#include "game/match3/battle/rpg/RPG_BriefingManager.h"
#include "game/match3/battle/rpg/RPG_DebugManager.h"
#include "game/match3/battle/rpg/RPG_LevelDescriptionManager.h"
#include "game/match3/battle/rpg/RPG_SummaryManager.h"

namespace RPG {

Ref<RPG_BriefingManager> RPG_Managers::BriefingManager() {
    return Locate<RPG_BriefingManager>();
}
Ref<RPG_SummaryManager> RPG_Managers::SummaryManager() {
    return Locate<RPG_SummaryManager>();
}
Ref<RPG_LevelDescriptionManager> RPG_Managers::LevelDescriptionManager() {
    return Locate<RPG_LevelDescriptionManager>();
}
Ref<RPG_DebugManager> RPG_Managers::DebugManager() {
    return Locate<RPG_DebugManager>();
}

}  // namespace RPG
