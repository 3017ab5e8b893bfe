// How a timeline is left: skipped, finished or cleared.
#include <algorithm>

#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/scenery/togglables/Togglable.h"
#include "game/timeline/BaseTimeline.h"
#include "game/timeline/ROOT_StoryTextPopup.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/Stage.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/events/TimelineEvent.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ObjectiveSet.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/widgets/ROOT_Clock.h"

namespace Root {
namespace {

ROOT_IngameMenu* GameplayMenu() {
    ROOT_UIManager* const ui = Managers::UIManager();
    return ui ? ui->GameplayMenu() : nullptr;
}

/// Of the present level; one without play only tells the story.
bool HasGameplay() {
    return !LevelIds::IsLevelWithoutGameplay(PlayedContent::Now().LevelID);
}

void DestroyAllBubbles() {
    ROOT_UIManager* const ui = Managers::UIManager();
    if (BubbleCanvas* const bubbles = ui ? ui->BubbleCanvas() : nullptr) bubbles->DestroyAllBubbles();
}

}  // namespace

void ROOT_Timeline::Init() {
    ROOT_IngameMenu* const menu = GameplayMenu();
    if (!menu) return;
    menu->OnSkipClick.Disconnect(this, &ROOT_Timeline::OnSkipClick);  // it may have been made ready before
    menu->OnSkipClick.Connect(this, &ROOT_Timeline::OnSkipClick);
    menu->OnContinueClick.Disconnect(this, &ROOT_Timeline::OnContinueClick);
    menu->OnContinueClick.Connect(this, &ROOT_Timeline::OnContinueClick);
}

void ROOT_Timeline::Play() {
    if (Finished) Managers::LevelLauncher()->OnTransition();
    *_fadedOut = _levelEventsFinished = false;
    Started = true;
    ROOT_IngameMenu* const menu = IsGameplay() ? GameplayMenu() : nullptr;
    if (ROOT_Clock* const clock = menu ? menu->Clock.Get() : nullptr) clock->Init(WholeTime());
    Resume();
}

void ROOT_Timeline::Pause() {
    ManipulateGameplayClock(false);
    IsPaused = true;
}

void ROOT_Timeline::Resume() {
    IsPaused = false;
    ManipulateGameplayClock(true);
}

void ROOT_Timeline::ManipulateGameplayClock(bool runs) {
    ROOT_IngameMenu* const menu = GameplayMenu();
    if (menu) runs ? menu->StartClock() : menu->StopClock();
}

// Skipping

void ROOT_Timeline::OnSkipClick() {
    ROOT_UIManager* const ui = Managers::UIManager();
    if (ui && ui->IsCurtainActive()) ui->DeactivateCurtain();
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnTimelineSkipped(this);
    SkipToBreak(true, false);
}

/// What is said goes first. Then nobody waits for captions and ways either, but in play people walk on.
void ROOT_Timeline::OnContinueClick() {
    const Block* const block = CurrentBlock();
    if (!block || !Started || IsPaused) return;
    auto events = block->events;
    std::erase_if(events, [](const auto& event) { return !event || !event->Started || event->Finished; });
    const bool isRead = std::ranges::any_of(events, [](const auto& event) { return event->IsRead(); });
    if (!isRead && IsGameplay()) return;
    for (const Ref<TimelineEvent>& event : events)
        if (event && event->IsRead() == isRead) event->GoOn();
}

void ROOT_Timeline::Skip() {
    Block* const block = CurrentBlock();
    if (!block || _currentBlockIterator >= BlocksCount()) return;
    const auto events = block->events;
    for (const Ref<TimelineEvent>& event : events) {
        if (!event || !event->Skippable()) continue;
        _lastSkippedStep = CurrentStepNumber;
        CurrentEventIndex = event->SourceRow;
        event->Skip();
    }
    PlayNextBlock();
    if (_currentBlockIterator < BlocksCount()) CurrentEventIndex = RowOf(*CurrentBlock());
    ManageBrakes();
    DestroyAllBubbles();
}

int ROOT_Timeline::RowOf(const Block& block) const {
    const Ref<TimelineEvent> first = block.events.front();
    return first ? first->SourceRow : 0;
}

void ROOT_Timeline::SkipToBreak(bool goToNextState, bool ignoreBrakes) {
    if (IsOutro() && _gameplayTimeline) _gameplayTimeline->SkipToBreak();
    const auto end = static_cast<int>(_sheetWorkingCopy ? _sheetWorkingCopy->Rows.size() : 0);
    int stop = end;
    if (const Block* const block = CurrentBlock()) {
        const auto next = std::ranges::upper_bound(_breaks, RowOf(*block));
        if (next != _breaks.end()) stop = *next;
    }
    while (_currentBlockIterator < BlocksCount() && (ignoreBrakes || RowOf(*CurrentBlock()) < stop)) Skip();
    if (_currentBlockIterator >= BlocksCount()) Finished = true;
    _skippedEvents = stop == end || !HasGameplay();
    if (!Finished) return;
    DropEvents();
    Destroy();
    if (goToNextState) Managers::LevelLauncher()->OnTransition();
}

void ROOT_Timeline::MultiSkip(int steps, bool pause) {
    for (int i = 0; i < steps; ++i) Skip();
    if (_currentBlockIterator >= BlocksCount()) Finished = true;
    _skippedEvents = true;
    pause ? Pause() : Play();
}

void ROOT_Timeline::SkipToEnd(bool markAsFinished) {
    while (_currentBlockIterator < BlocksCount()) Skip();
    if (markAsFinished) Finished = true;
    _skippedEvents = true;
}

void ROOT_Timeline::TutorialSkip(int count) {
    const int next = CurrentEventIndex + count;
    for (const auto& event : _events)
        if (event->SourceRow > CurrentEventIndex && event->SourceRow < next && !event->Started) event->PlayEmpty();
    SetTutorialBlocked(false);  // the next row may be far off
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnTutorialFinished(true);
}

// The end

/// Whether a scene was seen is kept with the level, and for the game's own cutscenes with the player.
void ROOT_Timeline::SetCutsceneAsWatched(bool skipped) {
    if (!Managers::Flow() || !Managers::PlayerProfile()) return;
    const int state = skipped ? CONSTANTS::CUTSCENE_SKIPPED : CONSTANTS::CUTSCENE_WATCHED;
    const PlayedContent& played = PlayedContent::Now();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    ROOT_EventManager& events = *Managers::EventManager();
    const ROOT_PlayerProfile::Together together;
    if (MechanicsConnector::IsMechanicConnected() || !HasGameplay()) {
        ROOT_LevelData* data = nullptr;
        if (!IsCutscene() || !profile.TryGetRootLevelData(played.LevelID, data)) return;
        if ((IsIntro() ? data->introWatched : data->outroWatched) >= state) return;
        if (!skipped && IsCutsceneWithContent())
            events.OnCutsceneWatchedFirstTime(played.LevelID, LevelIds::GetLevelType(played.LevelID, true));
        profile.SetCutsceneAsWatched(played.LevelID, type, state, CurrentStepNumber);
        profile.Save();
        return;
    }
    const bool isBeginning = played.ContentID == CONSTANTS::GAME_INTRO_NAME;
    if (!isBeginning && played.ContentID != CONSTANTS::GAME_OUTRO_NAME) return;  // the credits
    const ROOT_Slot& slot = profile.SelectedSlot();
    if ((isBeginning ? slot.isIntroWatched : slot.isOutroWatched) >= state) return;
    if (!skipped) events.OnCutsceneWatchedFirstTime(played.ContentID, played.ContentID);
    isBeginning ? profile.SetGameIntroCutsceneAsWatched(state) : profile.SetGameOutroCutsceneAsWatched(state);
}

void ROOT_Timeline::FinishTimeline() {
    if (HasGameplay() || CurrentStepNumber == StepsCount) SetCutsceneAsWatched(_skippedEvents);
    Finished = true;
    ROOT_IngameMenu* const menu = GameplayMenu();
    const ROOT_HUD* const hud = menu ? menu->CurrentHUD() : nullptr;
    if (hud && hud->crownSet && hud->crownSet->object->IsActive()) hud->crownSet->OnTargetReached();
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->OnTimelineFinished(this, CurrentStepNumber == _lastSkippedStep);
    if (_gameplayTimeline) _gameplayTimeline->OnClear(false);
    DropEvents();
    Destroy();  // before the next state begins, which looks for a script that still plays
    Managers::LevelLauncher()->OnTransition();
}

/// The last one first; each lets go of what it holds.
void ROOT_Timeline::DropEvents() {
    ROOT_InputManager* const input = Managers::InputManager();
    if (input && _tutorialEvent && _tutorialEvent->Started) input->TutorialBlockActive = false;
    _blocks.clear();
    _currentBlockIterator = 0;
    auto events = std::exchange(_events, {});
    for (auto event = events.rbegin(); event != events.rend(); ++event) {
        (*event)->OnDestroy();
        _droppedEvents.push_back(std::move(*event));
    }
}

void ROOT_Timeline::Disabled() {
    DropEvents();
}

void ROOT_Timeline::Clear() {
    Started = Finished = false;
    CurrentEventIndex = 0;
    DropEvents();
    for (const Ref<Togglable>& togglable : std::exchange(UsedTogglables, {}))
        if (togglable) togglable->Reset();
    RevertChanges();
    if (IsGameplay() && _gameplayTimeline) _gameplayTimeline->OnClear(false);
    _blockTimer = 0;
    DestroyAllBubbles();
    ROOT_StoryTextPopup* popup = nullptr;
    ROOT_UIManager* const ui = Managers::UIManager();
    if (ui && ui->TryGetUIElement(popup)) popup->Close();
    _breaks.clear();
}

void ROOT_Timeline::RevertChanges() {
    const Ref<Stage> stage = Stage::Now();
    if (!stage) return;
    for (const std::string& name : std::exchange(SpawnedActors, {})) {
        const Ref<Object>* const found = stage->SpawnedActors.Find(name);
        const Ref<Object> actor = found ? *found : nullptr;
        stage->SpawnedActors.Remove(name);
        if (!actor) continue;
        if (_gameplayTimeline) _gameplayTimeline->OnClearSpawnedActor(*actor);
        if (actor->Get<Togglable>()) continue;
        actor->SetName(actor->Name() + "_BeingDestroyed");
        actor->Destroy();
    }
    stage->ClearAllActorsDictionary();
}

void ROOT_Timeline::Reset() {
    Clear();
    if (ROOT_UIManager* const ui = Managers::UIManager()) ui->SheetFadeIn(0);
    Init(_sheetOriginal);
}

void ROOT_Timeline::Reload(Sheet sheet) {
    Clear();
    Init(std::move(sheet));
}

}  // namespace Root
