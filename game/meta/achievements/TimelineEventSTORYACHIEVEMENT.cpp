/*
 * Ties the timeline keyword ACHIEVEMENT to an event that adds one step of progress to the poster
 * its argument names.
 */
#include "game/meta/achievements/TimelineEventSTORYACHIEVEMENT.h"

#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/TimelineEventFactory.h"
#include "game/timeline/TimelineParams.h"

namespace Root {
namespace {

const TimelineKeyword achievement("ACHIEVEMENT",
                                  [](TimelineEventFactory&, TimelineSheetData& row) -> TimelineEventFactory::Made {
                                      // Only the last argument of the row counts; a row without
                                      // arguments makes an event with an empty text.
                                      return std::make_unique<TimelineEventSTORYACHIEVEMENT>(
                                          row.args.empty() ? "" : row.args.back());
                                  });

}  // namespace

void TimelineEventSTORYACHIEVEMENT::Play() {
    const TimelineParams params = GetTimelineParams(argument, "title");
    const std::string* const title = params.Find("title");
    // A missing title and an unknown one both become null here and share one error.
    if (ROOT_StoryAchievement* const poster = title ? ROOT_StoryAchievementsConfig::Find(*title) : nullptr)
        poster->AddProgress(1, params.Contains("pop"));
    else
        LogTimelineError("There is no poster of this name", argument, Name);
    // Reached after an error too, so a wrong title doesn't leave the event unfinished.
    Finish();
}

}  // namespace Root
