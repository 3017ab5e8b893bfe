/*
 * Reloads or rewinds the script of a level part and brings it back to a wanted step. The part is
 * noted in _reloadTimelineType and the step in _autoSkip; then the part is cleared and entered
 * anew by one of the three GoTo routines. When a timeline of the noted type starts,
 * OnTimelineStarted skips ahead to the step and clears both notes, so that they serve only once.
 * The flags shared with the debug manager are raised at the start of a reload and lowered by
 * FinishReload.
 */
#include "game/debug/TimelineReplay.h"

#include <stdexcept>

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/Tables.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/CutscenesSpreadSheet.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

using TutorialSystemPrototype::TutorialManager;

namespace {

/// Of the genre that is played now; none without one.
Mechanics::IDebugManager* GenreTools() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::DebugManager);
}

/// What was cleared is as it was before the level: a tea house shows all that it will ever have.
Routine MakeLevelReady() {
    // Without a level manager there is nothing to wait for, and the routine ends at once.
    if (auto* const level = Mechanics::ILevelManager::Now()) co_await level->ReloadData();
}

}  // namespace

/// A scene may have a script that was never begun.
bool TimelineReplay::CanReload(const ROOT_Timeline* timeline) const {
    // The type None is turned away because GoToProperState has no part for it. A pending reload
    // keeps a second one from overwriting the awaited step.
    return timeline && timeline->type != TimelineType::None && !IsReloadPending();
}

void TimelineReplay::ReloadCurrentState(bool restart, bool forceComplete) {
    // Gameplay is reloaded by the genre's own tools; in the other parts the timeline is what gets
    // reloaded.
    if (!PlayedContent::Now().IsPlayingGameplay()) return ReloadCurrentTimeline(restart, forceComplete);
    Mechanics::IDebugManager* const tools = GenreTools();
    if (!tools || IsReloadPending()) return;
    Tools().IsReloading = true;
    _reloading = !restart;
    Tools().ForceCompleted = forceComplete;
    tools->ReloadGameplay([] {
        // The genre calls back later, when the debug manager may already be gone.
        if (!Managers::DebugManager()) return;
        Tools().FinishReload();
        Tools().ForceCompleted = false;
    });
}

void TimelineReplay::ReloadCurrentTimeline(bool restart, bool forceComplete, std::function<void()> callback) {
    ROOT_Timeline* const current = PlayedContent::Now().CurrentTimeline();
    // With no current timeline, one found in the scene is tried; CanReload still refuses it if it
    // is null or has no type.
    Reload(current ? current : engine::Find<ROOT_Timeline>(), 0, restart, forceComplete, std::move(callback));
}

void TimelineReplay::Reload(ROOT_Timeline* timeline, int offset, bool restart, bool forceComplete,
                            std::function<void()> callback) {
    if (!CanReload(timeline)) return;
    if (ROOT_LoadingDim* const dim = Managers::UIManager()->LoadingDim()) dim->Show();
    // Type and step are noted now, because the timeline may not outlive the reload of its data.
    _reloadTimelineType = timeline->type;
    // The offset counts backwards, so 3 is passed on as -3. A restart awaits step 0 whatever the
    // offset.
    _autoSkip = restart ? 0 : timeline->GetIndexWithOffset(-offset);
    Tools().IsReloading = true;
    Tools().ForceCompleted = forceComplete;
    _reloading = !restart;
    if (Mechanics::IDebugManager* const tools = GenreTools()) tools->OnReload();
    Tools().ClearLogs();
    Managers::UIManager()->BubbleCanvas()->DestroyAllBubbles();
    // The wrapper hides the dim before the caller's callback runs. It also means that the routine
    // gets a callback it can call without a test, even when the caller gave none.
    Tools().Start(ReloadDataAndStartProperState(timeline, [callback = std::move(callback)] {
        Managers::UIManager()->HideLoadingDim();
        if (callback) callback();
    }));
}

Routine TimelineReplay::ReloadDataAndStartProperState(Ref<ROOT_Timeline> timeline, std::function<void()> callback) {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    CutscenesSpreadSheet* const cutscenes = tables::Cutscenes();
    // The cutscene sheet is loaded only for content that is a cutscene, and before the launcher
    // updates its data.
    if (cutscenes && LevelIds::IsContentCutscene(launcher.ContentID)) co_await cutscenes->Load();
    co_await launcher.UpdateData(launcher.ContentID, !ROOT_MainManager::DebugData.IsDebug());
    co_await launcher.ReloadData(timeline);
    // Asked only after the waits, since reloading can remove the timeline.
    if (timeline) {
        GoToProperState(*timeline, std::move(callback));
        co_return;
    }
    TakeAutoSkip();  // it has gone with the old data: the tools don't wait for it
    Tools().ForceCompleted = false;
    callback();
    FinishReload();
}

void TimelineReplay::Rewind(ROOT_Timeline* timeline, int steps) {
    if (!CanReload(timeline)) return;
    _reloadTimelineType = timeline->type;
    // Counted before Reset, while the timeline still stands at the place to count back from.
    _autoSkip = timeline->GetIndexWithOffset(-steps);
    timeline->Reset();
    // Unlike Reload, a rewind loads no data and asks for a pause once the step is reached.
    _reloading = _pauseAfterReload = true;
    Mechanics::IDebugManager* const tools = GenreTools();
    if (tools && PlayedContent::Now().IsPlayingGameplay()) tools->OnRewind();
    GoToProperState(*timeline, {});
}

