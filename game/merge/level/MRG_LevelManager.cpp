/*
 * Takes a merge level from its tables to its end. LoadLevelSheets fetches the tables,
 * LoadMergeManagers prepares the managers that work on the board, and StartMechanicGameplay and
 * FinishMechanicGameplay switch the board on and off. The objectives manager decides whether the
 * level is won. MergeManagersLoaded remembers whether the preparation has been done, so that goals
 * can also be finished in a level that was never started.
 */
#include "game/merge/level/MRG_LevelManager.h"

#include "engine/data/Describe.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/level/ROOT_HintManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/mechanics/LevelTables.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_GameplayCore.h"
#include "game/merge/board/MRG_LevelSoftFailsSheet.h"
#include "game/merge/board/MRG_MoveOnBoardManager.h"
#include "game/merge/board/MRG_MoveOnScreenManager.h"
#include "game/merge/board/MRG_SoftFailManager.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_LevelDataSheet.h"
#include "game/merge/core/MRG_MainConfig.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/core/MRG_ResourcesManager.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_LevelManager) {
    FIELDS(MergeManagersLoaded);
}
MRG_LOCATED_AS(LevelManager, MRG_LevelManager)

const MRG_LevelDataSheet* MRG_LevelManager::LevelDataSheet() const {
    // Gives null both when no board table is loaded and when it is of another type.
    return dynamic_cast<const MRG_LevelDataSheet*>(boardLevelDataSheet.get());
}

// Loading

Routine MRG_LevelManager::LoadLevelSheets(std::string levelId, std::string gameplayDocumentId,
                                          std::string levelName, bool asStoryLevel) {
    // Cleared before the first wait, so that nobody reads the previous level's tables while the
    // new ones are on their way.
    levelSettingsSheet = nullptr;
    boardLevelDataSheet = nullptr;
    levelSoftFailsSheet = nullptr;
    const Ref<MRG_MainConfig> config = MRG_Managers::ConfigManager()->MainConfig;
    const Mechanics::LevelTables tables(gameplayDocumentId, levelId);
    // All three requests are made before the first wait, so none has to wait for another's answer.
    const Root::SheetDataRequest settings = tables.Ask(config->levelSettingsSheetName);
    const Root::SheetDataRequest board = tables.Ask(levelName);
    const Root::SheetDataRequest softFails = tables.Ask(config->softFailSheetName);
    co_await settings;
    co_await board;
    co_await softFails;
    // TryLoad fills a pointer of the merge type here; the member it ends up in is read back
    // through a cast in LevelDataSheet.
    std::shared_ptr<MRG_LevelDataSheet> layout;
    // The order matters: the board's table is loaded with the settings, so those come first. The
    // chain stops at the first failure, and the tables after it stay null.
    const bool areLoaded = tables.TryLoad(settings, levelSettingsSheet, levelName) &&
                           tables.TryLoad(board, layout, levelSettingsSheet) &&
                           tables.TryLoad(softFails, levelSoftFailsSheet, levelName);
    boardLevelDataSheet = layout;
    // The base class goes on only if all three tables have loaded.
    if (areLoaded) co_await BaseLevelManager::LoadLevelSheets(levelId, gameplayDocumentId, levelName, asStoryLevel);
}

// The gameplay core is set up again only after the base class has finished reloading.
Routine MRG_LevelManager::ReloadData() {
    co_await BaseLevelManager::ReloadData();
    GameplayCore()->Init();
}

// Playing

void MRG_LevelManager::LoadMergeManagers() {
    MRG_Managers::ResourcesManager()->Init();
    MRG_Managers::BoardManager()->Init();
    MRG_Managers::MoveOnBoardManager()->Init();
    MRG_Managers::MoveOnScreenManager()->Init();
    MRG_Managers::FlyingManager()->Init();
    MRG_Managers::ObjectivesManager()->PrepareObjectivesForGameplay();
    MRG_Managers::SoftFailManager()->Init();
    MRG_Managers::EnergyManager()->Init();
    // Set last, when everyone above is ready. FinishObjectives reads it to avoid preparing the
    // level twice, and Clear takes it back.
    MergeManagersLoaded = true;
}

