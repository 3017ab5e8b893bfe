#pragma once

#include "game/Forward.h"
#include "game/mechanics/GenreManagers.h"

namespace Merge {

class MRG_BalanceManager;
class MRG_BoardManager;
class MRG_ConfigManager;
class MRG_DebugManager;
class MRG_DiaryManager;
class MRG_EnergyManager;
class MRG_EventManager;
class MRG_FlyingManager;
class MRG_HintManager;
class MRG_IOManager;
class MRG_LevelManager;
class MRG_MainManager;
class MRG_MergeManager;
class MRG_MoveOnBoardManager;
class MRG_MoveOnScreenManager;
class MRG_ObjectivesManager;
class MRG_ResourcesManager;
class MRG_SoftFailManager;
class MRG_UIManager;

/// The way to the managers of the merge genre. Each may be absent: ask where it is needed, and don't keep the
/// answer.
///
/// A manager's source file says MRG_LOCATED_AS, so that nobody has to know all of them.
class MRG_Managers : Mechanics::GenreManagers {
public:
    static Ref<MRG_MainManager> MainManager();
    static Ref<MRG_BoardManager> BoardManager();
    static Ref<MRG_IOManager> IOManager();
    static Ref<MRG_MoveOnBoardManager> MoveOnBoardManager();
    static Ref<MRG_MergeManager> MergeManager();
    static Ref<MRG_EnergyManager> EnergyManager();
    static Ref<MRG_EventManager> EventManager();
    static Ref<MRG_DiaryManager> DiaryManager();
    static Ref<MRG_ConfigManager> ConfigManager();
    static Ref<MRG_ResourcesManager> ResourcesManager();
    static Ref<MRG_UIManager> UIManager();
    static Ref<MRG_FlyingManager> FlyingManager();
    static Ref<MRG_MoveOnScreenManager> MoveOnScreenManager();
    static Ref<MRG_BalanceManager> BalanceManager();
    static Ref<MRG_DebugManager> DebugManager();
    static Ref<MRG_ObjectivesManager> ObjectivesManager();
    static Ref<MRG_LevelManager> LevelManager();
    static Ref<MRG_HintManager> HintManager();
    static Ref<MRG_SoftFailManager> SoftFailManager();
};

}  // namespace Merge

/// In the source file of a manager: MRG_LOCATED_AS(BoardManager, MRG_BoardManager)
#define MRG_LOCATED_AS(Name, Class)   \
    Ref<Class> MRG_Managers::Name() { \
        return Locate<Class>();       \
    }
