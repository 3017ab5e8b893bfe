/*
 * Shows the turns that are left, signals when they become few, and at a won level turns them into
 * score step by step. The flag pulsating remembers which signal was raised last, so that each is
 * raised on a change and not at every update.
 */
#include "game/match3/presentation/M3_TurnLimitObjectiveUI.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/level/ROOT_Objective.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_MainConfig.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(M3_TurnLimitObjectiveUI) {
    FIELDS(leftTurnsThreshold, onFewTurnsLeft, onResetAnimation, onLevelSuccess, onAnimationEnd, turnsLeftDelay);
}

void M3_TurnLimitObjectiveUI::SetProgress() {
    ROOT_ObjectivesUI::SetProgress();
    // The threshold itself counts as few: with 5, the signal comes at 5 turns left, not at 4.
    const bool areFewLeft = Objective() && Objective()->Count() <= leftTurnsThreshold;
    if (areFewLeft == pulsating) return;
    pulsating = areFewLeft;
    (areFewLeft ? onFewTurnsLeft : onResetAnimation).Raise();
}

void M3_TurnLimitObjectiveUI::Calm() {
    onResetAnimation.Raise();
    pulsating = false;
}

void M3_TurnLimitObjectiveUI::SetCompleted(bool success) {
    if (success) return;  // shown when the moves that are left have been counted
    Calm();
    ROOT_ObjectivesUI::SetCompleted(false);
}

Routine M3_TurnLimitObjectiveUI::AddScoreForRemainingTurns() {
    // Comes before the checks, so the warning ends even when there is nothing to count.
    Calm();
    if (!object->IsActive() || !Objective() || Objective()->Count() < 1) co_return;
    const M3_MainConfig& config = *SpawningBoard::MainConfig();
    const std::uint32_t points = Managers::BalanceManager()->GetValueUnsignedInt("pointsForTurnsLeft", 0);
    int left = Objective()->Count();
    // At least one step, which keeps the division below from dividing by zero.
    const int steps = std::max(config.maxAddScoreIterationsForRemainingTurns, 1);
    const int atOnce = left / steps;
    int more = left % steps;
    onLevelSuccess.Raise();
    co_await Seconds(turnsLeftDelay);
    while (left > 0) {
        // The remainder is spread over the first steps. 17 turns in 5 steps give 3 each and 2
        // over, so 4, 4, 3, 3, 3. With 3 turns in 5 steps it is 1, 1, 1, and the loop ends early.
        const int step = more-- > 0 ? atOnce + 1 : atOnce;
        left -= step;
        Managers::ScoreManager()->AddScore(points * static_cast<std::uint32_t>(step),
                                           progressText ? progressText->object : object);
        if (progressText) progressText->Set(std::to_string(left));
        co_await Seconds(config.pauseForRemainingTurnsSubstraction);
    }
    onAnimationEnd.Raise();
}

}  // namespace Match3
