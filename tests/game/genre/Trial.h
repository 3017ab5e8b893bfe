#pragma once

#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/mechanics/BaseBalanceConfig.h"
#include "game/mechanics/BaseBalanceManager.h"
#include "game/mechanics/BaseBriefingManager.h"
#include "game/mechanics/BaseConfigManager.h"
#include "game/mechanics/BaseIngameMenu.h"
#include "game/mechanics/BaseLevelManager.h"
#include "game/mechanics/BaseMainManager.h"
#include "game/mechanics/BasePlayerController.h"
#include "game/mechanics/BasePlayerProfile.h"
#include "game/mechanics/BaseUIManager.h"
#include "game/profile/LevelData.h"

namespace engine {
class Button;
}  // namespace engine

/// A genre of the tests' own, as small as one can be: a lantern that gives points when it is lit, and a bell that
/// ends the level. It is registered like the real ones, has its own tables, and can be played by hand, by script
/// and by tests:
///
///     tools/drive trial < script                    the game, in which every level is of this genre
///     Trial::Trial_GameplayCore::Play(900);          in a test: so many points, and the bell
///
/// The levels are those of the story, with their places and thresholds.
namespace Trial {

using namespace engine::everyday;

inline constexpr auto TRIAL = static_cast<Root::MechanicsEnum>(4);

class Trial_GameplayCore : public Mechanics::BaseGameplayCore {
    DESCRIBED(Trial_GameplayCore, Mechanics::BaseGameplayCore)
public:
    std::uint32_t lit = 0;  ///< lanterns in this run

    /// The one of the present run; none outside a level.
    static Trial_GameplayCore* Present();
    /// Ends the present run with this score.
    static void Play(std::uint32_t points);

    void AddScore(std::uint32_t points);
    void LightLantern();
    /// The level is over, won or lost by its score.
    void RingBell();

    void OnStart() override;
    void Clear() override;
    void DebugLevelCompletion(const std::string& levelId) override;
};

class Trial_HUD : public Root::ROOT_HUD {
    DESCRIBED(Trial_HUD, Root::ROOT_HUD)
public:
    Ref<engine::Button> lanternButton;
    Ref<engine::Button> bellButton;

    void Started() override;
};

class Trial_IngameMenu : public Mechanics::BaseIngameMenu<Trial_HUD> {
    DESCRIBED(Trial_IngameMenu, Mechanics::BaseIngameMenu<Trial_HUD>)
public:
    bool HandlesFadeInOnStart() const override { return true; }
};

class Trial_UIManager : public Mechanics::BaseUIManager<Trial_IngameMenu> {
    DESCRIBED(Trial_UIManager, Mechanics::BaseUIManager<Trial_IngameMenu>)
};

class Trial_LevelManager : public Mechanics::BaseLevelManager<Trial_GameplayCore> {
    DESCRIBED(Trial_LevelManager, Mechanics::BaseLevelManager<Trial_GameplayCore>)
public:
    std::uint32_t pointsForLantern = 0;  ///< on this level; 0 for the value that all share

    Routine LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                            bool asStoryLevel) override;
    bool GameplaySheetValid() const override { return isPlayable; }
    void PrepareGameplay() override {}
    bool IsLevelCompleted() const override;

protected:
    void StartMechanicGameplay() override {}
    void SkipMechanicGameplay() override {}
    void FinishMechanicGameplay() override {}

private:
    bool isPlayable = false;
};

class Trial_MainManager : public Mechanics::BaseMainManager {
    DESCRIBED(Trial_MainManager, Mechanics::BaseMainManager)
public:
    bool CanPauseGame() const override { return true; }
    Routine LoadLocation() override { co_return; }

protected:
    void Init() override {}
};

class Trial_ConfigSpreadsheet : public Mechanics::MechanicConfigSpreadsheet {
    DESCRIBED(Trial_ConfigSpreadsheet, Mechanics::MechanicConfigSpreadsheet)
public:
    std::string Name() const override { return "Trial_Config"; }

protected:
    Routine LoadSheets() override;
};

class Trial_MechanicValues : public Common::MechanicValues {
    DESCRIBED(Trial_MechanicValues, Common::MechanicValues)
public:
    float pointsForLantern = 100;
};

class Trial_BalanceConfig : public Mechanics::BaseBalanceConfig {
    DESCRIBED(Trial_BalanceConfig, Mechanics::BaseBalanceConfig)
};
class Trial_BalanceManager : public Mechanics::BaseBalanceManager {
    DESCRIBED(Trial_BalanceManager, Mechanics::BaseBalanceManager)
};
class Trial_ConfigManager : public Mechanics::BaseConfigManager {
    DESCRIBED(Trial_ConfigManager, Mechanics::BaseConfigManager)
};

class Trial_BriefingManager : public Mechanics::BaseBriefingManager {
    DESCRIBED(Trial_BriefingManager, Mechanics::BaseBriefingManager)
};

class Trial_PlayerController : public Mechanics::BasePlayerController {
    DESCRIBED(Trial_PlayerController, Mechanics::BasePlayerController)
public:
    void OnAutoplayTargetFound(Object&, int) override {}

protected:
    /// As in any other screen: the HUD is all that there is.
    void InterpretInputInternal(Root::ROOT_InputData& input) override;
    void ClearInternal() override {}
};

class Trial_PlayerProfile : public Mechanics::BasePlayerProfile {
    DESCRIBED(Trial_PlayerProfile, Mechanics::BasePlayerProfile)
protected:
    std::uint32_t HandleGoals(const Root::RewardsHandlingData& data) override;
};

struct Trial_LevelData : Root::MechanicLevelData {
    DESCRIBED(Trial_LevelData, Root::MechanicLevelData)
public:
    std::uint32_t mostLit = 0;
};

}  // namespace Trial
