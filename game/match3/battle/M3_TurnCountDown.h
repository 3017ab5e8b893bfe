#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Match3 {

class M3_Character;

/// Counts the turns of one side of a duel, and acts when they are over. A negative number of turns never ends by
/// itself, and neither do 0 turns or a timer without an action: those don't run at all.
class M3_TurnCountDown : public engine::Referable {
public:
    M3_TurnCountDown(M3_Character& characterToTriggerCountDown, int turns, std::function<void()> actionToActivate);

    int CurrentRemaningTurns() const { return turnsCountDown; }
    void ForceChangeTimer(int newTurnCount, bool onlyIfGreater);
    void ForceTriggerEarly();
    /// Without its action.
    void Stop();

private:
    void CountDown(M3_Character* whoseTurnStarts);

    std::function<void()> actionToActivate;
    Ref<M3_Character> characterToTriggerCountDown;
    int turnsCountDown = 0;
    bool isInfinitive = false;
};

/// Keeps all that lasts for some turns, until the level ends.
class M3_TurnCountDownManager : public Component {
    DESCRIBED(M3_TurnCountDownManager, Component)
public:
    using Timer = std::shared_ptr<M3_TurnCountDown>;

    Timer AddTurnTimer(M3_Character& characterToTriggerCountDown, int turnsToCountdown,
                       std::function<void()> actionToActivate);
    void ResetTurnCountDownList();

private:
    std::vector<Timer> turnCountDowns;
};

}  // namespace Match3
