/*
 * Gives a playing script its debug buttons and shortcut keys. Every tool looks up the current
 * timeline at the moment it is used, so a script that has since been replaced is never acted on.
 * Skipping and full reset go straight to the timeline, while rewinding and reloading are handed to
 * the debug manager.
 */
#include "game/debug/ROOT_TimelineDebugPanel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

DESCRIBE(ROOT_TimelineDebugPanel) {
    DescribeTools(fields);
}

void ROOT_TimelineDebugPanel::InitButtons() {
    ClearRow();
    for (const Tool& tool : RowTools([] { Managers::DebugManager()->ReloadCurrentState(false, false); })) {
        AddButtonWithListener(tool.button, tool.action);
        if (!tool.button || tool.key == engine::Key::None) continue;
        // Players move by the arrows, so that these belong to the script only while its panel is seen.
        const bool isShared = tool.key == engine::Key::Left || tool.key == engine::Key::Right;
        // The action is copied into the shortcut because the tool itself ends with the loop. Keys
        // other than the arrows stay active while the panel is hidden.
        Managers::DebugManager()->AddDebugShortcut(tool.key, [this, isShared, action = tool.action] {
            if (!isShared || object->IsActive()) action();
        });
    }
}

void ROOT_TimelineDebugPanel::UndoToBegin() {
    if (ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline()) timeline->Reset();
}

void ROOT_TimelineDebugPanel::Rewind(int blocks) {
    Managers::DebugManager()->Rewind(PlayedContent::Now().CurrentTimeline(), blocks);
}

void ROOT_TimelineDebugPanel::ReloadMinusThree() {
    // Both flags, restart and forced completion, are off, so the script comes back three steps
    // before its present place and not at its start.
    Managers::DebugManager()->Reload(PlayedContent::Now().CurrentTimeline(), 3, false, false);
}

void ROOT_TimelineDebugPanel::Skip(int blocks) {
    if (ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline()) timeline->MultiSkip(blocks, true);
}

void ROOT_TimelineDebugPanel::SkipToEnd() {
    if (ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline()) timeline->SkipToEnd(true);
}

}  // namespace Root
