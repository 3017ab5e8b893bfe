#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Routine.h"
#include "game/Forward.h"
#include "game/core/BalanceParameterModifier.h"

namespace Root {
class AdditionalLocationSpreadSheet;
class ROOT_Minigame;
struct ROOT_LevelSheetData;
struct StoryLevelSheetData;
}  // namespace Root

namespace Mechanics {

class BaseLocationConnector;

/// Drives a genre's level from the loading of its tables to its end. The level launcher calls it, in the order in
/// which the operations stand here.
class ILevelManager {
public:
    virtual ~ILevelManager() = default;
    /// Of the genre that is played; none between levels.
    static ILevelManager* Now();

    // Loading
    /// A new level begins; its id is the launcher's.
    virtual void UpdateData() = 0;
    virtual Routine LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                                    bool asStoryLevel) = 0;
    /// For a scene of another place that the level uses too. What was loaded is left in the reference.
    virtual Routine LoadAdditionalLocationSheets(
        std::string location, std::string spreadsheetId,
        std::shared_ptr<Root::AdditionalLocationSpreadSheet>& spreadsheet) = 0;
    /// The genre may name another script than the level's own, before the intro's and the outro's are loaded.
    virtual void CheckIfIntroSheetMustBeReplaced(std::string& levelName) = 0;
    virtual std::vector<std::string> AllUsedScenes() const = 0;
    virtual std::vector<std::string> AllUsedThemes() const = 0;
    virtual std::vector<std::string> AllUsedActors() const = 0;
    virtual Routine ReloadData() = 0;
    virtual void SetLocationConnector(BaseLocationConnector* connector) = 0;
    /// The level's row in the story; none for a level outside it.
    virtual void Init(const Root::StoryLevelSheetData* level) = 0;
    virtual void Init(const Root::ROOT_LevelSheetData& level) = 0;
    /// Without it there is nothing to play, and the level goes on to its outro.
    virtual bool GameplaySheetValid() const = 0;
    /// How the level changes the balance; none for no change.
    virtual std::shared_ptr<const Root::ParametersModifiers> LevelModifiers() const = 0;

    // Playing
    virtual void PrepareGameplay() = 0;
    virtual void StartGameplay() = 0;
    virtual bool IsDuringGameplay() const = 0;
    virtual void OnUpdate() = 0;
    virtual void OnLateUpdate() = 0;
    /// For popups: stops the level, or the minigame that is played in it, or lets it go on.
    virtual void PauseGame(bool unpause) = 0;
    virtual void Pause() = 0;
    virtual void Resume() = 0;
    virtual bool ShowTutorial() const = 0;
    virtual void SetShowTutorial(bool show) = 0;

    // A minigame inside the level
    virtual void NestGameplay(Root::ROOT_Minigame* minigame) = 0;
    virtual bool MinigameNested() const = 0;
    virtual bool MinigameInterrupted() const = 0;

    // The end
    /// In place of playing it.
    virtual void SkipGameplay() = 0;
    virtual void FinishGameplay() = 0;
    /// Whether the level ended won.
    virtual bool IsLevelCompleted() const = 0;
    /// Whether nothing can be lost any more, while the end is still played out.
    virtual bool IsWinSure() const { return false; }
    /// Why the player lost it, and whether that was close; empty when there is nothing to say.
    virtual std::string WhyLost() const { return {}; }
    /// Records how it went.
    virtual void CompleteLevel(const std::string& levelName, bool forceComplete) = 0;
    /// Seconds between the end of play and the outro.
    virtual float OutroDelay() const = 0;
    virtual void ClearAfterGameplay() = 0;
    virtual void ClearGameplays() = 0;
    virtual void Clear() = 0;
    virtual void Restart() = 0;
    virtual void BackToMainMenu() = 0;
};

}  // namespace Mechanics
