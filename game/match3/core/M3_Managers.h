#pragma once

#include "game/Forward.h"
#include "game/mechanics/GenreManagers.h"

namespace Match3 {

class M3_AnimationManager;
class M3_AudioManager;
class M3_BalanceManager;
class M3_BoardManager;
class M3_BriefingManager;
class M3_CharactersManager;
class M3_ConfigManager;
class M3_DebugManager;
class M3_EventManager;
class M3_GameplayCore;
class M3_HintManager;
class M3_LevelFinishManager;
class M3_LevelManager;
class M3_MainManager;
class M3_ObjectivesManager;
class M3_PieceMovementManager;
class M3_PiecesManager;
class M3_PlayerInventoryManager;
class M3_SpellsManager;
class M3_TurnCountDownManager;
class M3_TutorialManager;
class M3_UIManager;

/// The way to the managers of the match-3 genre. Each may be absent: ask where it is needed, and don't keep the
/// answer.
///
/// A manager's source file says M3_LOCATED_AS, so that nobody has to know all of them.
class M3_Managers : Mechanics::GenreManagers {
public:
    static Ref<M3_MainManager> MainManager();
    static Ref<M3_LevelManager> LevelManager();
    static Ref<M3_DebugManager> DebugManager();
    static Ref<M3_TutorialManager> TutorialManager();
    static Ref<M3_UIManager> UIManager();
    static Ref<M3_ConfigManager> ConfigManager();
    static Ref<M3_BriefingManager> BriefingManager();
    static Ref<M3_BalanceManager> BalanceManager();
    static Ref<M3_BoardManager> BoardManager();
    static Ref<M3_EventManager> EventManager();
    static Ref<M3_PieceMovementManager> PieceMovementManager();
    static Ref<M3_SpellsManager> SpellsManager();
    static Ref<M3_PiecesManager> PiecesManager();
    static Ref<M3_GameplayCore> GameplayCore();
    static Ref<M3_ObjectivesManager> ObjectivesManager();
    static Ref<M3_CharactersManager> CharactersManager();
    static Ref<M3_LevelFinishManager> LevelFinishManager();
    static Ref<M3_TurnCountDownManager> TurnCountDownManager();
    static Ref<M3_AnimationManager> AnimationManager();
    static Ref<M3_PlayerInventoryManager> PlayerInventoryManager();
    static Ref<M3_AudioManager> AudioManager();
    static Ref<M3_HintManager> HintManager();
};

}  // namespace Match3

/// In the source file of a manager: M3_LOCATED_AS(BoardManager, M3_BoardManager)
#define M3_LOCATED_AS(Name, Class)   \
    Ref<Class> M3_Managers::Name() { \
        return Locate<Class>();      \
    }
