/*
 * Pairs a panel's buttons with their actions and keys, and writes where the present script stands
 * into whichever labels the panel has, asking PlayedContent for that script at each write so that
 * no pointer to it is kept.
 */
#include "game/debug/TimelineTools.h"

#include "engine/base/Enum.h"
#include "engine/ui/Text.h"
#include "game/core/PlayedContent.h"
#include "game/debug/ROOT_TimelineDebugPanel.h"
#include "game/timeline/ROOT_Timeline.h"

namespace Root {

std::vector<TimelineTools::Tool> TimelineTools::RowTools(void (*reloadLine)()) const {
    using Panel = ROOT_TimelineDebugPanel;
    using engine::Key;
    return {{reloadLineButton, reloadLine, Key::None},
            {reloadLineDec3Button, Panel::ReloadMinusThree, Key::E},
            {undoToBeginButton, Panel::UndoToBegin, Key::None},
            {undo3LinesButton, Panel::UndoThreeLines, Key::Comma},
            {undoLineButton, Panel::UndoLine, Key::Left},
            {skipLineButton, Panel::SkipLine, Key::Right},
            {skip3LinesButton, Panel::SkipThreeLines, Key::Period},
            {skipToEndButton, Panel::SkipToEnd, Key::None}};
}

bool TimelineTools::ShowRow() const {
    const ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline();
    if (!timeline) return false;
    // CurrentEventIndex counts from 0 and the label from 1, so index 4 reads Row: 5.
    if (lineText) lineText->Set("Row: " + std::to_string(timeline->CurrentEventIndex + 1));
    // Finished is asked first, so a script with both flags set reads FINISHED; one that is still
    // running leaves the comment empty.
    if (commentText) commentText->Set(timeline->Finished ? "FINISHED" : timeline->Started ? "" : "NOT STARTED");
    return true;
}

void TimelineTools::ClearRow() const {
    if (lineText) lineText->Set("");
}

void TimelineTools::ShowKind(const std::string& before) const {
    const ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline();
    if (timeline && timelineLabel) timelineLabel->Set(before + std::string(engine::NameOf(timeline->type)));
}

}  // namespace Root
