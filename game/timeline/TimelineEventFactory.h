#pragma once

#include <memory>
#include <string>

#include "game/Forward.h"

namespace Root {

class ROOT_Timeline;
class TimelineEvent;
struct TimelineSheetData;

/// Turns the rows of a script into its events, one after the other. What is wrong with a row is reported, and it
/// still makes an event, so that the script keeps its shape. Keywords come from the folders that play them, and
/// rows that none of them knows are the genre's.
class TimelineEventFactory {
public:
    using Made = std::unique_ptr<TimelineEvent>;
    /// None when the row lacks what its event needs. It may take arguments out of the row: they come back.
    using Maker = Made (*)(TimelineEventFactory& factory, TimelineSheetData& row);

    explicit TimelineEventFactory(ROOT_Timeline& timeline) : timeline(timeline) {}

    /// None for a BREAK. Says whether the event begins a new block.
    TimelineEvent* CreateEvent(TimelineSheetData& row, int rowIndex, bool& startsBlock);

    // For makers: the script, and ways to complain about the present row.
    ROOT_Timeline& timeline;
    bool isFirstCamera = true;
    void Error(const std::string& message, const std::string& value = "");
    void Warning(const std::string& message, const std::string& value = "");

private:
    static void PrepareActors(TimelineSheetData& row);
    bool PrepareCreateEvent(TimelineSheetData& row);
    Made MakeEvent(TimelineSheetData& row);
    Made MakeForeignEvent(TimelineSheetData& row);

    std::string keyword;
    bool allowToContinueBlock = true;
    bool hasReported = false;  ///< the present row
};

/// Teaches scripts a keyword. It stands in the folder that plays it:
///
///     const TimelineKeyword theme("THEME", [](TimelineEventFactory&, TimelineSheetData& row) { … });
struct TimelineKeyword {
    TimelineKeyword(std::string_view name, TimelineEventFactory::Maker maker);
};

}  // namespace Root
