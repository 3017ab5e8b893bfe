/*
 * A timer listens to the start of turns and acts once its character's turn has begun often enough.
 * The manager shares each timer with whoever asked for it, and keeps even finished ones until the
 * list is reset.
 */
#include "game/match3/battle/M3_TurnCountDown.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

M3_LOCATED_AS(TurnCountDownManager, M3_TurnCountDownManager)

DESCRIBE(M3_TurnCountDownManager) {}

M3_TurnCountDown::M3_TurnCountDown(M3_Character& character, int turns, std::function<void()> action) {
    if (turns == 0 || !action) return;
    actionToActivate = std::move(action);
    characterToTriggerCountDown = character;
    turnsCountDown = turns;
    isInfinitive = turns < 0;
    M3_Managers::EventManager()->TurnStarted.Connect(this, &M3_TurnCountDown::CountDown);
}

void M3_TurnCountDown::CountDown(M3_Character* whoseTurnStarts) {
    // With 2 turns the first start of this character's turn leaves 1, and the second acts.
    if (isInfinitive || whoseTurnStarts != characterToTriggerCountDown || --turnsCountDown > 0) return;
    // Disconnected first, so that a turn started by the action isn't counted again.
    Stop();
    actionToActivate();
}

void M3_TurnCountDown::Stop() {
    if (const Ref<M3_EventManager> events = M3_Managers::EventManager())
        events->TurnStarted.Disconnect(this, &M3_TurnCountDown::CountDown);
}

// With onlyIfGreater 3 turns left stay 3 when 2 are asked for, but become 5 when 5 are. An endless
// timer stays endless.
void M3_TurnCountDown::ForceChangeTimer(int newTurnCount, bool onlyIfGreater) {
    if (!onlyIfGreater || turnsCountDown < newTurnCount) turnsCountDown = newTurnCount;
}

void M3_TurnCountDown::ForceTriggerEarly() {
    turnsCountDown = 0;
    Stop();
    if (actionToActivate) actionToActivate();
}

M3_TurnCountDownManager::Timer M3_TurnCountDownManager::AddTurnTimer(M3_Character& character, int turns,
                                                                     std::function<void()> action) {
    return turnCountDowns.emplace_back(std::make_shared<M3_TurnCountDown>(character, turns, std::move(action)));
}

void M3_TurnCountDownManager::ResetTurnCountDownList() {
    // Others may still hold a timer, so clearing the list alone wouldn't end its counting.
    for (const Timer& timer : turnCountDowns) timer->Stop();
    turnCountDowns.clear();
}

}  // namespace Match3
