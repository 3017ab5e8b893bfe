/*
 * Registers an attachment for each guest of a group while the event is prepared, then applies the
 * local camera configuration and finishes at once when it is played.
 */
#include "game/timemanagement/script/TimelineEventSTATE.h"

#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/timeline/actors/ROOT_ActorStateManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/tables/TM_CustomerSheet.h"
#include "game/timemanagement/floor/Floor.h"

namespace TimeManagement {

bool TimelineEventSTATE::TryPrepareForPlay() {
    const TM_CustomerSheet* const table = Floor::Now()->CustomerSheet();
    // Without a customer sheet the group is taken as the name of a single guest. An empty name is
    // skipped in the loop, and an empty group is then logged and fails the event.
    const auto guests = table ? table->GetAll(group) : std::vector{group};
    for (const std::string& guest : guests)
        if (!guest.empty()) Root::Managers::ActorStateManager()->AddActorsAttachment(guest, attachment);
    if (group.empty()) LogTimelineError("STATE Actor cannot be empty");
    return !group.empty();
}

void TimelineEventSTATE::Play() {
    Root::Managers::CameraManager()->ApplyNewLocalConfig(false);
    Finish();
}

}  // namespace TimeManagement
