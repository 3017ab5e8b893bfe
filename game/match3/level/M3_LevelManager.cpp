/*
 * Carries a match-3 level from its tables to its end. LoadLevelSheets fetches the settings and the
 * board's layout, and PrepareGameplay needs both to size the board, set up the bag and ready the
 * goals. During play, each matched group raises a count that goes out as ComboMatched, and each
 * action of the player sets it back to zero. The finish event stores the outcome in playerWon and
 * hands over to the launcher; quitting and skipping settle the same field themselves.
 * ClearAfterGameplay then empties what the level used.
 */
#include "game/match3/level/M3_LevelManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/IPlayerController.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/ui/M3_IngameMenu.h"
#include "game/mechanics/LevelTables.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(LevelManager, M3_LevelManager)

DESCRIBE(M3_LevelManager) {
    // The described name begins with a capital, unlike the member, so it is given by hand.
    fields.Add("OutroDelay", &M3_LevelManager::outroDelay);
}

void M3_LevelManager::Started() {
    BaseLevelManager::Started();
    M3_Managers::EventManager()->Match3LevelFinish.Connect(this, &M3_LevelManager::OnLevelFinish);
}

bool M3_LevelManager::IsDuel() const {
    // Needs both the config's consent and a row in the level's table; before the settings are
    // loaded the answer is no.
    return M3_MainConfig::Current()->useCharacters && boardLevelSettings &&
           boardLevelSettings->Rows.Contains(M3_CONSTANTS::LEVEL_SETTINGS_OPPONENT_NAME_KEY);
}

// Loading

Routine M3_LevelManager::LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                                         bool asStoryLevel) {
    // Both tables are dropped before the first wait, so that nobody reads the previous level's
    // data while the new sheets are on their way.
    boardLevelSettings = nullptr;
    boardLevelDataSheet = nullptr;
    const Mechanics::LevelTables tables(gameplayDocumentId, levelId);
    const Root::SheetDataRequest settings = tables.Ask(M3_MainConfig::Current()->levelSettingsSheetName);
    const Root::SheetDataRequest board = tables.Ask(levelName);
    // Both requests are made before either is awaited, so neither has to wait for the other to be
    // asked for.
    co_await settings;
    co_await board;
    std::shared_ptr<M3_LevelDataSheet> layout;
    // The order counts: the board is loaded with the settings that the first call has filled in,
    // and if that call fails the board isn't tried at all.
    const bool areLoaded = tables.TryLoad(settings, boardLevelSettings, levelName) &&
                           tables.TryLoad(board, layout, boardLevelSettings);
    boardLevelDataSheet = layout;
    // The base goes on only with both tables in hand.
    if (areLoaded) co_await BaseLevelManager::LoadLevelSheets(levelId, gameplayDocumentId, levelName, asStoryLevel);
}

void M3_LevelManager::CheckIfIntroSheetMustBeReplaced(std::string& levelName) {
    if (Root::IsGameForTwo()) levelName = "Multiplayer";
}

// Playing

void M3_LevelManager::ClearLevel() {
    // Movement stops before the board is emptied, so that no move is still under way when its
    // pieces go.
    M3_Managers::PieceMovementManager()->ForceStopPiecesMovement();
    M3_BoardManager& board = *M3_Managers::BoardManager();
    board.ClearBoard();
    board.Layers().ClearFillingBackgroundSources();
    board.ToggleBoard(false);
    Root::ROOT_GameTextInfo* words = nullptr;
    if (Managers::UIManager()->TryGetUIElement(words)) words->StopGameplayTextInfoCoroutine();
}

void M3_LevelManager::PrepareGameplay() {
    ClearLevel();
    PrepareManagersForGameplay();
    StartCounting();
}

void M3_LevelManager::PrepareManagersForGameplay() {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    board.Init();
    const Mechanics::BoardPlaceholderData& room = board.boardBordersController->CurrentBoardData();
    PieceMovement::StaticInit(room);
    // The layout and the settings are used from here on without a test, so LoadLevelSheets must
    // have succeeded before. The size and the bag's contents are set ahead of InitBoard.
    board.UpdateBoardSize(*Match3LevelDataSheet()->BoardLevelData);
    board.Bag().UpdatePiecesSpawnProbability(*boardLevelSettings);
    board.Bag().SetSpawnStartingPieces();
    board.InitBoard();
    M3_Managers::PiecesManager()->StartPoolCreation();
    M3_ObjectivesManager& objectives = *M3_Managers::ObjectivesManager();
    objectives.PrepareObjectivesForGameplay();
    objectives.PrepareObjectivesUI();
}

void M3_LevelManager::StartMechanicGameplay() {
    // Forgets the result of an earlier try; otherwise IsLevelCompleted would still report that
    // win.
    playerWon = false;
    if (Model().PlayerController) Model().PlayerController->Clear();
}

void M3_LevelManager::PauseGame(bool unpause) {
    BaseLevelManager::PauseGame(unpause);
    // The argument means "go on": true gives the input back, false takes it away.
    M3_Managers::PieceMovementManager()->TogglePlayerInput(unpause, InputBlock::Pause);
}

