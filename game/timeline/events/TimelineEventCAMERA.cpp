/*
 * Moves the scene camera and finishes when the move reports its end. A skip makes the same move
 * with a duration of 0 and finishes at once.
 */
#include "game/timeline/events/TimelineEventCAMERA.h"

#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraManager.h"

namespace Root {

void TimelineEventCAMERA::Play() {
    const Ref<TimelineEventCAMERA> self(this);
    Managers::CameraManager()->MoveSceneCamera(_position, _scale, _duration, [self] {
        if (self) self->Finish();
    });
}

void TimelineEventCAMERA::Skip() {
    Managers::CameraManager()->MoveSceneCamera(_position, _scale, 0);
    ForceFinish();
}

}  // namespace Root
