/*
 * Gives the game one record per genre, through which it reaches the parts of that genre without
 * including their headers. MechanicsConnector hands out the records and its CurrentPart picks a
 * Ref member of the current one, giving null for a part that is empty. Whoever reads a member
 * directly has to expect an empty one as well.
 */
#pragma once

#include <memory>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Mechanics {

class IAutoplay;
class IBalanceManager;
class IBoardManager;
class IBriefingManager;
class IConfigManager;
class IDebugManager;
class IGameplayCore;
class IHintManager;
class IIngameMenu;
class ILevelManager;
class IMainManager;
class IObjectivesManager;
class IPlayerController;
class IPlayerInventoryManager;
class IPlayerProfile;
class ITimeline;
class ITutorialManager;
class IUIManager;
class IUpgradesManager;
class MechanicConfigSpreadsheet;

/// Everything through which the game reaches one genre. The genre's own components fill it in when they start;
/// what a genre doesn't have stays empty.
struct MechanicsModel {
    Ref<IPlayerController> PlayerController;
    Ref<IPlayerProfile> PlayerProfile;
    Ref<ITimeline> Timeline;
    Ref<IAutoplay> Autoplay;
    Ref<IGameplayCore> GameplayCore;
    Ref<IConfigManager> ConfigManager;
    Ref<IDebugManager> DebugManager;
    Ref<ILevelManager> LevelManager;
    Ref<IMainManager> MainManager;
    Ref<IUIManager> UIManager;
    Ref<IBalanceManager> BalanceManager;
    Ref<ITutorialManager> TutorialManager;
    Ref<IBriefingManager> BriefingManager;
    Ref<IHintManager> HintManager;
    Ref<IBoardManager> BoardManager;
    Ref<IPlayerInventoryManager> PlayerInventoryManager;
    Ref<IUpgradesManager> UpgradesManager;
    Ref<IObjectivesManager> ObjectivesManager;
    Ref<IIngameMenu> IngameMenu;
    // Shared and not a Ref, so the model keeps the table alive; CurrentPart takes Ref members only
    // and can't return it.
    std::shared_ptr<MechanicConfigSpreadsheet> ConfigSpreadsheet;
};

}  // namespace Mechanics
