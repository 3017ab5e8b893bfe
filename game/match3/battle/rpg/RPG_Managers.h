#pragma once

#include "game/Forward.h"
#include "game/mechanics/GenreManagers.h"

namespace RPG {

class RPG_BriefingManager;
class RPG_DebugManager;
class RPG_LevelDescriptionManager;
class RPG_SummaryManager;

/// The way to what a game of duels has in place of the framework's own managers, for those who need more of them.
class RPG_Managers : Mechanics::GenreManagers {
public:
    static Ref<RPG_BriefingManager> BriefingManager();
    static Ref<RPG_SummaryManager> SummaryManager();
    static Ref<RPG_LevelDescriptionManager> LevelDescriptionManager();
    static Ref<RPG_DebugManager> DebugManager();
};

}  // namespace RPG
