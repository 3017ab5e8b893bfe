/*
 * Hands the names and two switches to the gameplay core, in the same way whether the event is
 * played or skipped, and finishes at once. The constructor already sets the core's blocker, so
 * that happens before the row's turn comes.
 */
#include "game/timemanagement/script/TimelineEventCRITTER.h"

#include <algorithm>

#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"

namespace TimeManagement {

TimelineEventCRITTER::TimelineEventCRITTER(std::vector<std::string> names, const std::deque<std::string>& args)
    : names(std::move(names)),
      instantShow(std::ranges::find(args, "instantShow") != args.end()),
      dontHide(std::ranges::find(args, "dontHide") != args.end()) {
    TM_Managers::GameplayCore()->SetCritterShowBlocker();
}

void TimelineEventCRITTER::Init(std::string name, Root::ROOT_Timeline& timeline, float delay, int sourceRow) {
    TimelineEvent::Init(std::move(name), timeline, delay, sourceRow);
    // An empty list is only logged here; Skip passes it on as it is.
    if (names.empty()) LogTimelineError("Critter list is empty");
}

void TimelineEventCRITTER::Skip() {
    TM_Managers::GameplayCore()->CritterSetup(names, instantShow, dontHide);
    ForceFinish();
}

}  // namespace TimeManagement
