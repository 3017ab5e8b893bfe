#pragma once

#include <memory>

#include "engine/base/Ref.h"

namespace Mechanics {

class IBalanceManager;
class IConfigManager;
class IGameplayCore;
class ILevelManager;
class IMainManager;
class IPlayerController;
class IPlayerInventoryManager;
class IPlayerProfile;
class ITimeline;
class IUpgradesManager;
class MechanicConfigSpreadsheet;

/// Everything through which the game reaches one genre. The genre's own components fill it in when they start;
/// what a genre doesn't have stays empty.
struct MechanicsModel {
    engine::Ref<IMainManager> MainManager;
    engine::Ref<ILevelManager> LevelManager;
    engine::Ref<IGameplayCore> GameplayCore;
    engine::Ref<ITimeline> Timeline;
    engine::Ref<IPlayerController> PlayerController;
    engine::Ref<IPlayerProfile> PlayerProfile;
    engine::Ref<IBalanceManager> BalanceManager;
    engine::Ref<IConfigManager> ConfigManager;
    engine::Ref<IUpgradesManager> UpgradesManager;
    engine::Ref<IPlayerInventoryManager> PlayerInventoryManager;
    std::shared_ptr<MechanicConfigSpreadsheet> ConfigSpreadsheet;
};

}  // namespace Mechanics
