/*
 * Picks the first state of a level and goes there without waiting. The branches are tried in the
 * order of play: upgrades, intro, gameplay, outro, end. The first that applies wins, and the
 * launcher is told about the skipped parts before the next state is loaded. A level with gameplay
 * and SkipIntro set, for example, passes the intro branch, calls DoIntroSkip and loads the
 * gameplay state.
 */
#include "game/level/states/LevelInitState.h"

#include "engine/data/Describe.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

bool GenreOpensCurtain() {
    // False as well when the current genre has no menu part.
    const auto* const menu = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::IngameMenu);
    return menu && menu->HandlesFadeInOnStart();
}

void EndTransition(ROOT_LevelLauncher& launcher) {
    // The launcher does it, since this state is gone by then.
    Extensions::DelayedInvoke(launcher, 0, [] { Managers::InputManager()->StopTransition(); });
}

}  // namespace

DESCRIBE(LevelInitState) {}

Routine LevelInitState::Init() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    launcher.StateTransitionClear();
    EndTransition(launcher);
    ROOT_InputManager& input = *Managers::InputManager();
    const bool isWithoutGameplay = LevelIds::IsLevelWithoutGameplay(launcher.LevelID);
    // Handed to the skip calls below, so that a cutscene watched on its own doesn't complete its
    // level.
    const bool completes = !launcher.IsCutsceneStandalone;

    // Content opened from the cutscenes viewer never stops at the upgrade screen.
    if (!launcher.FromCutscenesViewer && Managers::PlayerProfile()->UseUpgrades()) {
        launcher.LoadPreIntroState();
    } else if (isWithoutGameplay || (!launcher.SkipIntro && launcher.IntroSheetValid())) {
        input.ToggleAllCursors(false, false);
        launcher.LoadIntroState();
    } else if (launcher.CanPlayGameplay()) {
        // An intro sheet that is valid but empty shows nothing that could open the curtain. It is
        // put down here only if the genre's menu lifts it again.
        if (launcher.IntroSheetValid() && !launcher.IntroSheet()->HasContent() && GenreOpensCurtain())
            Managers::UIManager()->SheetFadeOut(0);
        launcher.DoIntroSkip();
        launcher.LoadGameplayState();
    } else if (!launcher.SkipOutro && launcher.OutroSheetValid()) {
        input.ToggleAllCursors(false, false);
        launcher.SkipToOutro(completes);
        launcher.LoadOutroState();
    } else {
        input.ToggleAllCursors(false, false);
        launcher.SkipAllStates(completes);
        launcher.LoadClearState();
    }
    co_return;
}

}  // namespace Root
