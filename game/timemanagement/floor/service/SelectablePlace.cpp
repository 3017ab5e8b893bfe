/*
 * Narrows the base class's answer: the frame target must also exist and be active.
 */
#include "game/timemanagement/floor/service/SelectablePlace.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(SelectablePlace) {}

bool SelectablePlace::IsActive() const {
    return SelectableObject::IsActive() && FrameTarget() && FrameTarget()->IsActive();
}

}  // namespace TimeManagement
