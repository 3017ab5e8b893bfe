/*
 * Makes events out of script rows by handing each to the maker registered for its keyword, then to
 * the genre, and at last to a dummy. CreateEvent first strips the dots and the "#" actor from the
 * row, as the keyword must be bare for the lookup. Rows have to come in the script's order,
 * because allowToContinueBlock carries the dots of one row over to the next. The finished events
 * belong to the timeline, and callers get a plain pointer.
 */
#include "game/timeline/TimelineEventFactory.h"

#include <algorithm>

#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/BaseTimeline.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/events/TimelineEventDummy.h"
#include "game/timeline/events/TimelineEventStartLevel.h"

namespace Root {
namespace {

constexpr std::string_view continuation = "...";

// Keywords are registered by constants in other source files, whose order of construction isn't
// fixed. A static inside a function exists as soon as the first of them asks for it.
engine::OrderedMap<std::string, TimelineEventFactory::Maker>& Keywords() {
    static engine::OrderedMap<std::string, TimelineEventFactory::Maker> keywords;
    return keywords;
}

}  // namespace

TimelineKeyword::TimelineKeyword(std::string_view name, TimelineEventFactory::Maker maker) {
    // A name registered twice keeps the later maker.
    Keywords()[std::string(name)] = maker;
}

TimelineEvent* TimelineEventFactory::CreateEvent(TimelineSheetData& row, int rowIndex, bool& startsBlock) {
    startsBlock = PrepareCreateEvent(row);
    PrepareActors(row);
    keyword = row.ev;
    hasReported = false;
    // A break leaves its row index and no event, but its dots have been read by now and count for
    // the next row.
    if (keyword == "BREAK") {
        timeline._breaks.push_back(rowIndex);
        return nullptr;
    }
    const std::deque<std::string> args = row.args;
    Made made = MakeEvent(row);
    row.args = args;  // whoever reads the script once more finds it as it was written
    made->Init(row.ev, timeline, row.delay, rowIndex);
    TimelineEvent* const event = made.get();
    if (keyword == "TUTORIAL") {
        // Read after the arguments are back, as a maker may have taken the number. With "3" in row
        // 10 the tutorial ends at row 12; without a readable number it counts as 0, which gives 9.
        const auto rows = row.args.empty() ? std::nullopt : engine::text::ToInteger(row.args.front());
        timeline._tutorialEvent = event;
        timeline._tutorialEndIndex = rowIndex + static_cast<int>(rows.value_or(0)) - 1;
    }
    timeline._events.push_back(std::move(made));
    return event;
}

/// Dots behind an event let the next row join its block, dots in front of it let it join the one before.
bool TimelineEventFactory::PrepareCreateEvent(TimelineSheetData& row) {
    // For "A...", "B", "...C", "D" the answers are false, false, false, true. The first row gets
    // false because allowToContinueBlock starts out true.
    bool startsBlock = !allowToContinueBlock;
    allowToContinueBlock = row.ev.ends_with(continuation);
    if (allowToContinueBlock) row.ev.resize(row.ev.size() - continuation.size());
    if (row.ev.starts_with(continuation)) {
        row.ev.erase(0, continuation.size());
        startsBlock = false;
    }
    return startsBlock;
}

/// "#3" is no actor, but how the genre knows one again.
void TimelineEventFactory::PrepareActors(TimelineSheetData& row) {
    row.timelineActor.clear();
    // Of several such names the last one is kept.
    std::erase_if(row.actors, [&row](const std::string& actor) {
        if (!actor.starts_with('#')) return false;
        row.timelineActor = actor;
        return true;
    });
}

TimelineEventFactory::Made TimelineEventFactory::MakeEvent(TimelineSheetData& row) {
    const Maker* const maker = Keywords().Find(keyword);
    Made made = maker ? (*maker)(*this, row) : nullptr;
    // A maker that gives nothing leaves the row to the genre, just like an unknown keyword.
    if (!made) return MakeForeignEvent(row);
    const ROOT_LangManager* const texts = Managers::LangManager();
    if (texts && !row.text.empty() && !texts->Contains(row.text)) Error("There is no such text", row.text);
    return made;
}

TimelineEventFactory::Made TimelineEventFactory::MakeForeignEvent(TimelineSheetData& row) {
    if (Mechanics::BaseTimeline* const genre = timeline._gameplayTimeline)
        if (Made made = genre->CreateEvent(timeline, row, allowToContinueBlock)) return made;
    if (keyword == TimelineEventStartLevel::NAME) return std::make_unique<TimelineEventStartLevel>();
    if (keyword.empty())
        Error("Event with empty name.");
    else if (!hasReported)
        Error("Unrecognized base timeline event name: " + keyword +
              " Check if this event is not mechanic timeline event.");
    return std::make_unique<TimelineEventDummy>();
}

void TimelineEventFactory::Error(const std::string& message, const std::string& value) {
    timeline.LogTimelineError(message, value, keyword);
    hasReported = true;
}

void TimelineEventFactory::Warning(const std::string& message, const std::string& value) {
    timeline.LogTimelineWarning(message, value, keyword);
    hasReported = true;
}

}  // namespace Root
