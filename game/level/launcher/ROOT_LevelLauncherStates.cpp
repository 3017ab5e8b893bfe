// ROOT_LevelLauncher: the states that a run goes through, and the scripts that it plays or leaves out.
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Extensions.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/core/states/StateManager.h"
#include "game/data/LevelIds.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/ROOT_HintManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/states/LevelClearState.h"
#include "game/level/states/LevelGameplayState.h"
#include "game/level/states/LevelInitState.h"
#include "game/level/states/LevelIntroState.h"
#include "game/level/states/LevelOutroState.h"
#include "game/level/states/PreLevelIntroState.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/minigames/ROOT_MinigameManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/scenery/togglables/Togglable.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace Root {

// The beginning

bool ROOT_LevelLauncher::PrepareData() {
    // The states of the last run go before the check, so a start that is refused leaves none of
    // them behind.
    ClearStateManager();
    if (!CanBePlayed()) return false;
    LevelStateManager = object->Add<StateManager>();
    // A state that breaks takes the player back to the map, where otherwise the run would stand
    // still.
    LevelStateManager->Broken.Connect(this, [this](State* state) { Abandon(state->ReferenceName() + " failed"); });
    if (ROOT_MinigameManager* const minigames = Managers::MinigameManager()) minigames->CollectMinigames();
    PrepareTogglables();
    PrepareActors();
    // Connects the level's row to the genre and announces the level, so the togglables and actors
    // are prepared before any listener hears of it.
    PrepareLevelManager();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // Only a level without gameplay is noted as the last played here.
    if (LevelIds::IsLevelWithoutGameplay(LevelID)) profile.SetLastPlayedLevel(LevelID);
    // A scene watched alone is no news, and one of the game's own cutscenes has no level id to
    // report. The assignment replaces all earlier news.
    if (!IsCutsceneStandalone && !LevelID.empty()) profile.News = {.Level = LevelID};
    InitTogglables();
    // The last step, because from here on the states drive the run.
    LoadInitState();
    return true;
}

/// Whether it has what it can't do without: a cutscene its script, a level its gameplay, if its place has any.
bool ROOT_LevelLauncher::CanBePlayed() const {
    // One of the game's cutscenes has no level id, and LoadCutsceneSheets has put its script in
    // the place of the intro.
    if (LevelID.empty()) return IntroSheetValid();
    // Where nothing is to be played, missing gameplay is no reason to refuse the level.
    if (SkipGameplay || LevelIds::IsLevelWithoutGameplay(LevelID)) return true;
    const auto* const level = Mechanics::ILevelManager::Now();
    if (level && level->GameplaySheetValid()) return true;
    Report::Error("Level {0} has no gameplay that could be played.", LevelID);
    return false;
}

void ROOT_LevelLauncher::PrepareLevelManager() {
    PrepareLevelManager(ROOT_StoryLevelsSheet::RowOf(ContentID));
}

void ROOT_LevelLauncher::PrepareLevelManager(const StoryLevelSheetData* levelSheetData) {
    auto* const level = Mechanics::ILevelManager::Now();
    // Without a genre there is no level to announce, so the event is left out too. With one, Init
    // comes first, and the listeners find a manager that is ready.
    if (!level) return;
    level->Init(levelSheetData);
    Managers::EventManager()->OnLevelStarted(LevelID);
}

// The states

template <class Step>
void ROOT_LevelLauncher::SetState() {
    // Does nothing before PrepareData has added the manager, or once it has been cleared away.
    if (LevelStateManager) LevelStateManager->Set<Step>();
}

void ROOT_LevelLauncher::LoadInitState() {
    SetState<LevelInitState>();
}
void ROOT_LevelLauncher::LoadPreIntroState() {
    Managers::InputManager()->ToggleAllCursors(true, false);
    // Done before the state is set, so the scene already looks right when the state begins.
    SwitchAsIntroBegins();
    SetState<PreLevelIntroState>();
}

