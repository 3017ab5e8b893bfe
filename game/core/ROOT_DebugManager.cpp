/*
 * Sets up the developers' tools and keeps them running: Init makes the animation viewer, registers
 * shortcuts where the options allow tools and subscribes to the event hub, while Update does
 * nothing until _debugMode is on.
 */
#include "game/core/ROOT_DebugManager.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/debug/AnimationViewer.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

LOCATED_AS(DebugManager, ROOT_DebugManager)
DESCRIBE(ROOT_DebugManager) {
    FIELDS(debugButton, animationViewerPrefab, IsReloading, ForceCompleted, Interrupted);
}

void ROOT_DebugManager::Init() {
    MakeAnimationViewer();
    if (engine::App::Options().hasTools) RegisterShortcuts();
    ROOT_EventManager* const events = Managers::EventManager();
    // Without the hub the viewer and the shortcuts made above stay, but none of the four handlers
    // is connected.
    if (!events) return;
    events->ContentLoaded.Connect(this, &ROOT_DebugManager::RefreshDebugMode);
    events->TimelineStarted.Connect(this, &ROOT_DebugManager::OnTimelineStarted);
    events->LevelStateSkipped.Connect(this, &ROOT_DebugManager::OnLevelStateSkipped);
    events->LevelFinished.Connect(this, &ROOT_DebugManager::OnLevelFinished);
}

void ROOT_DebugManager::Update() {
    // A running reload holds back all three steps, the landing included, not only the shortcuts.
    if (!_debugMode || _reloading) return;
    LandOnAwaitedStep();
    RunShortcuts();
    WatchFingers();
}

}  // namespace Root