void MRG_LevelManager::StartMechanicGameplay() {
    MRG_Managers::BoardManager()->ToggleBoard(true);
}

// The parameter is true for going on and false for pausing. Without a flying manager only the base
// class's part happens.
void MRG_LevelManager::PauseGame(bool unpause) {
    BaseLevelManager::PauseGame(unpause);
    const Ref<MRG_FlyingManager> flying = MRG_Managers::FlyingManager();
    if (!flying) return;
    unpause ? flying->StartNewObjectsFlying() : flying->StopNewObjectsFlying();
}

// The end

void MRG_LevelManager::EndLevel() {
    // The star is given at once; only the transition waits for the celebration.
    Managers::ScoreManager()->GiveFirstStar();
    Root::GameplayRoutines::StartGameplayCoroutine(*this, GoOnAfterCelebration());
}

// Waits EndDelay, 0.6 seconds, and then hands over to the level launcher.
Routine MRG_LevelManager::GoOnAfterCelebration() {
    co_await Seconds(EndDelay);
    Managers::LevelLauncher()->OnTransition();
}

bool MRG_LevelManager::IsLevelCompleted() const {
    return MRG_Managers::ObjectivesManager()->IsMainObjectiveCompleted();
}

// Puts what the main goal still lacked on a second line below the title. If there is no main goal,
// or it has nothing to tell, the title stands alone.
std::string MRG_LevelManager::WhyLost() const {
    const MRG_Objective* const main = MRG_Managers::ObjectivesManager()->GetObjective(ObjectiveOrderEnum::MAIN);
    const std::string missing = main ? main->WhatWasMissing() : "";
    const std::string& why = Managers::LangManager()->Item("board_softfail_title");
    return missing.empty() ? why : why + "\n" + missing;
}

/// The story goes on after its main goal, whatever else the level has given. Later wins are no first ones.
void MRG_LevelManager::CompleteLevel(const std::string& levelName, bool forceComplete) {
    // True only if the main goal is reached and the profile doesn't have the level as completed
    // yet. Such a win is passed on as forced; for a later one the caller's forceComplete decides
    // alone.
    const bool isFirstWin = IsLevelCompleted() && !Managers::PlayerProfile()->IsLevelCompleted(levelName);
    BaseLevelManager::CompleteLevel(levelName, forceComplete || isFirstWin);
}

void MRG_LevelManager::FinishObjectives() {
    if (!GameplaySheetValid()) return;  // its tables are broken, and nothing of it is there
    // A skipped level hasn't been prepared yet, and its goals have to be before they can be
    // finished.
    if (!MergeManagersLoaded) LoadMergeManagers();
    MRG_Managers::ObjectivesManager()->FinishAllObjectives();
    Managers::ScoreManager()->GiveFirstStar();
}

// Each manager may already be gone, so each is checked by itself and the rest are still stopped.
// For flying things there are two calls: one ends the supply of new ones, the other the routine
// that is running.
void MRG_LevelManager::FinishMechanicGameplay() {
    Managers::HintManager()->Clear();
    if (const Ref<MRG_FlyingManager> flying = MRG_Managers::FlyingManager()) {
        flying->StopNewObjectsFlying();
        flying->StopFlyingRoutine();
    }
    if (const Ref<MRG_BoardManager> board = MRG_Managers::BoardManager()) board->ToggleBoard(false);
    if (const Ref<MRG_SoftFailManager> softFail = MRG_Managers::SoftFailManager())
        softFail->UnsubscribeFromEvents();
}

// Without this reset, FinishObjectives would take the next level's managers for ready and skip
// their preparation.
void MRG_LevelManager::Clear() {
    MergeManagersLoaded = false;
    BaseLevelManager::Clear();
}

}  // namespace Merge
