/*
 * Decides when a match-3 level ends and shows its goals on the HUD. Any change in a goal's status
 * leads to CheckSideObjectivesStatus, which blocks the player's input while the level looks
 * decided and starts one waiting check. When the board has stopped, that check looks at the goals
 * again and triggers the end, a win going before a loss. The goals themselves hold the state; the
 * manager keeps the running check and two flags.
 */
#include "game/match3/goals/M3_ObjectivesManager.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/ui/M3_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesPanel.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Match3 {

M3_LOCATED_AS(ObjectivesManager, M3_ObjectivesManager)

DESCRIBE(M3_ObjectivesManager) {}

void M3_ObjectivesManager::Started() {
    BaseObjectivesManager::Started();
    // Completed goals and mere changes of status, such as a turn limit reached or lifted, lead to
    // the same check.
    Root::Managers::EventManager()->SideObjectiveComplete.Connect(this,
                                                                  &M3_ObjectivesManager::CheckSideObjectivesStatus);
    M3_Managers::EventManager()->SideObjectiveStatusChanged.Connect(
        this, &M3_ObjectivesManager::CheckSideObjectivesStatus);
}

void M3_ObjectivesManager::PrepareObjectivesForGameplay() {
    // A check still waiting from the level before would otherwise judge the goals of the new one.
    pendingCheck.Stop();
    objectivesScoring = true;  // the last level may have been a duel, left in the other side's turn
    BaseObjectivesManager::PrepareObjectivesForGameplay();
}

// On the HUD

void M3_ObjectivesManager::PrepareObjectivesUIInternal() {
    ShowOnHUD();
    // With no win condition among the goals, completing them can't win the level, and the flag
    // keeps the checks below from taking it as won.
    useObjectivesToWin = std::ranges::any_of(Objectives(), &M3_Objective::isWinCondition);
}

void M3_ObjectivesManager::ShowOnHUD() {
    const M3_IngameMenu* const menu = M3_IngameMenu::Now();
    M3_HUD* const hud = menu ? menu->CurrentHUD() : nullptr;
    if (!hud) return;
    const auto layout =
        hud == menu->HudHorizontal() ? Root::HudOrientationEnum::Horizontal : Root::HudOrientationEnum::Vertical;
    // The first panel made for the present layout wins; the goals go straight to the HUD if none
    // fits.
    for (const Ref<Root::ROOT_ObjectivesPanel>& panel : customObjectivesPanels)
        if (panel && panel->hudOrientation == layout) return hud->InitObjectivesUI(*panel);
    hud->InitObjectivesUI(Objectives());
}

// The end

bool M3_ObjectivesManager::AllWinConditionsComplete() const {
    // True as well when there is no win condition at all, which is why callers ask
    // useObjectivesToWin first.
    return std::ranges::none_of(Objectives(), [](const M3_Objective* objective) {
        return objective->isWinCondition && !objective->IsComplete();
    });
}

std::string M3_ObjectivesManager::WhatWasMissing() const {
    // The first unmet win condition gives the answer. The points are looked at only when all are
    // met.
    for (const M3_Objective* const objective : Objectives())
        if (objective->isWinCondition && !objective->IsComplete()) return objective->WhatWasMissing();
    const Root::ROOT_ScoreManager& score = *Root::Managers::ScoreManager();
    // With a first star at 1000 and a score of 850, 150 points are named; at 1000 or more the text
    // is empty.
    const int points = score.FirstStarThreshold() - static_cast<int>(score.Score());
    return useObjectivesToWin && points > 0
               ? engine::Format((*Root::Managers::LangManager())["lost_points"], points)
               : "";
}

bool M3_ObjectivesManager::TryGetAnyLoseObjectiveAchieved(M3_Objective*& lostObjective) const {
    const std::vector<M3_Objective*> all = Objectives();
    const auto found = std::ranges::find_if(all, [](const M3_Objective* objective) {
        // Being complete isn't enough: a lose condition completed with success, as happens on a
        // win, isn't a loss.
        return objective->isLoseCondition && objective->IsComplete() &&
               objective->ObjectiveStatus == M3_Objective::ObjectiveStatusEnum::Fail;
    });
    lostObjective = found == all.end() ? nullptr : *found;
    return lostObjective;
}

void M3_ObjectivesManager::CheckSideObjectivesStatus() {
    if (!Root::MechanicsConnector::IsThisMechanicConnected(Root::MechanicsEnum::MATCH_3)) return;
    M3_Objective* lost = nullptr;
    const bool isDecided =
        (useObjectivesToWin && AllWinConditionsComplete()) || TryGetAnyLoseObjectiveAchieved(lost);
    // Works both ways: if added moves undo a loss, the next check gives the input back.
    M3_Managers::PieceMovementManager()->TogglePlayerInput(!isDecided, InputBlock::Objectives);
    // Several goals may report during one cascade, but a check already waiting covers them all.
    if (isDecided && pendingCheck.IsDone())
        pendingCheck = Root::GameplayRoutines::StartGameplayCoroutine(*this, WaitTillBoardStopAndCheckObjectives());
}

/// What still falls may change the result.
Routine M3_ObjectivesManager::WaitTillBoardStopAndCheckObjectives() {
    co_await Until([] { return !M3_Managers::PieceMovementManager()->IsBoardMoving; });
    M3_LevelFinishManager& finish = *M3_Managers::LevelFinishManager();
    // Nothing is carried over from before the wait. If the level is no longer decided, neither
    // branch runs and play goes on.
    M3_Objective* lost = nullptr;
    if (useObjectivesToWin && AllWinConditionsComplete()) {
        // Lose conditions still open, such as unused moves, are closed as successes before the end
        // is triggered.
        for (M3_Objective* const objective : Objectives())
            if (objective->isLoseCondition && !objective->IsComplete()) objective->Complete(true);
        finish.TriggerEndGame(true, "");
    } else if (TryGetAnyLoseObjectiveAchieved(lost)) {
        finish.TriggerEndGame(false, lost->FailPopupTextLangKey());
    }
}

}  // namespace Match3
