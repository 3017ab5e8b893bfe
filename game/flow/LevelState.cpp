/*
 * Carries a level, or a cutscene played like one, from its preparation to the choice of what
 * follows. Init shows the in-game menu and lets the launcher prepare its data; if that fails,
 * Leave turns back at once. OnTransition reads the transition information and the launcher's flags
 * and takes one way out: the question on Escape, the state below, the end of the story, the next
 * level or the map. Clear takes the level down, leaves a note for whatever comes next and saves
 * the profile. They share the one launcher, so its ids must be read before Clear has them cleared.
 */
#include "game/flow/LevelState.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ITimeline.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/Tables.h"
#include "game/flow/GameCutsceneState.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/CutscenesSpreadSheet.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/ROOT_ViewsManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

DESCRIBE(LevelState) {}
DESCRIBE(DebugLevelState) {}

Routine LevelState::Init() {
    Managers::UIManager()->ShowMenu<ROOT_IngameMenu>();
    co_await NextFrame();
    Managers::AudioManager()->HandleAdditionalAudioSources();
    if (!Managers::LevelLauncher()->PrepareData()) Leave();
}

/// There is nothing to play: no scene, or no genre that knows the level.
void LevelState::Leave() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Report::Warning("There is nothing to play in " + launcher.ContentID);
    Managers::InputManager()->StopTransition();
    ROOT_MainManager::DebugData.Level.clear();
    if (!launcher.CutsceneRunning) return Managers::MainManager()->LoadMap();
    launcher.CutsceneRunning = false;
    stateManager->Pop();  // the state below goes on as after its cutscene
}

void LevelState::Clear() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // This has to come before the ids are cleared, as it is the level id that tells a level from a
    // cutscene without one, which leaves no note.
    if (!launcher.LevelID.empty()) stateManager->TransitionInformation.AddInformation("cameFromGameplay", 1);
    launcher.ClearCurrentContentIDs();
    // The current genre may have no timeline, or there may be no genre, so null is passed over.
    if (auto* const timeline = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::Timeline))
        timeline->OnClear(false);
    launcher.Cleanup();
    Managers::EventManager()->OnLevelStateClear();
    Managers::PlayerProfile()->Save();  // a level that is lost or left has brought something too
}

void LevelState::OnResume() {
    Managers::ViewsManager()->HideViews();
    Managers::UIManager()->ShowMenu<ROOT_IngameMenu>();
    Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);
}

void LevelState::OnTransition() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    TransitionInformation& information = stateManager->TransitionInformation;
    information.AddInformation("showLoadingScreen", 1);
    // An entry ends the transition whatever its value: EscapeContent puts in 1, which gets to
    // OnEscape, while 0 would do nothing.
    if (float escape = 0; information.TryGetInformation("escapeClicked", escape)) {
        if (escape > 0) OnEscape();
        return;
    }
    if (launcher.CutsceneRunning) return stateManager->Pop();
    if (launcher.IsCutsceneStandalone) return Managers::MainManager()->LoadMap();
    const std::string level = launcher.LevelID;
    // To two who play a fight of it, the story isn't told.
    if (!level.empty() && level == profile.LastLevel() && !IsGameForTwo()) return FinishStory();
    // An empty result means that no story level follows, and the map takes over. SkipMap leaves
    // the map out before whichever level is next; without it, the profile decides for that level.
    const std::string next = profile.GetOffsetLevel(level, 1, LevelTypeFlags::Story);
    if (!next.empty() && (launcher.SkipMap || profile.IsLevelWithoutMap(next))) return StartNextLevel(next);
    Managers::MainManager()->LoadMap();
}

void LevelState::OnQuit() {
    // The launcher holds a state manager for the inside of the level, and quitting is passed on to
    // its top state. Either may be missing, and then there is nobody to tell.
    const Ref<StateManager> level = Managers::LevelLauncher()->LevelStateManager;
    if (State* const present = level ? level->Peek() : nullptr) present->OnQuit();
}

void LevelState::FinishStory() {
    const CutscenesSpreadSheet* const cutscenes = tables::Cutscenes();
    if (cutscenes && cutscenes->IsOutroAvailable())
        stateManager->Set<GameOutroState>(true);
    else
        stateManager->Set<GameCreditsState>(true);
}

void LevelState::StartNextLevel(const std::string& next) {
    ROOT_MainManager& manager = *Managers::MainManager();
    // The manager runs the routine, so the way into the next level doesn't depend on this state.
    manager.Start(manager.PushLevel(next));
}

void LevelState::OnEscape() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    if (launcher.CutsceneRunning) {
        stateManager->Pop();
        return launcher.Exit();
    }
    // The second player is asked only if that player's key alone went down in this frame. If both
    // went down together, or neither did, the question goes out as in a game for one.
    const bool isSecond = engine::Input::Of("Escape", 1).wentDown && !engine::Input::Of("Escape").wentDown;
    launcher.AskToLeave(false, {.startsWithCancel = true,
                                .controlType = isSecond ? ControlType::PlayerTwo : ControlType::Singleplayer});
}

void DebugLevelState::OnTransition() {
    ROOT_MainManager::DebugData.Level.clear();
    LevelState::OnTransition();
}

}  // namespace Root