/// As its first moment has it: what stands on the terrace would be seen in the room otherwise. What changes later
/// is still to be seen.
void ROOT_LevelLauncher::SwitchAsIntroBegins() const {
    if (!introSheet) return;
    // Follows the script only through its first moment. With START_SCENE, a TOGGLE without delay
    // and a TOGGLE after 2 seconds, the first toggle is applied, and the third row ends the walk.
    for (const TimelineSheetData& row : introSheet->Rows) {
        const std::string_view event = row.EventName();
        const bool isOfFirstMoment = event == "START_SCENE" || event == "THEME" || event == "TOGGLE";
        // It returns rather than continues: a toggle after the first delayed or other row belongs
        // to a later moment, even if it has no delay of its own.
        if (!isOfFirstMoment || row.delay > 0) return;
        // START_SCENE and THEME don't end the walk, but there is nothing to switch for them here.
        if (event != "TOGGLE" || row.actors.empty()) continue;
        // The first actor names the thing. A name that isn't in the scene, or whose object is
        // gone, is passed over.
        const Ref<Togglable>* const thing = TogglableObjects.Find(row.actors.front());
        if (!thing || !*thing) continue;
        for (const std::string& state : row.args)
            if ((*thing)->TroubleWith(state).empty()) (*thing)->Toggle(state);  // the script itself tells of others
    }
}

void ROOT_LevelLauncher::LoadIntroState() {
    // The reverse of the values used for play and for the state before the intro; the outro uses
    // the same pair as here.
    Managers::InputManager()->ToggleAllCursors(false, true);
    SetState<LevelIntroState>();
}
void ROOT_LevelLauncher::LoadGameplayState() {
    Managers::InputManager()->ToggleAllCursors(true, false);
    SetState<LevelGameplayState>();
}
void ROOT_LevelLauncher::LoadOutroState() {
    Managers::InputManager()->ToggleAllCursors(false, true);
    SetState<LevelOutroState>();
}
void ROOT_LevelLauncher::LoadClearState() {
    // The only one of these changes of state, apart from the first, that leaves the cursors as
    // they are.
    SetState<LevelClearState>();
}

void ROOT_LevelLauncher::OnTransition() {
    // Once the player has left, a script or a play that still ends must not take the run into
    // another state.
    if (LevelStateManager && !isLeft) LevelStateManager->OnTransition();
}

// Takes the last state's traces off the screen before the next one begins. The menu and the hints
// may be missing, and their parts are then left out.
void ROOT_LevelLauncher::StateTransitionClear() {
    const ROOT_UIManager& ui = *Managers::UIManager();
    ui.BubbleCanvas()->HideAllBubbles();
    Managers::UIManager()->CloseOpenedPopups({.closeNavbar = true, .instant = true});
    ROOT_IngameMenu* const menu = ui.GameplayMenu();
    if (menu) {
        menu->ResetStartGameplayInfo();
        menu->SetVisiblePreIntroHUD(false);
    }
    if (ROOT_HintManager* const hints = Managers::HintManager()) hints->Clear();
    // The timeline is destroyed without being cleared, so the next state finds the scene as the
    // script left it.
    DestroyCurrentTimeline();
    if (MechanicsConnector::IsMechanicConnected() && menu && menu->ingameBriefing) menu->ingameBriefing->Hide();
}

// PrepareData connects this to a state's breaking. It sends no event about the level's end; it
// reports the reason, stops the transition and loads the map.
void ROOT_LevelLauncher::Abandon(const std::string& reason) {
    Report::Error("{0}. Going back to the map.", reason);
    Managers::InputManager()->StopTransition();
    Managers::Flow()->LoadMap();
}

// Asks for real gameplay, unlike CanBePlayed, which also lets through a level that has none or
// whose play is skipped.
bool ROOT_LevelLauncher::CanPlayGameplay() const {
    const auto* const level = Mechanics::ILevelManager::Now();
    return !SkipGameplay && level && level->GameplaySheetValid();
}