void TimelineReplay::Skip(ROOT_Timeline& timeline, int steps) {
    timeline.MultiSkip(steps, true);
    // A skip by hand overrides the awaited step; left in place, it would move the script a second
    // time.
    TakeAutoSkip();
}

// To the parts of a level

void TimelineReplay::GoToProperState(const ROOT_Timeline& timeline, std::function<void()> callback) {
    switch (timeline.type) {
        case TimelineType::Intro: Tools().Start(GoToIntroAction(std::move(callback))); return;
        case TimelineType::Gameplay: Tools().Start(GoToGameplayAction(std::move(callback))); return;
        case TimelineType::Outro: Tools().Start(GoToOutroAction(std::move(callback))); return;
        case TimelineType::None: break;
    }
    throw std::out_of_range("Unknown timeline type!");
}

/// A step that was awaited in another part isn't reached any more.
void TimelineReplay::BeginWayTo(TimelineType part) {
    CONSTANTS::RUN_METHOD_FROM_DEBUG = true;
    // On the way to the outro, a step awaited in gameplay is dropped, while one awaited in the
    // outro is kept.
    if (_reloadTimelineType != part) ForgetAwaitedStep();
}

Routine TimelineReplay::GoToIntroAction(std::function<void()> callback) {
    BeginWayTo(TimelineType::Intro);
    ForceCompleteCurrentTutorial();
    Managers::BalanceManager()->ResetParameters();
    // The order matters: the old state is left and cleared, a frame passes, the level is made
    // ready, and only then is the intro loaded.
    Managers::LevelLauncher()->LeaveStateAndClear(true);
    co_await NextFrame();
    co_await MakeLevelReady();
    Managers::LevelLauncher()->SkipIntro = false;
    Managers::LevelLauncher()->LoadIntroState();
    if (callback) callback();
    FinishReload();
}

Routine TimelineReplay::GoToGameplayAction(std::function<void()> callback) {
    BeginWayTo(TimelineType::Gameplay);
    // Held true while the data is prepared and lowered just before the gameplay state is loaded,
    // so that the state itself isn't skipped.
    Managers::LevelLauncher()->SkipGameplay = true;
    Managers::BalanceManager()->ResetParameters();
    if (ROOT_ObjectPoolManager* const pools = Managers::ObjectPoolManager()) pools->ClearAllPoolObjects();
    co_await Managers::LevelLauncher()->PrepareDataForGameplay();
    co_await NextFrame();
    co_await MakeLevelReady();
    Managers::LevelLauncher()->SkipGameplay = false;
    Managers::LevelLauncher()->LoadGameplayState();
    if (callback) callback();
    FinishReload();
}

Routine TimelineReplay::GoToOutroAction(std::function<void()> callback) {
    BeginWayTo(TimelineType::Outro);
    // The level is completed before the outro's data is prepared, as an outro follows a finished
    // level.
    ForceComplete();
    co_await Managers::LevelLauncher()->PrepareDataForOutro(true);
    co_await NextFrame();
    Managers::LevelLauncher()->SkipOutro = false;
    Managers::LevelLauncher()->ForceOutro();
    Managers::LevelLauncher()->LoadOutroState();
    if (callback) callback();
    FinishReload();
}

void TimelineReplay::FinishReload() {
    // The awaited step is left alone here, because the new timeline may start later and still need
    // it.
    CONSTANTS::RUN_METHOD_FROM_DEBUG = Tools().IsReloading = _reloading = false;
}

// Landing on the step

/// What is awaited, and it is awaited no longer.
int TimelineReplay::TakeAutoSkip() {
    _reloadTimelineType = TimelineType::None;
    // Hands out the index and leaves -1 for none: with 7 awaited, the first call gives 7 and the
    // next gives -1.
    return std::exchange(_autoSkip, -1);
}

void TimelineReplay::ForgetAwaitedStep() {
    TakeAutoSkip();
    _pauseAfterReload = false;
}

void TimelineReplay::OnTimelineStarted(ROOT_Timeline* timeline) {
    // A timeline of another type passes without using up the awaited step.
    if (!timeline || !IsReloadPending() || timeline->type != _reloadTimelineType) return;
    if (Tools().ForceCompleted) ForceComplete();
    _reloading = false;
    // Taken and cleared together, so the pause applies to this landing only and not to later
    // starts.
    const bool pauses = std::exchange(_pauseAfterReload, false);
    // The timeline has just begun, so the awaited index is also the number of steps to skip.
    timeline->MultiSkip(TakeAutoSkip(), pauses);
}

void TimelineReplay::LandOnAwaitedStep() {
    // Step 0 is a real target; only a negative index means that nothing is awaited.
    if (_autoSkip < 0) return;
    ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline();
    if (timeline && timeline->type == _reloadTimelineType) timeline->MultiSkip(TakeAutoSkip(), true);
}

// Completing

void TimelineReplay::ForceComplete() {
    LevelJumps::HideTurnPopup();
    ForceCompleteCurrentTutorial();
    // Raised only around the event and the genre's own completion, so that code called from them
    // can tell a forced end from a played one.
    Tools().ForceCompleted = true;
    if (MechanicsConnector::IsMechanicConnected()) {
        Managers::EventManager()->OnLevelForcedCompleted(PlayedContent::Now().LevelID);
        if (Mechanics::IDebugManager* const tools = GenreTools()) tools->OnForceComplete();
    }
    Tools().ForceCompleted = false;
}

void TimelineReplay::ForceCompleteCurrentTutorial() {
    // Without a tutorial manager in the scene there is nothing to skip.
    if (auto* const tutorials = engine::Find<TutorialManager>()) tutorials->SkipAllTutorialPhases();
}

}  // namespace Root
