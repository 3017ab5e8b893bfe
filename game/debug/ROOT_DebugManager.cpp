/*
 * Ties the debug tools to the game: Init subscribes to events, and Update runs the tools each
 * frame. Both share _debugMode, a copy of the debug constant that is refreshed when content loads
 * or a timeline starts. While it is false, Update does nothing.
 */
#include "game/debug/ROOT_DebugManager.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/AnimationViewer.h"
#include "game/debug/ROOT_DebugLogPopup.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

LOCATED_AS(DebugManager, ROOT_DebugManager)
DESCRIBE(ROOT_DebugManager) {
    FIELDS(debugButton, animationViewerPrefab);
}

void ROOT_DebugManager::Init() {
    MakeAnimationViewer();
    // Stands before the test for the event manager, so shortcuts are registered even without one.
    if (engine::App::Options().hasTools) RegisterShortcuts();
    ROOT_EventManager* const events = Managers::EventManager();
    if (!events) return;
    events->ContentLoaded.Connect(this, [this](const std::string&) {
        RefreshDebugMode();
        ForgetAwaitedStep();  // of what was left
    });
    events->TimelineStarted.Connect(this, &ROOT_DebugManager::OnTimelineStarted);
    events->LevelStateSkipped.Connect(this, [](bool isGameplay, bool) {
        if (isGameplay) ForceComplete();
    });
    events->LevelFinished.Connect(
        this, [this](const std::string&) { IsShowingStoryGrid = IsShowingPathwayGrid = false; });
}

void ROOT_DebugManager::RefreshDebugMode() {
    _debugMode = CONSTANTS::IF_DEBUG_MODE();
}

void ROOT_DebugManager::OnTimelineStarted(Subject<ROOT_Timeline> started) {
    // Refreshed first, so that the replay goes by the present mode.
    RefreshDebugMode();
    if (_debugMode) TimelineReplay::OnTimelineStarted(started);
}

void ROOT_DebugManager::Update() {
    // Nothing runs on the way to a step, shortcuts included.
    if (!_debugMode || IsOnTheWay()) return;
    LandOnAwaitedStep();
    RunShortcuts();
    WatchFingers();
}

void ROOT_DebugManager::ToggleDebugLogPopup() {
    if (!CONSTANTS::IF_DEBUG_MODE() || !_debugLogPopup) return;
    // Forced, so the setting about errors can't stop it, though a disabled popup stays shut.
    _debugLogPopup->IsOpened() ? _debugLogPopup->Close() : _debugLogPopup->Open(ShowingCondition::AlwaysShow, true);
}

}  // namespace Root