void ROOT_LevelLauncher::ForgetLastSummary() {
    // Only a run with a gameplay core resets this; for others the summary's mark stays as it was.
    if (Mechanics::IGameplayCore::Now()) Managers::SummaryManager()->SeenSummary = false;
}

// The script must be attached before this is called, since the menu and the last event are given
// the current timeline. Both events go out even when there is no menu.
void ROOT_LevelLauncher::ShowCutscene(bool instant) {
    ROOT_EventManager& events = *Managers::EventManager();
    events.OnCutsceneStarted(ContentID);
    if (ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu()) {
        if (IsCurrentContentCutscene())
            menu->StartGameCutscene(true);
        else
            menu->StartLevelCutscene(CurrentTimeline(), instant, true);
    }
    events.OnTimelineStarted(CurrentTimeline());
}

// Scripts

void ROOT_LevelLauncher::ClearTimelines() {
    // Takes every timeline on the object, not only the current one. Each is cleared before it is
    // destroyed, and this undoes its changes in the scene; DestroyCurrentTimeline leaves that step
    // out.
    for (ROOT_Timeline* const timeline : object->GetAll<ROOT_Timeline>()) {
        timeline->Clear();
        timeline->Destroy();
    }
}

void ROOT_LevelLauncher::DestroyCurrentTimeline() {
    // When none is attached, one that is still on the object is taken, so that it doesn't play on
    // unnoticed.
    ROOT_Timeline* const timeline = currentTimeline ? currentTimeline.Get() : object->Get<ROOT_Timeline>();
    if (timeline) timeline->Destroy();
}

ROOT_Timeline* ROOT_LevelLauncher::AddTimeline(Object* target) {
    return target ? &target->Add<ROOT_Timeline>() : nullptr;
}

ROOT_Timeline* ROOT_LevelLauncher::CreateAndAttachTimeline(TimelineType type, const TimelineSheet& sheet) {
    // Attached before it plays, so whoever asks for the current timeline during its first moment
    // gets this one.
    AttachTimeline(ROOT_Timeline::Builder(object).OfType(type).PopulateFrom(sheet).Collect());
    currentTimeline->Play();
    // Read from the field again, because playing may already have cleared it. PlayIntro and
    // PlayOutro therefore check for null.
    return currentTimeline;
}

ROOT_Timeline* ROOT_LevelLauncher::PlayIntro() {
    const bool isWithoutGameplay = LevelIds::IsLevelWithoutGameplay(LevelID);
    // The intro starts from an unchanged scene. PlayOutro doesn't do this, since it goes on from
    // what the intro and the play have left.
    ClearTimelines();
    const Ref<ROOT_Timeline> timeline = CreateAndAttachTimeline(TimelineType::Intro, introSheet);
    if (!timeline) return nullptr;
    // The game's own count when they are over: whoever quits in the first one sees it again.
    if (!isWithoutGameplay && !IsCurrentContentCutscene()) timeline->SetCutsceneAsWatched(true);
    if (IsCutsceneStandalone) Managers::EventManager()->OnPlayingCutsceneIsolated(LevelID, timeline.Get());
    // An intro without content would only hold up a level with gameplay, so it is run to its end
    // at once.
    if (!isWithoutGameplay && !timeline->IsCutsceneWithContent()) timeline->SkipToEnd(false);
    return timeline;
}

ROOT_Timeline* ROOT_LevelLauncher::PlayOutro() {
    const Ref<ROOT_Timeline> timeline = CreateAndAttachTimeline(TimelineType::Outro, outroSheet);
    // The wish holds for one outro, and is used up even when no timeline came of it.
    forceOutro = false;
    if (!timeline) return nullptr;
    // An outro counts as watched as soon as it begins, without the exceptions that the intro
    // makes.
    timeline->SetCutsceneAsWatched(true);
    if (IsCutsceneStandalone) {
        Managers::EventManager()->OnPlayingCutsceneIsolated(LevelID, timeline.Get());
        Start(FixOutroFade());
    }
    return timeline;
}

