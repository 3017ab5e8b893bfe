/*
 * Shows the moves that are left, pulsates when they run low, and after a win turns them into
 * score. SetProgress raises the events for the pulse, and AddScoreForRemainingTurns runs the
 * flight of the number and the countdown as a routine. The number's place and scale are noted
 * before it leaves, so that Disabled can put it back if the widget is switched off midway.
 */
#include "game/match3/ui/M3_TurnLimitObjectiveUI.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(M3_TurnLimitObjectiveUI) {
    FIELDS(leftTurnsThreshold, onFewTurnsLeft, onResetAnimation, onLevelSuccess, onAnimationEnd, flyingTime,
           turnsLeftDelay, turnsTextScale);
}

void M3_TurnLimitObjectiveUI::SetProgress() {
    ROOT_ObjectivesUI::SetProgress();
    const bool areFewLeft = Objective() && Objective()->Count() <= leftTurnsThreshold;
    // Events are raised on a change alone. With a threshold of 5, going from 6 to 5 starts the
    // pulse, 4 raises nothing, and extra moves that bring it back to 6 stop it.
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

/// The number flies over the board, runs down there, and goes home.
Routine M3_TurnLimitObjectiveUI::AddScoreForRemainingTurns() {
    Calm();
    // With no moves left, or nothing visible to animate, the routine ends before any of its events
    // but the calming one.
    if (!object->IsActive() || !progressText || !Objective() || Objective()->Count() < 1) co_return;
    Object& number = *progressText->object;
    home = number.transform.Position();
    usualScale = number.transform.Scale();
    // Set after place and scale are noted, because Disabled restores both as soon as it sees this
    // mark.
    isNumberAway = true;
    onLevelSuccess.Raise();
    co_await Seconds(turnsLeftDelay);
    const Vector2 board = M3_Managers::BoardManager()->boardBordersController->CurrentBoardData().Position;
    flight = engine::Sequence(this)
                 .Add(engine::MoveTo(number, board, flyingTime))
                 .Join(engine::ScaleTo(number, turnsTextScale, flyingTime))
                 .Start();
    co_await Until([this] { return flight.IsDone(); });
    co_await CountDown();
    // The window may have another shape by now.
    flight = engine::Sequence(this)
                 .Add(engine::MoveLocallyTo(number, home, flyingTime))
                 .Join(engine::ScaleTo(number, usualScale, flyingTime).With(engine::Ease::OutBounce))
                 .Start();
    // The flight home isn't waited for: the goal is marked as completed and the end announced
    // while the number is still on its way.
    ROOT_ObjectivesUI::SetCompleted(true);
    onAnimationEnd.Raise();
}

/// Somebody may leave while the moves are counted.
void M3_TurnLimitObjectiveUI::Disabled() {
    ROOT_ObjectivesUI::Disabled();
    pulsating = false;  // it beats anew when it is shown again
    // The flight has to stop before the number is put back, or it could move it again.
    flight.Kill();
    if (!std::exchange(isNumberAway, false)) return;
    progressText->object->transform.SetPosition(home);
    progressText->object->transform.SetScale(usualScale);
}

/// In so many steps at most; the first ones take what is left over.
Routine M3_TurnLimitObjectiveUI::CountDown() {
    const M3_MainConfig& config = *M3_MainConfig::Current();
    const std::uint32_t points = Managers::BalanceManager()->GetValueUnsignedInt("pointsForTurnsLeft", 0);
    const std::string goal = Objective()->showProgressGoal ? "/" + std::to_string(Objective()->goal) : "";
    const int steps = config.maxAddScoreIterationsForRemainingTurns;
    int left = Objective()->Count();
    // With 17 moves and 5 steps, atOnce is 3 and more is 2, so the steps are 4, 4, 3, 3, 3. With 3
    // moves and 5 steps it takes three steps of 1. A limit of 0 or less counts the moves one by
    // one.
    const int atOnce = steps > 0 ? left / steps : 0;
    int more = steps > 0 ? left % steps : left;
    while (left > 0) {
        const int step = more-- > 0 ? atOnce + 1 : atOnce;
        left -= step;
        // The steps add up to the moves that were left, so the total score doesn't depend on the
        // number of steps.
        Managers::ScoreManager()->AddScore(points * static_cast<std::uint32_t>(step), progressText->object);
        progressText->Set(std::to_string(left) + goal);
        co_await Seconds(config.pauseForRemainingTurnsSubstraction);
    }
}

}  // namespace Match3
