/*
 * Plays the intro with control taken away, or passes straight on to gameplay when it is to be
 * skipped or has no valid sheet. Once it is over, OnTransition picks the next state that has
 * something to show, and Clear reports the end of the cutscene and drops its timeline.
 */
#include "game/level/states/LevelIntroState.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(LevelIntroState) {}

Routine LevelIntroState::Init() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    launcher.StateTransitionClear();
    launcher.ForgetLastSummary();
    // Asked again although LevelInitState has looked: a level without gameplay is sent here even
    // when it has no intro.
    if (launcher.SkipIntro || !launcher.IntroSheetValid()) {
        Managers::EventManager()->OnLevelStateSkipped(false, true);
        launcher.DoIntroSkip();
        launcher.LoadGameplayState();
        co_return;
    }
    Managers::InputManager()->ControlAllowed = false;
    launcher.PlayIntro();
    launcher.ShowCutscene(true);
}

void LevelIntroState::OnTransition() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // Gameplay comes first, then the outro; the clear state is what remains when neither is there.
    if (launcher.CanPlayGameplay())
        launcher.LoadGameplayState();
    else if (launcher.SkipOutro || !launcher.OutroSheetValid())
        launcher.LoadClearState();
    else
        launcher.LoadOutroState();
}

void LevelIntroState::Clear() {
    Managers::EventManager()->OnCutsceneFinished(PlayedContent::Now().ContentID);
    Managers::LevelLauncher()->ClearCurrentTimeline();
}

}  // namespace Root
