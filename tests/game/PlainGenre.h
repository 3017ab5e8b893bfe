/*
 * Implements the interfaces of a genre with empty bodies and fixed answers, so that a test can
 * derive from one of them and override just what it is about. The structs add no state and do not
 * know each other: what is passed in is dropped, and a getter answers the same before and after
 * any call. Pointers in the answers are null, so code under test must cope with that or get an
 * override.
 */
#pragma once

#include "engine/base/Ref.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"

/// Parts of a genre that do nothing, for tests which need one of them to answer something.
namespace Mechanics {

// A level in the middle of play: its sheet is valid and gameplay runs, and no call that starts,
// pauses, skips or finishes it changes that.
struct PlainLevelManager : ILevelManager {
    void UpdateData() override {}
    // The co_return makes this a coroutine, which gives the caller a real Routine that has nothing
    // to do. With an empty body there would be no return value.
    engine::Routine LoadLevelSheets(std::string, std::string, std::string, bool) override { co_return; }
    // The pointer is passed by reference but not set, so the caller keeps what was in it.
    engine::Routine LoadAdditionalLocationSheets(std::string, std::string,
                                                 std::shared_ptr<Root::AdditionalLocationSpreadSheet>&) override {
        co_return;
    }
    // The name stays as it came, which means that no intro is replaced.
    void CheckIfIntroSheetMustBeReplaced(std::string&) override {}
    std::vector<std::string> AllUsedScenes() const override { return {}; }
    std::vector<std::string> AllUsedThemes() const override { return {}; }
    std::vector<std::string> AllUsedActors() const override { return {}; }
    engine::Routine ReloadData() override { co_return; }
    void SetLocationConnector(BaseLocationConnector*) override {}
    void Init(const Root::StoryLevelSheetData*) override {}
    void Init(const Root::ROOT_LevelSheetData&) override {}
    // This does not depend on Init, so a test need not hand in a sheet first.
    bool GameplaySheetValid() const override { return true; }
    std::shared_ptr<const Root::ParametersModifiers> LevelModifiers() const override { return nullptr; }
    void PrepareGameplay() override {}
    void StartGameplay() override {}
    // True even before StartGameplay and after FinishGameplay: whoever waits for play goes on at
    // once, and whoever waits for its end needs an override.
    bool IsDuringGameplay() const override { return true; }
    void OnUpdate() override {}
    void OnLateUpdate() override {}
    void PauseGame(bool) override {}
    void Pause() override {}
    void Resume() override {}
    bool ShowTutorial() const override { return false; }
    void SetShowTutorial(bool) override {}
    void NestGameplay(Root::ROOT_Minigame*) override {}
    bool MinigameNested() const override { return false; }
    bool MinigameInterrupted() const override { return false; }
    void SkipGameplay() override {}
    void FinishGameplay() override {}
    // CompleteLevel does not change this answer.
    bool IsLevelCompleted() const override { return false; }
    void CompleteLevel(const std::string&, bool) override {}
    float OutroDelay() const override { return 0; }
    void ClearAfterGameplay() override {}
    void ClearGameplays() override {}
    void Clear() override {}
    void Restart() override {}
    void BackToMainMenu() override {}
};

// A game without progress: no stars, no side objective, never paused and never won, whatever
// Finish is told.
struct PlainGameplayCore : IGameplayCore {
    void OnStart() override {}
    void Finish(bool) override {}
    bool IsPaused() const override { return false; }
    std::uint32_t StarsReached() const override { return 0; }
    // The number is left untouched, in keeping with the answer that no star was reached.
    bool TryReachNextStar(std::uint32_t&) override { return false; }
    Root::Difficulty CurrentDifficulty() const override { return Root::Difficulty::Easy; }
    Root::ROOT_Objective* CurrentSideObjective() const override { return nullptr; }
    bool IsObjectiveSuccess() const override { return false; }
};

struct PlainConfigSpreadsheet : MechanicConfigSpreadsheet {
    std::string Name() const override { return "Plain_Config"; }
};

// What a setter gets is dropped, so the getter beside it still answers null afterwards.
struct PlainConfigManager : IConfigManager {
    BaseBalanceConfig* BalanceConfig() const override { return nullptr; }
    void SetBalanceConfig(BaseBalanceConfig*) override {}
    BaseUpgradesConfig* UpgradesConfig() const override { return nullptr; }
    void SetUpgradesConfig(BaseUpgradesConfig*) override {}
};

struct PlainDebugManager : IDebugManager {
    void ConnectDebugPanel(BaseDebugPanel&) override {}
    void ShowDebugPanel() override {}
    void OnForceComplete() override {}
    void OnRewind() override {}
    void OnReload() override {}
    // The function passed in is never called, so a test that waits for it must override this.
    void ReloadGameplay(std::function<void()>) override {}
    void GatherRewardsOnLevelDebugUnlock(const std::string&) override {}
    void FinishLevelWithCurrentState() override {}
};

}  // namespace Mechanics