void M3_LevelManager::Pause() {
    BaseLevelManager::Pause();
    // Kept for SelectAgain, which brings the selection back after the pause.
    if (M3_IngameMenu* const menu = M3_IngameMenu::Now()) menu->SaveLastSelectableObjectForActivePlayers();
    if (Root::IsGameForTwo()) Managers::InputManager()->ToggleAllCursors(false, true);
}

void M3_LevelManager::Resume() {
    BaseLevelManager::Resume();
    if (Model().PlayerController) Model().PlayerController->Clear();
    Start(SelectAgain());
}

/// The level is the players' view again a moment later.
Routine M3_LevelManager::SelectAgain() {
    co_await NextFrame();
    co_await NextFrame();
    const auto* const core = Mechanics::IGameplayCore::Now();
    // The game may have been paused again, or the level left, during the two frames of waiting;
    // selecting something then would disturb the menu or reach for a level that is gone.
    if (!core || core->IsPaused()) co_return;
    M3_Managers::EventManager()->ResumeLastObjectSelect.Raise();
    if (M3_IngameMenu* const menu = M3_IngameMenu::Now()) menu->SelectLastSelectableObjectsForActivePlayers();
}

// Groups in a row

void M3_LevelManager::StartCounting() {
    // Drops earlier connections and the old count, so that a restarted level neither hears a group
    // twice nor goes on from the last number.
    StopCounting();
    M3_EventManager& events = *M3_Managers::EventManager();
    events.AnyGroupMatched.Connect(this, &M3_LevelManager::OnAnyGroupMatched);
    events.PlayerPerformedAction.Connect(this, &M3_LevelManager::OnPlayerPerformedAction);
}

void M3_LevelManager::StopCounting() {
    M3_EventManager& events = *M3_Managers::EventManager();
    events.AnyGroupMatched.Disconnect(this, &M3_LevelManager::OnAnyGroupMatched);
    events.PlayerPerformedAction.Disconnect(this, &M3_LevelManager::OnPlayerPerformedAction);
    currentCount = 0;
}

void M3_LevelManager::OnAnyGroupMatched() {
    // Raised with the new value: a move that sets off three groups reports 1, 2 and 3, and the
    // first group after the next action is 1 again.
    M3_Managers::EventManager()->ComboMatched.Raise(++currentCount);
}

// The end

void M3_LevelManager::OnLevelFinish(bool success) {
    // Stored before the transition begins, so that IsLevelCompleted already gives this result to
    // whoever asks during it.
    playerWon = success;
    Managers::LevelLauncher()->OnTransition();
}

bool M3_LevelManager::IsWinSure() const {
    const Ref<M3_LevelFinishManager> end = M3_Managers::LevelFinishManager();
    return end && end->IsWinSure();
}

/// Whoever quits doesn't see the end.
void M3_LevelManager::CompleteLevel(const std::string& levelName, bool forceComplete) {
    // Between the decision and Match3LevelFinish playerWon is still false, though the win may be
    // certain; IsWinSure covers that gap. A win already stored is kept.
    playerWon = playerWon || IsWinSure();
    BaseLevelManager::CompleteLevel(levelName, forceComplete);
}

void M3_LevelManager::SkipMechanicGameplay() {
    ClearLevel();
    // A level without a table has no size to give the board, but its goals are still prepared and
    // completed below.
    if (Match3LevelDataSheet()) {
        M3_Managers::BoardManager()->Init();
        M3_Managers::BoardManager()->UpdateBoardSize(*Match3LevelDataSheet()->BoardLevelData);
    }
    M3_Managers::ObjectivesManager()->PrepareObjectivesForGameplay();
    playerWon = true;
    Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
    std::uint32_t stars = 0;
    // Grants only the missing stars: with one of three reached, i runs over 1 and 2, so two more
    // are asked for.
    for (int i = static_cast<int>(GameplayCore()->StarsReached()); i < score.StarsCount(); ++i)
        GameplayCore()->TryReachNextStar(stars);
    for (Root::ROOT_Objective* const objective : M3_Managers::ObjectivesManager()->SideObjectives())
        objective->Complete(true);
    // Lifts the score to the highest star's threshold but never lowers it: 500 against a threshold
    // of 800 gives 800, while 900 stays 900.
    score.AdjustScore(std::max(score.Score(), static_cast<std::uint32_t>(score.MaxStarThreshold())));
}

void M3_LevelManager::FinishMechanicGameplay() {
    if (const Ref<M3_BoardManager> board = M3_Managers::BoardManager()) board->ToggleBoard(false);
    Managers::InputManager()->ActivatePlayer(0, false);
}

void M3_LevelManager::ClearAfterGameplay() {
    M3_Managers::CharactersManager()->Clear();
    // The board goes before the pool, so that no cell still holds a piece when the pool is
    // emptied.
    M3_Managers::BoardManager()->ClearBoard();
    M3_Managers::PiecesManager()->ClearPool();
    StopCounting();
}

}  // namespace Match3
