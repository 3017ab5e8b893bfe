#pragma once

#include <memory>
#include <string>

#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_LevelDataSheet.h"
#include "game/mechanics/BaseLevelManager.h"

namespace Root {
class ROOT_LevelSettings;
}

namespace Match3 {

/// Drives a match-3 level: loads its tables, makes the board and everybody around it ready, counts how many groups
/// follow upon a move, and goes on when the level is won.
class M3_LevelManager : public Mechanics::BaseLevelManager<M3_GameplayCore> {
    DESCRIBED(M3_LevelManager, Mechanics::BaseLevelManager<M3_GameplayCore>)
public:
    float outroDelay = 0;  ///< seconds

    const Root::ROOT_LevelSettings* BoardLevelSettings() const { return boardLevelSettings.get(); }
    /// None for a level without a table.
    M3_LevelDataSheet* Match3LevelDataSheet() const {
        return dynamic_cast<M3_LevelDataSheet*>(boardLevelDataSheet.get());
    }

    /// The level's settings name an opponent.
    bool IsDuel() const;

    void Started() override;

    // Loading
    Routine LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                            bool asStoryLevel) override;
    /// Two players have one story for all levels.
    void CheckIfIntroSheetMustBeReplaced(std::string& levelName) override;

    // Playing
    void PrepareGameplay() override;
    void PauseGame(bool unpause) override;
    void Pause() override;
    void Resume() override;

    // The end
    void SetPlayerWon(bool success) { playerWon = success; }
    bool IsLevelCompleted() const override { return playerWon; }
    bool IsWinSure() const override;
    void CompleteLevel(const std::string& levelName, bool forceComplete) override;
    float OutroDelay() const override { return outroDelay; }
    void ClearAfterGameplay() override;

protected:
    void StartMechanicGameplay() override;
    void SkipMechanicGameplay() override;
    void FinishMechanicGameplay() override;

private:
    void ClearLevel();
    void PrepareManagersForGameplay();
    void StartCounting();
    void StopCounting();
    void OnAnyGroupMatched();
    void OnPlayerPerformedAction() { currentCount = 0; }
    void OnLevelFinish(bool success);
    static Routine SelectAgain();

    std::shared_ptr<Root::ROOT_LevelSettings> boardLevelSettings;
    int currentCount = 0;  ///< groups since the player's last move
    bool playerWon = false;
};

}  // namespace Match3
