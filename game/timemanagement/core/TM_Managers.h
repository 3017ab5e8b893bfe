#pragma once

#include "game/Forward.h"
#include "game/mechanics/GenreManagers.h"

namespace TimeManagement {

class TM_Autoplay;
class TM_BalanceManager;
class TM_ConfigManager;
class TM_DebugManager;
class TM_EventManager;
class TM_GameplayCore;
class TM_LevelManager;
class TM_MainManager;
class TM_OperativeActionManager;
class TM_OrderManager;
class TM_Timeline;
class TM_UIManager;

/// The way to the managers of the genre in which guests are served. Each may be absent: ask where it is needed, and
/// don't keep the answer.
///
/// A manager's source file says TM_LOCATED_AS, so that nobody has to know all of them.
class TM_Managers : Mechanics::GenreManagers {
public:
    static Ref<TM_MainManager> MainManager();
    static Ref<TM_ConfigManager> ConfigManager();
    static Ref<TM_EventManager> EventManager();
    static Ref<TM_LevelManager> LevelManager();
    static Ref<TM_GameplayCore> GameplayCore();
    static Ref<TM_OrderManager> OrderManager();
    static Ref<TM_OperativeActionManager> OperativeActionManager();
    static Ref<TM_UIManager> UIManager();
    static Ref<TM_BalanceManager> BalanceManager();
    static Ref<TM_Autoplay> Autoplay();
    static Ref<TM_DebugManager> DebugManager();

    /// Of the present level. The first one stays as long as it exists; false for another.
    static Ref<TM_Timeline> Timeline();
    static bool SetTimeline(TM_Timeline& timeline);
};

}  // namespace TimeManagement

/// In the source file of a manager: TM_LOCATED_AS(OrderManager, TM_OrderManager)
#define TM_LOCATED_AS(Name, Class)   \
    Ref<Class> TM_Managers::Name() { \
        return Locate<Class>();      \
    }
