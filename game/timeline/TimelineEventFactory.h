#pragma once

#include <memory>
#include <string>

#include "game/Forward.h"

namespace Root {

class ROOT_Timeline;
class TimelineEvent;
struct TimelinePlace;
struct TimelineSheetData;

/// Turns the rows of a script into its events, one after the other. What is wrong with a row is reported, and it
/// still makes an event, so that the script keeps its shape. Rows that it doesn't know are the genre's.
class TimelineEventFactory {
public:
    explicit TimelineEventFactory(ROOT_Timeline& timeline) : timeline(timeline) {}

    /// None for a BREAK. Says whether the event begins a new block.
    TimelineEvent* CreateEvent(TimelineSheetData& row, int rowIndex, bool& startsBlock);

private:
    using Made = std::unique_ptr<TimelineEvent>;
    using Maker = Made (TimelineEventFactory::*)(TimelineSheetData& row);

    static Maker FindMaker(std::string_view keyword);
    static void PrepareActors(TimelineSheetData& row);
    bool PrepareCreateEvent(TimelineSheetData& row);
    Made MakeForeignEvent(TimelineSheetData& row);

    Made MakeAct(TimelineSheetData& row);
    Made MakeSpawn(TimelineSheetData& row);
    Made MakeTeleport(TimelineSheetData& row);
    Made MakeAttach(TimelineSheetData& row);
    Made MakeScene(TimelineSheetData& row);
    Made MakeToggle(TimelineSheetData& row);
    Made MakeCamera(TimelineSheetData& row);
    Made MakeFade(TimelineSheetData& row);
    Made MakeSound(TimelineSheetData& row);
    Made MakeTheme(TimelineSheetData& row);
    Made MakeVideo(TimelineSheetData& row);
    Made MakeText(TimelineSheetData& row);
    Made MakeCutsceneText(TimelineSheetData& row);
    Made MakeCreditsLine(TimelineSheetData& row);
    Made MakeObjective(TimelineSheetData& row);
    Made MakeClockTime(TimelineSheetData& row);
    Made MakeLater(TimelineSheetData& row);

    bool TryReadPlace(const TimelineSheetData& row, TimelinePlace& place);
    void WarnOfMore(const TimelineSheetData& row);
    void Error(const std::string& message, const std::string& value = "");
    void Warning(const std::string& message, const std::string& value = "");

    ROOT_Timeline& timeline;
    std::string keyword;
    bool allowToContinueBlock = true;
    bool hasReported = false;  ///< the present row
    bool isFirstOutroCamera = true;
};

}  // namespace Root
