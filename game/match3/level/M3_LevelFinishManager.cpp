/*
 * Settles the outcome of a level once and plays out its end in coroutines. Both triggers set
 * endGameInProgress and lead to End, which stops running lessons, adds the level's points and
 * starts EndGameRoutine. A success plays out the remaining turns and power-ups, then raises onWin
 * and Match3LevelFinish; a failure, or a win that lacks a required star, goes to ShowFailure.
 * Either answer to its popup runs EndGameSequence, which clears the board and the flag before the
 * replay or the map follows.
 */
#include "game/match3/level/M3_LevelFinishManager.h"

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/ui/M3_HardFailPopup.h"
#include "game/match3/ui/M3_TurnLimitObjectiveUI.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(LevelFinishManager, M3_LevelFinishManager)

DESCRIBE(M3_LevelFinishManager) {
    FIELDS(onWin, endGameInProgress);
}

bool M3_LevelFinishManager::HasEndBegun() {
    const Ref<M3_LevelFinishManager> present = M3_Managers::LevelFinishManager();
    return present && present->IsGameEndInProgress();
}

void M3_LevelFinishManager::Init() {
    // Disconnecting first keeps this to one connection, however often Init is called.
    Managers::EventManager()->GameplayStarted.Disconnect(this, &M3_LevelFinishManager::OnGameplayStarted);
    Managers::EventManager()->GameplayStarted.Connect(this, &M3_LevelFinishManager::OnGameplayStarted);
}

void M3_LevelFinishManager::TriggerEndGame(bool objectivesCompleted, const std::string& failedObjectiveTextKey) {
    // The exchange sets the flag and returns its old value in one step: the first call gets false
    // and ends the level, a second gets true and leaves the first outcome alone.
    if (!std::exchange(endGameInProgress, true)) End(objectivesCompleted, failedObjectiveTextKey);
}

void M3_LevelFinishManager::TriggerEndGameWithDelay(bool playerWon, const std::string& textKey) {
    // The flag is taken before the wait in EndDuel, so a trigger that arrives while the loser
    // falls comes too late to change the result.
    if (std::exchange(endGameInProgress, true)) return;
    M3_Managers::EventManager()->EndLevelStarted.Raise();
    Root::GameplayRoutines::StartGameplayCoroutine(*this, EndDuel(playerWon, textKey));
}

/// Whoever has lost is seen to fall before the question covers it.
Routine M3_LevelFinishManager::EndDuel(bool playerWon, std::string textKey) {
    constexpr float fall = 1.8F;
    if (!playerWon) co_await Seconds(fall);
    End(playerWon, textKey);
}

/// A lesson would lie over what comes now.
void M3_LevelFinishManager::End(bool success, const std::string& textKey) {
    if (const auto lessons = TutorialSystemPrototype::TutorialManager::Instance()) lessons->BreakOff();
    if (const auto lessons = Managers::TutorialManager()) lessons->ForceFinishCurrentTutorial();
    // Set before the routine starts because IsWinSure reads it: a player who quits during the
    // closing sequence can then still be credited with the win.
    isWon = success;
    Managers::ScoreManager()->AddScore(Managers::BalanceManager()->GetValueUnsignedInt("pointsForLevel", 0),
                                       nullptr);
    Root::GameplayRoutines::StartGameplayCoroutine(*this, EndGameRoutine(success, textKey));
}

/// Of two players somebody has won, and there are levels without stars.
bool M3_LevelFinishManager::IsStarMissing() {
    // With three stars on offer and none reached this is true; with no stars on offer it is false,
    // so such a level can be won.
    return M3_MainConfig::Current()->starRequiredToWinLevel && !Root::IsGameForTwo() &&
           Managers::ScoreManager()->StarsCount() > 0 && M3_Managers::GameplayCore()->StarsReached() == 0;
}

// The key is taken by value because the routine outlives the call that started it, and a reference
// could dangle after the first co_await.
Routine M3_LevelFinishManager::EndGameRoutine(bool success, std::string textKey) {
    if (!success) {
        ShowFailure(textKey);
        co_return;
    }
    const Ref<M3_UIManager> interface = M3_Managers::UIManager();
    if (M3_TurnLimitObjectiveUI* const turns = interface ? interface->TurnLimit() : nullptr)
        co_await turns->AddScoreForRemainingTurns();
    M3_BoardManager& board = *M3_Managers::BoardManager();
    const M3_MainConfig& config = *M3_MainConfig::Current();
    co_await board.Sequences().TriggerAllPowerUps();
    co_await Seconds(config.endSequenceDelay);
    // Asked only after the leftover turns and power-ups, as these can still add to the score.
    // isWon stays true on this path, which is why IsWinSure checks the star for itself.
    if (IsStarMissing()) {
        ShowFailure(textKey);
        co_return;
    }
    onWin.Raise();
    co_await board.Sequences().EndGameMovementSequence();
    board.ToggleBoard(false);  // broad screens would still see its edge
    M3_Managers::EventManager()->Match3LevelFinish.Raise(true);
}

namespace {

/// The story has been told.
void TryAgain() {
    // Set before the replay is started, so that the replay already finds it.
    Managers::LevelLauncher()->SkipIntro = true;
    Managers::Flow()->ReplayContent();
}

}  // namespace

// Prefers the genre's own popup and falls back on the general confirmation popup. If the interface
// has neither, nobody can be asked, and the level is left for the map at once.
void M3_LevelFinishManager::ShowFailure(const std::string& textKey) {
    const Root::ROOT_UIManager& interface = *Managers::UIManager();
    M3_HardFailPopup* own = nullptr;
    Root::ROOT_ConfirmationPopup* popup = nullptr;
    if (interface.TryGetUIElement(own))
        popup = own;
    else if (!interface.TryGetUIElement(popup))
        return LeaveToMap();
    const Root::ROOT_LangManager& texts = *Managers::LangManager();
    // Wraps a follow-up so that the button only starts EndGameSequence, and the follow-up runs at
    // its end. It takes a plain function pointer, so both follow-ups must work without an object.
    const auto leave = [this](void (*then)()) { return [this, then] { Start(EndGameSequence(then)); }; };
    popup->Open({.title = texts["ui_level_failed"],
                 .message = texts[textKey] + texts["ui_try_again"],  // spaces are up to the language
                 .reason = M3_Managers::ObjectivesManager()->WhatWasMissing(),
                 .confirmLabel = texts["ui_yes"],
                 .cancelLabel = texts["ui_no"],
                 .confirm = leave(&TryAgain),
                 .decline = leave(&M3_LevelFinishManager::LeaveToMap)});
}

void M3_LevelFinishManager::LeaveToMap() {
    Managers::LevelLauncher()->Leave(false);
}

/// The board is cleared away before anything else is shown.
Routine M3_LevelFinishManager::EndGameSequence(std::function<void()> then) {
    Managers::InputManager()->StartTransition();
    co_await Seconds(M3_MainConfig::Current()->endSequenceDelay);
    co_await M3_Managers::BoardManager()->Sequences().EndGameMovementSequence();
    Managers::InputManager()->StopTransition();
    // Falls before the follow-up runs, so that a level started by it can be ended again.
    endGameInProgress = false;
    then();
}

}  // namespace Match3
