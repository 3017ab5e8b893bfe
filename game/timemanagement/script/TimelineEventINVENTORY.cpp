/*
 * Sets how much a worker, looked up by name in the scene, can carry. This is done while preparing,
 * so playing and skipping have the same effect.
 */
#include "game/timemanagement/script/TimelineEventINVENTORY.h"

#include "engine/scene/Search.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

bool TimelineEventINVENTORY::TryPrepareForPlay() {
    const Object* const found = worker.empty() ? nullptr : engine::FindObject(worker);
    auto* const operative = found ? found->Get<TM_Operative>() : nullptr;
    if (operative)
        operative->SetInventorySize(size);
    else
        LogTimelineError(worker.empty() ? "INVENTORY Actor cannot be empty"
                         : !found       ? "INVENTORY Actor is not in the scene"
                                        : "INVENTORY Actor doesn't have inventory",
                         worker);
    // Each of the three logged cases leaves the pointer null, which fails the event.
    return operative;
}

}  // namespace TimeManagement
