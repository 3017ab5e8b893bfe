#pragma once

#include <deque>
#include <functional>

#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Root {
class BoardLevelDataSheet;
class ROOT_LevelModifiersSheet;
}  // namespace Root

namespace Mechanics {

class BaseGameplayCore;

/// What the level managers of all genres share. It drives the genre's gameplay core, or in its place a minigame
/// that is played inside the level, keeps the table of the level's modifiers, and knows the ways out of a level. A
/// genre derives BaseLevelManager, which also knows the class of its core, and adds only what is different there.
class GenreLevelManager : public MechanicComponent, public ILevelManager {
    DESCRIBED(GenreLevelManager, MechanicComponent)
public:
    std::string LevelID;
    bool SkippingGameplay = false;  ///< while the genre leaves its play out

    void Started() override;

    // Loading
    void UpdateData() override;
    /// The level's modifiers. Genres go on with their own tables.
    Routine LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                            bool asStoryLevel) override;
    Routine LoadAdditionalLocationSheets(std::string, std::string,
                                         std::shared_ptr<Root::AdditionalLocationSpreadSheet>&) override {
        co_return;
    }
    void CheckIfIntroSheetMustBeReplaced(std::string&) override {}
    std::vector<std::string> AllUsedScenes() const override { return {}; }
    std::vector<std::string> AllUsedThemes() const override { return {}; }
    std::vector<std::string> AllUsedActors() const override { return {}; }
    Routine ReloadData() override;
    void SetLocationConnector(BaseLocationConnector* connector) final;
    void Init(const Root::StoryLevelSheetData* level) override;
    void Init(const Root::ROOT_LevelSheetData& level) override;
    /// Of genres with a board: its table can be used, and so can the genre's own.
    bool GameplaySheetValid() const override;
    std::shared_ptr<const Root::ParametersModifiers> LevelModifiers() const final;
    Root::BoardLevelDataSheet* BoardLevelDataSheet() const { return boardLevelDataSheet.get(); }

    // Playing
    void StartGameplay() final;
    bool IsDuringGameplay() const final { return isDuringGameplay; }
    void OnUpdate() final;
    void OnLateUpdate() final;
    void PauseGame(bool unpause) override;
    void Pause() override;
    void Resume() override;
    bool ShowTutorial() const final { return showTutorial; }
    void SetShowTutorial(bool show) final { showTutorial = show; }

    // A minigame inside the level
    void NestGameplay(Root::ROOT_Minigame* minigame) final;
    /// The one that is played; it may have been started within another one, which waits.
    Root::ROOT_Minigame* NestedMinigame() const;
    bool MinigameNested() const final { return NestedMinigame(); }
    bool MinigameInterrupted() const final;
    /// For a minigame that has to wait for the end of the present one.
    void AddMinigameStartIntoQueue(std::function<void()> start) { minigameStarts.push_back(std::move(start)); }

    // The end
    void SkipGameplay() final;
    void FinishGameplay() final;
    void CompleteLevel(const std::string& levelName, bool forceComplete) override;
    float OutroDelay() const override { return 0; }
    void ClearAfterGameplay() override {}
    void ClearGameplays() final;
    void Clear() override { ClearGameplays(); }
    void Restart() override;
    void BackToMainMenu() final;

protected:
    virtual void StartMechanicGameplay() = 0;
    virtual void SkipMechanicGameplay() = 0;
    virtual void FinishMechanicGameplay() = 0;
    virtual void OnFinishNestedGameplay() {}
    /// While a popup lies over the level.
    virtual void StopTime(bool stop);
    virtual bool IsOwnCore(const BaseGameplayCore& core) const = 0;

    /// The genre's own tables are there.
    bool KnowsItsGenre() const;
    /// The player has been here: the map opens the level, and comes back to it.
    void RememberAsPlayed() const;

    BaseGameplayCore* Core() const { return core; }
    BaseLocationConnector* LocationConnector() const { return locationConnector; }

    bool isDuringGameplay = false;
    std::shared_ptr<Root::BoardLevelDataSheet> boardLevelDataSheet;  ///< only of a genre with a board

private:
    Routine Begin();
    Routine LoadLevelModifiersSheet(std::string levelId, std::string gameplayDocumentId);
    static Routine GoBackToMap();
    void InterruptNestedMinigame();
    void OnNestedMinigameFinished(const Ref<Root::ROOT_Minigame>& minigame);
    void OnMinigameStarted(Root::ROOT_Minigame* minigame);
    void OnMinigameFinished(Root::ROOT_Minigame* minigame);

    Ref<BaseGameplayCore> core;
    Ref<BaseLocationConnector> locationConnector;
    std::vector<Ref<Root::ROOT_Minigame>> nestedMinigames;  ///< the innermost last
    std::deque<std::function<void()>> minigameStarts;
    std::shared_ptr<Root::ROOT_LevelModifiersSheet> levelModifiersSheet;
    bool showTutorial = false;
};

}  // namespace Mechanics
