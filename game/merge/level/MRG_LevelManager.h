#pragma once

#include <memory>
#include <string>

#include "game/mechanics/BaseLevelManager.h"

namespace Root {
class ROOT_LevelSettings;
}

namespace Merge {

class MRG_GameplayCore;
class MRG_LevelDataSheet;
class MRG_LevelSoftFailsSheet;

/// Drives a merge level: loads its tables, makes the board and everybody around it ready, and ends the level when
/// its main goal is reached.
class MRG_LevelManager : public Mechanics::BaseLevelManager<MRG_GameplayCore> {
    DESCRIBED(MRG_LevelManager, Mechanics::BaseLevelManager<MRG_GameplayCore>)
public:
    static constexpr float EndDelay = 0.6F;  ///< seconds between the goal's celebration and the end of the level

    bool MergeManagersLoaded = false;  ///< for the present level

    // The level's tables; each is none until it has loaded
    const Root::ROOT_LevelSettings* LevelSettingsSheet() const { return levelSettingsSheet.get(); }
    const MRG_LevelSoftFailsSheet* LevelSoftFailsSheet() const { return levelSoftFailsSheet.get(); }
    const MRG_LevelDataSheet* LevelDataSheet() const;

    /// A level has no shop.
    static bool IsShopEmpty() { return true; }

    // Loading
    Routine LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                            bool asStoryLevel) override;
    Routine ReloadData() override;

    // Playing
    void PrepareGameplay() override { LoadMergeManagers(); }
    void PauseGame(bool unpause) override;

    // The end
    /// The main goal is reached, and brings the first star. Points decide on the others.
    void EndLevel();
    bool IsLevelCompleted() const override;
    std::string WhyLost() const override;
    void CompleteLevel(const std::string& levelName, bool forceComplete) override;
    void Clear() override;

    /// All goals count as reached, also of a level that wasn't played.
    void FinishObjectives();

protected:
    void StartMechanicGameplay() override;
    void SkipMechanicGameplay() override { FinishObjectives(); }
    void FinishMechanicGameplay() override;

private:
    /// Gets everybody ready who works in one level only.
    void LoadMergeManagers();
    Routine GoOnAfterCelebration();

    std::shared_ptr<Root::ROOT_LevelSettings> levelSettingsSheet;
    std::shared_ptr<MRG_LevelSoftFailsSheet> levelSoftFailsSheet;
};

}  // namespace Merge
