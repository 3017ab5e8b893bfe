/*
 * Runs minigames that are played by touching one large background. A check before the run finds
 * the background's click callback, the start does the kind's setup, and TryToFinish ends the run
 * as won once the kind's conditions hold. AddBackgroundCallbacks dereferences what CanBePlayed has
 * found, so it may only be called after that check has succeeded.
 */
#include "game/minigames/ROOT_BackgroundBasedMinigame.h"

#include <utility>

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(ROOT_BackgroundBasedMinigame) {
    FIELDS(background);
}

bool ROOT_BackgroundBasedMinigame::CanBePlayed() {
    backgroundClickCallback = background ? background->Get<ROOT_ClickCallback>() : nullptr;
    if (backgroundClickCallback) return true;
    Report::InspectorError("{0}({1}): {2}", object->Name(), GetType().Name(),
                           background
                               ? "Background object needs ROOT_ClickCallback component with BoxCollider covering "
                                 "the entire minigame!"
                               : "Background object not connected to minigame!");
    return false;
}

void ROOT_BackgroundBasedMinigame::OnStart(Action onFinish) {
    // The one-time setup precedes the base's start; the setup for each launch follows it, when the
    // run's state is already reset.
    if (!std::exchange(_initialized, true)) FirstLaunchInitialization();
    ROOT_Minigame::OnStart(std::move(onFinish));
    EveryLaunchInitialization();
}

void ROOT_BackgroundBasedMinigame::AddBackgroundCallbacks(Action onHold, Action onRelease) {
    BackgroundClickCallback().AddAction(ActionButtonEventType::ButtonHold, this, std::move(onHold));
    BackgroundClickCallback().AddAction(ActionButtonEventType::ButtonUp, this, std::move(onRelease));
}

void ROOT_BackgroundBasedMinigame::TryToFinish() {
    // While a won run waits out its delay, further calls stop here and OnSuccess isn't repeated.
    if (IsWon() || !SuccessConditionsMet()) return;
    OnSuccess();
    FinishWithDelay();
}

void ROOT_BackgroundBasedMinigame::Finish() {
    ROOT_Minigame::Finish();
    Clear();
}

}  // namespace Root