void ROOT_LevelLauncher::PlayOutro(float delay) {
    // Returns at once. Until the delay is over there is no outro timeline, so nobody can count on
    // one right after this call.
    Extensions::DelayedInvoke(*this, delay, [this] { PlayOutro(); });
}

/// An outro that is watched alone has nothing before it from which the picture could go over.
Routine ROOT_LevelLauncher::FixOutroFade() {
    // The sheet is dark at once, the picture comes back behind it, and only then is the sheet
    // taken away.
    Managers::UIManager()->SheetFadeOut(0);
    co_await Seconds(CONSTANTS::FADE_DURATION);
    Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);
    // If the script itself has faded out by now, the sheet stays as it is. If the timeline is
    // already gone, the sheet is still taken away, or the screen would remain dark.
    if (!currentTimeline || !currentTimeline->FadedOut())
        Managers::UIManager()->SheetFadeIn(CONSTANTS::FADE_DURATION);
}

void ROOT_LevelLauncher::SkipCurrentTimeline(bool startNextTimeline, bool ignoreBreaks) {
    if (!currentTimeline) return;
    Managers::EventManager()->OnTimelineSkipped(currentTimeline.Get());
    // Asked a second time, because a listener of the event above may have ended the timeline.
    if (currentTimeline) currentTimeline->SkipToBreak(startNextTimeline, ignoreBreaks);
}

void ROOT_LevelLauncher::ForceTimelineFinish() {
    if (currentTimeline) currentTimeline->ForceFinish();
}

// Leaving out

/// The scene is left as the script would have left it.
void ROOT_LevelLauncher::SkipScript(TimelineType type, const TimelineSheet& sheet) {
    // An empty or invalid sheet changes nothing, and the present timeline is left alone too.
    if (!ROOT_TimelineSheet::IsValid(sheet.get())) return;
    DestroyCurrentTimeline();
    // Built as skipped and run straight to its end, so its changes reach the scene without being
    // watched. Then it is destroyed but not cleared, or those changes would be lost again.
    AttachTimeline(ROOT_Timeline::Builder(object).OfType(type).AsSkipped().PopulateFrom(sheet).Collect());
    if (currentTimeline) currentTimeline->SkipToEnd(true);
    DestroyCurrentTimeline();
}

void ROOT_LevelLauncher::DoIntroSkip() {
    SkipScript(TimelineType::Intro, introSheet);
}
void ROOT_LevelLauncher::DoOutroSkip() {
    SkipScript(TimelineType::Outro, outroSheet);
}
void ROOT_LevelLauncher::DoGameplaySkip() {
    if (auto* const level = Mechanics::ILevelManager::Now()) level->SkipGameplay();
}

// The order is that of a real run: each part starts from the scene that the one before has left.
// SkipAllStates adds the outro at the end.
void ROOT_LevelLauncher::SkipToOutro(bool completeGameplay) {
    DoIntroSkip();
    completeGameplay ? DoGameplayComplete() : DoGameplaySkip();
}

void ROOT_LevelLauncher::SkipAllStates(bool completeGameplay) {
    SkipToOutro(completeGameplay);
    DoOutroSkip();
}

Routine ROOT_LevelLauncher::PrepareDataForGameplay() {
    // This doesn't clean up at once, so what is on its way out gets a frame before the intro's
    // changes are made. No new state is entered here.
    LeaveStateAndClear(false);
    co_await NextFrame();
    DoIntroSkip();
}

Routine ROOT_LevelLauncher::PrepareDataForOutro(bool completeGameplay) {
    LeaveStateAndClear(false);
    co_await NextFrame();
    DoIntroSkip();
    // Another frame lies between the intro and the play, while SkipToOutro does both in one go.
    co_await NextFrame();
    // The first way also completes the level; the second only leaves the scene as after play.
    completeGameplay ? DoGameplayComplete() : DoGameplaySkip();
}

}  // namespace Root
